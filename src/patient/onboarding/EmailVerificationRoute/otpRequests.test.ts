/*
 * Tests which request still takes a code and when an address counts as confirmed. Each case
 * overrides a few fields of one valid e-mail request, with times set relative to now.
 */
import { describe, expect, test } from "vitest";
import { findLatestUsableRequest, hasVerifiedEmail, type OtpRequest } from "./otpRequests";

const hour = 3_600_000;
/**
 * Gives a time without the trailing "Z", so at(-1000) is one second ago in UTC, but without a zone
 * mark.
 */
const at = (offset: number) => new Date(Date.now() + offset).toISOString().replace("Z", "");
const request: OtpRequest = {
  id: 1,
  type: "EMAIL",
  contact: "ada@example.com",
  is_valid: true,
  created_at: at(-hour),
  expires_at: at(hour),
  verified_at: null,
};

test("the newest request counts that is valid and has not expired", () => {
  // Requests 3 and 4 are the newest, but one is invalid and the other expired a millisecond ago.
  // Of the rest, number 2 is a second old and number 1 an hour.
  const requests = [
    { ...request, id: 1 },
    { ...request, id: 2, created_at: at(-1000) },
    { ...request, id: 3, created_at: at(0), is_valid: false },
    { ...request, id: 4, created_at: at(0), expires_at: at(-1) },
  ];
  expect(findLatestUsableRequest(requests)?.id).toBe(2);
  // Only the two unusable ones are left here.
  expect(findLatestUsableRequest(requests.slice(2))).toBeUndefined();
});

describe("an address is confirmed by", () => {
  const verified = { ...request, verified_at: at(0) };
  test.each([
    ["a code that was sent to it", verified, true],
    ["the same address in other letters", { ...verified, contact: "Ada@Example.com" }, true],
    ["no code yet", request, false],
    ["no code to an earlier address", { ...verified, contact: "old@example.com" }, false],
    ["no code to a telephone", { ...verified, type: "SMS" }, false],
  ])("%s", (_, given, expected) => {
    expect(hasVerifiedEmail([given], "ada@example.com")).toBe(expected);
  });
});
