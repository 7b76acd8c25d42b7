/*
 * Checks two rules without a browser: which pick-up dates a rate accepts, and which contents
 * readLabel takes for a label.
 */
import { addDays, startOfToday } from "date-fns";
import { expect, test } from "vitest";
import type { RateWithDetails } from "../useShopRates";
import { readLabel } from "./readLabel";
import { validatePickUpDate } from "./validatePickUpDate";

// Undefined as the last value means that the date is accepted. Day 10 passes and day 11 doesn't,
// but only for the one carrier.
test.each([
  ["SHIP_ENGINE", "PUROLATOR", 10, undefined],
  ["SHIP_ENGINE", "PUROLATOR", 11, "purolatorTenDaysInFuture"],
  ["INTELCOM", "INTELCOM", 11, undefined],
  ["INTELCOM", "INTELCOM", -1, "inThePast"],
  ["MANUAL", "OTHER", -1, undefined],
])("%s by %s picks up in %i days: %s", (integration, carrier, days, problem) => {
  const rate = { integration, carrier } as RateWithDetails;
  expect(validatePickUpDate(addDays(startOfToday(), days), rate)).toBe(problem);
  // A date is required even for the MANUAL rate, which accepts one in the past.
  expect(validatePickUpDate(undefined, rate)).toBe("required");
});

test("only documents and pictures are labels", async () => {
  const label = readLabel(`data:application/pdf;base64,${btoa("%PDF é")}`, "O-1");
  // Six characters make six bytes, as btoa writes é as one; a detour through UTF-8 would give
  // seven.
  expect(label).toMatchObject({ name: "O-1.pdf", type: "application/pdf", size: 6 });
  for (const type of ["text/html", "image/svg+xml", "application/xhtml+xml"]) {
    expect(() => readLabel(`data:${type};base64,${btoa("<script>")}`, "O-1")).toThrow("no shipping label");
  }
});
