import { useApolloClient } from "@apollo/client/react";
import { sendOrFind } from "@/kit/actions/sendOrFind";
import type { admin_transaction_fieldsFragment } from "../OrderInvoice.generated";
import { FindRefundDocument } from "./ManualRefundForm.generated";

/** Returns the function that gives money back, or finds that this was done though no answer came. */
export function useRefundOnce({ id: transactionId, refunds }: admin_transaction_fieldsFragment) {
  const client = useApolloClient();

  return (amount: number, refund: () => Promise<unknown>) =>
    sendOrFind(refund, async () => {
      const variables = { transactionId, amount, known: refunds.map(({ id }) => id) };
      const { data } = await client.query({ query: FindRefundDocument, variables, fetchPolicy: "network-only" });
      return data?.refund[0];
    });
}
