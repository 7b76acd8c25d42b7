/*
 * Adds an order and replays its history up to a named stage: confirmation, dispensing, invoice and
 * shipment, as far as the flags of the stage go. All moments are counted back from one end day, so
 * the steps keep their order. Dispensing raises the filled count on the shared medication objects,
 * so orders for the same medication have to be added oldest first.
 */
import { priceService } from "../services/priceService";
import { addInvoice } from "./addInvoice";
import type { Medication } from "./addMedication";
import type { Patient } from "./addPatient";
import { addShipment } from "./addShipment";
import { day, moment } from "./days";
import { demoPeople } from "./demoPeople";
import { type OrderStage, type OrderStageName, orderStages, type Step } from "./orderStages";
import type { Seeds } from "./Seeds";

interface OrderOptions {
  /** Insurer's share for this order; the patient's own without it. */
  coverage?: number;
  /** Days from today on which it arrives. */
  arrival: number;
  /** Cents by which staff corrected the invoice before it was paid. */
  adjustment?: number;
  [column: string]: unknown;
}

/** An order with all that has come of it until it reached its stage. */
export function addOrder(
  seeds: Seeds,
  patient: Patient,
  medications: Medication[],
  stageName: OrderStageName,
  { arrival, coverage = patient.coverage, adjustment, ...columns }: OrderOptions,
) {
  const stage: OrderStage = orderStages[stageName];
  // The last step lies on the day of arrival, or today for an order that is still on its way.
  const end = Math.min(arrival, 0);
  // An order arriving in 8 days ends today and was created 6 days ago; one that arrived 12 days
  // ago was created 18 days ago. The planned arrival keeps the real offset.
  const step: Step = (daysBefore, time) => moment(end - daysBefore, time);
  const order = seeds.add("order", {
    patient_uid: patient.uid,
    status: stage.status,
    flag: stage.flag ?? null,
    planned_arrival_date: day(arrival),
    delivery_type: "STANDARD",
    address_id: patient.default_address_id as unknown,
    created_at: step(6, "13:10"),
    cancelled_at: stage.cancelledBy ? step(4) : null,
    cancelled_by_account_uid: stage.cancelledBy && (stage.cancelledBy === "staff" ? demoPeople.staff.uid : patient.uid),
    deleted_at: stage.isDeleted ? step(4) : null,
    ...columns,
  });
  // Packaging, schedule and quantity are copied onto the line as the medication has them now.
  const lines = medications.map((medication) => {
    const { packaging, schedule, requested_quantity } = medication;
    const line = seeds.add("order_line_item", {
      order_id: order.id,
      medication_id: medication.id,
      product_id: medication.drug.id,
      packaging,
      schedule,
      requested_quantity,
      created_at: order.created_at,
    });
    return { lineId: String(line.id), medication };
  });
  if (stage.isConfirmed) {
    const isByPatient = seeds.random.chance(0.5);
    seeds.add("order_confirmation", {
      order_id: order.id,
      confirmed_at: step(5, "14:05"),
      confirmed_by_uid: isByPatient ? patient.uid : demoPeople.staff.uid,
      confirmed_via: isByPatient
        ? seeds.random.pick(["SELF_SERVE", "AUTONOMOUS"])
        : seeds.random.pick(["PHONE", "EMAIL", "SMS"]),
    });
  }
  // A stage without dispensing ends here, so it gets no services, invoice or shipment.
  if (!stage.isFilled) return order;

  // A medication without a prescription answers an empty list, which flatMap drops, so it stays on
  // the order but not on the invoice. The days in the external id keep two fills of one line
  // apart: order 12 with medication 34 gives 120034-4 and 120034-2.
  const fill = ({ lineId, medication }: (typeof lines)[number], daysBefore: number) => {
    const { drug, prescription } = medication;
    if (!prescription) return [];
    medication.filled += drug.quantity;
    const service = seeds.add("service", {
      external_id: `LOGIPHARM-${order.id * 10_000 + medication.id}-${daysBefore}`,
      prescription_id: prescription.id,
      drug_id: drug.id,
      quantity: drug.quantity,
      cumulative: medication.filled,
      duration: 30,
      service_date: day(end - daysBefore),
      pharmacist: "M. Gagnon",
      created_at: step(daysBefore, "15:00"),
      verified_at: stage.isVerified ? step(3, "13:30") : null,
      verified_by: stage.isVerified ? "M. Gagnon" : null,
      ...priceService(drug, drug.quantity, drug.isOverTheCounter ? 0 : coverage),
    });
    return [{ ...service, id: String(service.id), lineId, medication }];
  };
  // Dispensed four days before the end, a day ahead of the invoice. The later fill of an outdated
  // order isn't in this list, so the invoice doesn't count it, though the medication does.
  const fills = lines.flatMap((line) => fill(line, 4));
  if (stage.invoice) addInvoice(seeds, patient, order.id, stage, fills, step, adjustment);
  // More was dispensed after the invoice.
  if (stage.isOutdated) fill(lines[0]!, 2);
  if (stage.shipment) addShipment(seeds, order, stage, end, step);
  return order;
}
