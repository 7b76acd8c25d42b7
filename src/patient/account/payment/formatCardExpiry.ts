/*
 * Writes a card's expiry month as text in the given language.
 */
import type { Language } from "@/core/translation/language";
import { formatDate } from "@/core/utilities/formatDate";

export function formatCardExpiry({ year, month }: { year: number; month: number }, language: Language) {
  // Date counts months from 0, so 12 is passed as 11, December.
  return formatDate(new Date(year, month - 1), language, "month");
}
