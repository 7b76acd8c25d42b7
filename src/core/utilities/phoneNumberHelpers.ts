import parsePhoneNumber from "libphonenumber-js/min";
import { formatPhoneNumber } from "./formatPhoneNumber";

/** The E.164 form as it stands on file, or nothing when the text is no telephone number. Ten digits alone are a North American number. */
export function readPhoneNumber(text: string): string | undefined {
  const number = parsePhoneNumber(text, "CA");
  return number?.isValid() ? number.number : undefined;
}

/** "+514 555-0161" is a Canadian number whose 1 was left out, though somebody in Peru has it as well. */
export function lacksCountryCode(text: string): boolean {
  const [, digits] = /^[^\d+]*\+\D*([02-9].*)$/.exec(text) ?? [];
  const number = digits && parsePhoneNumber(digits, "CA");
  return Boolean(number && number.country === "CA" && number.isValid());
}

/** Reads what somebody has typed. */
export function normalizePhoneNumber(text: string): string | undefined {
  return readPhoneNumber(lacksCountryCode(text) ? text.replace("+", "") : text);
}

export function normalizePhoneNumberOrKeep(text: string): string {
  return normalizePhoneNumber(text) ?? text;
}

/** What a form stores. As long as nobody touches what it shows, that is what stands on file: so a wrong number can be set right. */
export function toStoredPhoneNumber(text: string, filed: string | null): string {
  return filed && text === formatPhoneNumber(filed) ? filed : normalizePhoneNumberOrKeep(text.trim());
}
