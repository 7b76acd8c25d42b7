import { useTranslation } from "react-i18next";
import { Card } from "@/kit/layout/Card";
import type { AdminOrder } from "../AdminOrder";

/** The parcels of the order. */
export function ShipmentsCard(_: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  return <Card title={t("shipment.shipmentInfo")} />;
}
