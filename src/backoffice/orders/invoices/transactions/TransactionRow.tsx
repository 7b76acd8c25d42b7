/*
 * Shows a payment as a group of table rows: the payment itself, the refund form while it is open,
 * and the refunds made so far. useRefundAvailability says how much can still go back and by which
 * way, which decides between the two forms. Whether a form is open follows from a snapshot of the
 * invoice's refunds, taken when the button is pressed and compared with their present state on
 * every render.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { Button } from "@/kit/buttons/Button";
import { Tag } from "@/kit/feedback/Tag";
import { ClockIcon } from "@/kit/icons/pictures";
import type { admin_invoice_fieldsFragment, admin_transaction_fieldsFragment } from "../OrderInvoice.generated";
import { AutomaticRefundForm } from "./AutomaticRefundForm";
import { describeRefunds } from "./describeRefunds";
import { ManualRefundForm } from "./ManualRefundForm";
import { RefundRow } from "./RefundRow";
import { TransactionStatusLabel } from "./TransactionStatusLabel";
import styles from "./TransactionsDialog.module.css";
import { useRefundAvailability } from "./useRefundAvailability";

interface TransactionRowProps {
  invoice: admin_invoice_fieldsFragment;
  transaction: admin_transaction_fieldsFragment;
}

/** A payment with what was given back of it. */
export function TransactionRow({ invoice, transaction }: TransactionRowProps) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const formatMoney = useMoneyFormatter();
  const availability = useRefundAvailability(transaction);
  // Still unknown availability counts as automatic, but no form opens then, because nothing is
  // available.
  const isByHand = availability?.refundMethod === "MANUAL";
  /**
   * What there was to give back when the form opened. It closes with the next refund of the invoice: the money is given back
   * then, also when only the answer got lost. What was given back elsewhere is still to be noted.
   */
  const [begun, setBegun] = useState<string>();
  // Also true while no form is open, as begun is undefined then.
  const isOutdated = begun !== describeRefunds(invoice);
  // An automatic form disappears as soon as the snapshot no longer fits. A manual one stays, gets
  // isOutdated, and closes itself unless something was typed in it.
  const isRefunding = isByHand ? begun !== undefined : !isOutdated;
  // At 0 the button is disabled and no form shows.
  const available = availability?.availableToRefund ?? 0;
  // A negative balance is money owed to the family. At -500 the form proposes 500, or 300 if this
  // payment has no more than that left; with nothing owed it proposes all that is available.
  const owed = -(invoice.balance ?? 0);
  // Both take the same props, so the choice is made once here.
  const Form = isByHand ? ManualRefundForm : AutomaticRefundForm;

  // A tbody for each payment keeps its rows together, and a table may hold several.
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
            <Button compact basic disabled={available <= 0} onClick={() => setBegun(describeRefunds(invoice))}>
              {t("invoice.transactions.refund.form.refund")}
            </Button>
          )}
        </td>
      </tr>
      {isRefunding && available > 0 && (
        <Form
          invoice={invoice}
          transaction={transaction}
          amountAvailableForRefund={available}
          proposedAmount={owed > 0 ? Math.min(owed, available) : available}
          isOutdated={isOutdated}
          onClose={() => setBegun(undefined)}
        />
      )}
      {transaction.refunds.map((refund) => (
        <RefundRow key={refund.id} refund={refund} />
      ))}
    </tbody>
  );
}
