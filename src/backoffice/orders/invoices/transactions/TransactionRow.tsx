import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { Button } from "@/kit/buttons/Button";
import { Tag } from "@/kit/feedback/Tag";
import { ClockIcon } from "@/kit/icons/pictures";
import type { admin_transaction_fieldsFragment } from "../OrderInvoice.generated";
import { AutomaticRefundForm } from "./AutomaticRefundForm";
import { ManualRefundForm } from "./ManualRefundForm";
import { RefundRow } from "./RefundRow";
import { TransactionStatusLabel } from "./TransactionStatusLabel";
import styles from "./TransactionsDialog.module.css";
import { useRefundAvailability } from "./useRefundAvailability";

interface TransactionRowProps {
  transaction: admin_transaction_fieldsFragment;
  /** What the patient has paid too much of the invoice, in cents; 0 or below when it is nothing. */
  owed: number;
}

/** A payment with what was given back of it. */
export function TransactionRow({ transaction, owed }: TransactionRowProps) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const formatMoney = useMoneyFormatter();
  const availability = useRefundAvailability(transaction);
  const isByHand = availability?.refundMethod === "MANUAL";
  /**
   * How many refunds there were when the form opened: with a new one the money is given back, also when only the answer got
   * lost. What was given back elsewhere is still to be noted.
   */
  const [refundsBefore, setRefundsBefore] = useState<number>();
  const isRefunding = isByHand ? refundsBefore !== undefined : refundsBefore === transaction.refunds.length;
  const available = availability?.availableToRefund ?? 0;
  const Form = isByHand ? ManualRefundForm : AutomaticRefundForm;

  return (
    <tbody>
      <tr>
        <td>{transaction.transaction_id ?? "-"}</td>
        <td>{formatDate(transaction.transaction_time ?? transaction.created_at, language, "withSeconds")}</td>
        <td>{transaction.payment_method}</td>
        <td>{transaction.last_four_digits ?? "-"}</td>
        <td>
          <div className={styles.status}>
            <TransactionStatusLabel transaction={transaction} />
            {availability?.isSettled === false && (
              <Tag type="warning">
                <ClockIcon className="orpix-icon" /> {t("invoice.transactions.notYetSettled")}
              </Tag>
            )}
          </div>
        </td>
        <td>{formatMoney(transaction.amount)}</td>
        <td>{available > 0 ? formatMoney(available) : "-"}</td>
        <td>
          {!isRefunding && (
            <Button
              compact
              basic
              disabled={available <= 0}
              onClick={() => setRefundsBefore(transaction.refunds.length)}
            >
              {t("invoice.transactions.refund.form.refund")}
            </Button>
          )}
        </td>
      </tr>
      {isRefunding && available > 0 && (
        <Form
          transaction={transaction}
          amountAvailableForRefund={available}
          proposedAmount={owed > 0 ? Math.min(owed, available) : available}
          onClose={() => setRefundsBefore(undefined)}
        />
      )}
      {transaction.refunds.map((refund) => (
        <RefundRow key={refund.id} refund={refund} />
      ))}
    </tbody>
  );
}
