export interface AmountMaskOptions {
  prefix?: string;
  integerLimit?: number;
  decimalLimit?: number;
  allowNegative?: boolean;
}

/**
 * Keeps a typed amount in the form "$1234.56", dropping every other character. A comma before the last digits is the
 * decimal point of a French keyboard; any other comma stands between thousands.
 */
export function maskAmount(
  text: string,
  { prefix = "$", integerLimit = 7, decimalLimit = 2, allowNegative = false }: AmountMaskOptions = {},
) {
  const pointed = text.includes(".") ? text : text.replace(/,(?=\d{0,2}\D*$)/, ".");
  const [typedInteger = "", ...rest] = pointed.replace(/[^\d.]/g, "").split(".");
  const integer = typedInteger.replace(/^0+(?=\d)/, "").slice(0, integerLimit);
  const hasPoint = rest.length > 0 && decimalLimit > 0;
  const decimals = hasPoint ? `.${rest.join("").slice(0, decimalLimit)}` : "";
  const sign = allowNegative && text.trim().startsWith("-") ? "-" : "";
  return sign + integer + decimals && `${sign}${prefix}${integer}${decimals}`;
}

/** The whole cents of a masked text; 0 while it holds no digit. */
export function readCents(text: string) {
  return Math.round(Number(text.replace(/[^\d.-]/g, "")) * 100) || 0;
}
