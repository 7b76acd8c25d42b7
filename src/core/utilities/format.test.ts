/*
 * Pins down how money, names and telephone numbers are shown, and how typed numbers are brought
 * into the form that is stored. Showing is lenient: what cannot be formatted appears as it stands.
 * Normalizing is strict and yields undefined for what is no number.
 */
import { expect, test } from "vitest";
import { formatMoney } from "./formatMoney";
import { formatName } from "./formatName";
import { formatPhoneNumber } from "./formatPhoneNumber";
import { lacksCountryCode, normalizePhoneNumber, toStoredPhoneNumber } from "./phoneNumberHelpers";

// Amounts are in cents: 1234 is 12.34 dollars.
test("money follows the language", () => {
  expect(formatMoney(1234, "en")).toBe("$12.34");
  expect(formatMoney(1234, "fr")).toBe("12,34\u00a0$");
  expect(formatMoney(0, "en")).toBe("$0.00");
  expect(formatMoney(123456, "en", { symbol: false })).toBe("1,234.56");
});

// Particles such as "de la" stay small before another word, but a lone "van" is a surname and gets
// its capital. "macdonald" gains an inner capital while "machado" does not. The name with brackets
// is left as written, and missing parts leave no stray space.
test.each([
  [{ first_name: " JEAN-PIERRE ", last_name: "mcdonald" }, "Jean-Pierre McDonald"],
  [{ first_name: "élodie", last_name: "D’AMOURS" }, "Élodie D’Amours"],
  [{ first_name: "robert (bob)", last_name: "McKay" }, "robert (bob) McKay"],
  [{ first_name: "maria", last_name: "DE LA CRUZ" }, "Maria de la Cruz"],
  [{ first_name: "vincent", last_name: "van" }, "Vincent Van"],
  [{ first_name: "henry viii", last_name: "macdonald" }, "Henry VIII MacDonald"],
  [{ first_name: "luc", last_name: "machado" }, "Luc Machado"],
  [{ first_name: null, last_name: " " }, ""],
  ["leBlanc", "Leblanc"],
])("%o is shown as %s", (person, name) => {
  expect(formatName(person)).toBe(name);
});

test("telephone numbers", () => {
  // Contains a no-break space and a no-break hyphen, so the number stays on one line.
  expect(formatPhoneNumber("+1 514-555 0123")).toBe("(514)\u00a0555\u20110123");
  expect(formatPhoneNumber(5145550123)).toBe("(514)\u00a0555\u20110123");
  // Nine digits are too few to format, so the text is returned unchanged.
  expect(formatPhoneNumber("514 555 012")).toBe("514 555 012");
  // As it stands on file: it is of another country, or wrong.
  expect(formatPhoneNumber("+4722855050")).toBe("+4722855050");
});

// The last column tells whether a plus sign was typed without the country code. "+514 555-0161"
// has ten digits and gets the 1 put in; "+47 22 85 50 50" has ten as well but must keep its own
// code.
test.each([
  ["514 555-0161", "+15145550161", false],
  ["+1 514 555-0161", "+15145550161", false],
  ["+ (1) 514 555-0161", "+15145550161", false],
  ["+514 555-0161", "+15145550161", true],
  ["+(807) 555-0123", "+18075550123", true],
  ["(+514) 555-0161", "+15145550161", true],
  // Of ten digits, too: in Oslo, Copenhagen and Lima.
  ["+47 22 85 50 50", "+4722855050", false],
  ["+45 33 12 33 33", "+4533123333", false],
  ["+51 1 315 0800", "+5113150800", false],
  ["+33 1 42 68 53 00", "+33142685300", false],
  ["555", undefined, false],
])("%s is %s, and lacks its country code: %s", (typed, number, isCodeMissing) => {
  expect(normalizePhoneNumber(typed)).toBe(number);
  expect(lacksCountryCode(typed)).toBe(isCodeMissing);
});

test("a wrong number on file can be set right", () => {
  // Text equal to the number on file is kept as it is; only a changed entry is normalized, as the
  // next line shows.
  expect(toStoredPhoneNumber("+5145550161", "+5145550161")).toBe("+5145550161");
  expect(toStoredPhoneNumber("(514) 555-0161", "+5145550161")).toBe("+15145550161");
});
