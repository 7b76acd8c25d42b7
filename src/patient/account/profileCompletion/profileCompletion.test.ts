import { addMonths } from "date-fns";
import { expect, test } from "vitest";
import { hasNoValidDefaultCard } from "./hasNoValidDefaultCard";

const card = (monthsAhead: number, defaultCardIndicator: boolean) => {
  const expiry = addMonths(new Date(), monthsAhead);
  return { defaultCardIndicator, cardExpiry: { month: expiry.getMonth() + 1, year: expiry.getFullYear() } };
};

test.each([
  ["no card", [], true],
  ["a card that is not the default", [card(12, false)], true],
  ["a default card that expires this month", [card(0, true)], true],
  ["a default card that expires next month", [card(1, true)], false],
])("%s", (_, cards, isMissing) => {
  expect(hasNoValidDefaultCard(cards)).toBe(isMissing);
});
