import { formatName, type PersonName } from "@/core/utilities/formatName";

/** How staff name records to each other. The addresses of single records carry these too. */

export const formatOrderId = (id: number) => `O-${id}`;
export const formatInvoiceId = (id: number) => `I-${id}`;
export const formatPriceQuoteId = (id: number | string) => `Q-${id}`;
export const formatConsultationId = (id: number) => `C-${id}`;
export const formatFaxId = (id: number) => `F-${id}`;
export const formatPrescriptionUploadId = (id: number) => `P-${id}`;
export const formatRenewalRequestId = (id: number) => `R-${id}`;
export const formatTransferRequestId = (id: number) => `T-${id}`;
/** The patient's number, never the uid. */
export const formatPatientId = (id: number) => `U-${id}`;

/** "U-42 / Anne Roy", with the names there are: a residence has one only. */
export function formatPatientIdAndName(patient: PersonName & { id: number }) {
  return [formatPatientId(patient.id), formatName(patient)].filter(Boolean).join(" / ");
}

/** The number of a record, however its id was typed; NaN for a text without one. */
export function parseDisplayId(text: string) {
  return Number.parseInt(text.replace(/\D/g, ""), 10);
}
