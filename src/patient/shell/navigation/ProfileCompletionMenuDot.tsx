import { useMissingInformation } from "../../account/profileCompletion/useMissingInformation";
import { NotificationDot } from "./NotificationDot";

export function ProfileCompletionMenuDot({ mobile }: { mobile?: boolean }) {
  const missingInformation = useMissingInformation();
  return Boolean(missingInformation?.length) && <NotificationDot mobile={mobile} />;
}
