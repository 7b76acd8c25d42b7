/*
 * Pins down which referral forms are accepted and what record is built from them. The table lays a
 * few values over an otherwise blank form and compares the error codes, a second test covers the
 * milder rule for faxes that the pharmacy has sent, and the last one follows a payload on into
 * `leadToPatient`, so that both functions keep agreeing on its shape.
 */
import { expect, test } from "vitest";
import { leadToPatient } from "@/domain/clients/leadToPatient";
import { buildLeadPayload } from "./buildLeadPayload";
import { type FaxReferralFormValues, validateFaxReferral } from "./FaxReferralFormValues";

/**
 * Makes an option as a select field holds it. The tests look at values and codes, not at labels.
 */
const choose = <Value>(value: Value) => ({ value, label: "" });
/**
 * A business referral needs no `assignTo`: with a program added, the missing email address is the
 * only error left.
 */
const business = { type: choose("BUSINESS" as const), assignTo: null };
/**
 * The least that has the new person and the address checked; with `person` and `nowhere` it passes
 * without errors.
 */
const newAccount = { type: choose("PRESCRIPTION" as const), assignTo: choose("newAccount" as const) };
/**
 * "Nobody" because `fill` leaves `patientSelect` null while an existing patient is asked for.
 */
const toNobody = { ...newAccount, assignTo: choose("existingPatient" as const) };
const program = choose({ origin: "FPHQ" as const, program: "PSP_OBESITE" as const });

/**
 * Names and a language are enough for a new account. The missing email address only counts against
 * a business referral.
 */
const person: FaxReferralFormValues["newPatient"] = {
  firstName: "Zoé",
  lastName: "Roy",
  sex: null,
  phoneNumber: null,
  phoneType: null,
  birthday: null,
  healthInsuranceNumber: null,
  emailAddress: null,
  communicationPreferences: { preferredLanguage: choose("FR"), methods: [], periods: ["day"] },
};
/**
 * An address with nothing filled in counts as no address: it's valid, and its payload is null.
 */
const nowhere: FaxReferralFormValues["address"] = {
  addressType: null,
  addressLine1: null,
  addressLine2: null,
  locality: null,
  region: null,
  postcode: null,
  location: null,
};
/**
 * The empty second line and the spaced postcode in small letters show the tidying in the payload:
 * they come out as null and "H2W1M5".
 */
const home = {
  ...nowhere,
  addressType: choose("HOME" as const),
  addressLine1: "1 rue Roy",
  addressLine2: "",
  locality: "Montréal",
  region: "QC",
  postcode: "h2w 1m5",
  location: "(45.5, -73.6)",
};

/**
 * The given values replace whole top-level entries and aren't merged into them, so a case that
 * changes one nested field has to spread `person`, `nowhere` or `home` itself.
 */
const fill = (values: Partial<FaxReferralFormValues>): FaxReferralFormValues => ({
  type: null,
  assignTo: null,
  patientSelect: null,
  followUpProgramOrigin: null,
  newPatient: person,
  address: nowhere,
  ...values,
});

// Each row holds a title, the values laid over the blank form, and the expected codes by field
// path; an empty record means that the form is accepted. A postcode alone asks for street and
// type, but not for locality and region, which the form shows only with a street. A street alone
// asks for all four others.
test.each<[string, Partial<FaxReferralFormValues>, Record<string, string>]>([
  ["nothing", {}, { type: "required" }],
  ["a type only", { type: choose("RAMQ") }, { assignTo: "required" }],
  // The choice from before is hidden.
  ["a business", { ...newAccount, ...business, assignTo: choose("newAccount") }, { followUpProgramOrigin: "required" }],
  [
    "a business with its program",
    { ...business, followUpProgramOrigin: program },
    { "newPatient.emailAddress": "required" },
  ],
  ["an existing patient left empty", toNobody, { patientSelect: "required" }],
  ["no patient", { ...newAccount, assignTo: choose("noPatient" as const) }, {}],
  ["a new account", newAccount, {}],
  [
    "blank names, a number without its type, a wrong address",
    {
      ...newAccount,
      newPatient: { ...person, firstName: " ", lastName: null, phoneNumber: "514 555-0100", emailAddress: "zoe@" },
    },
    {
      "newPatient.firstName": "required",
      "newPatient.lastName": "required",
      "newPatient.phoneType": "required",
      "newPatient.emailAddress": "invalid",
    },
  ],
  [
    "a type without its number",
    { ...newAccount, newPatient: { ...person, phoneType: choose("HOME") } },
    { "newPatient.phoneNumber": "required" },
  ],
  [
    "a postal code only",
    { ...newAccount, address: { ...nowhere, postcode: "H2W 1M5" } },
    { "address.addressLine1": "required", "address.addressType": "required" },
  ],
  [
    "a street only",
    { ...newAccount, address: { ...nowhere, addressLine1: "1 rue Roy" } },
    {
      "address.postcode": "required",
      "address.addressType": "required",
      "address.locality": "required",
      "address.region": "required",
    },
  ],
  ["a whole address", { ...newAccount, address: home }, {}],
  [
    "another street typed over a whole address",
    { ...newAccount, address: { ...home, search: "2 rue" } },
    { "address.addressLine1": "required" },
  ],
])("a form with %s", (_, values, codes) => {
  // The whole record is compared, so a code too many fails a case just as a missing one does.
  expect(validateFaxReferral(fill(values), true)).toEqual(codes);
});

test("what the pharmacy has sent may stay without a patient, unless somebody has typed a name", () => {
  // The same values with `true` give `patientSelect: "required"` in the table above. With `false`
  // they pass, until a typed name such as "cam" stands there without a patient being chosen.
  expect(validateFaxReferral(fill(toNobody), false)).toEqual({});
  expect(validateFaxReferral(fill({ ...toNobody, patientSearch: "cam" }), false)).toEqual({
    patientSelect: "required",
  });
});

test("what is kept of a lead can become a patient, with the address and its position", () => {
  const payload = buildLeadPayload({
    newPatient: { ...person, healthInsuranceNumber: "royz 9001\u00a02345", phoneNumber: "", sex: choose("FEMALE") },
    address: home,
  });
  expect(payload).toEqual({
    first_name: "Zoé",
    last_name: "Roy",
    birthday: null,
    phone_number: null,
    phone_type: null,
    natal_sex: "FEMALE",
    email: null,
    health_insurance_number: "ROYZ90012345",
    default_address: {
      type: "HOME",
      contact_name: "Zoé",
      address_line1: "1 rue Roy",
      address_line2: null,
      locality: "Montréal",
      region: "QC",
      postcode: "H2W1M5",
      location: "(45.5, -73.6)",
      phone_number: null,
      country_code: "CA",
    },
    communication_preferences: { methods: [], periods: ["day"] },
    preferred_language: "fr",
  });
  // The position has to survive the second conversion as well, from the stored lead to the
  // patient's address.
  expect(leadToPatient(payload, {}).default_address?.data).toMatchObject({ location: "(45.5, -73.6)" });
  expect(buildLeadPayload({ newPatient: person, address: nowhere }).default_address).toBeNull();
});
