import { addMonths, format, isValid, parse, startOfMonth, subMonths } from "date-fns";

const printed = "MM/yy";

/** A card is good to the end of the month printed on it, and stored with the day after: 03/27 is 2027-04-01. */
export function expiryToStoredDate(text: string | null | undefined) {
  if (!text) return null;
  const month = parse(text, printed, new Date());
  if (!isValid(month)) throw new Error("Invalid date format");
  return format(startOfMonth(addMonths(month, 1)), "yyyy-MM-dd");
}

/** What is printed on the card. */
export function storedDateToExpiry(date: string) {
  const day = parse(date.slice(0, 10), "yyyy-MM-dd", new Date());
  if (!isValid(day)) throw new Error("Invalid date format");
  return format(subMonths(day, 1), printed);
}

export function validateExpiry(text: unknown) {
  if (!text) return "required";
  const isPrinted = typeof text === "string" && text.length === 5 && isValid(parse(text, printed, new Date()));
  return isPrinted || "format";
}
