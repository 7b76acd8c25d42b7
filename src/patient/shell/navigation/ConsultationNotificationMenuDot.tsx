import { useHasUnseenConsultationNotifications } from "../../consultations/useHasUnseenConsultationNotifications";
import { NotificationDot } from "./NotificationDot";

export function ConsultationNotificationMenuDot({ mobile }: { mobile?: boolean }) {
  return useHasUnseenConsultationNotifications() && <NotificationDot mobile={mobile} />;
}
