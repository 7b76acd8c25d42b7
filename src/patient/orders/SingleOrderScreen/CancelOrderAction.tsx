/*
 * Lets the patient cancel an order that still waits for confirmation, after a dialog has asked
 * once more. The cancellation goes through runOrderAction from the order context, so it can't run
 * beside another action on the page. Within it, the note is stored first, then the mutation is
 * sent, with a look at the loaded order as the second way to learn whether it was cancelled.
 */
import { useApolloClient, useMutation } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { isOrderCancelled } from "@/domain/delivery/isOrderCancelled";
import { Button } from "@/kit/buttons/Button";
import { Section } from "@/kit/layout/Section";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { CancelOrderDocument } from "./CancelOrder.generated";
import { loadOrder } from "./newestOrder";
import { useOrderContext } from "./OrderContext";

export function CancelOrderAction() {
  const { t } = useTranslation("orders");
  const patientUid = useOwnUid();
  const client = useApolloClient();
  const { order, orderState, note, runOrderAction } = useOrderContext();
  const [isAsked, setIsAsked] = useState(false);
  const [cancel] = useMutation(CancelOrderDocument);

  const cancelOrder = () => {
    setIsAsked(false);
    runOrderAction(async () => {
      // Awaited before the mutation because a cancelled order no longer takes the patient's words.
      // With no note field mounted there is nothing to wait for, and if storing rejects, the
      // cancellation isn't sent.
      await note.current?.store();
      await sendOrFind(
        async () => {
          const { data } = await cancel({ variables: { orderId: order.id, patientUid } });
          // A mutation can resolve without an error and still have updated no row. Throwing turns
          // that into a failure, which would otherwise pass for a cancelled order.
          if (!data?.update_order_by_pk) throw new Error("The order was not cancelled");
        },
        async () => isOrderCancelled(await loadOrder(client, order.id)),
      );
    }, t("confirmation.errorCancelling"));
  };

  if (orderState.status !== "confirmation") return null;
  return (
    <Section centered>
      <Button text critical onClick={() => setIsAsked(true)}>
        {t("cancel.cancelMyOrder")}
      </Button>
      <ConfirmDialog
        open={isAsked}
        title={t("cancel.confirmTitle")}
        dismissLabel={t("cancel.confirmNo")}
        confirmLabel={t("cancel.confirmYes")}
        onDismiss={() => setIsAsked(false)}
        onConfirm={cancelOrder}
      >
        {t("cancel.confirmText")}
      </ConfirmDialog>
    </Section>
  );
}
