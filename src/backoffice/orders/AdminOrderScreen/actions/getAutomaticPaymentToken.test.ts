/*
 * Looks up the token with two saved cards, of which the one called "default" is the default, and
 * varies the patient's consent and the card that the order names.
 */
import { expect, test } from "vitest";
import { getAutomaticPaymentToken } from "./getAutomaticPaymentToken";

const cards = [
  { paymentToken: "visa", defaultCardIndicator: false },
  { paymentToken: "default", defaultCardIndicator: true },
];

// An undefined expectation means that nothing may be charged; a card that is gone must not be
// replaced by the default one.
test.each([
  ["the default card", true, null, "default"],
  ["the order's own card", true, "visa", "visa"],
  ["no other card for one that isn't saved any more", true, "gone", undefined],
  ["no card without the patient's consent", false, "visa", undefined],
  ["no card while the patient is undecided", null, null, undefined],
])("staff charge %s", (_, has_consented_to_automatic_payments, paysafe_card_payment_token, expected) => {
  const order = { paysafe_card_payment_token, patient: { has_consented_to_automatic_payments } };
  expect(getAutomaticPaymentToken(order, cards)).toBe(expected);
});
