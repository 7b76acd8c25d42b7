/*
 * Checks the rules behind the lists of consultations without a browser: what a changed cell
 * writes, how urgent a call is, what filters ask of the back end and how the address of an
 * agreement is filled in. The functions are called directly with plain values, and the time is
 * passed in where it counts.
 */
import { expect, test } from "vitest";
import { getConsultationsVariables } from "./ConsultationsPage/consultationFilters";
import { getAgreementAddress } from "./getAgreementAddress";
import { getCallUrgency } from "./getCallUrgency";
import { getConsultationChange } from "./getConsultationChange";

// The first two cases stay between waiting statuses, so they are no news. The last one writes the
// name of such a status into the note, which is news all the same: the field counts, not only the
// value.
test.each([
  ["prescription_status", null, "AWAITING_INFORMATION", false],
  ["prescription_status", "READY_FOR_ANALYSIS", "AWAITING_INFORMATION", false],
  ["prescription_status", "AWAITING_INFORMATION", "ISSUED", true],
  ["prescription_status", "ISSUED", "READY_FOR_ANALYSIS", true],
  ["contact_status", null, "DONE", true],
  ["note", null, "AWAITING_INFORMATION", true],
] as const)("%s from %s to %s is news: %s", (field, before, value, isNews) => {
  const news = isNews ? { notification_last_updated_at: "now()" } : {};
  expect(getConsultationChange(field, before, value)).toEqual({ [field]: value, ...news });
});

// The cases lie around the lower limit: 12 hours are already medium, 11 still low. The last is 300
// hours old but was called after 2, and only those 2 count.
test.each([
  [30, null, "high"],
  [13, null, "medium"],
  [12, null, "medium"],
  [11, null, "low"],
  [300, 2, "low"],
])("created %i hours ago and called after %s is %s", (age, calledAfter, urgency) => {
  const now = new Date("2026-05-20T12:00:00Z");
  // The back end writes times in UTC, without saying so.
  const hoursAgo = (hours: number) => new Date(now.getTime() - hours * 3_600_000).toISOString().slice(0, -1);
  // Turns a delay after creation into a time before now: created 300 hours ago and called after 2
  // means called 298 hours ago.
  const first_call_attempted_at = calledAfter === null ? null : hoursAgo(age - calledAfter);
  expect(getCallUrgency({ created_at: hoursAgo(age), first_call_attempted_at }, now)).toBe(urgency);
});

test("filters keep what has no status and no origin", () => {
  // Leaves out the first two conditions, so that only what the filter adds is compared.
  const ask = (id: string, value: string[]) => getConsultationsVariables([{ id, value }]).where._and.slice(2);
  // "none" becomes a condition of its own, since a list of values never matches null in a
  // database. The unknown value is dropped.
  expect(ask("contact_status", ["none", "DONE", "made up"])).toEqual([
    { _or: [{ contact_status: { _is_null: true } }, { contact_status: { _in: ["DONE"] } }] },
  ]);
  expect(ask("prescription_status", ["ISSUED"])).toEqual([{ prescription_status: { _in: ["ISSUED"] } }]);
  const comesFrom = (origins: string[]) => [
    { acquired_patient: { origin: { _in: origins } } },
    { patient: { origin: { _in: origins } } },
  ];
  // Patients without an origin count towards the second origin below, but not towards this one.
  expect(ask("origin", ["TOOTELO"])).toEqual([{ account: { _or: comesFrom(["TOOTELO"]) } }]);
  expect(ask("origin", ["ORPIX"])).toEqual([
    { account: { _or: [...comesFrom(["ORPIX"]), { patient: { origin: { _is_null: true } } }] } },
  ]);
});

// The "&" in the name must arrive as %26, or it would end the value early. Without a patient, only
// a bare "#" follows.
test("an agreement is filled in with what is known of its patient", () => {
  const patient = { id: 42, first_name: "anne-marie", last_name: "Roy & fils", birthday: "1990-01-05" };
  expect(getAgreementAddress("https://sign.example/form", patient)).toBe(
    "https://sign.example/form#patient_name=Anne-Marie+Roy+%26+fils&patient_user=42&patient_birthdate=05-Jan-1990",
  );
  expect(getAgreementAddress("https://sign.example/form")).toBe("https://sign.example/form#");
});
