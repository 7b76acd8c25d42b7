import { useTranslation } from "react-i18next";
import { Card } from "@/kit/layout/Card";
import type { AdminOrder } from "../AdminOrder";

/** What the order costs, and what was paid. */
export function InvoiceCard(_: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  return <Card title={t("invoice.title")} />;
}
