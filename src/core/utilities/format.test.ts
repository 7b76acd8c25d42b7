import { expect, test } from "vitest";
import { formatMoney } from "./formatMoney";
import { formatName } from "./formatName";
import { formatPhoneNumber } from "./formatPhoneNumber";
import { normalizePhoneNumber } from "./phoneNumberHelpers";

test("money follows the language", () => {
  expect(formatMoney(1234, "en")).toBe("$12.34");
  expect(formatMoney(1234, "fr")).toBe("12,34\u00a0$");
  expect(formatMoney(0, "en")).toBe("$0.00");
  expect(formatMoney(123456, "en", { symbol: false })).toBe("1,234.56");
});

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
  expect(formatPhoneNumber("+1 514-555 0123")).toBe("(514)\u00a0555\u20110123");
  expect(formatPhoneNumber(5145550123)).toBe("(514)\u00a0555\u20110123");
  expect(formatPhoneNumber("514 555 012")).toBe("514 555 012");
  expect(normalizePhoneNumber("514 555-0123")).toBe("+15145550123");
  expect(normalizePhoneNumber("+33 1 42 68 53 00")).toBe("+33142685300");
  expect(normalizePhoneNumber("555")).toBeUndefined();
});
