import type { ClientRecord } from "../ClientRecord";
import { addressParts, findAskedQuestions, originQuestions } from "./askedQuestions";
import type { IntroductionCallFormValues } from "./IntroductionCallFormValues";
import { isSameAnswer } from "./isSameAnswer";

type Question = keyof IntroductionCallFormValues;

/** Answers that only make sense together. The first one opens the others. */
const groups: readonly (readonly Question[])[] = [
  addressParts,
  originQuestions,
  ["hasInsurance", "hasPrivateInsurance", "privateInsuranceCompanyName", "hasPublicInsurance"],
  ["hasAllergies", "allergies"],
  ["hasHealthConditions", "healthConditions"],
  ["hasDoctor", "doctorName", "clinicName", "clinic"],
  ["hasConsentedForClosePersonAccess", "closePersonFirstName", "closePersonLastName", "closePersonRelationshipType"],
  ["transferRejectionReason", "transferRejectionOtherReason"],
];

export function findGroup(question: Question): readonly [Question, ...Question[]] {
  return (groups.find((group) => group.includes(question)) ?? [question]) as [Question, ...Question[]];
}

/** The answers without those that belong to the given questions: they stay as they were saved. */
export function giveUpGroups(
  values: IntroductionCallFormValues,
  saved: IntroductionCallFormValues,
  questions: readonly Question[],
): IntroductionCallFormValues {
  const givenUp = questions.flatMap(findGroup);
  return { ...values, ...Object.fromEntries(givenUp.map((question) => [question, saved[question]])) };
}

/** Tells whether staff have changed an answer since the form took it from the file, or one that belongs to it. */
export function findChangedAnswers(
  values: IntroductionCallFormValues,
  saved: IntroductionCallFormValues,
  client: ClientRecord,
) {
  const isAsked = findAskedQuestions(values, client);
  return (question: Question) =>
    findGroup(question).some((other) => isAsked(other) && !isSameAnswer(other, values[other], saved[other]));
}
