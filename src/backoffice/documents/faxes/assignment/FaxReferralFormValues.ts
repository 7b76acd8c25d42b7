import { communicationMethods, type communicationPeriods } from "@/domain/clients/communicationPreferences";
import { isValidEmail } from "@/kit/fields/emailHelpers";
import type {
  config_acquired_patient_origin_enum,
  config_address_type_enum,
  config_fax_type_enum,
  config_program_enum,
} from "@/schema/generated/enumerations";
import type { PatientOption } from "../../../clients/PatientOption";

/** To whom a received fax is given. */
export const FaxAssignTo = {
  NoPatient: "noPatient",
  ExistingPatient: "existingPatient",
  NewAccount: "newAccount",
} as const;
export type FaxAssignTo = (typeof FaxAssignTo)[keyof typeof FaxAssignTo];

/** A pair that a referral by a business may carry. */
interface FollowUpProgramOrigin {
  origin: config_acquired_patient_origin_enum;
  program: config_program_enum;
}

interface Choice<Value> {
  value: Value;
  label: string;
}

type Typed = string | null;

/** How a fax is classed, whose it is, and who that is when the pharmacy doesn't know them yet. */
export interface FaxReferralFormValues {
  type: Choice<config_fax_type_enum> | null;
  assignTo: Choice<FaxAssignTo> | null;
  patientSelect: PatientOption | null;
  /** What somebody has typed to find the patient. */
  patientSearch?: string;
  followUpProgramOrigin: Choice<FollowUpProgramOrigin> | null;
  newPatient: {
    firstName: Typed;
    lastName: Typed;
    sex: Choice<"MALE" | "FEMALE"> | null;
    phoneNumber: Typed;
    phoneType: Choice<"HOME" | "CELLULAR"> | null;
    birthday: string | null;
    healthInsuranceNumber: Typed;
    emailAddress: Typed;
    communicationPreferences: {
      preferredLanguage: Choice<"FR" | "EN"> | null;
      methods: (typeof referralMethods)[number][];
      periods: (typeof communicationPeriods)[number][];
    };
  };
  address: {
    /** What somebody has typed to find their address, until it is there. */
    search?: string;
    addressType: Choice<config_address_type_enum> | null;
    addressLine1: Typed;
    addressLine2: Typed;
    locality: Typed;
    region: Typed;
    postcode: Typed;
    /** "(45.5, -73.6)", as the map writes it. */
    location: string | null;
  };
}

/** Of somebody without an account the pharmacy may have a telephone number only. */
export const referralMethods = ["phone", ...communicationMethods] as const;

/** Whose a fax becomes, as the form stands: a referral by a business is always a new lead. */
export function getAssignment({ type, assignTo }: Pick<FaxReferralFormValues, "type" | "assignTo">) {
  if (!type) return undefined;
  return type.value === "BUSINESS" ? "business" : assignTo?.value;
}

/** From field to error code. What the form doesn't show is not checked. A fax that was sent may stay without a patient. */
export function validateFaxReferral(values: FaxReferralFormValues, isInbound: boolean): Record<string, string> {
  if (!values.type) return { type: "required" };
  switch (getAssignment(values)) {
    case undefined:
      return { assignTo: "required" };
    case "business":
      if (!values.followUpProgramOrigin) return { followUpProgramOrigin: "required" };
      return validatePerson(values, true);
    case FaxAssignTo.NewAccount:
      return validatePerson(values, false);
    case FaxAssignTo.ExistingPatient:
      return !values.patientSelect && (isInbound || isFilled(values.patientSearch))
        ? { patientSelect: "required" }
        : {};
    default:
      return {};
  }
}

function validatePerson({ newPatient, address }: FaxReferralFormValues, isEmailRequired: boolean) {
  const { firstName, lastName, phoneNumber, phoneType, birthday, emailAddress } = newPatient;
  const { search, addressLine1, postcode, addressType, locality, region } = address;
  // City and province only show beside a street.
  const addressFields = {
    addressLine1: isFilled(search) ? null : addressLine1,
    postcode,
    addressType,
    ...(isFilled(addressLine1) && { locality, region }),
  };
  const hasAddress = [search, ...Object.values(addressFields)].some(isFilled);

  const required = {
    "newPatient.firstName": firstName,
    "newPatient.lastName": lastName,
    ...(isFilled(phoneNumber) && { "newPatient.phoneType": phoneType }),
    ...(phoneType && { "newPatient.phoneNumber": phoneNumber }),
    ...(birthday === "" && { "newPatient.birthday": birthday }),
    ...(isEmailRequired && { "newPatient.emailAddress": emailAddress }),
    ...(hasAddress &&
      Object.fromEntries(Object.entries(addressFields).map(([name, value]) => [`address.${name}`, value]))),
  };
  const missing = Object.entries(required).filter(([, value]) => !isFilled(value));
  return {
    ...(isFilled(emailAddress) && !isValidEmail(emailAddress as string) && { "newPatient.emailAddress": "invalid" }),
    ...Object.fromEntries(missing.map(([name]) => [name, "required"])),
  };
}

function isFilled(value: unknown) {
  return typeof value === "string" ? value.trim() !== "" : Boolean(value);
}
