import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { ChangedMeanwhile } from "@/kit/actions/ChangedMeanwhile";
import { useReadNow } from "@/kit/data/useReadNow";
import { InvoiceNowDocument } from "../ManualInvoiceForm.generated";
import type { admin_invoice_fieldsFragment, admin_transaction_fieldsFragment } from "../OrderInvoice.generated";
import { describeRefunds } from "./describeRefunds";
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
  const readInvoice = useReadNow(InvoiceNowDocument, (data) => data.invoice[0]);
  const refund = ({ amount }: RefundValues) =>
    refundOnce(amount, async () => {
      // A colleague may have given the same money back from another payment, or billed more.
      const now = await readInvoice({ id: invoice.id });
      if (!now || describeRefunds(now) !== describeRefunds(invoice)) throw new ChangedMeanwhile();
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
