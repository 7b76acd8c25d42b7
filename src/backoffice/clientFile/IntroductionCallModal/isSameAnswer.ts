import { readPhoneNumber } from "@/core/utilities/phoneNumberHelpers";
import { isSameValue } from "@/kit/saving/recordChange";
import type { IntroductionCallFormValues } from "./IntroductionCallFormValues";

/** Whether two answers to a question say the same, however they are written. */
export function isSameAnswer(question: keyof IntroductionCallFormValues, one: unknown, other: unknown) {
  return isSameValue(toComparable(question, one), toComparable(question, other));
}

function toComparable(question: keyof IntroductionCallFormValues, answer: unknown): unknown {
  if (Array.isArray(answer)) return answer.map((item) => toComparable(question, item));
  if (answer instanceof Object) return "id" in answer ? answer.id : answer;
  if (typeof answer !== "string") return answer;
  if (question === "phoneNumber") return readPhoneNumber(answer) ?? answer;
  // A position comes back without its blank.
  return question === "location" ? answer.replace(", ", ",") : answer.trim();
}
