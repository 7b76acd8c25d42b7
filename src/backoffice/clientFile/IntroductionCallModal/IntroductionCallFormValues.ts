/*
 * Describes the answers that an introduction call can hold, and fills them from a client's record.
 * On the way from the nullable columns to the form, missing texts become "", while questions of
 * yes or no keep null, so that an unanswered one differs from a no. Transfers, allergies and
 * conditions are cut down to the parts that the form edits. The lists of phone types and rejection
 * reasons are also the source of their types.
 */
import type { Language } from "@/core/translation/language";
import { readCommunicationPreferences } from "@/domain/clients/communicationPreferences";
import type { HealthEntry } from "@/domain/clients/healthEntries";
import type {
  config_address_type_enum,
  config_program_enum,
  config_source_enum,
} from "@/schema/generated/enumerations";
import { type ClientRecord, getDefaultAddress } from "../ClientRecord";
import { isOpenTransfer } from "./isOpenTransfer";

/** Null until the question is answered. */
type YesOrNo = boolean | null;

/** A pharmacy or a clinic, as it is kept. */
export interface PlaceRecord {
  id?: string;
  name?: string | null;
  address?: string | null;
  google_place_data?: unknown;
}

export interface TransferRow {
  /** Of the request on file. A new row gets one when it is saved. */
  id?: number;
  /**
   * A row can stand in the form without a pharmacy.
   */
  pharmacy: PlaceRecord | null;
}

/** All that the call may ask. Texts are never null: an empty one says that nothing was told. */
export interface IntroductionCallFormValues {
  preferredLanguage: Language;
  firstName: string;
  lastName: string;
  phoneType: PhoneType | null;
  phoneNumber: string;
  /** "YYYY-MM-DD". Empty while half a date stands in the field. */
  birthday: string | null;
  hasParentalConsent: YesOrNo;
  isFromMaple: boolean;
  /**
   * Kept as it is on file, even outside `offeredSources`, whereas a program that isn't offered
   * reads as null.
   */
  source: config_source_enum | null;
  program: config_program_enum | null;

  hasActivePrescriptionsAvailableForTransfer: YesOrNo;
  pharmacyTransferNotApplicable: YesOrNo;
  /**
   * Holds the open requests only, so a pharmacy that is missing here may still have a closed
   * request on file.
   */
  transferRequests: TransferRow[];

  firstDateMedicationNeeded: string | null;
  automaticRenewal: YesOrNo;
  hasConsentedToAutomaticPayments: YesOrNo;
  hasConsentedToReceiveGenericMedications: YesOrNo;

  hasInsurance: YesOrNo;
  hasPrivateInsurance: YesOrNo;
  privateInsuranceCompanyName: string;
  hasPublicInsurance: YesOrNo;

  /**
   * The answer and the list come from separate places on file, and neither is worked out from the
   * other: a yes may stand beside an empty list. The same goes for the health conditions.
   */
  hasAllergies: YesOrNo;
  allergies: HealthEntry[];
  hasHealthConditions: YesOrNo;
  healthConditions: HealthEntry[];

  hasDoctor: YesOrNo;
  doctorName: string;
  /** As typed long ago, when clinics were not looked up. */
  clinicName: string;
  clinic: PlaceRecord | null;

  /**
   * From here to the instructions, the values come from the default address. All are empty or null
   * when there is none, or when it was put away.
   */
  contactName: string;
  addressLine1: string;
  addressLine2: string;
  postcode: string;
  locality: string;
  region: string;
  /** "(45.5, -73.6)", as the map writes it. */
  location: string;
  addressType: config_address_type_enum | null;
  instructions: string;

  hasGivenAccessToGroupOwner: YesOrNo;
  hasConsentedForClosePersonAccess: YesOrNo;
  closePersonFirstName: string;
  closePersonLastName: string;
  closePersonRelationshipType: string;
  hasConsentedToPharmacyTransfer: YesOrNo;
  transferRejectionReason: TransferRejectionReason | null;
  transferRejectionOtherReason: string;
  hasConsentedToShareWithOtherProfessionals: YesOrNo;
  /**
   * The methods alone. The stored preferences have periods too, which these values don't carry, so
   * a save has to take care not to lose them.
   */
  preferredCommunicationMethods: string[];

  note: string;

  /** Texts in searches, from which nobody has chosen yet. */
  searches: Partial<Record<string, string>>;
}

/** What a partner's client may come from. */
export const offeredSources = ["GREENSHIELD", "MDHUB"] as const;
/**
 * The one program that the form offers. A client in another one starts with null here.
 */
export const offeredPrograms = ["PHARMACY_CHOICE"] as const;

/**
 * `as const` keeps the words as literals, so a type added here is allowed in the form at once.
 */
export const phoneTypes = ["HOME", "CELLULAR"] as const;
type PhoneType = (typeof phoneTypes)[number];

/**
 * The chosen word is read back from the client's `marketing_data`, so renaming one would leave
 * older records with a reason that the list no longer has.
 */
export const transferRejectionReasons = [
  "deliveryArea",
  "deliveryDelay",
  "noPrescription",
  "noCreditCard",
  "notEnoughPlusValue",
  "wantsTelemedecine",
  "wantsLocalPharmacy",
  "highPrice",
  "complexity",
  "justCurious",
  "other",
] as const;
type TransferRejectionReason = (typeof transferRejectionReasons)[number];

/** What the call leaves in the client's `marketing_data`, beside what others keep there. */
interface TransferRejection {
  /**
   * Either key may be missing or null, as clients can have `marketing_data` in which no rejection
   * was noted.
   */
  transfer_rejection_reason?: TransferRejectionReason | null;
  transfer_rejection_other_reason?: string | null;
}

/** The call begins with what the file holds. */
export function readIntroductionCall(client: ClientRecord): IntroductionCallFormValues {
  // Null for an address that was put away, so the call then begins with blank address fields
  // instead of the old place.
  const address = getDefaultAddress(client);
  const attribution = client.account?.attribution;
  // With no data at all, an empty object stands in, and the two fields below end up as null and
  // "".
  const rejection = (client.marketing_data ?? {}) as TransferRejection;
  // The consent that the query lists first is the one that counts, so the order of that query
  // matters. With none on file this is undefined, and the consent questions read as unanswered,
  // not as refused.
  const consent = client.consents[0];

  // Answers fall back with `??`, which leaves a false alone: a refused consent stays false, and a
  // missing one becomes null. Any language but "en", null included, gives French. In the lists of
  // allergies and conditions, `flatMap` with an empty array drops a link whose target is missing,
  // so Kiwi and null give just Kiwi. `searches` starts empty, as nobody has typed yet.
  return {
    preferredLanguage: client.preferred_language === "en" ? "en" : "fr",
    firstName: client.first_name ?? "",
    lastName: client.last_name ?? "",
    phoneType: client.phone_type as PhoneType | null,
    phoneNumber: client.phone_number ?? "",
    birthday: client.birthday,
    hasParentalConsent: client.has_parental_consent,
    isFromMaple: attribution?.channel === "MAPLE",
    source: attribution?.source ?? null,
    program: attribution?.program === "PHARMACY_CHOICE" ? attribution.program : null,

    hasActivePrescriptionsAvailableForTransfer: client.has_active_prescriptions_available_for_transfer,
    pharmacyTransferNotApplicable: client.pharmacy_transfer_not_applicable,
    // With a closed one in the list, nobody could ask for that pharmacy again.
    transferRequests: client.transfer_requests
      .filter(({ status }) => isOpenTransfer(status))
      .map(({ id, pharmacy }) => ({ id, pharmacy })),

    firstDateMedicationNeeded: client.first_date_medication_needed,
    automaticRenewal: client.automatic_renewal,
    hasConsentedToAutomaticPayments: client.has_consented_to_automatic_payments,
    hasConsentedToReceiveGenericMedications: consent?.has_consented_to_receive_generic_medications ?? null,

    hasInsurance: client.has_insurance,
    hasPrivateInsurance: client.has_private_insurance,
    privateInsuranceCompanyName: client.private_insurance_company_name ?? "",
    hasPublicInsurance: client.has_public_insurance,

    hasAllergies: client.has_allergies,
    allergies: client.patient_allergies.flatMap(({ allergy }) => allergy ?? []),
    hasHealthConditions: client.has_health_conditions,
    healthConditions: client.patient_health_conditions.flatMap(({ health_condition }) => health_condition ?? []),

    hasDoctor: client.has_doctor,
    doctorName: client.doctor_name ?? "",
    clinicName: client.clinic_name ?? "",
    clinic: client.clinic,

    contactName: address?.contact_name ?? "",
    addressLine1: address?.address_line1 ?? "",
    addressLine2: address?.address_line2 ?? "",
    postcode: address?.postcode ?? "",
    locality: address?.locality ?? "",
    region: address?.region ?? "",
    location: address?.location ?? "",
    addressType: address?.type ?? null,
    instructions: address?.instructions ?? "",

    hasGivenAccessToGroupOwner: client.patient_group_dependencies[0]?.has_given_access_to_group_owner ?? null,
    hasConsentedForClosePersonAccess: consent?.has_consented_for_close_person_access ?? null,
    closePersonFirstName: client.close_person_first_name ?? "",
    closePersonLastName: client.close_person_last_name ?? "",
    closePersonRelationshipType: client.close_person_relationship_type ?? "",
    hasConsentedToPharmacyTransfer: client.has_consented_to_pharmacy_transfer,
    transferRejectionReason: rejection.transfer_rejection_reason ?? null,
    transferRejectionOtherReason: rejection.transfer_rejection_other_reason ?? "",
    hasConsentedToShareWithOtherProfessionals: consent?.has_consented_to_share_with_other_professionals ?? null,
    preferredCommunicationMethods: readCommunicationPreferences(client.communication_preferences).methods,

    note: client.intro_call_note ?? "",

    searches: {},
  };
}
