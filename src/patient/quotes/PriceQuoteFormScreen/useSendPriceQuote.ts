import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useGraphqlClient } from "@/core/graphql/useGraphqlClient";
import { useTenant } from "@/core/tenant/useTenant";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { useDataLayer } from "../../shell/attribution/useDataLayer";
import { InsertPriceQuoteDocument } from "./PriceQuoteForm.generated";
import type { PriceQuoteFormValues } from "./priceQuoteFormValues";
import { signInVisitor } from "./signInVisitor";

/** Returns the function that stores a request for prices. */
export function useSendPriceQuote() {
  const { activeTenant } = useTenant();
  const getClient = useGraphqlClient();
  const pushToDataLayer = useDataLayer();

  const insert = async (priceQuote: Omit<PriceQuoteFormValues, "private_insurance">) => {
    // The page has begun with this already; a visitor may be faster, or may have been without a network then.
    await signInVisitor(activeTenant);
    const client = await getClient();
    await client.mutate({ mutation: InsertPriceQuoteDocument, variables: { priceQuote } });
  };

  return async ({ private_insurance: _, ...priceQuote }: PriceQuoteFormValues) => {
    await withMinimumDelay(insert(priceQuote));
    pushToDataLayer({
      event: "submitForm",
      eventCategory: "activation - soft conversion",
      eventAction: "submit form",
      eventLabel: "price quote",
      eventValue: priceQuote.quote_items.length,
      language: priceQuote.language,
      user: { uid: getFirebaseAuth().currentUser?.uid, email: priceQuote.email },
    });
  };
}
