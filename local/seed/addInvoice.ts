/*
 * Turns the dispensed lines of an order into an invoice, its line items and, where the stage calls
 * for it, a card transaction and a correction. Amounts are whole sums over the fills, in cents.
 * addInvoice writes the rows and stops early when nothing was or could be paid; describeInvoice
 * builds the detailed copy that a non-manual invoice carries.
 */
import type { Medication } from "./addMedication";
import type { Patient } from "./addPatient";
import { demoPeople } from "./demoPeople";
import type { OrderStage, Step } from "./orderStages";
import type { Seeds } from "./Seeds";

/** What the pharmacy dispensed for one line of an order. */
interface Fill {
  id: string;
  lineId: string;
  medication: Medication;
  quantity: number;
  price: number;
  /**
   * The patient's part of the price before taxes; the rest of the price is the insured amount.
   */
  charged: number;
  gst: number;
  qst: number;
  /**
   * Lets the further price columns of a service, such as fee or copay, pass through to the invoice
   * details.
   */
  [column: string]: unknown;
}

/** The invoice of an order's fills, with the payment that its stage tells of. */
export function addInvoice(
  seeds: Seeds,
  patient: Patient,
  orderId: number,
  stage: OrderStage,
  fills: Fill[],
  step: Step,
  adjustment = 0,
) {
  const sum = (read: (fill: Fill) => number) => fills.reduce((total, fill) => total + read(fill), 0);
  const amount = sum(({ charged, gst, qst }) => charged + gst + qst);
  // A paid or overpaid invoice is stored as pending, and the payment shows in its transaction. A
  // manual one has a document in place of details.
  const invoice = seeds.add("invoice", {
    order_id: orderId,
    type: stage.isManual ? "MANUAL" : "SERVICES",
    status: ["PAID", "OVERPAID"].includes(stage.invoice!) ? "PENDING" : stage.invoice,
    amount,
    total_rx_amount: sum(({ price, gst, qst }) => price + gst + qst),
    details: stage.isManual ? null : describeInvoice(patient, fills),
    document_url: stage.isManual ? `${patient.uid}/invoices/${step(3)}/demo-invoice.pdf` : null,
    created_at: step(3, "15:00"),
  });
  for (const { id, lineId } of fills) {
    seeds.add("invoice_line_item", { invoice_id: invoice.id, service_id: id, order_line_item_id: lineId });
  }
  const isPaid = stage.invoice === "PAID" || stage.invoice === "OVERPAID";
  // An invoice of 0 gets no transaction, whatever its stage, and this return also skips the
  // adjustment. A declined payment does go on, to be recorded with its error.
  if (amount === 0 || !(isPaid || stage.invoice === "PAYMENT_ERROR")) return;
  // The card is charged the corrected amount: 2000 with an adjustment of -300 gives a transaction
  // of 1700, and the row below records the -300.
  seeds.add("transaction", {
    invoice_id: invoice.id,
    amount: amount + adjustment,
    card_brand: "VI",
    last_four_digits: "1111",
    payment_method: "Cards",
    transaction_id: seeds.random.uuid(),
    transaction_status: isPaid ? "COMPLETED" : "ERROR",
    error_code: isPaid ? null : "3022",
    error_message: isPaid ? null : "The card has been declined due to insufficient funds.",
    transaction_time: step(2, "16:40"),
    created_at: step(2, "16:40"),
  });
  if (stage.invoice !== "OVERPAID" && !adjustment) return;
  // An overpaid invoice is paid in full and lowered afterwards: of 2000 paid, -850 leaves 1150
  // due. The minimum keeps the result from going below zero, so an invoice of 600 is lowered by
  // 600.
  seeds.add("invoice_adjustment", {
    invoice_id: invoice.id,
    adjustment_code: "ACCOUNTING",
    amount: adjustment || -Math.min(850, amount),
    performed_by: demoPeople.staff.uid,
  });
}

/** The frozen record that printed invoices and both faces read. */
function describeInvoice(payer: Patient, fills: Fill[]) {
  // Patients are told apart by object, not by uid, so all medications of a person have to hold the
  // same patient object. They keep the order in which their first fill appears.
  const patients = [...new Set(fills.map(({ medication }) => medication.patient))];
  return {
    version: "v1",
    language: payer.preferred_language,
    patients: patients.map((patient) => {
      // Each patient gets their own lines and totals, with their own name and insurance number,
      // while phone and address are the payer's. The insured amount is what the price leaves after
      // the patient's part: 3000 less 1200 is 1800.
      const own = fills.filter(({ medication }) => medication.patient === patient);
      const sum = (read: (fill: Fill) => number) => own.reduce((total, fill) => total + read(fill), 0);
      return {
        first_name: patient.first_name,
        last_name: patient.last_name,
        phone_number: payer.phone_number ?? undefined,
        address_line1: payer.home?.street,
        health_insurance_number: patient.health_insurance_number ?? undefined,
        total: sum(({ charged, gst, qst }) => charged + gst + qst),
        gst: sum(({ gst }) => gst),
        qst: sum(({ qst }) => qst),
        line_items: own.map((fill) => ({
          drug_name: fill.medication.drug.name.replace(fill.medication.drug.strength, "").trim(),
          drug_strength: fill.medication.drug.strength,
          quantity: fill.quantity,
          rxNumber: fill.medication.prescription?.external_id.split("#").at(-1),
          din: fill.medication.drug.number,
          prescriber: fill.medication.prescriber,
          order_line_item_id: fill.lineId,
          matchedToOrderLineItemId: fill.lineId,
          service_id: fill.id,
          insuranceCompany: fill.insurance_company ?? undefined,
          totalPrice: fill.price,
          drugPrice: fill.cost,
          rgamPrice: fill.rgam_price,
          grossPrice: fill.gross_margin,
          insuredAmount: fill.price - fill.charged,
          professionalFees: fill.fee,
          deductible: fill.deductible,
          copay: fill.copay,
          toPay: fill.charged,
          gst: fill.gst,
          qst: fill.qst,
        })),
      };
    }),
  };
}
