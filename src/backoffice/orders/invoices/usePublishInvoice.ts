/*
 * Reads how the order is billed now, then creates an invoice or amends the one that was seen, and
 * puts the result into the cached order. When sending gives no clear answer, a second reading
 * tells whether the invoice arrived, nothing was written or another invoice is there.
 */
import type { ApolloCache } from "@apollo/client";
import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import type { invoice_insert_input } from "@/schema/generated/inputTypes";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { isOrderClosed } from "../lifecycle/orderPredicates";
import { SingleOrderDocument } from "../SingleOrder.generated";
import { isPublished, isSameInvoice } from "./isSameInvoice";
import { matchAdjustment } from "./matchAdjustment";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import { AmendInvoiceDocument, CreateInvoiceDocument } from "./PublishInvoice.generated";
import { useReadBilling } from "./useReadBilling";

/**
 * Returns the function that gives an order a new invoice. It takes the place and the payments of the one that was seen, and
 * of no other: where somebody else has billed the order meanwhile, nothing is written.
 */
export function usePublishInvoice(order: AdminOrder) {
  const readBilling = useReadBilling(order);
  // Returning undefined leaves the cache alone when no invoice came back or the order isn't
  // cached. Otherwise the new invoice becomes the only one in the list.
  const show = (cache: ApolloCache, invoice: admin_invoice_fieldsFragment | null | undefined) =>
    cache.updateQuery({ query: SingleOrderDocument, variables: { id: order.id } }, (shown) =>
      invoice && shown?.order_by_pk ? { order_by_pk: { ...shown.order_by_pk, invoices: [invoice] } } : undefined,
    );
  const [createInvoice] = useMutation(CreateInvoiceDocument, {
    update: (cache, { data }) => show(cache, data?.insert_invoice_one),
  });
  const [amendInvoice] = useMutation(AmendInvoiceDocument, {
    update: (cache, { data }) => show(cache, data?.insert_invoice_one),
  });

  return async (content: invoice_insert_input, seen: admin_invoice_fieldsFragment | undefined) => {
    // The page may not have been told yet.
    const { details } = await readBilling();
    // An order that the page already showed as closed passes. Only a closing that the page missed
    // stops the publishing here.
    if (isOrderClosed(details) && !isOrderClosed(order.details)) throw new ChangedMeanwhile();

    const invoice = { ...content, order_id: order.id };
    const send = async () => {
      const unchanged = [matchAdjustment(seen?.invoice_adjustments[0])];
      const { data } = seen
        ? await amendInvoice({ variables: { old_invoice_id: seen.id, unchanged, invoice } })
        : await createInvoice({ variables: { invoice } });
      return data?.insert_invoice_one ?? fail("The invoice wasn't published");
    };
    const published = await sendOrFind(send, async () => {
      const now = getOrderInvoice(await readBilling());
      // Still billed as it was seen, so nothing was written. This is asked first, or a seen
      // invoice that equals the new content would pass for the published one.
      if (isSameInvoice(now, seen)) return undefined;
      return now && isPublished(now, content) ? now : new ChangedMeanwhile(now);
    });
    // The lookup returns ChangedMeanwhile as a value instead of throwing it, so it has to be
    // thrown here to reach the caller.
    if (published instanceof ChangedMeanwhile) throw published;
  };
}
