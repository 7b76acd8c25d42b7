/*
 * Adds the demo accounts whose uids and e-mails come from demoPeople, and puts each at a different
 * point: just registered, empty, dropped out, ordering for a residence, or referred but without a
 * patient row from here. The state of each results from the columns set and the rows added next to
 * it. The residence is returned because its medications and orders are added by a separate call,
 * which needs both of its patients.
 */
import { addConsultation } from "./addConsultations";
import { findDrug } from "./addDrugs";
import { addMedication } from "./addMedication";
import { addOrder } from "./addOrder";
import { addPatient, type Patient } from "./addPatient";
import { addNote } from "./addStaff";
import { birthday, deliveryDay, moment } from "./days";
import { demoPeople } from "./demoPeople";
import type { Seeds } from "./Seeds";
import type { Supplies } from "./Supplies";

const { newPatient, emptyPatient, droppedPatient, businessPatient, lead } = demoPeople;

/**
 * Two patient rows that work as a pair: the owner places the orders, and the client is the one the
 * medications belong to.
 */
interface Residence {
  owner: Patient;
  client: Patient;
}

/** The other people who can sign in, each at a point of their own. */
export function addDemoPatients(seeds: Seeds, supplies: Supplies): Residence {
  // Has made a profile, but not yet typed the code that came by e-mail.
  addPatient(
    seeds,
    {
      uid: newPatient.uid,
      email: newPatient.email,
      first_name: "Noah",
      last_name: "Campbell",
      natal_sex: "MALE",
      preferred_language: "en",
      signed_up: false,
      takes_medication: null,
      communication_preferences: null,
    },
    { age: 1 },
  );
  // Has a profile and nothing else: no medication, order or note is added for this person.
  addPatient(
    seeds,
    {
      uid: emptyPatient.uid,
      email: emptyPatient.email,
      first_name: "Léa",
      last_name: "Morin",
      birthday: birthday(28),
      takes_medication: null,
    },
    { age: 5 },
  );
  addDroppedPatient(seeds, supplies);
  // Kept for the caller, who hands it to addOrdersOfResidence.
  const residence = addBusiness(seeds);
  addLead(seeds, supplies);
  return residence;
}

function addDroppedPatient(seeds: Seeds, { drugs, prescriberIds }: Supplies) {
  // Someone with a history: an order delivered about 80 days ago and a note on leaving from 20
  // days ago, so the account shows past activity as well as the drop.
  const hugo = addPatient(
    seeds,
    {
      uid: droppedPatient.uid,
      email: droppedPatient.email,
      first_name: "Hugo",
      last_name: "Lefebvre",
      natal_sex: "MALE",
      dropped: true,
    },
    { home: { street: "45 Rue Cartier", city: "Laval", postalCode: "H7N 2J3" }, coverage: 0.8 },
  );
  // Finds the generic, as the brand of this drug is made only in 5 mg. findDrug throws when the
  // name is gone, so renaming or removing this strength in the catalogue stops the seeding here.
  const medication = addMedication(seeds, hugo, findDrug(drugs, "Rosuvastatin 10 mg"), prescriberIds);
  addOrder(seeds, hugo, [medication], "delivered", { arrival: deliveryDay(-80) });
  const detail = { reasons: ["other"], initialStatus: "COMPLETE" };
  addNote(seeds, { account_uid: hugo.uid, type: "DROP_REASON", detail }, "A déménagé en Ontario.", {
    created_at: moment(-20),
  });
}

/** A residence that orders for the people who live there. */
function addBusiness(seeds: Seeds): Residence {
  const owner = addPatient(
    seeds,
    {
      uid: businessPatient.uid,
      email: businessPatient.email,
      first_name: "Nadia",
      last_name: "Benali",
      company: "Résidence Les Érables",
      preferred_language: "fr",
    },
    { home: { street: "75 Rue des Érables", city: "Longueuil", postalCode: "J4H 1K1" } },
  );
  seeds.add("program_enrollment", { account_uid: owner.uid, program: "B2B", source: "ORPIX" });
  // The residence itself as a patient, at the owner's address. It is not a person, so birthday and
  // sex are explicitly null.
  const client = addPatient(
    seeds,
    { uid: "demo-residence", first_name: "Résidence Les Érables", last_name: "", birthday: null, natal_sex: null },
    { home: { street: "75 Rue des Érables", city: "Longueuil", postalCode: "J4H 1K1" } },
  );
  // The same two tables that tie a child to a parent in the crowd, here with another relationship
  // and with access always given.
  const group = seeds.add("patient_group", { owner_uid: owner.uid });
  seeds.add("patient_group_dependent", {
    patient_group_id: group.id,
    dependent_uid: client.uid,
    relationship: "BUSINESS_CLIENT",
    has_given_access_to_group_owner: true,
    entered_at: moment(-90),
  });
  return { owner, client };
}

/** What the residence takes; its owner has never said how to pay. */
export function addOrdersOfResidence(seeds: Seeds, { drugs, prescriberIds }: Supplies, { owner, client }: Residence) {
  // The medications are added to the client, while the orders below go to the owner. The first two
  // names are brands and the third is a generic, because the brand of pantoprazole comes only in
  // 20 mg.
  const medications = ["Tylanor 500 mg", "Solavit 1000 units", "Pantoprazole 40 mg"].map((name) =>
    addMedication(seeds, client, findDrug(drugs, name), prescriberIds, { packaging: "ORIGINAL" }),
  );
  addOrder(seeds, owner, medications, "delivered", { arrival: deliveryDay(-50) });
  addOrder(seeds, owner, medications, "invoiced", { arrival: deliveryDay(4) });
  // Leaves out the third medication, pantoprazole, so this order differs from the two before it.
  addOrder(seeds, owner, medications.slice(0, 2), "pending", { arrival: deliveryDay(10) });
}

/** Referred by a clinic for a renewal: books a call, fills in the questionnaire, then signs up. */
function addLead(seeds: Seeds, supplies: Supplies) {
  // The personal details live in the payload, as no patient is added for the lead here. What ties
  // this row to the attribution and the consultation is the lead's uid. The origin and program are
  // a pair that the follow-up programs by origin also list.
  seeds.add("acquired_patient", {
    external_id: "demo-referral",
    lead_uid: lead.uid,
    origin: "VIDUZERI_DIROROZAR",
    program: "RX_RENEWAL",
    has_credentials: false,
    payload: {
      first_name: "Maya",
      last_name: "Roy",
      email: lead.email,
      phone_number: "+15145550177",
      birthday: birthday(33),
      preferred_language: "en",
    },
    created_at: moment(-2),
  });
  seeds.add("attribution", {
    account_uid: lead.uid,
    source: "VIDUZERI_DIROROZAR",
    channel: "PARTNER",
    program: "RX_RENEWAL",
  });
  // The explicit expiry replaces the usual one, which at age 2 would be 28 days ahead. The program
  // also brings a patient_care row, here without any columns of its own.
  addConsultation(seeds, supplies, lead.uid, "RX_RENEWAL", { age: 2, isFormCompleted: false, expires_at: moment(60) });
}
