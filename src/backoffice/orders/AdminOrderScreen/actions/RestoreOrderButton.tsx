/*
 * Restores a cancelled order to the status its details point to. Before the mutation it looks for
 * other orders with the same medication and, if there are some, asks whether to go on. The status
 * seen on the screen is sent along with the new one, and an answer without rows is reported as a
 * change made meanwhile.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { formatOrderId } from "@/domain/displayIds";
import { useOtherOrders } from "@/domain/medication/useOtherOrders";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { RefreshIcon } from "@/kit/icons/pictures";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import type { AdminOrder } from "../../AdminOrder";
import type { admin_order_detailsFragment } from "../../lifecycle/AdminOrderDetails.generated";
import { isOrderConfirmed } from "../../lifecycle/orderPredicates";
import { RestoreOrderDocument } from "./OrderActions.generated";

/** Takes a cancellation back: the order goes on where it was, with what has been ordered anew meanwhile if staff want that. */
export function RestoreOrderButton({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const [restoreOrder] = useMutation(RestoreOrderDocument);

  const findOtherOrders = useOtherOrders(formatOrderId);

  const restore = async () => {
    const { id, status: seenStatus } = order.details;
    // Needed before the search as well as for the mutation, since it decides which medication
    // counts.
    const status = getStatusBefore(order.details);
    // What renewal has put into an order that nobody has confirmed leaves it by itself.
    const isPlanned = order.renewal_schedule !== null && status === "PENDING";
    // An empty list adds nothing in flatMap, so this filters and maps in one pass. Take 11 as a
    // plain item, 12 as auto-renewed and 13 as deleted: a planned order gives 11, an order going
    // back to "CONFIRMED" gives 11 and 12.
    const medicationIds = order.line_items.flatMap(({ medication, deleted_at }) =>
      medication && !deleted_at && !(isPlanned && medication.auto_renew) ? medication.id : [],
    );
    const names = await findOtherOrders(id, medicationIds);
    // Without names no question is asked. Refusing returns quietly: nothing has been sent, and no
    // error is shown.
    if (names && !window.confirm(t("restoreOrderedAnew", { names }))) return;

    const { data } = await restoreOrder({ variables: { orderId: id, seenStatus, status } });
    if (!data?.update_order?.returning.length) throw new ChangedMeanwhile();
  };

  return (
    <Button basic icon={<RefreshIcon />} loading={isRunning} onClick={() => runAction(restore)}>
      {t("restoreOrder")}
    </Button>
  );
}

/**
 * Derives the status from traces the order still carries, the furthest first. An order with a
 * shipment is "PREPARED" even if it also counts as confirmed, so the shipment must be asked about
 * before the confirmation. With neither it goes back to "PENDING".
 */
function getStatusBefore(orderDetails: admin_order_detailsFragment) {
  if (orderDetails.shipment_id !== null) return "PREPARED";
  return isOrderConfirmed(orderDetails) ? "CONFIRMED" : "PENDING";
}
