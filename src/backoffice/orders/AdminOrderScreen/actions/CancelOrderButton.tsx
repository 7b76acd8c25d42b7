import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { CloseCircleIcon } from "@/kit/icons/pictures";
import { AdminCancelOrderDocument } from "./OrderActions.generated";

export function CancelOrderButton({ orderId }: { orderId: number }) {
  const { t } = useTranslation("adminOrders");
  const accountUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const [cancelOrder] = useMutation(AdminCancelOrderDocument);

  const cancel = async () => {
    const { data } = await cancelOrder({ variables: { orderId, accountUid } });
    if (!data?.update_order_by_pk) fail("The order wasn't cancelled");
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
