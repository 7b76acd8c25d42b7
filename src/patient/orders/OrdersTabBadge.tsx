/*
 * Shows a dot as soon as at least one ongoing order needs attention, and renders nothing
 * otherwise.
 */
import { NotificationDot } from "@/kit/feedback/NotificationDot";
import { useOrdersThatNeedAttention } from "./useOrdersThatNeedAttention";

export function OrdersTabBadge({ mobile }: { mobile?: boolean }) {
  const { ongoingOrdersThatNeedAttention } = useOrdersThatNeedAttention();
  return ongoingOrdersThatNeedAttention.length > 0 && <NotificationDot mobile={mobile} />;
}
