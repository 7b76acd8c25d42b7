export interface AmountMaskOptions {
  prefix?: string;
  suffix?: string;
  /** Between groups of three digits; none by default. */
  thousandsSeparator?: string;
  decimalPoint?: string;
  /** How many digits may follow the decimal point; 0 for whole amounts only. */
  decimalLimit?: number;
  integerLimit?: number;
  allowNegative?: boolean;
  allowLeadingZeros?: boolean;
}

/** Keeps a typed amount in the form "$1234.56", dropping every other character. */
export function maskAmount(text: string, options: AmountMaskOptions = {}) {
  const { prefix = "$", suffix = "", thousandsSeparator = "", decimalPoint = "." } = options;
  const { decimalLimit = 2, integerLimit = 7, allowNegative = false, allowLeadingZeros = false } = options;
  const [typedInteger = "", ...rest] = readDigits(text, options).split(".");
  const integer = (allowLeadingZeros ? typedInteger : typedInteger.replace(/^0+(?=\d)/, "")).slice(0, integerLimit);
  const grouped = integer.replace(/\B(?=(\d{3})+$)/g, thousandsSeparator);
  const hasPoint = rest.length > 0 && decimalLimit > 0;
  const decimals = hasPoint ? decimalPoint + rest.join("").slice(0, decimalLimit) : "";
  const sign = allowNegative && text.trim().startsWith("-") ? "-" : "";
  // A lone sign stands alone: the Backspace key would take away its prefix only, which came back at once.
  return grouped + decimals ? sign + prefix + grouped + decimals + suffix : sign;
}

/** Whole cents as they stand in a box before anybody types: "$12.3"; nothing for 0. */
export function showCents(cents: number | null | undefined, options: AmountMaskOptions = {}) {
  return cents ? maskAmount(String(cents / 100).replace(".", options.decimalPoint ?? "."), options) : "";
}

/** The whole cents of a masked text; 0 while it holds no digit. */
export function readCents(text: string, options: AmountMaskOptions = {}) {
  const cents = Math.round(Number(readDigits(text, options)) * 100) || 0;
  return text.startsWith("-") && cents ? -cents : cents;
}

/**
 * The digits of an amount, with "." for its decimal point. Where no mark stands between thousands, a comma before the
 * last digits is the decimal point of a French keyboard; any other comma was pasted along.
 */
function readDigits(text: string, { thousandsSeparator = "", decimalPoint = "." }: AmountMaskOptions) {
  const pointed = text.replaceAll(thousandsSeparator, "").replaceAll(decimalPoint, ".");
  return (pointed.includes(".") ? pointed : pointed.replace(/,(?=\d{0,2}\D*$)/, ".")).replace(/[^\d.]/g, "");
}
