/*
 * Gives the shared shipment button the mutation, icon and text for a delivered parcel; loading and
 * errors are handled there.
 */
import { useTranslation } from "react-i18next";
import { CheckCircleIcon } from "@/kit/icons/pictures";
import { MarkShipmentButton } from "./MarkShipmentButton";
import { MarkShipmentAsDeliveredDocument } from "./OrderActions.generated";

interface MarkAsDeliveredButtonProps {
  shipmentId: number;
  /**
   * Makes the button the primary one; the caller decides this from the order's next step.
   */
  isNextStep: boolean;
}

export function MarkAsDeliveredButton({ shipmentId, isNextStep }: MarkAsDeliveredButtonProps) {
  const { t } = useTranslation("adminOrders");
  return (
    <MarkShipmentButton
      primary={isNextStep}
      shipmentId={shipmentId}
      mutation={MarkShipmentAsDeliveredDocument}
      icon={<CheckCircleIcon />}
    >
      {t("shipment.markAsDelivered")}
    </MarkShipmentButton>
  );
}
