import { normalizePhoneNumber } from "@/core/utilities/phoneNumberHelpers";

export enum SearchQueryFormat {
  RoutableEntity = 0,
  HealthInsuranceNumber = 1,
  PhoneOrFaxNumber = 2,
  Other = 3,
}

export type EntityKind = "patient" | "order" | "fax" | "priceQuote";

const kindsByLetter: Record<string, EntityKind> = { U: "patient", O: "order", F: "fax", Q: "priceQuote" };

/** The kind of record that an id such as "O-12" or "o12" names, if it opens a page of its own. */
export function getEntityKind(text: string) {
  const letter = /^([uofq])-?\d+$/i.exec(text)?.[1];
  return letter && kindsByLetter[letter.toUpperCase()];
}

/** The first kind of text that fits. */
export function getSearchQueryFormat(text: string) {
  if (getEntityKind(text)) return SearchQueryFormat.RoutableEntity;
  if (/^[a-z]{4}\d{8}$/i.test(withoutBlanks(text))) return SearchQueryFormat.HealthInsuranceNumber;
  if (normalizePhoneNumber(text) || /^\d{3}-\d{4}$/.test(text)) return SearchQueryFormat.PhoneOrFaxNumber;
  return SearchQueryFormat.Other;
}

/** What the back end is asked for: numbers are stored without what people write between the digits. */
export function getSearchText(text: string) {
  switch (getSearchQueryFormat(text)) {
    case SearchQueryFormat.HealthInsuranceNumber:
      return withoutBlanks(text);
    case SearchQueryFormat.PhoneOrFaxNumber:
      return normalizePhoneNumber(text)?.replace("+1", "") ?? text.replace(/\D/g, "");
    default:
      return text;
  }
}

function withoutBlanks(text: string) {
  return text.replace(/\s/g, "");
}
