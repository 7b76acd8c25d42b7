import { sumBy } from "@/core/utilities/arrayHelpers";
import type { InvoiceEditorState } from "@/domain/invoice/InvoiceEditorState";
import { type InvoiceDetails, invoiceDetailsSchema } from "@/domain/invoice/invoiceDetailsSchema";
import type { invoice_insert_input } from "@/schema/generated/inputTypes";

/** The invoice as it is published: of the previewed record only what was selected. */
export function createServicesInvoice(
  details: InvoiceDetails,
  { selectedServices }: InvoiceEditorState,
): invoice_insert_input {
  const patients = details.patients
    .map((patient) => ({
      ...patient,
      line_items: patient.line_items.filter(({ service_id }) => selectedServices.has(service_id)),
    }))
    .filter(({ line_items }) => line_items.length > 0);
  const lines = patients.flatMap(({ line_items }) => line_items);
  const amount = sumBy(patients, ({ total }) => total);

  return {
    type: "SERVICES",
    status: amount === 0 ? "PAID" : "PENDING",
    amount,
    total_rx_amount: sumBy(lines, ({ totalPrice, gst, qst }) => totalPrice + gst + qst),
    // Whoever reads the record later refuses one that doesn't fit.
    details: invoiceDetailsSchema.parse({ ...details, patients }),
    invoice_line_items: {
      data: lines.map(({ order_line_item_id, service_id }) => ({ order_line_item_id, service_id })),
    },
  };
}
