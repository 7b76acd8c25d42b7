import type { FunctionsApi } from "@/core/functions/createFunctionsApi";
import { PaysafeCheckoutError } from "./PaysafeCheckoutError";

type PaymentAnswer = Exclude<Awaited<ReturnType<FunctionsApi["processPaysafeTransaction"]>>, "duplicate">;

/**
 * Nothing while the payment is in doubt: the payment service hasn't decided yet, or something between here and there has
 * answered in its place.
 */
export function readPaymentAnswer(answer: PaymentAnswer) {
  if (answer?.transaction_status === "COMPLETED") return "paid";
  if (answer?.transaction_status === "ERROR" || answer?.error_code) return new PaysafeCheckoutError(answer);
  return undefined;
}
