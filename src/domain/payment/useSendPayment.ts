import { useApolloClient } from "@apollo/client/react";
import { reportError } from "@/core/errorReporting/reportError";
import { HttpError } from "@/core/functions/HttpError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { findPaymentOutcome, type PaymentOutcome } from "./findPaymentOutcome";
import type { InvoicePayment } from "./getInvoicePayment";
import { PaymentNotTried } from "./PaymentNotTried";
import { PaysafeCheckoutError } from "./PaysafeCheckoutError";
import { readPaymentAnswer } from "./readPaymentAnswer";

export interface PaymentMeans {
  payment_method: string;
  payment_token: string;
  save_instrument: boolean;
  set_instrument_as_default: boolean;
}

/**
 * The keys of payments that got lost, by what they pay. Whoever pays the same again sends the same key: should the first
 * one still arrive, the back end doesn't charge both.
 */
const openKeys = new Map<string, string>();

/** Sends a payment to the back end, and finds out what became of it when no answer tells. */
export function useSendPayment() {
  const { processPaysafeTransaction } = useFunctionsApi();
  const client = useApolloClient();

  return async (
    { invoiceId, amount }: InvoicePayment,
    means: PaymentMeans,
    /** It takes a while to find out. */
    onDoubt = () => {},
  ): Promise<PaymentOutcome> => {
    const purpose = `${invoiceId}: ${amount}`;
    const key = openKeys.get(purpose) ?? crypto.randomUUID();
    openKeys.set(purpose, key);
    const find = (reason: Error, looks: number) =>
      findPaymentOutcome(client, { invoiceId, key }, { reason, looks, onDoubt });

    const pay = async () => {
      const payment = { ...means, invoice_id: invoiceId, amount, idempotency_key: key };
      const answer = await processPaysafeTransaction(payment).catch((error: Error) => error);
      // One that is then declined leaves nothing to find: a minute later it may be tried again, with the same key.
      if (answer === "duplicate") return find(new Error("The same payment was not made"), 30);
      if (!(answer instanceof Error)) {
        return readPaymentAnswer(answer) ?? find(new Error("The payment was not made"), 3);
      }
      // Deleted, settled, or less to pay than that.
      if (answer instanceof HttpError && answer.status === 400) return find(new PaymentNotTried(), 1);
      reportError(answer);
      // Refused before anything was charged, or lost: then it may take a moment to arrive.
      return find(answer, answer instanceof HttpError && answer.status < 500 ? 1 : 3);
    };

    const outcome = await pay();
    const isOver = !(outcome instanceof Error) || outcome instanceof PaysafeCheckoutError;
    if (isOver) openKeys.delete(purpose);
    return outcome;
  };
}
