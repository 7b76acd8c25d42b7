/*
 * Runs useAnsweredForms for the signed-in patient and renders nothing.
 */
import { useOwnUid } from "@/core/session/useOwnUid";
import { useAnsweredForms } from "./useAnsweredForms";

/** Shows nothing. */
export function AnsweredForms() {
  useAnsweredForms(useOwnUid());
  return null;
}
