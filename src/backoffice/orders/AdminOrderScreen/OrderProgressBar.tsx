/*
 * Draws four steps, from confirmation to delivery, each of which counts as done only if the ones
 * before it are. The predicates read the order's details, and their results are chained so that
 * the strip can't show a gap.
 */
import { useTranslation } from "react-i18next";
import { StepStrip } from "@/kit/feedback/StepStrip";
import type { admin_order_detailsFragment } from "../lifecycle/AdminOrderDetails.generated";
import {
  isOrderCancelled,
  isOrderConfirmed,
  isOrderDelivered,
  isOrderRenewed,
  isOrderVerified,
} from "../lifecycle/orderPredicates";

/** How far the order has come. */
export function OrderProgressBar({ orderDetails }: { orderDetails: admin_order_detailsFragment }) {
  const { t } = useTranslation("adminOrders");
  // A cancelled order fails here, and with it the whole chain: all four steps show as not done,
  // however far it had come.
  const isConfirmed = isOrderConfirmed(orderDetails) && !isOrderCancelled(orderDetails);
  const isRenewed = isConfirmed && isOrderRenewed(orderDetails);
  // An order that is verified but not renewed shows confirmation alone as done.
  const isVerified = isRenewed && isOrderVerified(orderDetails);
  const done = (text: string) => ({ label: text, type: "success" as const });

  const getDelivery = () => {
    // Asked before delivery, so a lost parcel shows as lost even if the order also counts as
    // delivered. Before verification neither is shown.
    if (isVerified && orderDetails.shipment_is_lost) {
      return { label: t("lifecycle.PACKAGE_LOST"), type: "danger" as const };
    }
    const isDelivered = isVerified && isOrderDelivered(orderDetails);
    return isDelivered ? done(t("lifecycle.DELIVERED")) : { label: t("lifecycle.DELIVERY") };
  };

  return (
    <StepStrip
      large
      steps={[
        isConfirmed ? done(t("lifecycle.CONFIRMED")) : { label: t("lifecycle.CONFIRMATION") },
        isRenewed ? done(t("lifecycle.RENEWED")) : { label: t("lifecycle.RENEWAL") },
        isVerified ? done(t("lifecycle.VERIFIED")) : { label: t("lifecycle.PREPARATION") },
        getDelivery(),
      ]}
    />
  );
}
