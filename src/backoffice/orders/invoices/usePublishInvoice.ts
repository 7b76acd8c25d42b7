import type { ApolloCache } from "@apollo/client";
import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import type { invoice_insert_input } from "@/schema/generated/inputTypes";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { SingleOrderDocument } from "../AdminOrderScreen/SingleOrder.generated";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import { AmendInvoiceDocument, CreateInvoiceDocument } from "./PublishInvoice.generated";
import { useMovePayments } from "./useMovePayments";

/** Gives the order a new invoice, which takes the place and the payments of the one it has. */
export function usePublishInvoice(order: AdminOrder) {
  const movePayments = useMovePayments();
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

  return async (content: invoice_insert_input, onPublished?: () => void) => {
    const invoice = { ...content, order_id: order.id };
    const old = getOrderInvoice(order);
    const { data } = old
      ? await amendInvoice({ variables: { old_invoice_id: old.id, invoice } })
      : await createInvoice({ variables: { orderId: order.id, invoice } });
    const published = data?.insert_invoice_one ?? fail("The invoice wasn't published");
    // From here on there is an invoice: a failure must not lead to a second one.
    onPublished?.();
    for (const { id } of [...order.invoices, ...order.unsettled_invoices]) await movePayments(id, published.id);
  };
}
