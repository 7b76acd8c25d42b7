import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import type { admin_transaction_fieldsFragment } from "../OrderInvoice.generated";
import { RefundForm, type RefundValues } from "./RefundForm";
import { useRefundOnce } from "./useRefundOnce";

export interface TransactionRefundProps {
  transaction: admin_transaction_fieldsFragment;
  /** Cents. */
  amountAvailableForRefund: number;
  proposedAmount: number;
  onClose: () => void;
}

/** Gives a card payment back. */
export function AutomaticRefundForm({ transaction, ...form }: TransactionRefundProps) {
  const { functionsApiClient } = useFunctionsApi();
  const refundOnce = useRefundOnce(transaction);
  const refund = ({ amount }: RefundValues) =>
    refundOnce(amount, () =>
      functionsApiClient.post("/paysafe/refund", { transactionId: transaction.id, amountInCents: amount }),
    );

  return (
    <tr>
      <td colSpan={8}>
        <RefundForm onRefund={refund} {...form} />
      </td>
    </tr>
  );
}
