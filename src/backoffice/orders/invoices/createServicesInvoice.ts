import { sumBy } from "@/core/utilities/arrayHelpers";
import type { InvoiceEditorState } from "@/domain/invoice/InvoiceEditorState";
import { type InvoiceDetails, type InvoiceLine, invoiceDetailsSchema } from "@/domain/invoice/invoiceDetailsSchema";
import type { invoice_insert_input } from "@/schema/generated/inputTypes";

/** Fills that the order's patient reads nothing of but what they cost, and what stands there in place of the drug. */
interface PrivateLines {
  ids: ReadonlySet<string>;
  name: string;
}

/** The invoice as it is published: of the previewed record only what was selected. */
export function createServicesInvoice(
  details: InvoiceDetails,
  { selectedServices }: InvoiceEditorState,
  { ids: privateIds, name }: PrivateLines,
): invoice_insert_input {
  const isPrivate = ({ service_id }: InvoiceLine) => privateIds.has(service_id);
  const patients = details.patients
    .map((patient) => ({
      ...patient,
      health_insurance_number: patient.line_items.some(isPrivate) ? undefined : patient.health_insurance_number,
      line_items: patient.line_items
        .filter(({ service_id }) => selectedServices.has(service_id))
        .map((line) => (isPrivate(line) ? keepAmounts(line, name) : line)),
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

/** The record has to name a drug and a quantity. Nobody gets none of something. */
function keepAmounts(line: InvoiceLine, drug_name: string): InvoiceLine {
  const hidden = { rxNumber: undefined, prescriber: undefined, insuranceCompany: undefined };
  return { ...line, ...hidden, drug_name, drug_strength: "", din: "", quantity: 0 };
}
