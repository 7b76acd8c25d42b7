import { useCallback } from "react";
import { useLanguage } from "../translation/useLanguage";
import { formatMoney } from "./formatMoney";

/** A formatter from cents to text in the interface language. It stays the same, so columns of a table can be made with it. */
export function useMoneyFormatter({ symbol = false }: { symbol?: boolean } = { symbol: true }) {
  const language = useLanguage();
  return useCallback((cents: number) => formatMoney(cents, language, { symbol }), [language, symbol]);
}
