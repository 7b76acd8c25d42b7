import { NotificationDot } from "@/kit/feedback/NotificationDot";
import { useHasUnseenConsultationNotifications } from "../../consultations/useHasUnseenConsultationNotifications";

export function ConsultationNotificationMenuDot({ mobile }: { mobile?: boolean }) {
  return useHasUnseenConsultationNotifications() && <NotificationDot mobile={mobile} />;
}
