import { type ApolloClient, CombinedGraphQLErrors } from "@apollo/client";
import { subDays } from "date-fns";
import { sleep } from "@/core/utilities/sleep";
import { isSettled } from "./getInvoicePayment";
import { PaymentNotTried } from "./PaymentNotTried";
import { PaymentOutcomeDocument, type PaymentOutcomeQuery } from "./PaymentOutcome.generated";
import { PaysafeCheckoutError } from "./PaysafeCheckoutError";
import { paymentsInDoubt } from "./paymentsInDoubt";

/**
 * "settled": the invoice was paid otherwise, and nothing was charged now. Neither was it after an error, which is a
 * `PaysafeCheckoutError` when the payment service refused the payment.
 */
export type PaymentOutcome = "paid" | "settled" | Error;

interface Search {
  /** Why the payment has no outcome yet; also why it was not made, when it isn't there after so many `looks`. */
  reason: Error;
  looks: number;
  /** It takes a while. */
  onDoubt: () => void;
}

const pause = 2_000;
/** How long nobody need wonder. */
const patience = 1_000;

/** Asks the records what became of a payment that got no clear answer, until they tell. */
export async function findPaymentOutcome(
  client: ApolloClient,
  variables: { invoiceId: number; key: string },
  { reason, looks, onDoubt }: Search,
): Promise<PaymentOutcome> {
  let { invoiceId } = variables;
  const timer = setTimeout(() => {
    paymentsInDoubt.add(invoiceId);
    onDoubt();
  }, patience);
  /** An amended invoice hands its payments on, also those that are in doubt. */
  const follow = (nextId: number) => {
    if (nextId === invoiceId) return;
    paymentsInDoubt.remove(invoiceId);
    invoiceId = nextId;
    paymentsInDoubt.add(invoiceId);
  };
  try {
    for (let looked = 0; ; ) {
      const record = await readRecord(client, variables);
      if (record) {
        looked++;
        const outcome = readOutcome(record);
        if (outcome) return outcome;
        follow(record.transaction[0]?.invoice_id ?? invoiceId);
        if (looked >= looks && record.transaction.length === 0) {
          const isOtherUnderWay = Boolean(record.invoice_by_pk?.payments_under_way.length);
          return reason instanceof PaymentNotTried && isOtherUnderWay ? new PaymentNotTried("paymentUnderWay") : reason;
        }
      }
      await sleep(pause);
    }
  } finally {
    clearTimeout(timer);
    paymentsInDoubt.remove(invoiceId);
  }
}

/** Nothing while it can't be reached. */
async function readRecord(client: ApolloClient, payment: { invoiceId: number; key: string }) {
  // What the payment service hasn't decided by then keeps nobody from paying.
  const variables = { ...payment, since: subDays(new Date(), 1).toISOString() };
  try {
    return (await client.query({ query: PaymentOutcomeDocument, variables, fetchPolicy: "network-only" })).data;
  } catch (error) {
    // Somebody who has signed out meanwhile will never learn it.
    if (CombinedGraphQLErrors.is(error)) throw error;
    return undefined;
  }
}

/** Nothing while the payment is under way, or not there. */
function readOutcome({ transaction: [payment], invoice_by_pk: invoice }: PaymentOutcomeQuery) {
  if (payment?.transaction_status === "COMPLETED") return "paid";
  if (payment?.transaction_status === "ERROR") return new PaysafeCheckoutError(payment);
  return !payment && invoice && isSettled(invoice) ? "settled" : undefined;
}
