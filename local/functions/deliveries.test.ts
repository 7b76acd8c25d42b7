/*
 * Checks the booking limit around its edges: one business day before Monday 16 March is Friday 13
 * March, so 15:59 that day is in time and 16:00 is too late.
 */
import { expect, test } from "vitest";
import { isAfterCutoff } from "./deliveries";

test.each([
  ["BUSINESS_DAYS", "2026-03-16", "2026-03-13T15:59", false],
  ["BUSINESS_DAYS", "2026-03-16", "2026-03-13T16:00", true],
  ["CALENDAR_DAYS", "2026-03-16", "2026-03-14T10:00", false],
  ["CALENDAR_DAYS", "2026-03-16", "2026-03-16T10:00", true],
  ["CALENDAR_DAYS", undefined, "2026-03-16T10:00", false],
])("with 1 day of %s for %s, booking at %s is too late: %s", (delay_type, arrival, now, expected) => {
  const rate = { code: "any", delay: 1, delay_type, booking_cutoff: "16:00" };
  expect(isAfterCutoff(rate, arrival, new Date(`${now}:00-04:00`))).toBe(expected);
});
