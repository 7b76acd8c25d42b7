import { useRef } from "react";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { InvoiceNowDocument, UpdateInvoiceDocument } from "../ManualInvoiceForm.generated";
import type { admin_invoice_fieldsFragment, admin_transaction_fieldsFragment } from "../OrderInvoice.generated";
import { RefundForm, type RefundValues } from "./RefundForm";
import { useRefundOnce } from "./useRefundOnce";

export interface TransactionRefundProps {
  invoice: admin_invoice_fieldsFragment;
  transaction: admin_transaction_fieldsFragment;
  /** Cents. */
  amountAvailableForRefund: number;
  proposedAmount: number;
  isOutdated: boolean;
  onClose: () => void;
}

/** Gives a card payment back. */
export function AutomaticRefundForm({ invoice, transaction, ...form }: TransactionRefundProps) {
  const { functionsApiClient } = useFunctionsApi();
  const refundOnce = useRefundOnce(transaction);
  const saveInvoice = useRecordSave({
    update: UpdateInvoiceDocument,
    now: InvoiceNowDocument,
    read: (answer) => answer.invoice[0],
  });
  const seen = useRef(invoice);
  /** Two colleagues could give the same money back from two payments: only the first finds the invoice as they have seen it. */
  const holdInvoice = async () => {
    const known = invoice.transactions.flatMap(({ refunds }) => refunds.map(({ id }) => id));
    const hasNoOther = { _not: { transactions: { refunds: { id: { _nin: known } } } } };
    try {
      seen.current = await saveInvoice(
        seen.current,
        { updated_at: new Date().toISOString() },
        // A refund doesn't always change the invoice's own row.
        { variables: ({ unchanged }) => ({ unchanged: [...unchanged, hasNoOther] }) },
      );
    } catch (error) {
      // Now seen: the next try is one against this.
      if (error instanceof ChangedMeanwhile && error.now) seen.current = error.now as typeof invoice;
      throw error;
    }
  };
  const refund = ({ amount }: RefundValues) =>
    refundOnce(amount, async () => {
      await holdInvoice();
      await functionsApiClient.post("/paysafe/refund", { transactionId: transaction.id, amountInCents: amount });
    });

  return (
    <tr>
      <td colSpan={8}>
        <RefundForm onRefund={refund} {...form} />
      </td>
    </tr>
  );
}
