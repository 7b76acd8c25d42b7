import { useTranslation } from "react-i18next";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import type { AdminOrder } from "../AdminOrder";
import { useMovePayments } from "./useMovePayments";

interface PaymentsLeftBehindNoticeProps {
  order: AdminOrder;
  /** The one that they should count for. */
  invoice: { id: number };
}

/** Payments of an amended invoice don't count for the new one yet: the patient could be asked to pay again. */
export function PaymentsLeftBehindNotice({ order, invoice }: PaymentsLeftBehindNoticeProps) {
  const { t } = useTranslation("adminOrders");
  const movePayments = useMovePayments();

  const moveAll = async () => {
    for (const { id } of order.unsettled_invoices) await movePayments(id, invoice.id);
  };

  return <RetryNotice onRetry={moveAll}>{t("invoice.paymentsLeftBehind")}</RetryNotice>;
}
