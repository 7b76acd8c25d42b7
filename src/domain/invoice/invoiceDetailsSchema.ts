import { z } from "zod";

const cents = z.number();
const tax = cents.default(0);
const unknownPrice = cents.nullable().optional();

const invoiceLineSchema = z.object({
  drug_name: z.string(),
  drug_strength: z.string(),
  quantity: z.number(),
  rxNumber: z.string().optional(),
  din: z.string(),
  prescriber: z.string().optional(),
  info: z.string().optional(),
  /** The order's current line for the same medication. */
  order_line_item_id: z.string().optional(),
  service_id: z.string(),
  insuranceCompany: z.string().optional(),
  /** Kept even when that line of the order was removed. */
  matchedToOrderLineItemId: z.string().optional(),
  totalPrice: cents,
  drugPrice: unknownPrice,
  /** What the public drug plan pays for it. */
  rgamPrice: unknownPrice,
  grossPrice: unknownPrice,
  insuredAmount: cents,
  professionalFees: cents,
  deductible: cents,
  copay: cents,
  /** Without taxes. */
  toPay: cents,
  gst: tax,
  qst: tax,
});

const invoicePatientSchema = z.object({
  first_name: z.string(),
  last_name: z.string(),
  phone_number: z.string().optional(),
  health_insurance_number: z.string().optional(),
  /** What the patient owes, taxes included, before any adjustment. */
  total: cents,
  gst: tax,
  qst: tax,
  line_items: z.array(invoiceLineSchema),
  address_line1: z.string().optional(),
  address_line2: z.string().optional(),
});

/**
 * What was invoiced, frozen when the invoice was published: everybody who shows an invoice reads this record and not
 * the services, which change afterwards. Keys are as they are stored. Amounts are in cents.
 */
export const invoiceDetailsSchema = z.object({
  version: z.literal("v1"),
  language: z.enum(["en", "fr"]).optional(),
  patients: z.array(invoicePatientSchema),
});

export type InvoiceDetails = z.infer<typeof invoiceDetailsSchema>;
export type InvoicePatient = z.infer<typeof invoicePatientSchema>;
export type InvoiceLine = z.infer<typeof invoiceLineSchema>;
