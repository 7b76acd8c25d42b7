import { format, startOfToday } from "date-fns";
import type { Language } from "@/core/translation/language";
import { normalizePhoneNumberOrKeep } from "@/core/utilities/phoneNumberHelpers";
import { buildTransferRequest } from "@/domain/clients/buildTransferRequest";
import { readCommunicationPreferences } from "@/domain/clients/communicationPreferences";
import { toAllergyLinks, toHealthConditionLinks } from "@/domain/clients/healthEntries";
import { toPlaceRecord } from "@/domain/clients/toPlaceRecord";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import {
  config_channel_enum,
  config_identity_verification_method_enum,
  config_patient_status_enum,
  config_transfer_request_status_enum,
  patient_constraint,
} from "@/schema/generated/enumerations";
import type {
  address_insert_input,
  consent_insert_input,
  patient_set_input,
  transfer_request_insert_input,
} from "@/schema/generated/inputTypes";
import { type ClientRecord, isDependent } from "../ClientRecord";
import { hasNewAddress, keepAskedValues } from "./askedQuestions";
import type { IntroductionCallFormValues, TransferRow } from "./IntroductionCallFormValues";
import type { UpdatePatientIntroductionCallMutationVariables } from "./IntroductionCallModal.generated";

type Values = IntroductionCallFormValues;
/** Without the questions that weren't asked. */
type Answers = Partial<Values>;

interface IntroductionCall {
  /** As the file is now. */
  client: ClientRecord;
  values: Values;
  /** What the form began with, or saved last. */
  saved: Values;
  staffUid: string;
  /** In which what was typed is named. */
  language: Language;
  isComplete: boolean;
}

/** All that one save of the call writes. */
export function buildIntroductionCall(call: IntroductionCall): UpdatePatientIntroductionCallMutationVariables {
  const { client, values, saved, staffUid, language, isComplete } = call;
  const { uid } = client;
  const answers = keepAskedValues(values, client);
  const place = getPlace(answers.clinic);

  return {
    uid,
    patient: buildPatient(call, answers),
    clinic: place ? [toPlaceRecord(place)] : [],
    ...buildOrigin(uid, answers),
    // Who wasn't asked yet keeps what is on file.
    hasToldAllergies: isAnswered(answers.hasAllergies),
    allergies: toAllergyLinks(answers.allergies ?? [], uid, language),
    hasToldHealthConditions: isAnswered(answers.hasHealthConditions),
    healthConditions: toHealthConditionLinks(answers.healthConditions ?? [], uid, language),
    addresses: hasNewAddress(values, saved, client)
      ? [buildAddress(client, answers)].filter((address) => !isOnFile(address, client))
      : [],
    hasGivenAccessToGroupOwner: answers.hasGivenAccessToGroupOwner,
    isGroupAccessAsked: answers.hasGivenAccessToGroupOwner !== undefined,
    consent: buildConsent(call, answers),
    ...buildTransfers(call, answers),
    isComplete,
    identityVerifications: isComplete
      ? [
          {
            patient_uid: uid,
            method: config_identity_verification_method_enum.IntroductionCall,
            approved_at: "now()",
            approved_by: staffUid,
          },
        ]
      : [],
  };
}

function buildPatient({ client, staffUid, isComplete }: IntroductionCall, answers: Answers): patient_set_input {
  const { hasInsurance, hasDoctor, preferredCommunicationMethods: methods } = answers;
  const withInsurance = (answer?: boolean | null) => (hasInsurance ? answer : hasInsurance);
  const isClosePersonKnown = answers.hasConsentedForClosePersonAccess === true;
  const { periods } = readCommunicationPreferences(client.communication_preferences);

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
    doctor_name: toText(answers.doctorName) ?? null,
    clinic_name: toText(answers.clinicName) ?? null,
    clinic_id: answers.clinic?.id ?? null,
    close_person_first_name: isClosePersonKnown ? toText(answers.closePersonFirstName) : null,
    close_person_last_name: isClosePersonKnown ? toText(answers.closePersonLastName) : null,
    close_person_relationship_type: isClosePersonKnown ? toText(answers.closePersonRelationshipType) : null,
    has_consented_to_pharmacy_transfer: answers.hasConsentedToPharmacyTransfer,
    communication_preferences: methods && { methods, periods },
    marketing_data: buildMarketingData(client, answers),
    intro_call_note: toText(answers.note),
    introduction_call_updated_at: "now()",
    introduction_call_updated_by_uid: staffUid,
    ...(isComplete && {
      introduction_call_completed_at: "now()",
      introduction_call_completed_by_uid: staffUid,
    }),
  };
}

/** A call that takes place needs no reason why there was none. Others keep what they like in the same record. */
function buildMarketingData({ marketing_data }: ClientRecord, answers: Answers) {
  const { no_call_reason: _, ...kept } = (marketing_data ?? {}) as Record<string, unknown>;
  return {
    ...kept,
    transfer_rejection_reason: answers.transferRejectionReason,
    transfer_rejection_other_reason: toText(answers.transferRejectionOtherReason),
  };
}

/** Where a partner's client comes from. What is on file of others stays. */
function buildOrigin(account_uid: string, { isFromMaple, source, program }: Answers) {
  if (!isFromMaple) return { attribution: [], programEnrollment: [] };
  return {
    attribution: [{ account_uid, program, source, channel: config_channel_enum.Maple }],
    programEnrollment: [{ account_uid, program, source }],
  };
}

/** Becomes the client's default address. The one before stays as it is: orders go there. */
function buildAddress({ uid: patient_uid, default_address }: ClientRecord, answers: Answers): address_insert_input {
  const isSamePlace =
    default_address?.address_line1 === answers.addressLine1 && default_address?.postcode === answers.postcode;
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
      data: [{ uid: patient_uid, status: config_patient_status_enum.Complete }],
      on_conflict: {
        constraint: patient_constraint.Pk_16daec71a0b9b27c7dc2b819fbe,
        update_columns: ["default_address_id"],
      },
    },
  };
}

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
function isOnFile(address: address_insert_input, { default_address }: ClientRecord) {
  // A position comes back without its blank.
  const toComparable = (value: unknown) => String(value ?? "").replace(", ", ",");
  return addressColumns.every((column) => toComparable(address[column]) === toComparable(default_address?.[column]));
}

const consentColumns = {
  has_consented_for_close_person_access: "hasConsentedForClosePersonAccess",
  has_consented_to_share_with_other_professionals: "hasConsentedToShareWithOtherProfessionals",
  has_consented_to_receive_generic_medications: "hasConsentedToReceiveGenericMedications",
} as const;

/** Each save leaves a row of its own, which tells what it changed. */
function buildConsent({ client, values, saved, staffUid }: IntroductionCall, answers: Answers): consent_insert_input {
  const columns = Object.entries(consentColumns);
  const changed = columns.filter(([, name]) => name in answers && values[name] !== saved[name]);
  return {
    patient_uid: client.uid,
    ...Object.fromEntries(columns.map(([column, name]) => [column, answers[name]])),
    // Who takes care of somebody sees their file.
    ...(isDependent(client) && { has_consented_for_close_person_access: true }),
    updated_fields: Object.fromEntries(changed.map(([column, name]) => [column, answers[name]])),
    updated_by: staffUid,
  };
}

const { AdminCancelled, ClientCancelled, Completed, Empty, Processing, Pending, Refused, AwaitingConfirmation } =
  config_transfer_request_status_enum;
const closedStatuses: readonly config_transfer_request_status_enum[] = [
  AdminCancelled,
  ClientCancelled,
  Completed,
  Empty,
];

export function isOpenTransfer(status: config_transfer_request_status_enum) {
  return !closedStatuses.includes(status);
}

/** What is closed stays as it is, and so does what came in while somebody called: the list never showed it. */
function buildTransfers({ client, saved }: IntroductionCall, answers: Answers) {
  const status = getTransferStatus(answers.hasConsentedToPharmacyTransfer);
  const rows = answers.transferRequests ?? [];
  const listedIds = rows.flatMap(({ id }) => id ?? []);
  const shownIds = saved.transferRequests.flatMap(({ id }) => id ?? []);
  const statusOf = (id: number) => client.transfer_requests.find((request) => request.id === id)?.status;
  const openIds = (ids: number[]) => ids.filter((id) => isOpenTransfer(statusOf(id) ?? Pending));

  return {
    removedTransferRequestIds: isAnswered(answers.hasActivePrescriptionsAvailableForTransfer)
      ? openIds(shownIds.filter((id) => !listedIds.includes(id)))
      : [],
    // Only a refusal stops one that is being worked on.
    updatedTransferRequestsStatuses: openIds(listedIds).filter(
      (id) => statusOf(id) !== Processing || status === Refused,
    ),
    transferRequestStatus: status,
    newTransferRequests: rows
      .filter(({ id, pharmacy }) => id === undefined && pharmacy)
      .map(({ pharmacy }) => ({ ...buildNewTransfer(pharmacy), patient_uid: client.uid, status })),
  };
}

/** A pharmacy on file may be older than the search on the map: its record stays as it is. */
function buildNewTransfer(pharmacy: TransferRow["pharmacy"]): transfer_request_insert_input {
  const place = getPlace(pharmacy);
  if (place) return buildTransferRequest({ google_place_data: place });
  return {
    has_accepted_terms: false,
    planned_transfer_date: format(startOfToday(), "yyyy-MM-dd"),
    pharmacy_id: pharmacy?.id,
  };
}

function getTransferStatus(hasConsented?: boolean | null) {
  if (hasConsented) return Pending;
  return hasConsented === false ? Refused : AwaitingConfirmation;
}

function getPlace(record?: { google_place_data?: unknown } | null) {
  return (record?.google_place_data ?? undefined) as ChosenPlace["google_place_data"];
}

function isAnswered(answer?: boolean | null) {
  return typeof answer === "boolean";
}

/** An absent answer stays absent, an empty one becomes null. */
function toText(text?: string) {
  return text === undefined ? undefined : text.trim() || null;
}
