import { HttpError } from "@/core/functions/HttpError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";

export interface InvoicePayment {
  invoiceId: number;
  /** Cents. */
  amount: number;
}

interface PaymentMeans {
  payment_method: string;
  payment_token: string;
  save_instrument: boolean;
  set_instrument_as_default: boolean;
}

/**
 * The keys of payments whose outcome we don't know, by what they pay. Whoever pays the same again sends the same key, so
 * that the back end never charges both; a payment with a known outcome is over, and the next one gets a new key.
 */
const openKeys = new Map<string, string>();

/** Sends a payment to the back end, which answers "duplicate" when the same one is under way or was made already. */
export function useSendPayment() {
  const { processPaysafeTransaction } = useFunctionsApi();

  return async ({ invoiceId, amount }: InvoicePayment, means: PaymentMeans) => {
    const purpose = `${invoiceId}: ${amount}`;
    const key = openKeys.get(purpose) ?? crypto.randomUUID();
    openKeys.set(purpose, key);
    try {
      const answer = await processPaysafeTransaction({
        ...means,
        invoice_id: invoiceId,
        amount,
        idempotency_key: key,
      });
      // The repeated one may still be under way.
      if (answer !== "duplicate") openKeys.delete(purpose);
      return answer;
    } catch (error) {
      // Refused before anything was charged.
      if (error instanceof HttpError && error.status < 500) openKeys.delete(purpose);
      throw error;
    }
  };
}
