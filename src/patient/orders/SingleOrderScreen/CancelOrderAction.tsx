import { useMutation } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { Button } from "@/kit/buttons/Button";
import { TextButton } from "@/kit/buttons/TextButton";
import { Section } from "@/kit/layout/Section";
import { Dialog } from "@/kit/modals/Dialog";
import { CancelOrderDocument } from "./CancelOrder.generated";
import { letNoteGoFirst } from "./letNoteGoFirst";
import { useOrderContext } from "./OrderContext";

export function CancelOrderAction() {
  const { t } = useTranslation("orders");
  const patientUid = useOwnUid();
  const { order, orderState, runOrderAction } = useOrderContext();
  const [isAsked, setIsAsked] = useState(false);
  const [cancel] = useMutation(CancelOrderDocument);
  const keep = () => setIsAsked(false);

  const cancelOrder = () => {
    setIsAsked(false);
    runOrderAction(async () => {
      await letNoteGoFirst();
      const { data } = await cancel({ variables: { orderId: order.id, patientUid } });
      if (!data?.update_order_by_pk) throw new Error("The order was not cancelled");
    }, t("confirmation.errorCancelling"));
  };

  if (orderState.status !== "confirmation") return null;
  return (
    <Section centered>
      <Button text critical onClick={() => setIsAsked(true)}>
        {t("cancel.cancelMyOrder")}
      </Button>
      <Dialog
        open={isAsked}
        title={t("cancel.confirmTitle")}
        onClose={keep}
        buttons={[
          <TextButton key="keep" color="secondary" onClick={keep}>
            {t("cancel.confirmNo")}
          </TextButton>,
          <TextButton key="cancel" color="red" onClick={cancelOrder}>
            {t("cancel.confirmYes")}
          </TextButton>,
        ]}
      >
        {t("cancel.confirmText")}
      </Dialog>
    </Section>
  );
}
