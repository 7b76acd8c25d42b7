/*
 * Feeds `readPaymentAnswer` clear answers and ones that are no payment record at all, where
 * undefined means that the payment stays in doubt.
 */
import { expect, test } from "vitest";
import { PaysafeCheckoutError } from "./PaysafeCheckoutError";
import { readPaymentAnswer } from "./readPaymentAnswer";

test.each<[unknown, string | undefined]>([
  [{ transaction_status: "COMPLETED", error_code: null }, "paid"],
  [{ transaction_status: "ERROR" }, "unknown code"],
  [{ transaction_status: "FAILED", error_code: "3022" }, "3022"],
  [{ transaction_status: "PENDING" }, undefined],
  [{}, undefined],
  [null, undefined],
  ["", undefined],
  ["<h1>Sign in to this network</h1>", undefined],
])("the answer %j to a payment", (answer, outcome) => {
  const read = readPaymentAnswer(answer as Parameters<typeof readPaymentAnswer>[0]);
  // A refusal is compared by its code, which is "unknown code" when the answer has none.
  expect(read instanceof PaysafeCheckoutError ? read.code : read).toBe(outcome);
});
