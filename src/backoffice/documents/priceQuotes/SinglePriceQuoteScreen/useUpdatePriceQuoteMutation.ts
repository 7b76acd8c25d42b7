/*
 * Gives a component a function that updates a price quote and fails when the answer holds no
 * changed record, since a mutation that matches nothing can still end without an error.
 */
import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { UpdatePriceQuoteDocument, type UpdatePriceQuoteMutationVariables } from "./SinglePriceQuoteScreen.generated";

export function useUpdatePriceQuoteMutation() {
  const [updatePriceQuote] = useMutation(UpdatePriceQuoteDocument);

  return async (variables: UpdatePriceQuoteMutationVariables) => {
    const { data } = await withMinimumDelay(updatePriceQuote({ variables }), 1000);
    if (!data?.update_price_quote?.returning.length) fail("The price quote wasn't changed");
  };
}
