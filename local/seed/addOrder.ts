import { priceService } from "../services/priceService";
import type { Medication } from "./addMedication";
import type { Patient } from "./addPatient";
import { day, moment } from "./days";
import { demoPeople } from "./demoPeople";
import { type OrderStage, type OrderStageName, orderStages } from "./orderStages";
import type { Seeds } from "./Seeds";

interface OrderOptions {
  /** Insurer's share for this order; the patient's own without it. */
  coverage?: number;
  /** Days from today on which it arrives. */
  arrival: number;
  [column: string]: unknown;
}

interface Fill {
  id: string;
  lineId: string;
  medication: Medication;
  quantity: number;
  price: number;
  charged: number;
  gst: number;
  qst: number;
  [column: string]: unknown;
}

/** An order with all that has come of it until it reached its stage. */
export function addOrder(
  seeds: Seeds,
  patient: Patient,
  medications: Medication[],
  stageName: OrderStageName,
  { arrival, coverage = patient.coverage, ...columns }: OrderOptions,
) {
  const stage: OrderStage = orderStages[stageName];
  // The last step lies on the day of arrival, or today for an order that is still on its way.
  const end = Math.min(arrival, 0);
  const step = (daysBefore: number, time?: string) => moment(end - daysBefore, time);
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
  if (!stage.isFilled) return order;

  const fills = lines.flatMap(({ lineId, medication }) => {
    const { drug, prescription } = medication;
    if (!prescription) return [];
    medication.filled += drug.quantity;
    const fill = seeds.add("service", {
      external_id: `LOGIPHARM-${500_000 + order.id * 20 + medication.id}`,
      prescription_id: prescription.id,
      drug_id: drug.id,
      quantity: drug.quantity,
      cumulative: medication.filled,
      duration: 30,
      service_date: day(end - 4),
      pharmacist: "M. Gagnon",
      created_at: step(4, "15:00"),
      verified_at: stage.isVerified ? step(3, "13:30") : null,
      verified_by: stage.isVerified ? "M. Gagnon" : null,
      ...priceService(drug, drug.quantity, drug.isOverTheCounter ? 0 : coverage),
    });
    return [{ ...fill, id: String(fill.id), lineId, medication }];
  });
  if (stage.invoice) addInvoice(seeds, patient, order.id, stage, fills, step);
  if (stage.shipment) addShipment(seeds, order, stage, end, step);
  return order;
}

type Step = (daysBefore: number, time?: string) => string;

function addInvoice(seeds: Seeds, patient: Patient, orderId: number, stage: OrderStage, fills: Fill[], step: Step) {
  const sum = (read: (fill: Fill) => number) => fills.reduce((total, fill) => total + read(fill), 0);
  const amount = sum(({ charged, gst, qst }) => charged + gst + qst);
  const invoice = seeds.add("invoice", {
    order_id: orderId,
    type: stage.isManual ? "MANUAL" : "SERVICES",
    status: ["PAID", "OVERPAID"].includes(stage.invoice!) ? "PENDING" : stage.invoice,
    amount,
    total_rx_amount: sum(({ price, gst, qst }) => price + gst + qst),
    details: stage.isManual ? null : describeInvoice(patient, fills),
    document_url: stage.isManual ? `${patient.uid}/invoices/${step(3)}/demo-invoice.pdf` : null,
    outdated: stage.isOutdated ?? false,
    created_at: step(3, "15:00"),
  });
  for (const { id, lineId } of fills) {
    seeds.add("invoice_line_item", { invoice_id: invoice.id, service_id: id, order_line_item_id: lineId });
  }
  const isPaid = stage.invoice === "PAID" || stage.invoice === "OVERPAID";
  if (amount === 0 || !(isPaid || stage.invoice === "PAYMENT_ERROR")) return;
  const transaction = seeds.add("transaction", {
    invoice_id: invoice.id,
    amount,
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
  if (stage.invoice !== "OVERPAID") return;
  seeds.add("invoice_adjustment", {
    invoice_id: invoice.id,
    adjustment_code: "ACCOUNTING",
    amount: -Math.min(850, amount),
    performed_by: demoPeople.staff.uid,
  });
  return transaction;
}

/** The frozen record that printed invoices and both faces read. */
function describeInvoice(payer: Patient, fills: Fill[]) {
  const patients = [...new Set(fills.map(({ medication }) => medication.patient))];
  return {
    version: "v1",
    language: payer.preferred_language,
    patients: patients.map((patient) => {
      const own = fills.filter(({ medication }) => medication.patient === patient);
      const sum = (read: (fill: Fill) => number) => own.reduce((total, fill) => total + read(fill), 0);
      return {
        first_name: patient.first_name,
        last_name: patient.last_name,
        phone_number: payer.phone_number ?? undefined,
        total: sum(({ charged, gst, qst }) => charged + gst + qst),
        gst: sum(({ gst }) => gst),
        qst: sum(({ qst }) => qst),
        line_items: own.map((fill) => ({
          drug_name: fill.medication.drug.name.replace(fill.medication.drug.strength, "").trim(),
          drug_strength: fill.medication.drug.strength,
          quantity: fill.quantity,
          rxNumber: fill.medication.prescription?.external_id.split("#").at(-1),
          din: fill.medication.drug.number,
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

const rates = {
  INTELCOM: "INTELCOM_NEXT_DAY_NO_SIGNATURE",
  PUROLATOR: "PUROLATOR_EXPRESS_NO_SIGNATURE",
  CANADA_POST: "CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE",
  XPEDIGO: "XPEDIGO_NEXT_DAY_NO_SIGNATURE",
  VAISTAT: "VAISTAT_MANUAL_NEXT_DAY_NO_SIGNATURE",
};

/** A parcel that is packed leaves today; each state it has passed has a line in its history. */
function addShipment(
  seeds: Seeds,
  order: { id: number; patient_uid: string; locker_id?: unknown },
  stage: OrderStage,
  end: number,
  step: Step,
) {
  const provider = seeds.random.pick(Object.keys(rates) as (keyof typeof rates)[]);
  const isWaiting = stage.shipment === "PENDING";
  const reservation = order.locker_id
    ? seeds.add("locker_reservation", {
        locker_id: order.locker_id,
        patient_uid: order.patient_uid,
        external_id: `door-${order.id}`,
        door_position: "2",
        door_size: "M",
        deposit_code: "482913",
        pickup_code: "730156",
        admin_pickup_code: "905527",
        deposit_expires_at: moment(3),
        reserved_at: step(2, "17:00"),
      })
    : undefined;
  const shipment = seeds.add("shipment", {
    order_id: order.id,
    locker_reservation_id: reservation?.id ?? null,
    provider,
    shipment_rate_code: rates[provider],
    shipping_date: day(isWaiting ? end : end - 1),
    status: stage.shipment,
    lost: stage.shipment === "LOST",
    tracking_number: `${provider.slice(0, 3)}${7_000_000 + order.id}`,
    external_id: `se-${400_000 + order.id}`,
    provider_data: { Hub: seeds.random.pick(["MTL", "QUE"]) },
    length_in_cm: 25,
    width_in_cm: 20,
    height_in_cm: 10,
    weight_in_g: 400,
    label_printed_at: stage.isLabelPrinted ? step(1, "13:20") : null,
    label_printed_by_uid: stage.isLabelPrinted ? demoPeople.staff.uid : null,
    created_at: step(2, "17:00"),
  });
  const road = ["SHIPPED", "OUT_FOR_DELIVERY", stage.shipment === "LOST" ? "LOST" : "DELIVERED"];
  const passed = isWaiting ? [] : road.slice(0, road.indexOf(stage.shipment!) + 1);
  passed.forEach((status, index) => {
    const occurred_at = index === 0 ? step(1, "20:00") : step(0, index === 1 ? "00:30" : "01:10");
    seeds.add("shipment_status_update", { shipment_id: shipment.id, status, occurred_at, created_at: occurred_at });
  });
  return shipment;
}
