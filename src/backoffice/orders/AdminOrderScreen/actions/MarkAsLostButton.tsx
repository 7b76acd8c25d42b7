/*
 * Gives the shared shipment button the mutation, icon and text for a lost parcel, and leaves it
 * without the primary look.
 */
import { useTranslation } from "react-i18next";
import { QuestionIcon } from "@/kit/icons/pictures";
import { MarkShipmentButton } from "./MarkShipmentButton";
import { MarkShipmentAsLostDocument } from "./OrderActions.generated";

export function MarkAsLostButton({ shipmentId }: { shipmentId: number }) {
  const { t } = useTranslation("adminOrders");
  return (
    <MarkShipmentButton shipmentId={shipmentId} mutation={MarkShipmentAsLostDocument} icon={<QuestionIcon />}>
      {t("shipment.markAsLost")}
    </MarkShipmentButton>
  );
}
