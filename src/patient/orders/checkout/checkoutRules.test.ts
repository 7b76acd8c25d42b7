/*
 * Checks three checkout rules: whose insurance is missing, whether an item is ordered early, and
 * whether a note adds words. The fixtures are partial objects cast to the full types, with dates
 * counted from today.
 */
import { addDays, format, startOfToday } from "date-fns";
import { expect, test } from "vitest";
import type { CartItem } from "../../medication/cart/storedCart";
import { findPatientsWithoutInsurance } from "./findPatientsWithoutInsurance";
import { isOrderedEarly } from "./isOrderedEarly";
import { saysMore } from "./saysMore";
import type { CheckoutContext } from "./useAutonomousPunctualOrderContext";

test("everybody without an insurance is named once", () => {
  const person = (uid: string, ...cards: string[]) => ({
    uid,
    public_insurances: cards.map((status) => ({ status })),
    private_insurances: [],
  });
  // The mother passes with a pending card beside a refused one, while the child has just a refused
  // one. The father has no card but must not be named, because nothing is ordered for him.
  const context = {
    patient_by_pk: {
      ...person("mother", "REFUSED", "PENDING"),
      owned_patient_groups: [
        { patient_group_dependents: [{ patient: person("child", "REFUSED") }, { patient: person("father") }] },
      ],
    },
  } as unknown as CheckoutContext;
  // Keys are positions, so a uid given twice makes two items for the same patient.
  const itemsOf = (...uids: string[]) =>
    Object.fromEntries(uids.map((uid, id) => [id, { patient: { uid } as CartItem["patient"] }]));

  expect(findPatientsWithoutInsurance(itemsOf("mother"), context)).toEqual({ hasDependents: true });
  expect(findPatientsWithoutInsurance(itemsOf("child", "mother", "child"), context)).toEqual({
    hasDependents: true,
    patientsWithoutInsurance: [{ uid: "child" }],
  });
});

// A fill for 60 days has thirds of 20, so an order is early until 40 days have passed: 39 is
// early, 40 isn't. The last case is only 10 days old, but its prescription has ceased.
test.each([
  [39, {}, true],
  [40, {}, false],
  [10, { ceased_at: "2020-01-01" }, false],
])("a fill for 60 days, %i days ago, of a prescription with %o leaves some: %s", (age, changes, isEarly) => {
  const day = (days: number) => format(addDays(startOfToday(), days), "yyyy-MM-dd");
  const fill = { service_date: day(-age), duration: 60, quantity: 60, cumulative: 60, latest_invoice_line_item: [] };
  const prescription = {
    prescribed_date: day(-90),
    prescribed_quantity: 60,
    renewals: 5,
    first_service: [fill],
    latest_service: [fill],
    services: [fill],
    ...changes,
  };
  const item = {
    prescriptions: [prescription],
    latest_prescription: [prescription],
    order_line_items_active_order: [],
    prescription_renewal_active_request: [],
  } as unknown as CartItem;
  expect(isOrderedEarly(item, { automaticRenewal: false } as never)).toBe(isEarly);
});

// Case and punctuation don't count, but repetition does: the known text has "twice" once, so a
// second one says more.
test.each([
  ["Please ring twice.", false],
  ["please, ring TWICE", false],
  ["", false],
  ["Please ring twice.\nLost", true],
  ["Twice ring twice", true],
  ["J’ai tout échappé", true],
])("beside “Please ring twice.”, “%s” says more: %s", (text, expected) => {
  expect(saysMore(text, "Please ring twice.")).toBe(expected);
});
