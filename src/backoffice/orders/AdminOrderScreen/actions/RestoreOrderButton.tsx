import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { ChangedMeanwhile } from "@/kit/actions/ChangedMeanwhile";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { RefreshIcon } from "@/kit/icons/pictures";
import type { admin_order_detailsFragment } from "../../lifecycle/AdminOrderDetails.generated";
import { isOrderConfirmed } from "../../lifecycle/orderPredicates";
import { RestoreOrderDocument } from "./OrderActions.generated";

/** Takes a cancellation back: the order goes on where it was. */
export function RestoreOrderButton({ orderDetails }: { orderDetails: admin_order_detailsFragment }) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const [restoreOrder] = useMutation(RestoreOrderDocument);

  const restore = async () => {
    const { id, status: seenStatus } = orderDetails;
    const status = getStatusBefore(orderDetails);
    const { data } = await restoreOrder({ variables: { orderId: id, seenStatus, status } });
    if (!data?.update_order?.returning.length) throw new ChangedMeanwhile();
  };

  return (
    <Button basic icon={<RefreshIcon />} loading={isRunning} onClick={() => runAction(restore)}>
      {t("restoreOrder")}
    </Button>
  );
}

function getStatusBefore(orderDetails: admin_order_detailsFragment) {
  if (orderDetails.shipment_id !== null) return "PREPARED";
  return isOrderConfirmed(orderDetails) ? "CONFIRMED" : "PENDING";
}
