import { fail } from "@/core/utilities/fail";
import { isEnumValue } from "@/core/utilities/isEnumValue";
import { InvoiceLanguage } from "./InvoiceLanguage";

/** A patient's preferred language as the language of an invoice. It never chooses one by itself. */
export function toInvoiceLanguage(preferredLanguage: unknown): InvoiceLanguage {
  return isInvoiceLanguage(preferredLanguage)
    ? preferredLanguage
    : fail(`Invalid patient preferred language ${preferredLanguage}`);
}

const isInvoiceLanguage = isEnumValue(InvoiceLanguage);
