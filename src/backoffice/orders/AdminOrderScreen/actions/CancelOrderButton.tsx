import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { ChangedMeanwhile } from "@/kit/actions/ChangedMeanwhile";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { CloseCircleIcon } from "@/kit/icons/pictures";
import type { AdminOrder } from "../../AdminOrder";
import { AdminCancelOrderDocument } from "./OrderActions.generated";

export function CancelOrderButton({ order: { id, status } }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const accountUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const [cancelOrder] = useMutation(AdminCancelOrderDocument);

  const cancel = async () => {
    const { data } = await cancelOrder({ variables: { orderId: id, seenStatus: status, accountUid } });
    // The page shows what became of it.
    if (!data?.update_order?.returning.length) throw new ChangedMeanwhile();
  };

  return (
    <Button
      text
      icon={<CloseCircleIcon />}
      loading={isRunning}
      onClick={() => window.confirm(t("cancelOrderConfirmation")) && runAction(cancel)}
    >
      {t("cancelOrder")}
    </Button>
  );
}
