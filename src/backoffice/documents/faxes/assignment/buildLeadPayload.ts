/*
 * Turns the person and address of the referral form into the record stored with a lead, with null
 * for optional texts left empty. Equal form values must give an equal record, because
 * `useAssignFaxToNewPatient` finds a lead again by comparing this payload.
 */
import type { FaxReferralFormValues } from "./FaxReferralFormValues";

/** What is kept of somebody who isn't a patient yet, under the names that a patient's record has. */
export function buildLeadPayload({ newPatient, address }: Pick<FaxReferralFormValues, "newPatient" | "address">) {
  const { communicationPreferences } = newPatient;
  // `||` and not `??`, since an emptied input may hold "", which is to be stored as null too. The
  // person and their address share this number.
  const phone_number = newPatient.phoneNumber || null;
  // The street decides about the address: without it `default_address` is null, whatever the other
  // address fields hold.
  return {
    first_name: newPatient.firstName,
    last_name: newPatient.lastName,
    birthday: newPatient.birthday,
    phone_number,
    phone_type: newPatient.phoneType?.value ?? null,
    natal_sex: newPatient.sex?.value ?? null,
    email: newPatient.emailAddress || null,
    health_insurance_number: compact(newPatient.healthInsuranceNumber),
    default_address: address.addressLine1
      ? {
          type: address.addressType?.value ?? null,
          contact_name: newPatient.firstName,
          address_line1: address.addressLine1,
          address_line2: address.addressLine2 || null,
          locality: address.locality,
          region: address.region,
          postcode: compact(address.postcode),
          location: address.location,
          phone_number,
          country_code: "CA",
        }
      : null,
    communication_preferences: {
      methods: communicationPreferences.methods,
      periods: communicationPreferences.periods,
    },
    preferred_language: communicationPreferences.preferredLanguage?.value.toLowerCase() ?? null,
  };
}

/**
 * Drops all white space, non-breaking spaces included, and writes capitals: "h2w 1m5" becomes
 * "H2W1M5". Null, "" and mere spaces all give null.
 */
function compact(code: string | null) {
  return code?.replaceAll(/\s/g, "").toUpperCase() || null;
}
