/*
 * Checks that `readCardFailure` reads the same refusal bare or wrapped in a GraphQL error, and
 * copes with errors that have no numeric code.
 */
import { expect, test } from "vitest";
import { readCardFailure } from "./readCardFailure";

const refusal = {
  code: "9003",
  message: "Check the card",
  fieldErrors: [{ field: "expiry date", message: "Too old" }],
};

test.each([
  ["the hosted fields", refusal, { fields: { expiration: "Too old" }, isAlreadyStored: false }],
  ["the data interface", { errors: [{ extensions: refusal }] }, { fields: { expiration: "Too old" } }],
  ["a card that is stored already", { code: "7503" }, { fields: {}, isAlreadyStored: true }],
  ["the network", new TypeError("Failed to fetch"), { fields: {}, message: "Failed to fetch" }],
])("%s", (_, error, failure) => {
  // Compares only the keys that a row lists; the others may differ.
  expect(readCardFailure(error)).toMatchObject(failure);
});
