/*
 * Reduces invoices to plain lists of what counts and compares those lists by value, either two
 * readings of an order's invoice or a stored invoice and the input it was to be made from.
 */
import { isSameValue } from "@/kit/saving/recordChange";
import type { invoice_insert_input } from "@/schema/generated/inputTypes";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";

type Invoice = Pick<admin_invoice_fieldsFragment, "id" | "invoice_adjustments">;

/** Whether an order is still billed as somebody has seen it: by the same invoice, with the same adjustment. */
export function isSameInvoice(now: Invoice | undefined, seen: Invoice | undefined) {
  // A missing invoice stays undefined, so it differs from one without adjustments, which becomes a
  // list with just its id.
  const describe = (invoice: Invoice | undefined) =>
    invoice && [
      invoice.id,
      ...invoice.invoice_adjustments.map(({ adjustment_code, amount }) => [adjustment_code, amount]),
    ];
  return isSameValue(describe(now), describe(seen));
}

/** Whether an invoice holds what somebody wanted to publish. */
export function isPublished(invoice: admin_invoice_fieldsFragment, content: invoice_insert_input) {
  // Keys the input leaves out become null or an empty list here. Service ids are sorted on both
  // sides, so their order doesn't count; that of adjustments does.
  const wanted = [
    content.type,
    content.amount,
    content.total_rx_amount,
    content.document_url ?? null,
    (content.invoice_adjustments?.data ?? []).map(({ adjustment_code, amount }) => [adjustment_code, amount]),
    (content.invoice_line_items?.data ?? []).map(({ service_id }) => service_id).sort(),
  ];
  // Entries must stand in the same order as in the list above.
  const published = [
    invoice.type,
    invoice.amount,
    invoice.total_rx_amount,
    invoice.document_url,
    invoice.invoice_adjustments.map(({ adjustment_code, amount }) => [adjustment_code, amount]),
    invoice.invoice_line_items.map(({ service }) => service.id).sort(),
  ];
  return isSameValue(published, wanted);
}
