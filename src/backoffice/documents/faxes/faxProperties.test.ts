/*
 * Pins down how the provider of a fax is told from its ids, which property then gives the state,
 * and what the parser lets through.
 */
import { expect, test } from "vitest";
import { getFaxProvider, getProviderStatus, parseFaxProperties } from "./faxProperties";

// In the first row both ids are set and HelloFax wins; "S" is then read as "Success" and
// `SentStatus` is ignored. An unknown code such as "X" gives undefined and doesn't fall back to
// `Status`.
test.each([
  [{ hellofax_guid: "a", srfax_guid: "b" }, { StatusCode: "S", SentStatus: "Sent" }, "HelloFax", "Success"],
  [{ hellofax_guid: "a", srfax_guid: null }, { StatusCode: "X", Status: "sent" }, "HelloFax", undefined],
  [{ hellofax_guid: null, srfax_guid: "b" }, { SentStatus: "sent_OK" }, "SRFax", "sent_OK"],
  [{ hellofax_guid: null, srfax_guid: null }, { Status: "no-answer" }, "Twilio", "No-Answer"],
  [{ hellofax_guid: null, srfax_guid: null }, {}, "Twilio", undefined],
])("%j with %j is a fax of %s in the state %s", (ids, properties, provider, status) => {
  expect(getFaxProvider(ids)).toBe(provider);
  expect(getProviderStatus(ids, parseFaxProperties(properties))).toBe(status);
});

test("provider's data loses unknown keys, and fails when a known one has another type", () => {
  // `CallerId` isn't part of the schema, so it's dropped whatever its type, while a null under a
  // known key is kept.
  expect(parseFaxProperties({ From: "+15145550100", To: null, CallerId: 7 })).toEqual({
    From: "+15145550100",
    To: null,
  });
  // Nothing is converted: `Pages` must be text and `NumPagesBilled` a number, so 3 and "3" fail in
  // each other's place.
  for (const odd of [null, "text", [], { Pages: 3 }, { NumPagesBilled: "3" }]) {
    expect(() => parseFaxProperties(odd)).toThrow();
  }
});
