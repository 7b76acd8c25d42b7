/*
 * Checks the rules behind automatic renewal without a browser: schedule codes, the family's
 * medication choices, the first possible day and what fits into packs. The medication tests build
 * a small family with `take` and `toFamily`, turn it into form data and look at what would be sent
 * back. The tests of the first day set the clock, which is put back after each test.
 */
import { format } from "date-fns";
import { afterEach, expect, test, vi } from "vitest";
import type { AutoRenewExtraData } from "./AutoRenewFormValues";
import { parseRenewalFrequency } from "./AutoRenewFrequency";
import {
  buildAutoRenewMedicationFormData,
  buildMedicationAutoRenewUpdates,
  followFile,
  getPackTimes,
  hasEligibleMedication,
  lacksIntakeTimes,
} from "./autoRenewMedication";
import { getFirstRenewalDays } from "./firstRenewalDays";
import { isPackableMedication } from "./isPackableMedication";
import { getRenewalScheduleCode } from "./renewalDates";

/**
 * With a time and no offset the text is read as local midnight; a bare date would be read as UTC
 * and could fall on the day before.
 */
const day = (text: string) => new Date(`${text}T00:00`);
const cycleStart = day("2024-01-01");

afterEach(() => {
  vi.useRealTimers();
});

test("a day has a code for each interval", () => {
  // 801 days lie between the two dates. That leaves 17 for 28 and for 56 days, so slot 17 / 7 + 1
  // = 3, and 45 for 84 days, so slot 7.
  const codes = [28, 56, 84].map((days) => getRenewalScheduleCode(day("2026-03-12"), days, cycleStart));
  expect(codes).toEqual(["F28_S3", "F56_S3", "F84_S7"]);
  expect(codes.map(parseRenewalFrequency)).toEqual(["every4Weeks", "every8Weeks", "every12Weeks"]);
  expect(() => parseRenewalFrequency("F14_S1")).toThrow("F14_S1");
});

const take = (id: number, columns: object) => ({
  id,
  auto_renew: true,
  packaging: "DOSE",
  schedule: null,
  drug: { form: "COMPRIME", drug_properties: [] },
  prescriptions: [],
  ...columns,
});
/**
 * The mother has no medication of her own, so what the tests see comes through the group. The cast
 * allows leaving out fields.
 */
const toFamily = (non_urgent_medication: object[]) =>
  ({
    uid: "mother",
    non_urgent_medication: [],
    owned_patient_groups: [{ patient_group_dependents: [{ patient: { uid: "child", non_urgent_medication } }] }],
  }) as unknown as AutoRenewExtraData["patient"];

test("of a family's choices only those that somebody changed go back to its medication", () => {
  const stored = [
    take(1, { schedule: ["LUNCH"] }),
    take(2, { packaging: "BOTTLE" }),
    take(3, { auto_renew: false, schedule: ["LUNCH"] }),
  ];
  // Form data that nobody has touched must yield no update, even for a bottle or a medication that
  // is off renewal.
  const formData = buildAutoRenewMedicationFormData(toFamily(stored));
  expect(Object.keys(formData.autoRenewMedicationByPatient)).toEqual(["child"]);
  expect(buildMedicationAutoRenewUpdates(formData)).toEqual([]);

  const child = formData.autoRenewMedicationByPatient.child!;
  const choices = {
    "medication:1": { autoRenewEnabled: false },
    "medication:2": { autoRenewEnabled: true, intakeTimes: ["DINNER"] },
  };
  const chosen = {
    child: { ...child, medication: { ...child.medication, ...choices } },
  } as typeof formData.autoRenewMedicationByPatient;
  const sent = (data: typeof formData) =>
    buildMedicationAutoRenewUpdates(data).map(({ where, _set }) => [where.id?._eq, _set]);
  // The second was on renewal already, so `auto_renew` isn't sent again; the third was never
  // touched and is missing.
  expect(sent({ autoRenewMedicationByPatient: chosen })).toEqual([
    [1, { auto_renew: false, packaging: null }],
    [2, { packaging: "DOSE", schedule: ["DINNER"] }],
  ]);

  // The pharmacist was faster with the second and the third.
  const now = toFamily([stored[0]!, take(2, { schedule: ["DINNER"] }), take(3, { schedule: ["EVENING"] })]);
  const followed = followFile({ autoRenewMedicationByPatient: chosen }, now);
  expect(followed.autoRenewMedicationByPatient.child?.medication).toEqual({
    ...choices,
    "medication:3": { autoRenewEnabled: true, intakeTimes: ["EVENING"] },
  });
  // The second now has on file what was chosen, so nothing is left to send for it.
  expect(sent(followed)).toEqual([[1, { auto_renew: false, packaging: null }]]);
});

test("packs hold what the pharmacist has put there, and leave out what has a packaging of its own", () => {
  const stored = [
    take(1, { schedule: ["LUNCH"], drug: { form: "TABLET", drug_properties: [] } }),
    take(2, { packaging: "BOTTLE", schedule: ["LUNCH"] }),
    take(3, { packaging: null }),
  ];
  const { child } = buildAutoRenewMedicationFormData(toFamily(stored)).autoRenewMedicationByPatient;
  const medication = child!.patient.non_urgent_medication;
  // "TABLET" wouldn't pass by its form, but DOSE on file is enough. The bottle has a time and
  // still gets none in the packs.
  expect(medication.map((each) => getPackTimes(child!, each))).toEqual([["LUNCH"], [], []]);
  expect(medication.map((each) => lacksIntakeTimes(child!, each))).toEqual([false, false, true]);
});

test("what the doctor has stopped is offered only to be taken off renewal", () => {
  const ceased = { prescriptions: [{ prescribed_date: "2026-01-01", ceased_at: "2026-02-01" }] };
  const offer = (...medication: object[]) => {
    const formData = buildAutoRenewMedicationFormData(toFamily(medication));
    const { child } = formData.autoRenewMedicationByPatient;
    return [child?.patient.non_urgent_medication.map(({ id }) => id), hasEligibleMedication(formData)];
  };
  // With nothing to offer, the child is left out altogether, hence `undefined`.
  expect(offer(take(1, { ...ceased, auto_renew: false }))).toEqual([undefined, false]);
  expect(offer(take(1, { ...ceased, auto_renew: false }), take(2, ceased))).toEqual([[2], false]);
  expect(offer(take(1, ceased), take(2, { auto_renew: false }))).toEqual([[1, 2], true]);
});

const rate = (carrier: "CANADA_POST" | "UPS", delay = 1) => ({ carrier, delay, delay_type: "BUSINESS_DAYS" as const });

// Columns: today, rate, earliest day, impossible days. With UPS, 2026-05-20 falls out because its
// order would arrive two days before, on Victoria Day.
test.each([
  // What is needed on Wednesday the 8th would have to arrive on Easter Monday.
  ["2026-03-27", rate("CANADA_POST"), "2026-04-03", ["2026-04-02", "2026-04-08", "2026-04-11"]],
  ["2026-05-06", undefined, "2026-05-14", ["2026-05-16", "2026-05-17", "2026-05-18"]],
  ["2026-05-06", rate("UPS"), "2026-05-14", ["2026-05-17", "2026-05-18", "2026-05-19", "2026-05-20"]],
  ["2026-05-06", rate("CANADA_POST", 9), "2026-05-22", ["2026-05-21", "2026-05-23", "2026-05-24"]],
])("seen on %s, a renewal by %o begins on %s at the earliest", (today, carrier, earliest, impossible) => {
  // Just `Date` is replaced, so real timers go on running.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(`${today}T15:00`) });
  const days = getFirstRenewalDays(carrier);
  expect(format(days.earliest, "yyyy-MM-dd")).toBe(earliest);
  expect(days.validate(days.earliest)).toBe(true);
  // `validate` gives a reason such as "early" when it refuses, which is truthy too, so only `true`
  // counts as accepted.
  expect(impossible.filter((text) => days.validate(day(text)) === true)).toEqual([]);
});

// No packaging is given, so form and properties decide. The form may contain more than the word,
// as "COMPRIME-LA" does.
test.each([
  ["COMPRIME-LA", [], true],
  ["CAPSULE", [{ drug_property: "NON_PACKABLE" as const }], false],
  ["CREAM", [], false],
  [null, [], false],
])("%s with %o fits into packs: %s", (form, drug_properties, isPackable) => {
  expect(isPackableMedication({ drug: { form, drug_properties } })).toBe(isPackable);
});
