import { format } from "date-fns";
import { afterEach, expect, test, vi } from "vitest";
import type { AutoRenewExtraData } from "./AutoRenewFormValues";
import { parseRenewalFrequency } from "./AutoRenewFrequency";
import { buildAutoRenewMedicationFormData, buildMedicationAutoRenewUpdates } from "./autoRenewMedication";
import { isPackableMedication } from "./isPackableMedication";
import { getNextRenewalDate, getRenewalScheduleCode } from "./renewalDates";

const day = (text: string) => new Date(`${text}T00:00`);
const cycleStart = day("2024-01-01");

afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ["2026-03-12", "F84_S7", "2026-03-01", "2026-03-12"],
  ["2026-03-12", "F84_S7", "2026-03-12", "2026-03-12"],
  ["2026-03-12", "F84_S7", "2026-03-13", "2026-06-04"],
  ["2026-03-12", "F28_S3", "2026-03-13", "2026-04-09"],
  // The clocks change in between.
  ["2026-01-01", "F56_S1", "2026-03-20", "2026-04-23"],
  ["2026-03-12", "ODD", "2026-03-13", undefined],
])("from %s by %s, seen on %s, the next renewal is on %s", (start, code, today, next) => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(`${today}T15:00`) });
  const date = getNextRenewalDate(code, day(start), cycleStart);
  expect(date && format(date, "yyyy-MM-dd")).toBe(next);
});

test("a day has a code for each interval", () => {
  const codes = [28, 56, 84].map((days) => getRenewalScheduleCode(day("2026-03-12"), days, cycleStart));
  expect(codes).toEqual(["F28_S3", "F56_S3", "F84_S7"]);
  expect(codes.map(parseRenewalFrequency)).toEqual(["every4Weeks", "every8Weeks", "every12Weeks"]);
  expect(() => parseRenewalFrequency("F14_S1")).toThrow("F14_S1");
});

test("a family's choices come from its medication and go back to it", () => {
  const take = (id: number, columns: object) => ({
    id,
    auto_renew: true,
    packaging: "DOSE",
    schedule: null,
    drug: { form: "COMPRIME", drug_properties: [] },
    ...columns,
  });
  const formData = buildAutoRenewMedicationFormData({
    uid: "mother",
    non_urgent_medication: [],
    owned_patient_groups: [
      {
        patient_group_dependents: [
          {
            patient: {
              uid: "child",
              non_urgent_medication: [
                take(1, { schedule: ["LUNCH"] }),
                take(2, { packaging: "BOTTLE" }),
                take(3, { auto_renew: false, schedule: ["LUNCH"] }),
                take(4, { schedule: ["LUNCH"], drug: { form: "CREAM", drug_properties: [] } }),
              ],
            },
          },
        ],
      },
    ],
  } as unknown as AutoRenewExtraData["patient"]);

  expect(Object.keys(formData.autoRenewMedicationByPatient)).toEqual(["child"]);
  expect(buildMedicationAutoRenewUpdates(formData)).toEqual([
    { where: { id: { _eq: 1 } }, _set: { auto_renew: true, packaging: "DOSE", schedule: ["LUNCH"] } },
    { where: { id: { _eq: 2 } }, _set: { auto_renew: true, packaging: null } },
    { where: { id: { _eq: 3 } }, _set: { auto_renew: false, packaging: null } },
    { where: { id: { _eq: 4 } }, _set: { auto_renew: true, packaging: null } },
  ]);
});

test.each([
  ["COMPRIME-LA", [], true],
  ["CAPSULE", [{ drug_property: "NON_PACKABLE" as const }], false],
  ["CREAM", [], false],
  [null, [], false],
])("%s with %o fits into packs: %s", (form, drug_properties, isPackable) => {
  expect(isPackableMedication({ drug: { form, drug_properties } })).toBe(isPackable);
});
