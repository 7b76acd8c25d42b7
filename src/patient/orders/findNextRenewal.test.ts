/*
 * Checks which day `findNextRenewal` picks and whom it names for it. Each case builds a family
 * from `person` and `familyOf` and compares the answer as one flat list: the date, then the uids.
 */
import { expect, test } from "vitest";
import { findNextRenewal } from "./findNextRenewal";

type Owner = NonNullable<Parameters<typeof findNextRenewal>[0]>;

/**
 * By default somebody with a schedule and one medication that nobody has stopped, so each case
 * changes only what should rule the person out.
 */
const person = (uid: string, next_renewal_date: string | null, changes = {}) => ({
  uid,
  next_renewal_date,
  renewal_schedule: "F28_S1",
  medication_on_auto_renew: [{ id: 1, all_prescriptions: [] }],
  ...changes,
});

const familyOf = (owner: object, ...dependents: object[]) =>
  ({
    ...owner,
    owned_patient_groups: [{ patient_group_dependents: dependents.map((patient) => ({ patient })) }],
  }) as unknown as Owner;

const early = "2028-01-05";
const late = "2028-01-06";

test.each([
  ["nobody", familyOf(person("me", null, { renewal_schedule: null })), undefined],
  ["somebody without medication", familyOf(person("me", early, { medication_on_auto_renew: [] })), undefined],
  [
    "somebody whose doctor has stopped it",
    familyOf(
      person("me", early, {
        medication_on_auto_renew: [{ all_prescriptions: [{ prescribed_date: early, ceased_at: early }] }],
      }),
    ),
    undefined,
  ],
  ["the two who come first", familyOf(person("me", late), person("a", early), person("b", early)), [early, "a", "b"]],
  ["a dependent alone", familyOf(person("me", null, { renewal_schedule: null }), person("a", late)), [late, "a"]],
])("the next renewal is of %s", (_, owner, expected) => {
  const next = findNextRenewal(owner);
  // `next &&` lets undefined through, for the families in which nobody gets anything.
  expect(next && [next.date, ...next.patients.map(({ uid }) => uid)]).toEqual(expected);
});
