import { z } from "zod";
import { requestPath } from "@/core/functions/requestPath";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useAnswer } from "@/kit/data/useAnswer";
import type { admin_transaction_fieldsFragment } from "../OrderInvoice.generated";

/** What the payment service knows of a card payment. */
const settlementSchema = z.object({
  id: z.guid(),
  merchantRefNum: z.string(),
  txnTime: z.string(),
  status: z.string(),
  amount: z.number(),
  availableToRefund: z.number().default(0),
});

interface RefundAvailability {
  /** Who gives the money back: the payment service when asked, or staff on PayPal's own pages. */
  refundMethod: "AUTOMATIC" | "MANUAL";
  /** Cents. */
  availableToRefund: number;
  /** The money of a card payment can only be given back once it has arrived. */
  isSettled: boolean;
}

/** How much of a payment can still be given back, and how. Nothing as long as that isn't known. */
export function useRefundAvailability(transaction: admin_transaction_fieldsFragment): RefundAvailability | undefined {
  const { functionsApiClient } = useFunctionsApi();
  const { transaction_id, transaction_status, amount, refunded_amount } = transaction;
  const isByHand = transaction.payment_method === "PayPal";
  // Each change of the payment, such as a refund, leaves less to give back.
  const request = transaction_id && !isByHand ? JSON.stringify(transaction) : undefined;
  const { answer: settlement } = useAnswer(request, async () => {
    const { data } = await functionsApiClient.get(requestPath`/paysafe/settlement/${transaction_id!}`);
    return settlementSchema.parse(data);
  });

  if (!transaction_id || transaction_status === "ERROR") return undefined;
  if (isByHand) {
    return { refundMethod: "MANUAL", availableToRefund: amount - (refunded_amount ?? 0), isSettled: true };
  }
  if (!settlement) return undefined;
  const { status, availableToRefund } = settlement;
  return {
    refundMethod: "AUTOMATIC",
    availableToRefund: status === "COMPLETED" ? availableToRefund : 0,
    isSettled: status !== "PENDING",
  };
}
