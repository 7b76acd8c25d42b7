import { useTranslation } from "react-i18next";
import type { PaysafeCard } from "@/core/functions/createFunctionsApi";
import { Card } from "@/kit/layout/Card";
import type { AdminOrder } from "../AdminOrder";

interface CustomerPanelProps {
  order: AdminOrder;
  /** The patient's saved cards. */
  cards: readonly PaysafeCard[];
}

/** Who gets the order, where, and how it is paid. */
export function CustomerPanel(_: CustomerPanelProps) {
  const { t } = useTranslation("adminOrders");
  return <Card title={t("customerInfo.title")} />;
}
