import { useProfileCompletion } from "../../account/profileCompletion/useProfileCompletion";
import { NotificationDot } from "./NotificationDot";

export function ProfileCompletionMenuDot({ mobile }: { mobile?: boolean }) {
  const { missingInformation } = useProfileCompletion();
  return Boolean(missingInformation?.length) && <NotificationDot mobile={mobile} />;
}
