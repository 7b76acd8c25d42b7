/*
 * Adds one patient with a fixed uid, then gives him orders, parcels, refunds, requests and
 * prescriptions in many different states. One medication is made early and shared by the parcels,
 * the refunds and the open orders. Several steps fetch a row through `seeds.last` right after the
 * call that adds it and then change it or refer to it. Such a pair must stay together: another row
 * of the same table added in between would be picked up instead.
 */
import { findDrug } from "./addDrugs";
import { addPolicy } from "./addInsurance";
import { addMedication, type Medication, pharmacistIdOf } from "./addMedication";
import { addOrder } from "./addOrder";
import { addAddress, addPatient, createHealthInsuranceNumber, type Patient } from "./addPatient";
import { day, deliveryDay, moment } from "./days";
import { demoPeople } from "./demoPeople";
import type { OrderStageName } from "./orderStages";
import type { Seeds } from "./Seeds";
import type { Supplies } from "./Supplies";

/** Julien, whose saved card pays his orders, and to whom all that happens more rarely has happened. */
export function addPayingPatient(seeds: Seeds, supplies: Supplies): Patient {
  const { uid, email } = demoPeople.payingPatient;
  const julien = addPatient(
    seeds,
    {
      uid,
      email,
      first_name: "Julien",
      last_name: "Gagné",
      natal_sex: "MALE",
      preferred_language: "en",
      phone_number: "+15145550142",
      has_consented_to_automatic_payments: true,
      paysafe_profile_id: "demo-paying-profile",
      introduction_call_completed_at: moment(-190),
      introduction_call_completed_by_uid: demoPeople.staff.uid,
      pms_external_id: "100002",
    },
    { coverage: 0.35, home: { street: "980 Rue Rachel Est", city: "Montréal", postalCode: "H2J 2J3" } },
  );
  // Has to follow `addPatient`, since the names, the birthday and `natal_sex` are read from the
  // finished row. With MALE nothing is added to the month, and the number begins with GAGJ.
  julien.health_insurance_number = createHealthInsuranceNumber(julien);
  // Must stay ahead of the cottage: at this point the last address is the home that `addPatient`
  // has just added.
  Object.assign(seeds.last("address"), { location: "(45.5271,-73.5735)", preferred_carrier: "PUROLATOR" });
  const cottage = addAddress(
    seeds,
    julien,
    { street: "12 Chemin du Lac", city: "Sainte-Adèle", postalCode: "J8B 1A1" },
    { type: "OTHER", preferred_carrier: "OTHER" },
  );
  const medication = addMedicationOf(seeds, supplies, julien);
  addParcels(seeds, supplies, julien, medication);
  addRefunds(seeds, julien, medication);
  addOrder(seeds, julien, [medication], "pending", { arrival: deliveryDay(9) });
  addOrder(seeds, julien, [medication], "confirmed", { arrival: deliveryDay(6), address_id: cottage.id });
  addOrder(seeds, julien, [medication], "invoiced", { arrival: deliveryDay(5) });
  addHandledRequests(seeds, supplies, julien);
  addRareRenewals(seeds, supplies, julien);
  return julien;
}

/**
 * Adds five medications and answers only the last. The first four carry a special state or
 * prescription and appear in no order here; the plain Amlodipine is the one that the caller's
 * orders are made of.
 */
function addMedicationOf(seeds: Seeds, { drugs, prescriberIds }: Supplies, julien: Patient) {
  const take = (name: string, options = {}) =>
    addMedication(seeds, julien, findDrug(drugs, name), prescriberIds, options);
  take("Sertraline 100 mg", { deleted_at: moment(-20) });
  take("Gabapentin 300 mg", { status: "PAUSED" });
  take("Ventaria 100 mcg", { usage: "AS_NEEDED", prescription: { treatment_type: "PRN", renewals: 99 } });
  take("Pantoprazole 40 mg", { prescription: { expiration_date: day(25) } });
  return take("Amlodipine 10 mg");
}

/** A few tablets left of what was prescribed, a prescription that a pharmacist has extended, and an order far ahead. */
function addRareRenewals(seeds: Seeds, { drugs, prescriberIds }: Supplies, julien: Patient) {
  const tablets = addMedication(seeds, julien, findDrug(drugs, "Escitalopram 20 mg"), prescriberIds, {
    prescription: { prescribed_quantity: 45, renewals: 0 },
  });
  // The only order for these tablets, so whatever remains of the 45 follows from this one
  // delivery.
  addOrder(seeds, julien, [tablets], "delivered", { arrival: deliveryDay(-20) });

  const pill = findDrug(drugs, "Drospirenone and ethinyl estradiol");
  const extended = addMedication(seeds, julien, pill, prescriberIds, { age: 400, prescription: { renewals: 0 } });
  // The extension is a second prescription copied from the first. The id is blanked so that the
  // copy does not claim the original's, and the external id gets a 1 at its end to stay distinct:
  // 700 would become 7001. The pharmacist takes the prescriber's place, and the columns not named
  // here stay as they were.
  seeds.add("prescription", {
    ...extended.prescription,
    id: undefined,
    external_id: `${extended.prescription?.external_id}1`,
    prescriber_id: pharmacistIdOf(prescriberIds),
    prescribed_date: day(-10),
  });
  addOrder(seeds, julien, [extended], "pending", { arrival: deliveryDay(110) });
}

/** Parcels that a carrier has on its list, cancelled, lost or knows nothing of, and two that went to a locker. */
function addParcels(seeds: Seeds, { lockers }: Supplies, julien: Patient, medication: Medication) {
  // Adds an order at the given stage and hands back its shipment, with a function that moves the
  // shipment on to another state. `arrival` is a day offset, negative for the past; `columns`
  // comes last and can replace what stands before it.
  const send = (stage: OrderStageName, arrival: number, columns = {}) => {
    addOrder(seeds, julien, [medication], stage, { arrival: deliveryDay(arrival), ...columns });
    // Fetched at once, before the next `send` adds a shipment of its own.
    const shipment = seeds.last("shipment");
    const report = (status: string) => {
      // The row and its history are changed together, so that the newest line of the history
      // agrees with the shipment's own status.
      shipment.status = status;
      // Keeps a report from being dated on a later day than today: an arrival of -13 stays -13,
      // while 1 would become 0.
      const occurred_at = moment(Math.min(arrival, 0), "01:30");
      seeds.add("shipment_status_update", { shipment_id: shipment.id, status, occurred_at, created_at: occurred_at });
    };
    return { shipment, report };
  };
  send("lost", -20);
  send("labelPrinted", -13).report("CANCELLED");
  send("shipped", -6).report("UNKNOWN");
  const manifest = seeds.add("shipping_manifest", { external_id: "se-manifest-1", status: "completed" });
  // `report` is not called here, so the parcel keeps the status of its stage and only gains the
  // manifest, which had to be added first for its id.
  send("labelPrinted", 1).shipment.manifest_id = manifest.id;

  // Takes the second locker, so the list must hold at least two. The address is null because the
  // parcel goes to the locker instead.
  const toLocker = { delivery_type: "PICK_UP", locker_id: lockers[1]!.id, address_id: null };
  send("delivered", -100, toLocker);
  // Each reservation is completed before the next `send` adds another. This parcel was picked up a
  // day after it was deposited.
  Object.assign(seeds.last("locker_reservation"), { deposited_at: moment(-100), picked_up_at: moment(-99) });
  send("delivered", -1, toLocker);
  // No pick-up time is set here, unlike for the parcel before.
  Object.assign(seeds.last("locker_reservation"), { deposited_at: moment(-1) });
}

/**
 * Three delivered orders show three outcomes: the one of 190 days ago is refunded in full, the one
 * of 70 days ago by a quarter, and the one of 35 days ago gets a credit note and no refund.
 */
function addRefunds(seeds: Seeds, julien: Patient, medication: Medication) {
  const pay = (arrival: number) => {
    addOrder(seeds, julien, [medication], "delivered", { arrival: deliveryDay(arrival), coverage: 0 });
    // Both rows are read before the next order is added, so that a refund or a credit note refers
    // to the order it was meant for.
    return { invoice: seeds.last("invoice"), transaction: seeds.last("transaction") };
  };
  // The share is rounded to a whole amount: a quarter of 4999 is 1249.75 and becomes 1250. Both
  // refunds are dated 28 days ago, after either order has arrived.
  const refund = ({ transaction }: ReturnType<typeof pay>, share: number) =>
    seeds.add("refund", {
      transaction_id: transaction.id,
      amount: Math.round(Number(transaction.amount) * share),
      transaction_time: moment(-28),
    });
  refund(pay(-190), 1);
  const partly = pay(-70);
  refund(partly, 0.25);
  partly.invoice.refund_reason = "One box was damaged.";
  seeds.add("credit_note", { invoice_id: pay(-35).invoice.id, amount: 500, reason: "Late delivery" });
}

/** What he has sent and staff have dealt with, well or not. */
function addHandledRequests(seeds: Seeds, { pharmacyIds }: Supplies, julien: Patient) {
  const { uid } = julien;
  for (const [index, status] of ["ACCEPTED", "REFUSED", "ADMIN_CANCELLED"].entries()) {
    // The requests lie 40, 41 and 42 days back. The same moment goes into the image's path and
    // into both rows, so they agree.
    const created_at = moment(-40 - index);
    const front_image_url = `${uid}/prescriptions/${created_at}/demo-prescription.jpg`;
    const upload = seeds.add("upload", { patient_uid: uid, status, front_image_url, created_at });
    seeds.add("prescription_upload", { upload_id: upload.id, contact_status: "DONE", done: true, created_at });
  }
  const transfers = [
    { status: "COMPLETED", processing_status: "TRANSFERRED", first_order_outcome: "CREATED" },
    { status: "EMPTY", processing_status: "NO_RX" },
    { status: "REFUSED" },
    { status: "ADMIN_CANCELLED", cancellation_reason: "OTHER", cancellation_reason_other: "Asked for twice" },
  ];
  for (const [index, state] of transfers.entries()) {
    // The state is spread last, so its columns win. `sent` holds for the first two only, and all
    // four are done. The remainder lets the pharmacies repeat when there are fewer than four, but
    // an empty list would leave `pharmacy_id` undefined.
    seeds.add("transfer_request", {
      patient_uid: uid,
      pharmacy_id: pharmacyIds[index % pharmacyIds.length],
      has_accepted_terms: true,
      consent_type: "WRITTEN",
      sent: index < 2,
      cancelled: state.status === "ADMIN_CANCELLED",
      done: true,
      created_at: moment(-45 - index),
      ...state,
    });
  }
  // Each state gets a policy of its own, added first because the patient's link to it needs the
  // id.
  for (const status of ["ACCEPTED", "PROCESSING", "REFUSED", "CANCELLED", "ARCHIVED"]) {
    const { id } = addPolicy(seeds, julien, `Assurance ${status.toLowerCase()}`);
    seeds.add("patient_private_insurance", { private_insurance_id: id, patient_uid: uid, status });
  }
}
