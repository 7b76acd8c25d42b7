import { isLanguage, type Language } from "@/core/translation/language";
import { fail } from "@/core/utilities/fail";

/** A patient's preferred language as the language of an invoice. It never chooses one by itself. */
export function toInvoiceLanguage(preferredLanguage: unknown): Language {
  return isLanguage(preferredLanguage)
    ? preferredLanguage
    : fail(`Invalid patient preferred language ${preferredLanguage}`);
}
