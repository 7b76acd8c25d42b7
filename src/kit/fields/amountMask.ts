import type { Language } from "@/core/translation/language";

interface TypedAmount {
  /** As it stands in the box while somebody types: "$1,234.5". */
  typed: string;
  /** As it was read: "$1234.5". */
  plain: string;
  cents: number;
}

/**
 * Reads a typed amount as a whole, since a comma may be either: in English it separates thousands where three digits follow,
 * everywhere else it is the decimal sign. Undefined when the text is no amount, or one with fractions of a cent.
 */
export function readAmount(
  text: string,
  { language, allowNegative = false }: { language: Language; allowNegative?: boolean },
): TypedAmount | undefined {
  const typed = text.replace(/[^\d.,]/g, "").replace(/^0+(?=\d)/, "");
  const plain = (language === "en" ? joinThousands(typed) : typed).replace(",", ".");
  if (!/^\d{0,7}(\.\d{0,2})?$/.test(plain)) return undefined;

  const sign = allowNegative && text.trim().startsWith("-") ? "-" : "";
  const cents = Math.round(Number(plain) * 100) || 0;
  // A lone sign stands alone: the Backspace key would take away its prefix only, which came back at once.
  const prefix = typed ? `${sign}$` : sign;
  return { typed: prefix + typed, plain: prefix + plain, cents: sign && cents ? -cents : cents };
}

/** Whole cents as they stand in a box before anybody types: "$12.3"; nothing for 0. */
export function showCents(cents: number | null | undefined) {
  return cents ? `${cents < 0 ? "-" : ""}$${Math.abs(cents) / 100}` : "";
}

function joinThousands(digits: string) {
  return digits.replace(/^[1-9]\d*(,\d{3})+(?!\d)/, (groups) => groups.replaceAll(",", ""));
}
