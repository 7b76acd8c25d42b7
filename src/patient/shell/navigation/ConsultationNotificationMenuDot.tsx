/*
 * Draws a dot on its menu entry once the page is idle and there are unseen consultation
 * notifications.
 */
import { NotificationDot } from "@/kit/feedback/NotificationDot";
import { useHasUnseenConsultationNotifications } from "../../consultations/useHasUnseenConsultationNotifications";
import { usePageIsIdle } from "../PageIsIdle";

export function ConsultationNotificationMenuDot({ mobile }: { mobile?: boolean }) {
  // The hook sits in a child component, so it doesn't run at all before the page is idle.
  return usePageIsIdle() && <UnseenNewsDot mobile={mobile} />;
}

function UnseenNewsDot({ mobile }: { mobile?: boolean }) {
  return useHasUnseenConsultationNotifications() && <NotificationDot mobile={mobile} />;
}
