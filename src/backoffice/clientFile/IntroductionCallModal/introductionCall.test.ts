/*
 * Checks the way of a call from the client's file into the form and back into the variables of the
 * mutation. Most cases read a file with readIntroductionCall, lay a few answers over the result
 * and look at what validateIntroductionCall or buildIntroductionCall makes of the difference. The
 * others change the file after it was read, or replay a save, to see what the form adopts, follows
 * or reports as a conflict. The records are shared constants, so a case spreads them into a new
 * object instead of changing them.
 */
import { expect, test } from "vitest";
import type { ClientRecord } from "../ClientRecord";
import { adoptSavedCall, adoptUnansweredSave, toSavedAnswers } from "./adoptSavedCall";
import { validateIntroductionCall } from "./askedQuestions";
import { buildIntroductionCall } from "./buildIntroductionCall";
import { findConflicts, findNewsOnFile } from "./findNewsOnFile";
import { type IntroductionCallFormValues, readIntroductionCall } from "./IntroductionCallFormValues";
import type { UpdatePatientIntroductionCallMutation } from "./IntroductionCallModal.generated";

/**
 * One word serves as id, name and place id, so pharmacy("open") built twice is the same pharmacy
 * in two separate objects.
 */
const pharmacy = (id: string) => ({ id, name: id, address: "1 Rue A", google_place_data: { place_id: id, name: id } });

/**
 * A file on which the yes-or-no columns are still null. Of its three transfer requests the form
 * takes up 1 and 3; the completed 2 stays out of the list. Many expected ids below rest on this.
 * The cast is needed because only some fields of the record are filled in.
 */
const camille = {
  uid: "camille",
  status: "COMPLETE",
  first_name: "Camille",
  last_name: "Bouchard",
  phone_number: "+15145550123",
  birthday: "1987-09-23",
  preferred_language: "fr",
  communication_preferences: { methods: ["phone", "sms"], periods: ["day"] },
  marketing_data: { no_call_reason: "noShow", campaign: "spring" },
  has_allergies: null,
  has_private_insurance: null,
  has_active_prescriptions_available_for_transfer: null,
  has_consented_to_pharmacy_transfer: null,
  patient_allergies: [{ allergy: { id: 1, name_en: "Penicillin", name_fr: "Pénicilline" } }],
  patient_health_conditions: [],
  consents: [],
  transfer_requests: [
    { id: 1, status: "PENDING", pharmacy: pharmacy("open") },
    { id: 2, status: "COMPLETED", pharmacy: pharmacy("done") },
    { id: 3, status: "PROCESSING", pharmacy: pharmacy("begun") },
  ],
  public_insurances: [],
  private_insurances: [],
  patient_group_dependencies: [],
  default_address: {
    contact_name: "Camille",
    address_line1: "1200 Avenue Papineau",
    postcode: "H2K 4R5",
    locality: "Montréal",
    region: "QC",
    type: "HOME",
  },
  account: { program_enrollments: [], attribution: null },
} as unknown as ClientRecord;

/**
 * Has the address and telephone number of camille too, so a case that expects no new address for a
 * dependent doesn't pass merely for want of one.
 */
const child = {
  ...camille,
  status: "DEPENDENT",
  patient_group_dependencies: [{ has_given_access_to_group_owner: null }],
} as unknown as ClientRecord;
/**
 * Differs from child in the relationship alone, which is what lets the last name stay empty.
 */
const residence = { ...child, patient_group_dependencies: [{ relationship: "BUSINESS_CLIENT" }] } as ClientRecord;

type Answers = Partial<IntroductionCallFormValues>;
/**
 * Wrapped as a row of the file. The form and the conflicts hold the inner allergy.
 */
const pollen = { allergy: { id: 2, name_en: "Pollen", name_fr: "Pollen" } };

/**
 * Reads the form from the client, lays the answers over it and builds the variables. The same
 * reading serves as baseline, so only the given answers can count as changed. Parsing the JSON
 * also makes the result untyped, which lets the cases reach into it freely.
 */
function save(answers: Answers, client = camille, isComplete = false) {
  const saved = readIntroductionCall(client);
  const call = { client, saved, values: { ...saved, ...answers }, staffUid: "sophie", language: "fr" as const };
  // What is absent doesn't travel.
  return JSON.parse(JSON.stringify(buildIntroductionCall({ ...call, isComplete })));
}

/**
 * Holds details without the answers that open them: a doctor's name and a clinic but no
 * has_doctor, a first name of a close person but no consent for that person. A save must not take
 * such details for left over and clear them.
 */
const known = {
  ...camille,
  doctor_name: "Dr Roy",
  clinic_id: "clinic",
  clinic: pharmacy("clinic"),
  close_person_first_name: "Luc",
  marketing_data: { campaign: "spring", transfer_rejection_reason: "highPrice" },
  consents: [{ has_consented_to_share_with_other_professionals: true }],
  account: {
    program_enrollments: [],
    attribution: { channel: "MAPLE", source: "ORPIX", program: "PRICE_QUOTE" },
  },
} as unknown as ClientRecord;
/**
 * Keeps the rejection reason of known beside the refusal it belongs to.
 */
const withdrawn = {
  ...known,
  has_active_prescriptions_available_for_transfer: true,
  has_consented_to_pharmacy_transfer: false,
} as ClientRecord;

// Each file is incomplete or at odds with itself in some way. Writing a note must neither demand
// the missing answers nor tidy up the rest.
test.each<[string, ClientRecord]>([
  ["nobody has answered anything", camille],
  ["only the file knows a doctor, a partner and a close person", known],
  ["the client asks for a transfer that she once refused", withdrawn],
  ["an earlier call found nothing to transfer", { ...known, has_active_prescriptions_available_for_transfer: false }],
  ["somebody else takes care of the client", { ...child, close_person_first_name: "Luc" }],
])("a note changes a note: %s", (_case, client) => {
  // A save drops no_call_reason and writes the other marketing data back. For camille, { campaign:
  // "spring" } is left.
  const { no_call_reason: _, ...marketing_data } = client.marketing_data as Record<string, unknown>;
  const saved = readIntroductionCall(client);
  expect(validateIntroductionCall({ ...saved, note: "Two cats" }, saved, client)).toEqual({});

  const { patient, ...others } = save({ note: "Two cats" }, client);
  // toEqual is exact here: one more column of the patient and the case fails.
  expect(patient).toEqual({
    intro_call_note: "Two cats",
    marketing_data,
    introduction_call_updated_at: "now()",
    introduction_call_updated_by_uid: "sophie",
  });
  // toMatchObject lets further variables pass, but an empty list matches only an empty list, so no
  // row may be added or removed.
  expect(others).toMatchObject({
    consents: [],
    clinic: [],
    attribution: [],
    programEnrollment: [],
    allergies: [],
    removedAllergyIds: [],
    addresses: [],
    hasNewGroupAccess: false,
    removedTransferRequestIds: [],
    updatedTransferRequestsStatuses: [],
    newTransferRequests: [],
    identityVerifications: [],
  });
});

/**
 * Requests 1 and 3 as the form holds them. The type never fits wherever a request is expected.
 */
const [open, begun] = readIntroductionCall(camille).transferRequests as [never, never];
/**
 * Without an id, which is how the form holds a request that is not stored yet.
 */
const created = { pharmacy: pharmacy("new") };
/**
 * Opens the transfer questions, which camille has left unanswered.
 */
const has = { hasActivePrescriptionsAvailableForTransfer: true };

// The id decides, not the pharmacy. When "open" is chosen again without an id, request 1 is
// removed and a new one is made; together with "done" that makes two created, while 3 stays. A
// consent moves only 1 to PENDING, as 3 is already being processed, but a refusal reaches both.
// Request 2 is never touched.
test.each<[string, Answers, object]>([
  ["unanswered consent", has, { status: "AWAITING_CONFIRMATION", updated: [], removed: [], created: 0 }],
  [
    "consent and a new pharmacy",
    { ...has, transferRequests: [open, begun, created], hasConsentedToPharmacyTransfer: true },
    { status: "PENDING", updated: [1], removed: [], created: 1 },
  ],
  [
    "a pharmacy whose transfer is long completed, and one chosen again",
    { ...has, transferRequests: [{ pharmacy: pharmacy("open") }, begun, { pharmacy: pharmacy("done") }] },
    { status: "AWAITING_CONFIRMATION", updated: [], removed: [1], created: 2 },
  ],
  [
    "a refusal",
    { ...has, hasConsentedToPharmacyTransfer: false },
    { status: "REFUSED", updated: [1, 3], removed: [], created: 0 },
  ],
  [
    "pharmacies taken off the list",
    { ...has, transferRequests: [begun] },
    { status: "AWAITING_CONFIRMATION", updated: [], removed: [1], created: 0 },
  ],
  [
    "nothing to transfer",
    { hasActivePrescriptionsAvailableForTransfer: false },
    { status: "AWAITING_CONFIRMATION", updated: [], removed: [1, 3], created: 0 },
  ],
  [
    "a transfer that is not applicable",
    { ...has, pharmacyTransferNotApplicable: true },
    { status: "AWAITING_CONFIRMATION", updated: [], removed: [1, 3], created: 0 },
  ],
])("of the transfer requests only open ones follow: %s", (_, answers, expected) => {
  const variables = save(answers);
  expect({
    status: variables.transferRequestStatus,
    updated: variables.updatedTransferRequestsStatuses,
    removed: variables.removedTransferRequestIds,
    created: variables.newTransferRequests.length,
  }).toEqual(expected);
});

test.each<[Answers, object]>([
  [{ hasAllergies: true }, { has_allergies: true }],
  [{ hasHealthConditions: true }, { has_health_conditions: true }],
  [{ hasDoctor: true }, { has_doctor: true }],
  [
    { hasInsurance: true, hasPrivateInsurance: true },
    { has_insurance: true, has_private_insurance: true },
  ],
  [
    { hasInsurance: true, hasPublicInsurance: true },
    { has_insurance: true, has_public_insurance: true },
  ],
  [{ automaticRenewal: true }, { automatic_renewal: true }],
  [{ hasConsentedToAutomaticPayments: true }, { has_consented_to_automatic_payments: true }],
  [{ hasConsentedToPharmacyTransfer: true }, { has_consented_to_pharmacy_transfer: true }],
  [{ hasConsentedForClosePersonAccess: true }, { has_consented_for_close_person_access: true }],
  [{ hasConsentedToReceiveGenericMedications: true }, { has_consented_to_receive_generic_medications: true }],
  [{ hasConsentedToShareWithOtherProfessionals: true }, { has_consented_to_share_with_other_professionals: true }],
])("%j is stored as %j, and as nothing else", (answers, columns) => {
  // The file already says that there is something to transfer. So the consent to the transfer can
  // be given alone, without has_active_prescriptions_available_for_transfer turning up as a second
  // true column.
  const { patient, consents } = save(answers, { ...camille, has_active_prescriptions_available_for_transfer: true });
  // Joins the columns of the patient with those the consent row updates, if there is one. Keeping
  // only true leaves out the note, the time stamp and the like, so a yes stored in a wrong or
  // additional column shows.
  const yes = Object.entries({ ...patient, ...consents[0]?.updated_fields }).filter(([, value]) => value === true);
  expect(Object.fromEntries(yes)).toEqual(columns);
});

test("a request that came in during the call is not deleted with the others", () => {
  // Read before request 9 exists, so the form has never shown it.
  const saved = readIntroductionCall(camille);
  const late = { ...camille.transfer_requests[0]!, id: 9 };
  // Called directly, because save would read its baseline from the same file and so know the late
  // request.
  const variables = buildIntroductionCall({
    client: { ...camille, transfer_requests: [late, ...camille.transfer_requests] },
    saved,
    values: { ...saved, hasActivePrescriptionsAvailableForTransfer: false },
    staffUid: "sophie",
    language: "fr",
    isComplete: false,
  });
  // "Nothing to transfer" removes what the baseline lists, 1 and 3. Request 9 is on file only and
  // stays.
  expect(variables.removedTransferRequestIds).toEqual([1, 3]);
});

test("what a save has made whose answer got lost is not made again", () => {
  // The baseline from before the save: no request was there yet. The file of camille then stands
  // for what that save has left behind.
  const saved = readIntroductionCall({ ...camille, transfer_requests: [] });
  const typed: IntroductionCallFormValues = {
    ...saved,
    transferRequests: [{ pharmacy: pharmacy("open") }, created],
    allergies: [{ value: "Pénicilline", __isNew__: true }],
    phoneNumber: "514 555-0199",
    instructions: "Sonner",
  };
  // The pharmacy "open" is on file as request 1 and takes over its id, while "new" is not on file
  // and stays without one. The typed "Pénicilline" is found by its name and becomes allergy 1.
  const { transferRequests, allergies } = adoptUnansweredSave(typed, saved, camille);
  expect(transferRequests.map(({ id }) => id)).toEqual([1, undefined]);
  // Staff have seen this one, and chosen the same pharmacy anew.
  expect(adoptUnansweredSave(typed, readIntroductionCall(camille), camille).transferRequests[0]!.id).toBeUndefined();
  expect(allergies).toMatchObject([{ id: 1 }]);

  // The second half repeats the same values against the same baseline; only the file differs.
  const call = { saved, values: typed, staffUid: "sophie", language: "fr" as const, isComplete: false };
  // flat accepts a single row as well as a list of rows.
  const [address] = [buildIntroductionCall({ ...call, client: camille }).addresses].flat();
  const made = { ...camille, default_address: { ...camille.default_address, ...address } } as ClientRecord;
  // The address on file now equals the typed one, so no second one is made although the baseline
  // still has the old one.
  expect(buildIntroductionCall({ ...call, client: made }).addresses).toEqual([]);
});

test("a pharmacy that the map doesn't know can be listed again", () => {
  // Without place data, the id is all that the new request can refer to.
  const old = { id: "old", name: "Old", address: "1 Rue B", google_place_data: null };
  expect(save({ ...has, transferRequests: [{ pharmacy: old }] }).newTransferRequests).toMatchObject([
    { pharmacy_id: "old", patient_uid: "camille" },
  ]);
});

test("what changes on file during the call is followed, unless staff have changed it too", () => {
  // Baseline and earlier file are both camille; only client carries the news.
  const saved = readIntroductionCall(camille);
  const client = {
    ...camille,
    first_name: "Cam",
    has_allergies: true,
    patient_allergies: [],
    has_doctor: false,
    doctor_name: "hidden",
    default_address: { ...camille.default_address, locality: "Laval" },
  } as ClientRecord;
  // Looks at what the form shows. A new baseline for hidden answers, such as doctorName here, is
  // in the saved part and not in this one.
  const follow = (typed: Answers) =>
    findNewsOnFile({ values: { ...saved, ...typed }, saved, before: camille, client }).values;
  // The doctor's name is missing on purpose: it has changed on file too, but hasDoctor is false,
  // so it isn't asked.
  const followed = { hasAllergies: true, allergies: [], hasDoctor: false };
  expect(follow({})).toEqual({ ...followed, firstName: "Cam", locality: "Laval" });
  // The typed first name stays with staff. The typed street holds back the locality as well,
  // because the parts of an address are followed together or not at all.
  expect(follow({ firstName: "Camila", addressLine1: "85 Rue Saint-Paul" })).toEqual(followed);
});

// The columns are what staff typed, what the file got meanwhile and the conflicts. Telephone
// numbers agree across notations, "514 555-0199" with "+15145550199". A first name that only the
// file has changed is no conflict. Where a "no" hides the doctor's name, the conflict moves to the
// first question of the group, hasDoctor. Lists are merged, so an added allergy counts only
// against a "no".
test.each<[string, Answers, object, object]>([
  [
    "the same answer",
    { note: "Two cats", phoneNumber: "514 555-0199" },
    { intro_call_note: "Two cats", phone_number: "+15145550199" },
    {},
  ],
  ["another note", { note: "Two cats" }, { intro_call_note: "A dog", first_name: "Cam" }, { note: "A dog" }],
  [
    "one part of an address",
    { instructions: "Ring" },
    { default_address: { ...camille.default_address, locality: "Laval" } },
    { locality: "Laval" },
  ],
  ["a doctor whom staff take away", { hasDoctor: false }, { doctor_name: "Dr Lee" }, { hasDoctor: "Dr Lee" }],
  [
    "an allergy beside that of staff",
    { hasAllergies: true, allergies: [{ value: "Kiwi", __isNew__: true }] },
    { patient_allergies: [pollen] },
    {},
  ],
  [
    'an allergy that a "no" would take along',
    { hasAllergies: false },
    { patient_allergies: [pollen] },
    { hasAllergies: [pollen.allergy] },
  ],
])("others have stored meanwhile: %s", (_, typed, news, conflicts) => {
  const saved = readIntroductionCall(camille);
  const client = { ...camille, ...news } as ClientRecord;
  expect(findConflicts({ values: { ...saved, ...typed }, saved, client }).conflicts).toEqual(conflicts);
});

// The last column is the number of address rows. The telephone number belongs to the address, so a
// new number alone makes a new row, but only if there is an address to carry it.
test.each<[string, Answers, ClientRecord, number]>([
  ["another street", { addressLine1: "85 Rue Saint-Paul" }, camille, 1],
  ["another telephone number", { phoneNumber: "514 555-0199" }, camille, 1],
  ["the same answers", {}, camille, 0],
  ["another number without an address", { phoneNumber: "x" }, { ...camille, default_address: null }, 0],
  ["a dependent", { phoneNumber: "514 555-0199" }, child, 0],
])("a new default address: %s", (_, answers, client, count) => {
  expect(save(answers, client).addresses).toHaveLength(count);
});

test("answers that hang on another one go with it", () => {
  const clinic = pharmacy("clinic");
  // Leaves hasPrivateInsurance out, so only the public insurance is answered.
  const told = { hasDoctor: true, doctorName: "Dr Roy", clinic, hasInsurance: true, hasPublicInsurance: true };
  expect(save(told)).toMatchObject({
    patient: { doctor_name: "Dr Roy", clinic_id: "clinic", has_public_insurance: true },
    clinic: [{ id: "clinic" }],
  });
  // One "no" clears what hangs on it: the doctor's name and the clinic become null, and both kinds
  // of insurance are stored as false.
  expect(save({ hasDoctor: false, hasInsurance: false }, known)).toMatchObject({
    patient: { doctor_name: null, clinic_id: null, has_public_insurance: false, has_private_insurance: false },
    clinic: [],
  });
  // The consent goes into a row of its own, once as the current state and once in updated_fields
  // as what this save has changed.
  expect(save({ hasConsentedForClosePersonAccess: true, closePersonFirstName: "Luc" })).toMatchObject({
    patient: { close_person_first_name: "Luc" },
    consents: [
      {
        has_consented_for_close_person_access: true,
        updated_fields: { has_consented_for_close_person_access: true },
      },
    ],
  });
  // Access for the group owner travels as a variable of its own and makes no consent row.
  // Completing the call adds the identity verification and the name of who completed it.
  expect(save({ hasGivenAccessToGroupOwner: true }, child, true)).toMatchObject({
    hasGivenAccessToGroupOwner: true,
    consents: [],
    identityVerifications: [{ method: "INTRODUCTION_CALL", approved_by: "sophie" }],
    patient: { introduction_call_completed_by_uid: "sophie" },
  });
});

test("a consent that staff record leaves the others as the client has answered them", () => {
  // Two consents from an earlier row. A new row replaces the picture as a whole, so it has to
  // repeat them.
  const before = { has_consented_for_close_person_access: true, has_consented_to_share_with_other_professionals: true };
  const given = { has_consented_to_receive_generic_medications: true };
  const client = { ...camille, consents: [{ id: "before", ...before }] } as unknown as ClientRecord;
  const [stored] = save({ hasConsentedToReceiveGenericMedications: true }, client).consents;
  // updated_fields is exactly the new consent, though the row itself holds all three.
  expect(stored).toMatchObject({ ...before, ...given, updated_fields: given });
});

test("what one save has created is known to the next one", () => {
  const saved = readIntroductionCall(camille);
  // Adds an allergy and a pharmacy, and leaves out request 3, so that the next save could repeat
  // an insert as well as a removal.
  const values: IntroductionCallFormValues = {
    ...saved,
    ...has,
    hasAllergies: true,
    allergies: [...saved.allergies, { value: "Kiwi", __isNew__: true }],
    transferRequests: [open, created],
  };
  const call = { client: camille, staffUid: "sophie", language: "fr" as const, isComplete: false };
  const first = buildIntroductionCall({ ...call, values, saved });
  expect(first.allergies).toEqual([
    { patient_uid: "camille", allergy: { data: { name_fr: "Kiwi", created_by: "camille" } } },
  ]);
  // The ids that the server gives to the new rows: 7 for the allergy, 8 for the request.
  const answer = {
    insert_patient_allergies: { returning: [{ allergy: { id: 7, name_en: null, name_fr: "Kiwi" } }] },
    insert_transfer_request: { returning: [{ id: 8 }] },
  } as UpdatePatientIntroductionCallMutation;
  const adopted = adoptSavedCall(values, first, answer);

  // The adopted values become the baseline of the next save. The file passed along is still the
  // old one, so 7 and 8 can be known from here alone.
  const next = toSavedAnswers(adopted, saved, camille);
  expect(buildIntroductionCall({ ...call, values: adopted, saved: next })).toMatchObject({
    allergies: [],
    newTransferRequests: [],
    removedTransferRequestIds: [],
  });
  // Emptying the list removes allergy 1 from the file and 7 from the first save. Without the
  // adopted id the new allergy could not be removed.
  expect(buildIntroductionCall({ ...call, values: { ...adopted, allergies: [] }, saved: next })).toMatchObject({
    removedAllergyIds: [1, 7],
  });
});

// The last column names the wrong answers in order. Blanks count as empty. Text left in a pharmacy
// search is an error only while its question is asked: "ma" counts with a transfer and is ignored
// without one. An emptied birthday is wrong. A changed address needs its postcode and locality,
// but without a street only the street is reported.
test.each<[string, Answers, ClientRecord, string[]]>([
  ["nothing is missing", {}, camille, []],
  ["a person has two names", { firstName: " ", lastName: "" }, camille, ["firstName", "lastName"]],
  ["a business has one", { lastName: "" }, residence, []],
  ["a partner's client comes from somewhere", { isFromMaple: true }, camille, ["source", "program"]],
  ["a partner that staff don't choose counts as none", { program: "PHARMACY_CHOICE" }, known, ["source"]],
  [
    "a pharmacy that was typed and not chosen",
    { ...has, searches: { transferRequests1: "ma" } },
    camille,
    ["transferRequests"],
  ],
  ["a search that is no longer asked for", { searches: { transferRequests1: "ma", clinic0: "x" } }, camille, []],
  ["half a birthday", { birthday: "" }, camille, ["birthday"]],
  ["a new address is whole", { postcode: "", locality: "" }, camille, ["postcode", "locality"]],
  ["without a street nobody asks for the city", { addressLine1: "", locality: "" }, camille, ["addressLine1"]],
])("%s", (_, answers, client, wrong) => {
  // The baseline is the file itself, so answers it lacked from the start are not held against
  // staff, as the first case shows.
  const saved = readIntroductionCall(client);
  expect(Object.keys(validateIntroductionCall({ ...saved, ...answers }, saved, client))).toEqual(wrong);
});
