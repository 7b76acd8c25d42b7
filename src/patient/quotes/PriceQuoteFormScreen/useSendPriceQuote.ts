/*
 * Stores a price request and then reports it to the data layer. The returned function leaves out
 * the insurance answer; insert then signs the visitor in, loads the client and runs the mutation,
 * in that order, because the write needs the session. If one of these steps fails, the promise
 * rejects before the event is pushed, so a failed send isn't counted.
 */
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useGraphqlClient } from "@/core/graphql/useGraphqlClient";
import { useTenant } from "@/core/tenant/useTenant";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { useDataLayer } from "../../attribution/useDataLayer";
import { InsertPriceQuoteDocument } from "./PriceQuoteForm.generated";
import type { PriceQuoteFormValues } from "./priceQuoteFormValues";
import { signInVisitor } from "./signInVisitor";

/** Returns the function that stores a request for prices. */
export function useSendPriceQuote() {
  const { activeTenant } = useTenant();
  const language = useLanguage();
  const loadClient = useGraphqlClient();
  const pushEvent = useDataLayer();

  const insert = async (values: Omit<PriceQuoteFormValues, "private_insurance">) => {
    // The page has begun with this already; a visitor may be faster, or may have been without a network then.
    await signInVisitor(activeTenant);
    const client = await loadClient();
    const variables = { priceQuote: { ...values, language } };
    const { data } = await client.mutate({ mutation: InsertPriceQuoteDocument, variables });
    // A mutation can answer without an error and still return no row; that is treated as a failure
    // too.
    if (!data?.insert_price_quote?.returning.length) fail("The request wasn't stored");
  };

  return async ({ private_insurance: _, ...values }: PriceQuoteFormValues) => {
    // insert is called first and its promise passed on, so the write is already under way while
    // the minimum delay runs.
    await withMinimumDelay(insert(values));
    pushEvent({
      event: "submitForm",
      eventCategory: "activation - soft conversion",
      eventAction: "submit form",
      eventLabel: "price quote",
      eventValue: values.quote_items.length,
      language,
      user: { uid: getFirebaseAuth().currentUser?.uid, email: values.email },
    });
  };
}
