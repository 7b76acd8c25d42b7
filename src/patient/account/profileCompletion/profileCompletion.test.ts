/*
 * Checks the two rules behind the completion flow: when a default card still counts, and which
 * items are reported for whom. Expiry dates are computed from today, so the cases hold whatever
 * month the tests run in.
 */
import { addMonths } from "date-fns";
import { expect, test } from "vitest";
import { hasNoValidDefaultCard } from "./hasNoValidDefaultCard";
import { listMissingInformation } from "./listMissingInformation";

/**
 * getMonth counts from 0 and `cardExpiry` from 1, hence the added one, which hasNoValidDefaultCard
 * takes off again. For 0 months ahead that gives the first day of this month, which is not later
 * than itself, so the card no longer counts.
 */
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

const bare = { default_address: null, public_insurances: [], private_insurances: [] };
/**
 * Complete with just one kind of insurance, so that emptying a single field in a case below makes
 * exactly one item missing. `cards` sits here for convenience and is split off again in the test.
 */
const whole = {
  default_address: { deleted_at: null },
  public_insurances: [{}],
  private_insurances: [],
  cards: [card(12, true)],
};
const fromConsultation = { completed_form_consultations: [{}], acquired_patient: null };
/**
 * No consultations, so the program alone decides whether anything is asked.
 */
const byProgram = (program: string) => ({ completed_form_consultations: [], acquired_patient: { program } });

test.each([
  ["somebody who had a consultation and gave nothing yet", fromConsultation, bare, "all"],
  ["somebody who chose us as their pharmacy", byProgram("PHARMACY_CHOICE"), bare, "all"],
  ["a lead of another program", byProgram("RX_RENEWAL"), bare, []],
  ["somebody without an address", fromConsultation, { ...whole, default_address: null }, ["delivery-address"]],
  [
    "and somebody whose address was put away",
    fromConsultation,
    { ...whole, default_address: { deleted_at: "2027-01-02" } },
    ["delivery-address"],
  ],
  ["somebody without insurance", fromConsultation, { ...whole, public_insurances: [] }, ["insurance"]],
  [
    "somebody with a private insurance",
    fromConsultation,
    { ...whole, public_insurances: [], private_insurances: [{}] },
    [],
  ],
  ["somebody without a card", fromConsultation, { ...whole, cards: null }, ["payment-method"]],
  ["somebody who gave everything", fromConsultation, whole, []],
])("what an order still needs of %s", (_, account, patient, missing) => {
  // The leading `cards: null` covers patients such as `bare` that have no such field. The cards
  // are then parted from the patient, since the query returns them side by side.
  const { cards = null, ...patient_by_pk } = { cards: null, ...patient };
  const data = { account_by_pk: account, patient_by_pk, get_paysafe_cards_for_patient: cards };
  // The fixtures hold only the fields that the function reads, hence the cast through unknown.
  // toEqual also compares the order of the items.
  expect(listMissingInformation(data as unknown as Parameters<typeof listMissingInformation>[0])).toEqual(
    missing === "all" ? ["delivery-address", "insurance", "payment-method"] : missing,
  );
});
