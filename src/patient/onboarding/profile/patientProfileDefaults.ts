import type { User } from "firebase/auth";
import { sessionStore } from "@/core/storage/sessionStore";
import type { Language } from "@/core/translation/language";
import { normalizePhoneNumberOrKeep } from "@/core/utilities/phoneNumberHelpers";
import type { patient_insert_input } from "@/schema/generated/inputTypes";
import { mergeReferralSources } from "../../attribution/mergeReferralSources";

/** What a new patient's record begins with, from the account that signed up. */
export function patientProfileDefaults(user: User, language: Language): patient_insert_input {
  return {
    ...splitName(user.displayName),
    ...(user.phoneNumber && { phone_number: normalizePhoneNumberOrKeep(user.phoneNumber) }),
    communication_preferences: { methods: ["email", "sms"], periods: [] },
    preferred_language: language,
    has_accepted_terms_and_conditions: true,
    has_accepted_marketing_communications: readMarketingConsent(),
    referral_sources: mergeReferralSources(),
    onboarded: true,
  };
}

/** Only a name of two words says which is which. */
export function splitName(displayName: string | null) {
  const [first_name, last_name, ...others] = displayName?.split(" ") ?? [];
  return first_name && last_name && others.length === 0 ? { first_name, last_name } : {};
}

/** Kept since the sign-up form; some pages leave it there as a text, and "false" is a text too. */
function readMarketingConsent() {
  return String(sessionStore.read("has-accepted-marketing-communications")) === "true";
}
