const integerLimit = 7;

/** Keeps a typed amount in the form "$1234.56", dropping every other character. */
export function maskAmount(text: string, { allowNegative = false } = {}) {
  const [typedInteger = "", ...rest] = readDigits(text).split(".");
  const integer = typedInteger.replace(/^0+(?=\d)/, "").slice(0, integerLimit);
  const decimals = rest.length > 0 ? `.${rest.join("").slice(0, 2)}` : "";
  const sign = allowNegative && text.trim().startsWith("-") ? "-" : "";
  // A lone sign stands alone: the Backspace key would take away its prefix only, which came back at once.
  return integer + decimals ? `${sign}$${integer}${decimals}` : sign;
}

/** Whole cents as they stand in a box before anybody types: "$12.3"; nothing for 0. */
export function showCents(cents: number | null | undefined, options: { allowNegative?: boolean }) {
  return cents ? maskAmount(String(cents / 100), options) : "";
}

/** The whole cents of a masked text; 0 while it holds no digit. */
export function readCents(text: string) {
  const cents = Math.round(Number(readDigits(text)) * 100) || 0;
  return text.startsWith("-") && cents ? -cents : cents;
}

/** A comma before the last digits is the decimal point of a French keyboard; any other was pasted along. */
function readDigits(text: string) {
  return (text.includes(".") ? text : text.replace(/,(?=\d{0,2}\D*$)/, ".")).replace(/[^\d.]/g, "");
}
