/*
 * Freezes the clock at an afternoon and checks both edges of the arrival window: first the
 * earliest day for several rates and waits, then the verdict on days at and just past each end.
 */
import { format } from "date-fns";
import { afterEach, expect, test, vi } from "vitest";
import { getArrivalWindow, validateArrivalDate } from "./arrivalWindow";

const business = (delay: number) => ({ delay, delay_type: "BUSINESS_DAYS" as const });
const calendar = (delay: number) => ({ delay, delay_type: "CALENDAR_DAYS" as const });

afterEach(() => {
  vi.useRealTimers();
});

// Ordered on Friday 1 May with two business days: handed over on Monday the 4th, there on
// Wednesday the 6th. In the last row the wait of three business days outlasts the rate and
// decides.
test.each([
  ["a Friday", "2026-05-01", business(2), 0, "2026-05-06"],
  ["a Thursday", "2026-05-07", calendar(1), 0, "2026-05-09"],
  ["a Monday without a rate", "2026-05-04", null, 3, "2026-05-08"],
  ["a Monday with a long wait", "2026-05-04", business(0), 3, "2026-05-07"],
])("ordered on %s, it arrives in time", (_, today, rate, wait, soonest) => {
  // Only Date is faked, so real timers keep running.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(`${today}T15:00`) });
  const { start } = getArrivalWindow(rate, wait);
  expect(format(start, "yyyy-MM-dd HH:mm")).toBe(`${soonest} 00:00`);
});

test("the first and the last day of three months are in, unless the carrier rests", () => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-05-04T15:00") });
  // The window runs from 7 May to 7 August. 10 May lies within it but is a Sunday.
  const days = ["2026-05-07", "2026-08-07", "2026-05-06", "2026-08-08", "2026-05-10"];
  const answers = days.map((day) => validateArrivalDate(new Date(`${day}T00:00`), business(2)));
  expect(answers).toEqual([true, true, "early", "late", "closed"]);
  expect(validateArrivalDate(null)).toBe("required");
});
