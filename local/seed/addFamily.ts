/*
 * Seeds the main demo patient, a group of three relatives, their medications and her order
 * history. The people are created first, because group links, medications and orders all refer to
 * their ids. The relatives' medications then go to addCamillesOrders, which puts them into
 * Camille's own orders beside hers. The delivered orders of the past are added oldest first, since
 * addOrder raises the filled count of a medication and endRenewals reads it. Dates are offsets in
 * days from today, negative for the past.
 */
import { findDrug } from "./addDrugs";
import { addMedication, endRenewals, type Medication } from "./addMedication";
import { addOrder } from "./addOrder";
import { addAddress, addPatient, createHealthInsuranceNumber, type Patient } from "./addPatient";
import { addNote } from "./addStaff";
import { birthday, day, deliveryDay, moment, nextWeekday } from "./days";
import { demoPeople } from "./demoPeople";
import type { Seeds } from "./Seeds";
import type { Supplies } from "./Supplies";

interface Family {
  camille: Patient;
  /** One medication of Camille and one of her child; hers is taxed. */
  shared: Medication[];
}

/** Camille, whom the demo is mostly about, with her family: every state that the patient face shows is hers. */
export function addFamily(seeds: Seeds, supplies: Supplies): Family {
  const camille = addCamille(seeds, supplies);
  const { id: groupId } = seeds.add("patient_group", { owner_uid: camille.uid });
  // Camille owns the group, so the access flag is kept per dependent and decides about her alone:
  // true for the child and the parent, false for the spouse.
  const join = (dependent: Patient, relationship: string, access: boolean | null) =>
    seeds.add("patient_group_dependent", {
      patient_group_id: groupId,
      dependent_uid: dependent.uid,
      relationship,
      has_given_access_to_group_owner: access,
      entered_at: moment(-120),
    });
  // Spread after a person's own columns, these win over a column of the same name that was set
  // earlier. What differs for one person has to follow the spread.
  const relatives = {
    last_name: "Bouchard",
    has_accepted_terms_and_conditions: true,
    signed_up: false,
    // None has an e-mail address, and the form of a grown-up asks for what they are reached by.
    communication_preferences: { methods: ["sms"], periods: ["day"] },
  };
  const zoe = addPatient(
    seeds,
    {
      uid: "demo-child",
      first_name: "Zoé",
      birthday: birthday(8),
      has_parental_consent: true,
      phone_number: null,
      ...relatives,
    },
    { coverage: 1 },
  );
  const marc = addPatient(seeds, {
    uid: "demo-adult",
    first_name: "Marc",
    natal_sex: "MALE",
    birthday: birthday(41),
    ...relatives,
  });
  // The last name stands after the spread on purpose: there it replaces the shared one, while
  // before it the shared one would win.
  const louise = addPatient(
    seeds,
    { uid: "demo-parent", first_name: "Louise", birthday: birthday(71), ...relatives, last_name: "Lavallée" },
    { coverage: 0.5 },
  );
  join(zoe, "CHILD", true);
  // What Marc takes stays closed to Camille.
  join(marc, "SPOUSE", false);
  join(louise, "PARENT", true);

  // Without options a medication gets the defaults of addMedication: a bottle, 28 days, and a
  // prescription written 150 days ago.
  const take = (patient: Patient, name: string, options = {}) =>
    addMedication(seeds, patient, findDrug(supplies.drugs, name), supplies.prescriberIds, options);
  take(marc, "Sertraline 100 mg");
  const chewable = take(zoe, "Singaria 4 mg", { packaging: "ORIGINAL" });
  const thyroid = take(louise, "Levothyroxine 75 mcg", {
    packaging: "DOSE",
    schedule: ["BREAKFAST"],
    auto_renew: true,
  });
  // The chewable has to come first: addCamillesOrders takes familyMedications[0] for an invoiced
  // order and the whole list for a delivered one.
  const vitamin = addCamillesOrders(seeds, supplies, camille, [chewable, thyroid]);
  return { camille, shared: [vitamin, chewable] };
}

function addCamille(seeds: Seeds, { health, renewalCode }: Supplies) {
  const { uid, email } = demoPeople.patient;
  // The renewal schedule and the start date both come from renewalDay, and the renewal order in
  // addCamillesOrders arrives two days before that same day. Changing one of the three alone would
  // pull them apart.
  const camille = addPatient(
    seeds,
    {
      uid,
      email,
      first_name: "Camille",
      last_name: "Bouchard",
      zendesk_id: "368200142",
      preferred_language: "en",
      pronouns: "she",
      birthday: birthday(39),
      phone_number: "+15145550123",
      has_doctor: true,
      doctor_name: "Isabelle Fortin",
      clinic_id: "clinic-belvedere",
      has_allergies: true,
      has_health_conditions: true,
      has_insurance: true,
      has_public_insurance: true,
      has_private_insurance: true,
      has_consented_to_automatic_payments: false,
      introduction_call_completed_at: moment(-190),
      introduction_call_completed_by_uid: demoPeople.staff.uid,
      pms_external_id: "100001",
      paysafe_profile_id: "demo-payment-profile",
      renewal_schedule: renewalCode(84, renewalDay()),
      auto_renew_start_date: day(renewalDay()),
    },
    { coverage: 0.5, home: { street: "1200 Avenue Papineau", city: "Montréal", postalCode: "H2K 4R5" } },
  );
  // The number is worked out from the finished patient, so it can be set only once addPatient has
  // answered. addPublicCard later copies it from this object onto her card.
  camille.health_insurance_number = createHealthInsuranceNumber(camille);
  addAddress(
    seeds,
    camille,
    { street: "800 Boulevard René-Lévesque Ouest", city: "Montréal", postalCode: "H3B 1X9" },
    { address_line2: "Bureau 1400", type: "OFFICE", instructions: "Leave it at the reception." },
  );
  // The first two ids are taken, so the order of the list decides which allergies she has; the
  // same goes for the first condition below.
  for (const allergy_id of health.allergies.slice(0, 2)) {
    seeds.add("patient_allergies", { allergy_id, patient_uid: uid });
  }
  seeds.add("patient_health_conditions", { health_condition_id: health.conditions[0], patient_uid: uid });
  const answers = {
    has_consented_for_close_person_access: false,
    has_consented_to_receive_generic_medications: true,
    has_consented_to_share_with_other_professionals: true,
  };
  // One object fills both the columns and updated_fields, so that the record of the change agrees
  // with the values it set.
  seeds.add("consent", { patient_uid: uid, ...answers, updated_fields: answers, updated_by: uid });
  addNote(seeds, { account_uid: uid }, "Prefers to be called after 5 p.m.", {
    created_at: moment(-60),
    pinned_at: moment(-60),
  });
  addNote(seeds, { account_uid: uid }, "Asked about the side effects of atorvastatin.", { created_at: moment(-12) });
  // The newest program that she has not used yet shows on her home page; pick-up points come with the first one.
  for (const [program, age] of [
    ["EXPEDIBOX", 90],
    ["BIRTH_CONTROL", 40],
    ["ECZEMA", 9],
  ] as const) {
    seeds.add("program_enrollment", { account_uid: uid, program, source: "ORPIX", created_at: moment(-age) });
  }
  return camille;
}

function addCamillesOrders(
  seeds: Seeds,
  { drugs, prescriberIds, lockers }: Supplies,
  camille: Patient,
  familyMedications: Medication[],
) {
  const take = (name: string, options = {}) =>
    addMedication(seeds, camille, findDrug(drugs, name), prescriberIds, options);
  // Shared by the two medications that the renewal order near the end takes together.
  const packed = { packaging: "DOSE", schedule: ["BREAKFAST"], auto_renew: true };
  const statin = take("Lipanor 10 mg", packed);
  const pressure = take("Amlodipine 10 mg", packed);
  const stomach = take("Pantoprazole 40 mg");
  const mood = take("Ciprenia 10 mg");
  // Only the columns named under prescription replace the defaults; dosage, quantity and dates are
  // still filled in by addMedication.
  const spray = take("Ventaria 100 mcg", {
    packaging: "ORIGINAL",
    prescription: { renewals: 99, treatment_type: "PRN" },
  });
  const vitamin = take("Solavit 1000 units", { packaging: "ORIGINAL" });
  const usedUp = take("Ramipril 5 mg");
  // The age has to exceed that of its only order, which arrived 700 days ago, or it would have
  // been dispensed before it was prescribed.
  const expired = take("Amoxavel 500 mg", { age: 900, prescription: { renewals: 2, treatment_type: "URGENT" } });
  take("Gabapentin 300 mg", { prescription: { ceased_at: moment(-15) } });
  take("Insulin glargine", { packaging: "ORIGINAL" });
  // A generic of any maker, newly prescribed.
  const metformin = findDrug(drugs, "Metformin 850 mg");
  // The row points to a group of equivalent drugs in place of one drug. A drug is still passed in,
  // because addMedication takes the quantity and dosage of the prescription from it.
  take("Metformin 850 mg", { age: 3, drug_id: null, drug_equivalence_id: metformin.drug_equivalence_id });
  take("Betaderme", { age: 2, prescription: false });

  // Whatever is in more comes last, so it can set the coverage or replace a column of the order.
  // The type of the stage is read from addOrder, so the two can't drift apart.
  const order = (stage: Parameters<typeof addOrder>[3], medications: Medication[], arrival: number, more = {}) =>
    addOrder(seeds, camille, medications, stage, { arrival, ...more });
  order("delivered", [expired], -700);
  order("delivered", [statin, pressure, usedUp], deliveryDay(-100));
  order("delivered", [statin, stomach, mood, usedUp, spray], deliveryDay(-72));
  // This has to follow the orders that dispense the medication, because it counts what has been
  // filled. After two fills the renewals drop from 11 to 2 - 1 = 1, which is just what has been
  // used.
  endRenewals(usedUp);
  order("delivered", [stomach, vitamin], deliveryDay(-40));
  order("delivered", [mood, ...familyMedications], deliveryDay(-12));
  order("cancelledByPatient", [vitamin], deliveryDay(-30));
  order("cancelledByStaff", [spray], deliveryDay(-25));

  const cold = take("Ozelia 1.34 mg/mL", { packaging: "ORIGINAL" });
  // Each of these goes into exactly one order below, picked by its position, so inserting a name
  // anywhere but at the end would shift the others to different stages.
  const current = [
    "Rosuvastatin 20 mg",
    "Bisoprolol 5 mg",
    "Hydrochlorothiazide 25 mg",
    "Flovella 125 mcg",
    "Xalavue 0.005 %",
    "Neurelia 100 mg",
    "Crestelia 5 mg",
  ].map((name) => take(name));
  const pending = order("pending", [current[0]!], deliveryDay(8), { patient_note: "Please ring twice." });
  // No carrier delivers on a Sunday.
  order("pending", [current[6]!], nextWeekday(5, 0));
  order("confirmed", [cold], deliveryDay(6));
  // A coverage given here replaces Camille's own 0.5 for every line of the order: 0 leaves the
  // insurer no share, and 1 further down gives it the whole.
  order("invoiced", [current[1]!, familyMedications[0]!], deliveryDay(5), { coverage: 0 });
  order("paid", [current[2]!], deliveryDay(4));
  order("paid", [current[3]!], deliveryDay(4), { coverage: 1 });
  // These replace the standard delivery and the default address that addOrder fills in. The null
  // has to be written out, or the order would keep her home address beside the locker.
  const pickUp = { delivery_type: "PICK_UP", locker_id: lockers[0]!.id, address_id: null };
  order("shipped", [current[4]!], deliveryDay(1), pickUp);
  order("delivered", [current[5]!], 0);
  order("confirmed", [vitamin], deliveryDay(7), pickUp);
  // The order carries the same schedule code as the patient, and its arrival works out to
  // deliveryDay(15).
  order("pending", [statin, pressure], renewalDay() - 2, { renewal_schedule: camille.renewal_schedule });
  addNote(seeds, { order_id: pending.id }, "Left a message to confirm.", { created_at: moment(-1) });
  return vitamin;
}

/** The first order arrives two days before it, on a day that every carrier delivers on. */
function renewalDay() {
  // The two days are added after the delivery day is found, so taking them off again lands on that
  // day. If deliveryDay(15) answers 16, the renewal is on day 18 and the order arrives on day 16.
  return deliveryDay(15) + 2;
}
