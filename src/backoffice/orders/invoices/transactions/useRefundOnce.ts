import { useApolloClient } from "@apollo/client/react";
import { sendOrFind } from "@/kit/actions/sendOrFind";
import type { admin_transaction_fieldsFragment } from "../OrderInvoice.generated";
import { FindRefundDocument } from "./ManualRefundForm.generated";

/**
 * Returns the function that gives money back, or finds that this was done though no answer came. `code` tells a refund that
 * was made elsewhere from a colleague's of the same amount.
 */
export function useRefundOnce({ id: transactionId, refunds }: admin_transaction_fieldsFragment) {
  const client = useApolloClient();

  return (amount: number, refund: () => Promise<unknown>, code?: string) =>
    sendOrFind(refund, async () => {
      const known = refunds.map(({ id }) => id);
      const variables = { transactionId, amount, code: code ? { _eq: code } : {}, known };
      const { data } = await client.query({ query: FindRefundDocument, variables, fetchPolicy: "network-only" });
      return data?.refund[0];
    });
}
