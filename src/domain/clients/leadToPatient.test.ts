/*
 * Tests how data from a partner becomes a patient record: one full payload whose values are
 * tidied, then payloads of which nothing may remain.
 */
import { expect, test } from "vitest";
import { leadToPatient } from "./leadToPatient";

test("takes over what a partner tells of a person, with the address as a record of its own", () => {
  const payload = {
    first_name: " Maya ",
    last_name: "Roy",
    birthday: "1990-04-02",
    health_insurance_number: "roym 9054 0212",
    phone_number: "514 555-0123",
    natal_sex: "FEMALE",
    preferred_language: "en",
    communication_preferences: { methods: ["sms"], periods: null },
    default_address: {
      type: "HOME",
      address_line1: "1 rue Roy",
      postcode: "H2W1M5",
      region: "QC",
      location: "Montréal",
      patient_uid: "other",
    },
    email: "partner@example.com",
  };
  // "Montréal" is no pair of coordinates and `patient_uid` is no address column, so both are gone
  // from the address. The e-mail comes from the second argument, not from the payload, and the
  // null `periods` becomes an empty list beside the methods that were given.
  expect(leadToPatient(payload, { uid: "lead-1", email: "maya@example.com" })).toEqual({
    first_name: "Maya",
    last_name: "Roy",
    birthday: "1990-04-02",
    health_insurance_number: "ROYM90540212",
    phone_number: "+15145550123",
    natal_sex: "FEMALE",
    preferred_language: "en",
    communication_preferences: { methods: ["sms"], periods: [] },
    default_address: { data: { type: "HOME", address_line1: "1 rue Roy", postcode: "H2W1M5", region: "QC" } },
    uid: "lead-1",
    email: "maya@example.com",
  });
});

// "1990-02-30" has the right form but is no day of the calendar, while "0044-03-15" fails on its
// century. A name of 201 characters is one over the limit. An address without `address_line1` is
// dropped whole, and a list that holds no text counts as no list.
test.each([
  [
    "columns that are not the person's to tell",
    { uid: "other", id: 1, status: "COMPLETE", signed_up: true, account: {} },
  ],
  [
    "empty and senseless values",
    { first_name: null, last_name: " ", birthday: "1990-02-30", natal_sex: "X", phone_number: "" },
  ],
  [
    "what the back end would refuse",
    { first_name: "x".repeat(201), birthday: "0044-03-15", communication_preferences: { methods: [{ sms: true }] } },
  ],
  ["an address without a street", { default_address: { type: "HOME", postcode: "H2W1M5" } }],
  [
    "preferences without a list",
    { communication_preferences: { methods: null, periods: null }, preferred_language: null },
  ],
  ["what is no record", "text"],
  ["nothing", null],
])("leaves out %s", (_, payload) => {
  // With an empty second argument, whatever stood in the result would have come from the payload.
  expect(leadToPatient(payload, {})).toEqual({});
});
