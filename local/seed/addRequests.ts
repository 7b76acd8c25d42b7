/*
 * Adds four kinds of requests for staff to handle: prescription photos, transfers, refills and
 * renewals. People who have dropped out or been deleted are left out first, then the rest is cut
 * into ranges by position, one range for each kind. The helpers mostly choose a state by the
 * remainder of a person's index, so adding a state or moving a person changes what others get.
 * Refills and renewals first add a medication, whose id the request then carries.
 */
import { addMedication } from "./addMedication";
import type { Patient } from "./addPatient";
import { addNote, staffUids } from "./addStaff";
import { day, moment } from "./days";
import type { Seeds } from "./Seeds";
import type { Supplies } from "./Supplies";

/**
 * Null stands twice, so about a third of the draws show no contact yet.
 */
const contactStatuses = [null, null, "FIRST_ATTEMPT", "ISSUE_BOOKING", "BOOKING_SENT", "DONE"];

/** What patients have sent and staff have still to work on, with some that are done. */
export function addRequests(seeds: Seeds, supplies: Supplies, camille: Patient, crowd: Patient[]) {
  // Filtering comes before the cuts, so the ranges count only the people who are left. Those at 20
  // to 27 send both photos and transfers; the ranges for refills and renewals overlap with no
  // other. A short crowd simply gives shorter or empty ranges.
  const people = crowd.filter(({ dropped, deleted_at }) => !dropped && !deleted_at);
  addPrescriptionPhotos(seeds, [camille, ...people.slice(0, 28)]);
  addTransfers(seeds, supplies, [camille, ...people.slice(20, 60)]);
  addRefillRequests(seeds, supplies, people.slice(60, 80));
  addRenewalRequests(seeds, supplies, [camille, ...people.slice(80, 100)]);
}

function addPrescriptionPhotos(seeds: Seeds, people: Patient[]) {
  const statuses = ["PENDING", "PENDING", "PROCESSING", "ACCEPTED", "REFUSED", "CLIENT_CANCELLED"];
  for (const [index, { uid }] of people.entries()) {
    // The days wrap after 25, so the person at index 25 is back at yesterday.
    const created_at = moment(-1 - (index % 25));
    const status = statuses[index % statuses.length]!;
    const upload = seeds.add("upload", {
      patient_uid: uid,
      status,
      front_image_url: `${uid}/prescriptions/${created_at}/demo-prescription.jpg`,
      created_at,
    });
    // The contact columns are chosen without regard to the status, while `done` follows from it.
    seeds.add("prescription_upload", {
      upload_id: upload.id,
      contacted: index % 4 === 1,
      contact_status: seeds.random.pick(contactStatuses),
      physical_prescription_return_strategy: seeds.random.pick([null, "NOT_APPLICABLE", "STAND_ALONE", "WITH_ORDER"]),
      physical_prescription_received: index % 5 === 2,
      done: ["ACCEPTED", "REFUSED", "CLIENT_CANCELLED"].includes(status),
      created_at,
    });
  }
}

function addTransfers(seeds: Seeds, { pharmacyIds }: Supplies, people: Patient[]) {
  // A state names just the columns that set it apart and is spread last into the row. There are
  // nine, so the tenth person begins again with the first.
  const states = [
    { status: "PENDING" },
    { status: "PENDING", sent: true },
    { status: "PROCESSING", sent: true, processing_status: "INITIATED" },
    { status: "AWAITING_CONFIRMATION" },
    { status: "COMPLETED", sent: true, processing_status: "TRANSFERRED", first_order_outcome: "CREATED", done: true },
    { status: "EMPTY", sent: true, processing_status: "NO_RX", done: true },
    { status: "REFUSED", done: true },
    { status: "CLIENT_CANCELLED", done: true },
    { status: "ADMIN_CANCELLED", cancelled: true, cancellation_reason: "CLIENT_CHANGED_MIND", done: true },
  ];
  for (const [index, { uid }] of people.entries()) {
    // The planned dates run from five days ahead at index 0 to 14 days ago at index 19 and then
    // repeat, so some have already passed.
    seeds.add("transfer_request", {
      patient_uid: uid,
      pharmacy_id: seeds.random.pick(pharmacyIds),
      has_accepted_terms: true,
      consent_type: index % 3 === 0 ? "VERBAL" : "WRITTEN",
      contact_status: seeds.random.pick(contactStatuses),
      planned_transfer_date: day(5 - (index % 20)),
      created_at: moment(-1 - (index % 30)),
      ...states[index % states.length],
    });
  }
}

/** Several requests of a person on one day stand in one line of the list. */
function addRefillRequests(seeds: Seeds, supplies: Supplies, people: Patient[]) {
  const statuses = ["PENDING", "PENDING", "ACCEPTED", "REJECTED", "CANCELLED"];
  for (const [index, patient] of people.entries()) {
    // One to three requests by the person's index. At index 2 the first two fall four days back
    // and the third three days back, which gives one day with two requests and another with one.
    for (let count = 0; count <= index % 3; count += 1) {
      const drug = seeds.random.pick(supplies.drugs);
      const medication = addMedication(seeds, patient, drug, supplies.prescriberIds);
      seeds.add("service_request", {
        patient_uid: patient.uid,
        medication_id: medication.id,
        drug_id: drug.id,
        status: statuses[index % statuses.length],
        created_at: moment(count === 2 ? -1 - index : -2 - index),
      });
    }
  }
}

function addRenewalRequests(seeds: Seeds, supplies: Supplies, people: Patient[]) {
  const statuses = ["NOT_SENT", "IN_PROGRESS", "RENEWED", "REFUSED"];
  for (const [index, patient] of people.entries()) {
    const created_at = moment(-1 - index);
    const { id } = seeds.add("prescription_renewal_request", { patient_uid: patient.uid, created_at });
    // One to four items, by the person's index.
    for (let count = 0; count <= index % 4; count += 1) {
      const drug = seeds.random.pick(supplies.drugs);
      const prescription = { renewals: 0 };
      const medication = addMedication(seeds, patient, drug, supplies.prescriberIds, { age: 380, prescription });
      // Every fifth person, from index 4 on, has all items renewed. For the others the status
      // moves on with each item: at index 2 they are RENEWED, REFUSED and NOT_SENT.
      seeds.add("prescription_renewal_request_item", {
        prescription_renewal_request_id: id,
        medication_id: medication.id,
        status: index % 5 === 4 ? "RENEWED" : statuses[(index + count) % statuses.length],
        created_at,
      });
    }
    // Only every third request, beginning with the first, goes on to get a note and a fax that has
    // been sent.
    if (index % 3 !== 0) continue;
    const note = seeds.add("note", {
      note: "Le médecin répond d’ici vendredi.",
      author_uid: seeds.random.pick(staffUids),
      created_at,
    });
    seeds.add("prescription_renewal_request_note", { note_id: note.id, prescription_renewal_request_id: id });
    seeds.add("fax", {
      direction: "OUTBOUND",
      type: "PRESCRIPTION_RENEWAL_REQUEST",
      status: "ASSIGNED",
      account_uid: patient.uid,
      outbound_send_status: "SENT",
      outbound_to_number: "+15145550161",
      filename: `fax/outbound/${created_at}/demo-fax.pdf`,
      srfax_guid: `renewal-${index}`,
      properties: { To: "+15145550161", Pages: "1", SentStatus: "Sent" },
      prescription_renewal_request_id: id,
      created_at,
    });
  }
  // Needs at least one person; the caller puts Camille first, so the note is hers.
  addNote(seeds, { account_uid: people[0]!.uid }, "Renouvellement demandé au Dr Fortin.", { created_at: moment(-1) });
}
