/*
 * Translates between an address row and the values of its form, in both directions. Missing
 * columns become empty strings on the way in, because the inputs hold text, and the phone number
 * is formatted for reading and normalized again for saving.
 */
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { normalizePhoneNumberOrKeep } from "@/core/utilities/phoneNumberHelpers";
import { type config_address_type_enum, patient_constraint } from "@/schema/generated/enumerations";
import type { address_insert_input, patient_arr_rel_insert_input } from "@/schema/generated/inputTypes";
import type { address_fieldsFragment } from "./GetAddresses.generated";

export interface DeliveryAddressFormValues {
  addressType: config_address_type_enum | null;
  contactName: string;
  addressLine1: string;
  addressLine2: string;
  locality: string;
  region: string;
  postcode: string;
  phoneNumber: string;
  instructions: string;
  isDefaultAddress: boolean;
}

/**
 * `useNewAddressForm` compares two results of this function to learn whether the address on file
 * has changed, so a change in a column that is left out here would go unnoticed.
 */
export function toFormValues(isDefault: boolean, address?: address_fieldsFragment): DeliveryAddressFormValues {
  return {
    addressType: address?.type ?? null,
    contactName: address?.contact_name ?? "",
    addressLine1: address?.address_line1 ?? "",
    addressLine2: address?.address_line2 ?? "",
    locality: address?.locality ?? "",
    region: address?.region ?? "",
    postcode: address?.postcode ?? "",
    phoneNumber: address?.phone_number ? formatPhoneNumber(address.phone_number) : "",
    instructions: address?.instructions ?? "",
    isDefaultAddress: isDefault,
  };
}

/**
 * `isDefault` is separate from `values.isDefaultAddress`, which isn't read here: the caller passes
 * false when the new address replaces the default. `matchAddress` turns these columns, except
 * `patients`, into the search for a row whose creation got no answer, so a column added here joins
 * that search.
 */
export function toAddress(values: DeliveryAddressFormValues, isDefault: boolean): address_insert_input {
  return {
    contact_name: values.contactName,
    type: values.addressType,
    address_line1: values.addressLine1,
    address_line2: values.addressLine2,
    locality: values.locality,
    region: values.region,
    postcode: values.postcode,
    country_code: "CA",
    phone_number: toContactNumber(values.phoneNumber),
    instructions: values.instructions,
    ...(isDefault && { patients: pointPatientHere }),
  };
}

/** An extension has no place in the international form, so such a number stays as it was typed. */
function toContactNumber(text: string) {
  const number = normalizePhoneNumberOrKeep(text);
  // If "514 555 0199" becomes "+15145550199", that ends with the typed digits and is used. With
  // "ext. 12" behind it the typed digits are 514555019912, which the same number doesn't end with,
  // so the text is kept.
  return number.endsWith(text.replace(/\D/g, "")) ? number : text;
}

/** The back end takes the empty row for the patient who is signed in: the insert becomes an update of that column. */
const pointPatientHere: patient_arr_rel_insert_input = {
  data: [{}],
  on_conflict: {
    constraint: patient_constraint.Pk_16daec71a0b9b27c7dc2b819fbe,
    update_columns: ["default_address_id"],
  },
};
