import { isValid, parseISO } from "date-fns";
import { isEnumValue } from "@/core/utilities/isEnumValue";
import { normalizePhoneNumberOrKeep } from "@/core/utilities/phoneNumberHelpers";
import { config_address_type_enum } from "@/schema/generated/enumerations";
import type { patient_insert_input } from "@/schema/generated/inputTypes";

type Reader = (value: unknown) => unknown;

/** Longer than any name or line of an address is no such thing, and the back end would refuse the whole record. */
const longestText = 200;
const text = (value: unknown) => {
  const words = typeof value === "string" ? value.trim() : "";
  return words && words.length <= longestText ? words : undefined;
};
const phoneNumber: Reader = (value) => {
  const number = text(value);
  return number && normalizePhoneNumberOrKeep(number);
};
/** As the pharmacy's system writes it, so that it is found. */
const insuranceNumber: Reader = (value) => text(value)?.replaceAll(/\s/g, "").toUpperCase();
const day: Reader = (value) => {
  const date = text(value)?.slice(0, 10) ?? "";
  return /^(19|20)\d\d-\d\d-\d\d$/.test(date) && isValid(parseISO(date)) ? date : undefined;
};
const oneOf =
  (...values: unknown[]): Reader =>
  (value) =>
    values.includes(value) ? value : undefined;

/** What may come from outside, and how each value is read. Everything else in a lead's data is not for the record. */
const personalColumns: Partial<Record<keyof patient_insert_input, Reader>> = {
  first_name: text,
  last_name: text,
  pronouns: text,
  natal_sex: oneOf("FEMALE", "MALE"),
  birthday: day,
  phone_number: phoneNumber,
  phone_type: oneOf("HOME", "CELLULAR"),
  health_insurance_number: insuranceNumber,
  preferred_language: oneOf("fr", "en"),
  communication_preferences: readCommunicationPreferences,
  default_address: readAddress,
};

const addressColumns: Record<string, Reader> = {
  type: (value) => (isEnumValue(config_address_type_enum)(value) ? value : undefined),
  contact_name: text,
  address_line1: text,
  address_line2: text,
  locality: text,
  region: text,
  postcode: text,
  country_code: text,
  location: (value) => (/^\(-?\d+(\.\d+)?, ?-?\d+(\.\d+)?\)$/.test(String(value)) ? value : undefined),
  phone_number: phoneNumber,
};

/**
 * The patient record of a lead: what the partner who sent them told of the person, then who they are to us. `uid` stays
 * away when patients make their own record, since the back end knows them.
 */
export function leadToPatient(
  payload: unknown,
  { uid, email }: { uid?: string; email?: string | null },
): patient_insert_input {
  return { ...pick(payload, personalColumns), ...(uid && { uid }), ...(email && { email }) };
}

/** Values that are missing or make no sense are left out, so that they replace nothing better. */
function pick(source: unknown, readers: Record<string, Reader>) {
  const record = (typeof source === "object" && source !== null ? source : {}) as Record<string, unknown>;
  const entries = Object.entries(readers).map(([name, read]) => [name, read(record[name])] as const);
  return Object.fromEntries(entries.filter(([, value]) => value !== undefined));
}

/** The address is a record of its own, made along with the patient's. */
function readAddress(value: unknown) {
  const data = pick(value, addressColumns);
  return data.address_line1 ? { data } : undefined;
}

function readCommunicationPreferences(value: unknown) {
  const lists = pick(value, { methods: list, periods: list });
  return lists.methods || lists.periods ? { methods: [], periods: [], ...lists } : undefined;
}

function list(value: unknown) {
  const texts = Array.isArray(value) ? value.filter((item) => typeof item === "string") : [];
  return texts.length > 0 ? texts : undefined;
}
