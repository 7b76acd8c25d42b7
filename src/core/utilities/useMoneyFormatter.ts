import { useLanguage } from "../translation/useLanguage";
import { formatMoney } from "./formatMoney";

/** A formatter from cents to text in the interface language. */
export function useMoneyFormatter(options: { symbol?: boolean } = { symbol: true }) {
  const language = useLanguage();
  return (cents: number) => formatMoney(cents, language, { symbol: options.symbol ?? false });
}
