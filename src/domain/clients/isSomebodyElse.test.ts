/*
 * Compares one full identity with others that differ from it or lack some of its fields.
 */
import { expect, test } from "vitest";
import { type Identity, isSomebodyElse } from "./isSomebodyElse";

const anne: Identity = { health_insurance_number: "ROYA 9001 2345", birthday: "1990-01-23", first_name: "Anne-Noëlle" };

// In the first row both numbers become "roya90012345", so the different birthdays are never
// compared. A number of " " shrinks to an empty text and counts as missing, which leaves the first
// names: "annenoelle" on both sides.
test.each<[string, Identity, boolean]>([
  [
    "the same number, written otherwise",
    { ...anne, health_insurance_number: "roya90012345", birthday: "1980-01-01" },
    false,
  ],
  ["another number", { ...anne, health_insurance_number: "ROYB90012345" }, true],
  ["no number, the same birthday", { birthday: "1990-01-23", first_name: "Nono" }, false],
  ["no number, another birthday", { ...anne, health_insurance_number: null, birthday: "1990-01-24" }, true],
  ["the same first name alone", { health_insurance_number: " ", first_name: "ANNE NOELLE" }, false],
  ["another first name alone", { first_name: "Anne" }, true],
  ["nothing", {}, false],
])("%s", (_, other, isOther) => {
  // Both orders are tried, since the answer must not depend on which record comes first.
  expect([isSomebodyElse(anne, other), isSomebodyElse(other, anne)]).toEqual([isOther, isOther]);
});
