/*
 * Checks the calendar rules behind a delivery: which days are holidays, which address an order
 * goes to, how business days are counted, and how pick-up and arrival follow from a planned date
 * and a rate. The dates are fixed ones, most of them around weekends in April 2026, so the results
 * do not depend on the day of the run.
 */
import { format } from "date-fns";
import { describe, expect, test } from "vitest";
import { addBusinessDays, businessDayOnOrBefore } from "./businessDays";
import { getPickupAndArrival } from "./getPickupAndArrival";
import { isQuebecHoliday } from "./isQuebecHoliday";
import { getOrderAddress } from "./orderPlace";

/**
 * A text with a time but no zone is read as local time, so formatting it locally gives back the
 * same calendar day.
 */
const day = (text: string) => new Date(`${text}T10:30:00`);
const write = (date: Date) => format(date, "yyyy-MM-dd");

test("the statutory holidays of whole years", () => {
  // Walks 366 days from 1 January, which covers leap years; in other years the last one is 1
  // January of the next year, and the year filter drops it. The hour is 23, so a match must go by
  // the day and not by the time.
  const holidaysOf = (year: number) =>
    Array.from({ length: 366 }, (_, index) => new Date(year, 0, 1 + index, 23))
      .filter((date) => date.getFullYear() === year && isQuebecHoliday(date))
      .map((date) => format(date, "MM-dd"))
      .join(" ");

  expect(holidaysOf(2025)).toBe("01-01 04-18 04-21 05-19 06-24 07-01 09-01 10-13 12-25");
  expect(holidaysOf(2026)).toBe("01-01 04-03 04-06 05-18 06-24 07-01 09-07 10-12 12-25");
  // Three of them fall on a weekend: a Saturday gives the Friday before, a Sunday the Monday after.
  expect(holidaysOf(2027)).toBe("01-01 03-26 03-29 05-24 06-24 07-01 09-06 10-11 12-24 12-25");
  // 24 June and 1 July are Saturdays in 2028, so 23 and 30 June are added; the holidays themselves
  // stay in the list.
  expect(holidaysOf(2028)).toBe("01-01 04-14 04-17 05-22 06-23 06-24 06-30 07-01 09-04 10-09 12-25");
  // Here the same two days are Sundays, which adds the Mondays 25 June and 2 July.
  expect(holidaysOf(2029)).toBe("01-01 03-30 04-02 05-21 06-24 06-25 07-01 07-02 09-03 10-08 12-25");
  // Christmas is a Sunday in 2022, so the 26th joins it.
  expect(holidaysOf(2022)).toBe("01-01 04-15 04-18 05-23 06-24 07-01 09-05 10-10 12-25 12-26");
});

/**
 * The cottage and the home have equal contents on purpose: toBe compares identity, so it still
 * tells which of the two was returned.
 */
const cottage = { deleted_at: null };
const home = { deleted_at: null };
const formerHome = { deleted_at: "2026-04-01T00:00:00+00:00" };

test.each([
  ["its own address, not the patient's", { address: cottage, patient: { default_address: home } }, cottage],
  ["the patient's without one", { address: null, patient: { default_address: home } }, home],
  ["nowhere yet", { address: null, patient: { default_address: null } }, undefined],
  ["nowhere known, where the patient wasn't asked for", {}, undefined],
  [
    "no address that was put away before it was confirmed",
    { status: "PENDING", address: formerHome, patient: { default_address: cottage } },
    cottage,
  ],
  ["the one that it was confirmed with", { status: "CONFIRMED", address: formerHome }, formerHome],
])("an order goes to %s", (_where, order, address) => {
  expect(getOrderAddress<{ deleted_at: string | null }>(order)).toBe(address);
});

// 10 April 2026 is a Friday, so one business day leads to Monday the 13th, just as it does from
// Saturday the 11th. A count of 0 leaves a Saturday where it is. 3 April is Good Friday and still
// counts as a business day.
test.each([
  ["2026-04-10", 1, "2026-04-13"],
  ["2026-04-11", 1, "2026-04-13"],
  ["2026-04-12", -1, "2026-04-10"],
  ["2026-04-11", 0, "2026-04-11"],
  ["2026-04-08", 5, "2026-04-15"],
  ["2026-04-02", 1, "2026-04-03"],
])("%s and %i business days give %s", (from, count, expected) => {
  expect(addBusinessDays(day(from), count)).toEqual(day(expected));
});

test("a weekend goes back to its Friday", () => {
  expect(write(businessDayOnOrBefore(day("2026-04-12")))).toBe("2026-04-10");
  expect(write(businessDayOnOrBefore(day("2026-04-13")))).toBe("2026-04-13");
});

describe("pick-up and arrival", () => {
  const business = (delay: number) => ({ delay, delay_type: "BUSINESS_DAYS" as const });
  const calendar = (delay: number) => ({ delay, delay_type: "CALENDAR_DAYS" as const });

  // Sunday 12 April with three business days first goes back to Friday the 10th, then to Tuesday
  // the 7th; three days on from there is the 10th again. One calendar day before Monday the 13th
  // is a Sunday, so pick-up moves to Friday the 10th and arrival to Saturday the 11th.
  test.each([
    ["2026-04-08", business(3), "2026-04-03", "2026-04-08"],
    ["2026-04-12", business(3), "2026-04-07", "2026-04-10"],
    ["2026-04-13", calendar(1), "2026-04-10", "2026-04-11"],
    ["2026-04-11", calendar(0), "2026-04-10", "2026-04-10"],
  ])("planned for %s with %o", (planned_arrival_date, default_shipment_rate, pickup, arrival) => {
    const estimate = getPickupAndArrival({ planned_arrival_date, shipments: [], address: { default_shipment_rate } });
    expect([write(estimate.pickup), write(estimate.arrival)]).toEqual([pickup, arrival]);
  });

  // 9 April is a Thursday, so two business days end on Monday the 13th. The rates of nine days
  // would show up in the result if either were used.
  test("a shipment's own date and rate come first", () => {
    const estimate = getPickupAndArrival({
      planned_arrival_date: "2026-04-30",
      shipments: [{ shipping_date: "2026-04-09", shipment_rate_v3: business(2) }],
      shipment_rate_v3: business(9),
      address: { default_shipment_rate: business(9) },
    });
    expect([write(estimate.pickup), write(estimate.arrival)]).toEqual(["2026-04-09", "2026-04-13"]);
  });

  // The order's own rate of one day is passed over when there is no address: three business days
  // before Wednesday the 8th is Friday the 3rd.
  test("without any address three business days count; an address without a rate cannot be", () => {
    const order = { planned_arrival_date: "2026-04-08", shipments: [], shipment_rate_v3: business(1) };
    expect(write(getPickupAndArrival(order).pickup)).toBe("2026-04-03");
    const withoutRate = { ...order, shipment_rate_v3: null, patient: { default_address: {} } };
    expect(() => getPickupAndArrival(withoutRate)).toThrow();
  });
});
