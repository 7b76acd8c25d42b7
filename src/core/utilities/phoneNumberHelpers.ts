import parsePhoneNumber from "libphonenumber-js/min";

/** The E.164 form, or nothing when the text is no telephone number. Ten digits alone are a North American number. */
export function normalizePhoneNumber(text: string): string | undefined {
  const number = parsePhoneNumber(text, "CA");
  return number?.isValid() ? number.number : undefined;
}

export function normalizePhoneNumberOrKeep(text: string): string {
  return normalizePhoneNumber(text) ?? text;
}
