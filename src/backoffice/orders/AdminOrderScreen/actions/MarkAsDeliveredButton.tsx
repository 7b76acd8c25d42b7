import { useTranslation } from "react-i18next";
import { CheckCircleIcon } from "@/kit/icons/pictures";
import { MarkShipmentButton } from "./MarkShipmentButton";
import { MarkShipmentAsDeliveredDocument } from "./OrderActions.generated";

export function MarkAsDeliveredButton({ shipmentId }: { shipmentId: number }) {
  const { t } = useTranslation("adminOrders");
  return (
    <MarkShipmentButton shipmentId={shipmentId} mutation={MarkShipmentAsDeliveredDocument} icon={<CheckCircleIcon />}>
      {t("shipment.markAsDelivered")}
    </MarkShipmentButton>
  );
}
