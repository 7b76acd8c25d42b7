import { NotificationDot } from "@/kit/feedback/NotificationDot";
import { useMissingInformation } from "../../account/profileCompletion/useMissingInformation";

export function ProfileCompletionMenuDot({ mobile }: { mobile?: boolean }) {
  const missingInformation = useMissingInformation();
  return Boolean(missingInformation?.length) && <NotificationDot mobile={mobile} />;
}
