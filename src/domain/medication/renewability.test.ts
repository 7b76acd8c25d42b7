/*
 * Tests getRenewability together with the text that formatRemainingServices makes of its result,
 * on a clock fixed at 15 April 2026, 10:00. `prescribe` builds a prescription from its fills,
 * `judge` wraps prescriptions in a medication and asks for the verdict, and the tables list only
 * what differs from these defaults. A change to a default therefore shifts the arithmetic behind
 * many rows.
 */
import { afterAll, beforeAll, describe, expect, test, vi } from "vitest";
import { i18n } from "@/core/translation/i18n";
import { translationResources } from "@/translations/translationResources";
import { formatRemainingServices } from "./formatRemainingServices";
import { getRenewability, type RenewableMedication } from "./getRenewability";
import { roundRemainingDuration } from "./roundRemainingDuration";

beforeAll(() => {
  // Only Date is faked, so real timers keep running. The hour matters: at 10:00, midnight of the
  // same day is already past, which the "until today" row relies on.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(2026, 3, 15, 10) });
});
afterAll(() => {
  vi.useRealTimers();
});

type Prescription = RenewableMedication["prescriptions"][number];
type Fill = Prescription["latest_service"][number];

const delivered = [{ invoice: { order: { shipments: [{ status: "DELIVERED" as const }] } } }];

/** 30 tablets for 30 days, handed over 20 days ago. */
const fill: Fill = {
  service_date: "2026-03-26",
  quantity: 30,
  cumulative: 30,
  duration: 30,
  latest_invoice_line_item: delivered,
};

/**
 * Fills are passed newest first, and an empty object stands for the default fill. Without fills
 * the prescription has never been used.
 */
function prescribe(changes: Partial<Prescription> = {}, ...fills: Partial<Fill>[]): Prescription {
  const services = fills.map((change) => ({ ...fill, ...change }));
  return {
    prescribed_date: "2026-01-01",
    expiration_date: null,
    ceased_at: null,
    prescribed_quantity: 30,
    renewals: 2,
    treatment_type: "PRN",
    first_service: services.slice(-1),
    latest_service: services.slice(0, 1),
    services,
    ...changes,
  };
}

/**
 * Automatic renewal is on for the pharmacy by default, yet it does nothing until a row also sets
 * the medication's mark and the patient's next date.
 */
function judge(prescriptions: Prescription[], changes: Partial<RenewableMedication> = {}, automaticRenewal = true) {
  const medication = {
    auto_renew: false,
    is_non_prescription_drug: false,
    drug: null,
    patient: null,
    prescriptions,
    order_line_items_active_order: [],
    prescription_renewal_active_request: [],
    ...changes,
  };
  return getRenewability(medication, { automaticRenewal });
}

// Columns are the title, the prescriptions, the reason for a refusal (undefined when valid) and
// whether more may be requested. "All used" has 30 × 3 = 90 authorized and 90 handed out; "all
// used at once" has 30 and 30, so it was not meant to continue unless it is chronic.
test.each<[string, Prescription[], string | undefined, boolean]>([
  ["no prescription", [], "not_applicable", false],
  ["two years and a day old", [prescribe({ prescribed_date: "2024-04-14" })], "expired", false],
  ["two years old", [prescribe({ prescribed_date: "2024-04-15" })], undefined, false],
  ["expiring today", [prescribe({ expiration_date: "2026-04-15" })], undefined, false],
  ["only ceased ones", [prescribe({ ceased_at: "2026-04-01T12:00:00Z" })], "ceased", false],
  ["an older one that lasts", [prescribe({ ceased_at: "2026-04-01T12:00:00Z" }), prescribe()], undefined, false],
  ["all used", [prescribe({}, { cumulative: 90 })], "exhausted", true],
  ["all used at once", [prescribe({ renewals: 0 }, {})], "exhausted", false],
  ["all used, for life", [prescribe({ renewals: 0, treatment_type: "CHRONIC" }, {})], "exhausted", true],
])("%s", (_, prescriptions, reason, isEligibleForRenewalRequest) => {
  expect(judge(prescriptions)).toMatchObject({
    validity: reason ? { isValid: false, reason } : { isValid: true },
    isEligibleForRenewalRequest,
  });
});

describe("what is left", () => {
  // The texts are compared in English, so the translations must be loaded before the rows run.
  beforeAll(() => i18n.init({ lng: "en", resources: translationResources }));

  // An earlier fill, 28 days before the default one of 26 March. It lasts 30 days, close enough to
  // count as regular.
  const regular = { service_date: "2026-02-26", cumulative: 30 };

  // Both chronic rows have 50 × 6 - 225 = 75 left. Taken regularly, that is 2 treatments of 30;
  // with 60 days between fills, it is 1 fill of 50. For tablets, 90 - 88.5 leaves 1.5, shown as 1.
  // The over-the-counter row has used 300 of 90 and still runs until its expiration.
  test.each<[string, Prescription, Partial<RenewableMedication>, object, string]>([
    ["a fill", prescribe({}, { cumulative: 60 }), {}, { renewals: 1 }, "1 treatment remaining"],
    ["never filled", prescribe({ renewals: 3 }), {}, { renewals: 4 }, "4 treatments remaining"],
    [
      "treatments of 30 days",
      prescribe({ treatment_type: "CHRONIC", renewals: 5, prescribed_quantity: 50 }, { cumulative: 225 }, regular),
      {},
      { type: "from_amount_per_period", renewals: 2 },
      "2 treatments remaining",
    ],
    [
      "fills, taken irregularly",
      prescribe(
        { treatment_type: "CHRONIC", renewals: 5, prescribed_quantity: 50 },
        { cumulative: 225 },
        { ...regular, service_date: "2026-01-25" },
      ),
      {},
      { type: "from_prescribed_quantity", renewals: 1 },
      "1 treatment remaining",
    ],
    [
      "tablets",
      prescribe({}, { cumulative: 88.5 }),
      { drug: { form: "CO" } },
      { quantity: 1 },
      "1 cap./tab. remaining",
    ],
    [
      "a rest of cream",
      prescribe({}, { cumulative: 88 }),
      { drug: { form: "CREAM" } },
      { renewals: 0 },
      "0 treatments",
    ],
    ["until it expires", prescribe({ renewals: 99, expiration_date: "2026-07-05" }), {}, {}, "3 months remaining"],
    ["until nearly then", prescribe({ renewals: 99, expiration_date: "2026-07-03" }), {}, {}, "2 months remaining"],
    ["until today", prescribe({ renewals: 99, expiration_date: "2026-04-15" }), {}, {}, "1 day remaining"],
    [
      "over the counter",
      prescribe({ expiration_date: "2026-04-27" }, { cumulative: 300 }),
      { is_non_prescription_drug: true },
      { type: "date" },
      "12 days remaining",
    ],
  ])("%s", (_, prescription, changes, remainingServices, text) => {
    const renewability = judge([prescription], changes);
    expect(renewability.remainingServices).toMatchObject(remainingServices);
    // A part of the text is enough, so the wording around the count may differ.
    expect(formatRemainingServices(renewability)).toContain(text);
  });

  // The rows stand close to the thresholds on both sides: 0.8 of a day drops to 0 and 0.82 rises
  // to 1, while 18 days past 2 months are dropped and 21 make a third month.
  test.each([
    [{ days: 0.8 }, { days: 0 }],
    [{ days: 0.82 }, { days: 1 }],
    [{ days: 9.1 }, { days: 10 }],
    [{ days: 12 }, { days: 12 }],
    [{ months: 2, days: 18 }, { months: 2 }],
    [{ months: 2, days: 21 }, { months: 3 }],
  ])("%o counts as %o", (duration, rounded) => {
    expect(roundRemainingDuration(duration)).toEqual(rounded);
  });
});

describe("the next fill", () => {
  const patient = { next_renewal_date: "2026-05-20" };

  // The default fill of 26 March lasts until 25 April. With a duration of 20 it ends on 15 April,
  // which is today and so already due. The two rows without an invoice differ only in the active
  // order, which decides between on its way and delivered.
  test.each<[string, Prescription, Partial<RenewableMedication>, Date, object]>([
    ["never filled", prescribe(), {}, new Date(2026, 3, 15), { state: "ready_to_renew" }],
    ["due", prescribe({}, { duration: 20 }), {}, new Date(2026, 3, 15), { state: "ready_to_renew" }],
    ["delivered", prescribe({}, {}), {}, new Date(2026, 3, 25), { state: "waiting_for_due_date" }],
    [
      "on its way",
      prescribe({}, { latest_invoice_line_item: [{ invoice: { order: null } }] }),
      {},
      new Date(2026, 3, 25),
      { state: "in_progress" },
    ],
    [
      "not billed yet",
      prescribe({}, { latest_invoice_line_item: [] }),
      { order_line_items_active_order: [{}] },
      new Date(2026, 3, 25),
      { state: "in_progress" },
    ],
    [
      "billed to a former family",
      prescribe({}, { latest_invoice_line_item: [] }),
      {},
      new Date(2026, 3, 25),
      { state: "waiting_for_due_date" },
    ],
    ["automatic", prescribe({}, {}), { auto_renew: true, patient }, new Date(2026, 4, 20), { isAutoRenew: true }],
    [
      "automatic renewal switched off",
      prescribe({}, {}),
      { auto_renew: true, patient: { next_renewal_date: null } },
      new Date(2026, 3, 25),
      { isAutoRenew: false },
    ],
  ])("%s", (_, prescription, changes, nextServiceDate, additionalInfo) => {
    // For the automatic row the patient's date of 20 May replaces the 25 April worked out from the
    // fill.
    expect(judge([prescription], changes)).toMatchObject({ nextServiceDate, additionalInfo });
  });

  test("a pharmacy without automatic renewal renews nothing by itself", () => {
    // The medication has its mark and the patient a next date, so the pharmacy's flag is what
    // decides here.
    expect(judge([prescribe()], { auto_renew: true, patient }, false)).toMatchObject({
      additionalInfo: { isAutoRenew: false },
    });
  });
});
