/*
 * Checks the limits between the colours, with a fixed day in place of the real one.
 */
import { expect, test } from "vitest";
import type { RemainingServices } from "@/domain/medication/getRenewability";
import { renewalsTagType } from "./renewalsTagType";

/**
 * The 31st is chosen on purpose: a month later is February 28 and three months later April 30, as
 * shorter months end sooner. Months count from 0 here, from 1 in `until`.
 */
const today = new Date(2030, 0, 31);
const until = (month: number, day: number): RemainingServices => ({
  type: "date",
  expiration: new Date(2030, month - 1, day),
});
const renewals = (count: number): RemainingServices => ({ type: "from_prescribed_quantity", renewals: count });

test.each<[RemainingServices, string | undefined]>([
  [{ type: "quantity", quantity: 500 }, "danger"],
  [until(2, 28), "danger"],
  [until(3, 1), "warning"],
  [until(4, 30), "warning"],
  [until(5, 1), undefined],
  [renewals(0), "danger"],
  [renewals(1), "danger"],
  [renewals(2), "warning"],
  [renewals(3), undefined],
])("%j: %s", (remaining, type) => {
  expect(renewalsTagType(remaining, today)).toBe(type);
});
