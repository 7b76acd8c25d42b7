/*
 * Turns the form's values into the variables of one mutation, without sending anything itself.
 * Three states are compared: the file as it is now, the values in the form, and those last saved.
 * keepAskedValues drops the questions that weren't asked, and in the columns undefined then leaves
 * a field alone while null empties it. Separate builders derive the origin, address, consents and
 * transfers, and give empty lists where there is nothing to write.
 */
import { format, startOfToday } from "date-fns";
import type { Language } from "@/core/translation/language";
import { normalizePhoneNumberOrKeep } from "@/core/utilities/phoneNumberHelpers";
import { buildTransferRequest } from "@/domain/clients/buildTransferRequest";
import { readCommunicationPreferences } from "@/domain/clients/communicationPreferences";
import { findHealthChange, toAllergyLinks, toHealthConditionLinks } from "@/domain/clients/healthEntries";
import { toPlaceRecord } from "@/domain/clients/toPlaceRecord";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import { findRecordChange, isSameValue } from "@/kit/saving/recordChange";
import { type config_transfer_request_status_enum, patient_constraint } from "@/schema/generated/enumerations";
import type {
  address_insert_input,
  consent_insert_input,
  patient_set_input,
  transfer_request_insert_input,
} from "@/schema/generated/inputTypes";
import { type ClientRecord, getDefaultAddress, isDependent } from "../ClientRecord";
import { hasNewAddress, hasNewOrigin, keepAskedValues } from "./askedQuestions";
import type { IntroductionCallFormValues, TransferRow } from "./IntroductionCallFormValues";
import type { UpdatePatientIntroductionCallMutationVariables } from "./IntroductionCallModal.generated";
import { isOpenTransfer } from "./isOpenTransfer";
import { isSameAnswer } from "./isSameAnswer";

type Values = IntroductionCallFormValues;
/** Without the questions that weren't asked. */
type Answers = Partial<Values>;

interface IntroductionCall {
  /** As the file is now. */
  client: ClientRecord;
  values: Values;
  /** What the form began with, or saved last. */
  saved: Values;
  /**
   * Signs the update, the completion, the identity verification and any consent row.
   */
  staffUid: string;
  /** In which what was typed is named. */
  language: Language;
  /**
   * What staff want; it has no effect on a call that is already completed.
   */
  isComplete: boolean;
}

/** All that one save of the call writes: what staff have changed since the last one, and that there was a call. */
export function buildIntroductionCall(call: IntroductionCall): UpdatePatientIntroductionCallMutationVariables {
  const { client, values, saved, staffUid, language } = call;
  const { uid } = client;
  const answers = keepAskedValues(values, client);
  // Who completed the call first stays in the file.
  const isComplete = call.isComplete && !client.introduction_call_completed_at;
  // Both sets of values are turned into columns against the same client, so they differ only by
  // answers and not by the kind of client. Without a change there may be no result, and spreading
  // undefined into the patient adds nothing.
  const changes = findRecordChange({
    begun: client,
    wanted: toColumns(values, client),
    untouched: toColumns(saved, client),
  })?.set;
  // The clinic's own record is sent only when the client's link to it changes to another id. A
  // cleared clinic gives null, and one without map data gives undefined; both end as an empty
  // list.
  const place = changes?.clinic_id ? getPlace(answers.clinic) : undefined;
  const allergies = findHealthChange(toAllergyAnswer(saved), toAllergyAnswer(values));
  const healthConditions = findHealthChange(toConditionAnswer(saved), toConditionAnswer(values));
  const consents = buildConsents(call, answers);

  // Times are sent as the text "now()" and not as a date from this machine's clock. The completion
  // fields are spread in only when isComplete holds, so a later save can't overwrite them, and the
  // identity verification follows the same condition.
  return {
    uid,
    patient: {
      ...changes,
      marketing_data: buildMarketingData(call),
      introduction_call_updated_at: "now()",
      introduction_call_updated_by_uid: staffUid,
      ...(isComplete && {
        introduction_call_completed_at: "now()",
        introduction_call_completed_by_uid: staffUid,
      }),
    },
    clinic: place ? [toPlaceRecord(place)] : [],
    ...buildOrigin(call),
    allergies: toAllergyLinks(allergies.added, uid, language),
    removedAllergyIds: allergies.removed.map(({ id }) => id),
    healthConditions: toHealthConditionLinks(healthConditions.added, uid, language),
    removedHealthConditionIds: healthConditions.removed.map(({ id }) => id),
    addresses: hasNewAddress(values, saved, client)
      ? [buildAddress(client, answers)].filter((address) => !isOnFile(address, client))
      : [],
    hasGivenAccessToGroupOwner: answers.hasGivenAccessToGroupOwner,
    hasNewGroupAccess:
      "hasGivenAccessToGroupOwner" in answers && values.hasGivenAccessToGroupOwner !== saved.hasGivenAccessToGroupOwner,
    hasNewConsent: consents.length > 0,
    latestConsentAt: client.consents[0]?.updated_at,
    consents,
    ...buildTransfers(call, answers),
    isComplete,
    identityVerifications: isComplete
      ? [
          {
            patient_uid: uid,
            method: "INTRODUCTION_CALL",
            approved_at: "now()",
            approved_by: staffUid,
          },
        ]
      : [],
  };
}

/**
 * Takes the full values, not the asked answers. After a "no" the list may still hold entries, and
 * the flag beside it is what tells that they no longer count.
 */
function toAllergyAnswer({ hasAllergies, allergies }: Values) {
  return { hasAny: hasAllergies, entries: allergies };
}

function toConditionAnswer({ hasHealthConditions, healthConditions }: Values) {
  return { hasAny: hasHealthConditions, entries: healthConditions };
}

/** Who wasn't asked keeps what is on file. */
function toColumns(values: Values, client: ClientRecord) {
  const answers = keepAskedValues(values, client);
  const { hasInsurance, hasDoctor, preferredCommunicationMethods: methods } = answers;
  // A "no" or an open answer about insurance is passed down to its parts. With hasInsurance false,
  // hasPublicInsurance isn't asked, yet its column becomes false and doesn't keep an earlier true.
  const withInsurance = (answer?: boolean | null) => (hasInsurance ? answer : hasInsurance);
  // Only a plain false empties the column. With hasDoctor false, doctor_name becomes null although
  // doctorName wasn't asked; with hasDoctor null, the absent doctorName stays undefined and the
  // file keeps its name.
  const ifAny = <Value>(opening: boolean | null | undefined, value: Value) => (opening === false ? null : value);
  const withClosePerson = (text?: string) => ifAny(answers.hasConsentedForClosePersonAccess, toText(text));
  // Methods and periods share one column, so the periods on file are put back beside the new
  // methods; otherwise saving the methods would drop them.
  const { periods } = readCommunicationPreferences(client.communication_preferences);

  // An absent answer must come out as undefined. That is why clinic_id tests for the key first: a
  // cleared clinic is null and must empty the column, while a clinic that wasn't asked must not.
  return {
    first_name: toText(answers.firstName),
    last_name: toText(answers.lastName),
    phone_number: answers.phoneNumber ? normalizePhoneNumberOrKeep(answers.phoneNumber) : null,
    phone_type: answers.phoneType,
    birthday: answers.birthday,
    has_parental_consent: answers.hasParentalConsent,
    preferred_language: answers.preferredLanguage,
    has_active_prescriptions_available_for_transfer: answers.hasActivePrescriptionsAvailableForTransfer,
    pharmacy_transfer_not_applicable: answers.pharmacyTransferNotApplicable,
    first_date_medication_needed: answers.firstDateMedicationNeeded,
    automatic_renewal: answers.automaticRenewal,
    has_consented_to_automatic_payments: answers.hasConsentedToAutomaticPayments,
    has_insurance: hasInsurance,
    has_public_insurance: withInsurance(answers.hasPublicInsurance),
    has_private_insurance: withInsurance(answers.hasPrivateInsurance),
    private_insurance_company_name: toText(answers.privateInsuranceCompanyName),
    has_allergies: answers.hasAllergies,
    has_health_conditions: answers.hasHealthConditions,
    has_doctor: hasDoctor,
    doctor_name: ifAny(hasDoctor, toText(answers.doctorName)),
    clinic_name: ifAny(hasDoctor, toText(answers.clinicName)),
    clinic_id: ifAny(hasDoctor, "clinic" in answers ? (answers.clinic?.id ?? null) : undefined),
    close_person_first_name: withClosePerson(answers.closePersonFirstName),
    close_person_last_name: withClosePerson(answers.closePersonLastName),
    close_person_relationship_type: withClosePerson(answers.closePersonRelationshipType),
    has_consented_to_pharmacy_transfer: answers.hasConsentedToPharmacyTransfer,
    communication_preferences: methods && { methods, periods },
    intro_call_note: toText(answers.note),
  } satisfies patient_set_input;
}

/** A call that takes place needs no reason why there was none. Others keep what they like in the same record. */
function buildMarketingData({ client, values, saved }: IntroductionCall) {
  // The record is written as a whole, so the keys it already has are carried over, all but
  // no_call_reason. A client without a record starts from an empty one.
  const { no_call_reason: _, ...kept } = (client.marketing_data ?? {}) as Record<string, unknown>;
  const rejection = toRejection(keepAskedValues(values, client));
  // Both sides count only what was asked. If the client refused for a reason and now consents, the
  // reason is no longer asked, so the new rejection holds undefined; that overwrites the kept
  // reason and drops out once the record is written as JSON.
  const isChanged = !isSameValue(rejection, toRejection(keepAskedValues(saved, client)));
  return isChanged ? { ...kept, ...rejection } : kept;
}

function toRejection({ transferRejectionReason, transferRejectionOtherReason }: Answers) {
  return {
    transfer_rejection_reason: transferRejectionReason,
    transfer_rejection_other_reason: toText(transferRejectionOtherReason),
  };
}

/** Where a partner's client comes from. What is on file of others stays. */
function buildOrigin({ client, values, saved }: IntroductionCall) {
  const { isFromMaple, source, program } = values;
  // Turning isFromMaple off is a change of origin too, but it writes nothing here.
  if (!isFromMaple || !hasNewOrigin(values, saved)) return { attribution: [], programEnrollment: [] };
  const account_uid = client.uid;
  return {
    attribution: [{ account_uid, program, source, channel: "MAPLE" as const }],
    programEnrollment: [{ account_uid, program, source }],
  };
}

/** Becomes the client's default address. The one before stays as it is: orders go there. */
function buildAddress({ uid: patient_uid, default_address }: ClientRecord, answers: Answers): address_insert_input {
  // Line one and postcode decide whether it is the same place. A new unit or new instructions keep
  // the preferred carrier; a new postcode drops it.
  const isSamePlace =
    default_address?.address_line1 === answers.addressLine1 && default_address?.postcode === answers.postcode;
  // The nested patient links the new address to the client. That row exists already, so the insert
  // meets its constraint and updates default_address_id alone; the status given here doesn't reach
  // an existing client.
  return {
    patient_uid,
    contact_name: toText(answers.contactName),
    phone_number: normalizePhoneNumberOrKeep(answers.phoneNumber ?? ""),
    address_line1: toText(answers.addressLine1),
    address_line2: toText(answers.addressLine2),
    postcode: toText(answers.postcode),
    locality: toText(answers.locality),
    region: toText(answers.region),
    country_code: "CA",
    location: toText(answers.location),
    type: answers.addressType,
    instructions: toText(answers.instructions),
    // Staff have chosen who delivers there.
    preferred_carrier: isSamePlace ? default_address?.preferred_carrier : undefined,
    patients: {
      data: [{ uid: patient_uid, status: "COMPLETE" }],
      on_conflict: {
        constraint: patient_constraint.Pk_16daec71a0b9b27c7dc2b819fbe,
        update_columns: ["default_address_id"],
      },
    },
  };
}

/**
 * Columns that decide whether two addresses are the same. The carrier and the country aren't
 * compared.
 */
const addressColumns = [
  "contact_name",
  "phone_number",
  "address_line1",
  "address_line2",
  "postcode",
  "locality",
  "region",
  "location",
  "type",
  "instructions",
] as const satisfies (keyof address_insert_input)[];

/** A save whose answer got lost has made the address all the same. */
function isOnFile(address: address_insert_input, client: ClientRecord) {
  const onFile = getDefaultAddress(client);
  // A position comes back without its blank.
  const toComparable = (value: unknown) => String(value ?? "").replace(", ", ",");
  // Null, undefined and an empty text all compare as empty, and "45.5, -73.6" equals "45.5,-73.6".
  // Without a default address each column on file counts as empty, so a single filled one makes
  // the address new.
  return addressColumns.every((column) => toComparable(address[column]) === toComparable(onFile?.[column]));
}

/**
 * From the column of a consent row to the question that fills it. A consent added here is
 * compared, carried over and recorded by buildConsents.
 */
const consentColumns = {
  has_consented_for_close_person_access: "hasConsentedForClosePersonAccess",
  has_consented_to_share_with_other_professionals: "hasConsentedToShareWithOtherProfessionals",
  has_consented_to_receive_generic_medications: "hasConsentedToReceiveGenericMedications",
} as const;

/** A save that has changed a consent leaves a row of its own, which tells what. All else stays as it was told last. */
function buildConsents(
  { client, values, saved, staffUid }: IntroductionCall,
  answers: Answers,
): consent_insert_input[] {
  const columns = Object.entries(consentColumns) as [keyof typeof consentColumns, keyof Answers][];
  // A question that wasn't asked is no change, even if its value differs from the saved one.
  const changed = columns.filter(([, name]) => name in answers && values[name] !== saved[name]);
  if (changed.length === 0) return [];
  const updated_fields = Object.fromEntries(changed.map(([column, name]) => [column, answers[name]]));
  // Later spreads win: first the row before, then the changes, then the fixed consent for
  // dependents. If sharing was true and only generic medications turn from false to true, the row
  // holds true for both, while updated_fields names generic medications alone. The first of
  // client.consents is taken as the latest, so the list has to come newest first.
  return [
    {
      patient_uid: client.uid,
      ...Object.fromEntries(columns.map(([column]) => [column, client.consents[0]?.[column]])),
      ...updated_fields,
      // Who takes care of somebody sees their file.
      ...(isDependent(client) && { has_consented_for_close_person_access: true }),
      updated_fields,
      updated_by: staffUid,
    },
  ];
}

/**
 * The client asks for transfers as well. So a request changes or goes only with an answer that staff have changed, or when
 * they take it off the list.
 */
function buildTransfers({ client, values, saved }: IntroductionCall, answers: Answers) {
  // A question that is no longer asked doesn't count as new, whatever its value.
  const isNew = (question: keyof Answers) =>
    question in answers && !isSameAnswer(question, values[question], saved[question]);
  // An answer taken back to null counts like a "no" here, provided that staff have just changed
  // it.
  const isNoneLeft =
    (isNew("hasActivePrescriptionsAvailableForTransfer") && !values.hasActivePrescriptionsAvailableForTransfer) ||
    (isNew("pharmacyTransferNotApplicable") && values.pharmacyTransferNotApplicable);
  // Three cases: the list as shown if it was asked, an empty one if staff have just ruled
  // transfers out, and otherwise the saved one. With request 7 saved, changing the answer about
  // prescriptions from true to false empties the list and removes 7; if it was false all along, 7
  // stays.
  const rows = answers.transferRequests ?? (isNoneLeft ? [] : saved.transferRequests);
  const isListed = ({ id }: { id: number }) => rows.some((row) => row.id === id);
  const wasListed = ({ id }: { id: number }) => saved.transferRequests.some((row) => row.id === id);

  const status = getTransferStatus(answers.hasConsentedToPharmacyTransfer);
  // What is closed by now stays as it is.
  const open = client.transfer_requests.filter((request) => isOpenTransfer(request.status));
  // Goes by the saved list, so that a request made elsewhere in the meantime survives. With 7 and
  // 8 open, 7 saved and the list now empty, only 7 is removed.
  const removed = open.filter((request) => wasListed(request) && !isListed(request));
  // Only a refusal stops one that is being worked on.
  const decided = isNew("hasConsentedToPharmacyTransfer")
    ? open.filter((request) => isListed(request) && (request.status !== "PROCESSING" || status === "REFUSED"))
    : [];

  // No request is both removed and given a status, since one needs it off the list and the other
  // on it. Rows with an id exist already and rows without a pharmacy are unfinished, so neither
  // becomes a new request. New ones take the current status even when the consent hasn't changed.
  return {
    removedTransferRequestIds: removed.map(({ id }) => id),
    updatedTransferRequestsStatuses: decided.map(({ id }) => id),
    transferRequestStatus: status,
    newTransferRequests: rows
      .filter(({ id, pharmacy }) => id === undefined && pharmacy)
      .map(({ pharmacy }) => ({ ...buildNewTransfer(pharmacy), patient_uid: client.uid, status })),
  };
}

/** A pharmacy on file may be older than the search on the map: its record stays as it is. */
function buildNewTransfer(pharmacy: TransferRow["pharmacy"]): transfer_request_insert_input {
  const place = getPlace(pharmacy);
  // With map data the request is built from the place; without it, the request only points to the
  // pharmacy by its id and is planned for today in local time.
  if (place) return buildTransferRequest({ google_place_data: place });
  return {
    has_accepted_terms: false,
    planned_transfer_date: format(startOfToday(), "yyyy-MM-dd"),
    pharmacy_id: pharmacy?.id,
  };
}

/**
 * Null and undefined both mean that nobody has decided yet. A business isn't asked for this
 * consent, so its new requests await confirmation.
 */
function getTransferStatus(hasConsented?: boolean | null): config_transfer_request_status_enum {
  if (hasConsented) return "PENDING";
  return hasConsented === false ? "REFUSED" : "AWAITING_CONFIRMATION";
}

/**
 * Brings a missing record, a missing place and null down to undefined, so callers need a single
 * check.
 */
function getPlace(record?: { google_place_data?: unknown } | null) {
  return (record?.google_place_data ?? undefined) as ChosenPlace["google_place_data"];
}

/** An absent answer stays absent, an empty one becomes null. */
function toText(text?: string) {
  // "  " becomes null, " Ann " becomes "Ann" and undefined stays as it is, which lets a cleared
  // field empty its column while one that wasn't asked leaves it alone.
  return text === undefined ? undefined : text.trim() || null;
}
