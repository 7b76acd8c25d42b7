import { normalizePhoneNumber } from "@/core/utilities/phoneNumberHelpers";
import { requiredRule } from "./validationRules";

/** Stands apart from the other rules: what reads telephone numbers is heavy, and a sign-in form needs none of it. */
export const requiredValidPhoneRule = {
  validate: (value: unknown) => {
    const answer = requiredRule.validate(value);
    if (answer !== true || typeof value !== "string") return answer;
    return normalizePhoneNumber(value) !== undefined || "invalid";
  },
};
