/*
 * Cancels the order after a question that names the consequences. Refusing the question ends it
 * there; agreeing runs the mutation, with the button loading meanwhile. The status on the screen
 * is sent along, and an answer without rows is treated as a sign that the order has changed since.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { CloseCircleIcon } from "@/kit/icons/pictures";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { type AdminOrder, getKeptPayment } from "../../AdminOrder";
import { AdminCancelOrderDocument } from "./OrderActions.generated";

export function CancelOrderButton({ order }: { order: AdminOrder }) {
  const { id, status, shipments } = order;
  const { t } = useTranslation("adminOrders");
  const formatMoney = useMoneyFormatter();
  const accountUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const [cancelOrder] = useMutation(AdminCancelOrderDocument);

  const ask = () => {
    // The sum is mentioned if it is above zero.
    const kept = getKeptPayment(order);
    // One parcel is enough: its label is printed, it is still pending, and it isn't lost.
    const isPacked = shipments.some((parcel) => parcel.label_printed_at && parcel.status === "PENDING" && !parcel.lost);
    // A condition that doesn't hold leaves false in the list, and the filter below drops it. With
    // 25 kept and no packed parcel, the question has two lines.
    const lines = [
      t("cancelOrderConfirmation"),
      kept > 0 && t("keptPayment", { amount: formatMoney(kept) }),
      isPacked && t("parcelIsPacked"),
    ];
    return window.confirm(lines.filter(Boolean).join("\n"));
  };

  const cancel = async () => {
    // seenStatus is the status this render was given, not one read afresh, so it stands for what
    // the user decided on.
    const { data } = await cancelOrder({ variables: { orderId: id, seenStatus: status, accountUid } });
    // The page shows what became of it.
    if (!data?.update_order?.returning.length) throw new ChangedMeanwhile();
  };

  return (
    <Button text icon={<CloseCircleIcon />} loading={isRunning} onClick={() => ask() && runAction(cancel)}>
      {t("cancelOrder")}
    </Button>
  );
}
