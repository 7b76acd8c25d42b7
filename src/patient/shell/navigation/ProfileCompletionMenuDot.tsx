/*
 * Draws a dot on its menu entry once the page is idle and the list of missing information has
 * something in it.
 */
import { NotificationDot } from "@/kit/feedback/NotificationDot";
import { useMissingInformation } from "../../account/profileCompletion/useMissingInformation";
import { usePageIsIdle } from "../PageIsIdle";

export function ProfileCompletionMenuDot({ mobile }: { mobile?: boolean }) {
  return usePageIsIdle() && <MissingInformationDot mobile={mobile} />;
}

function MissingInformationDot({ mobile }: { mobile?: boolean }) {
  const missingInformation = useMissingInformation();
  // Boolean matters here: React would print the 0 of an empty list as text.
  return Boolean(missingInformation?.length) && <NotificationDot mobile={mobile} />;
}
