/*
 * Shows one refund as a table row below its payment, with its code, time and amount.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { Tag } from "@/kit/feedback/Tag";
import type { admin_transaction_fieldsFragment } from "../OrderInvoice.generated";
import styles from "./TransactionsDialog.module.css";

/** What was given back of the payment above. */
export function RefundRow({ refund }: { refund: admin_transaction_fieldsFragment["refunds"][number] }) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const formatMoney = useMoneyFormatter();
  // The cells span eight columns in total, as in TransactionRow, so that the tag stands below the
  // payment's status and the sum below its amount. A refund without a time leaves that cell empty.
  return (
    <tr className={styles.refund}>
      <td>↪&nbsp;{refund.external_id}</td>
      <td>{refund.transaction_time && formatDate(refund.transaction_time, language, "withTime")}</td>
      <td colSpan={2} />
      <td>
        <Tag type="default">{t("invoice.transactions.refunded")}</Tag>
      </td>
      <td>{formatMoney(refund.amount)}</td>
      <td colSpan={2} />
    </tr>
  );
}
