import { useParams } from "react-router-dom";
import { useOwnUid } from "@/core/session/useOwnUid";

/** Whose file the page is about: the person in its address, or else the patient. */
export function useFileUid() {
  const ownUid = useOwnUid();
  return useParams().uid ?? ownUid;
}
