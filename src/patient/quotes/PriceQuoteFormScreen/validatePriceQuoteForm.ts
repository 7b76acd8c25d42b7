import { validateEmail } from "@/kit/fields/validateEmail";
import type { PriceQuoteFormValues, QuoteItem } from "./priceQuoteFormValues";

type PriceQuoteFormErrors = Record<string, "required" | "invalid">;

/** From the dotted path of a field to its error code. */
export function validatePriceQuoteForm(values: PriceQuoteFormValues): PriceQuoteFormErrors {
  // Without a private insurance nothing is asked for any more, and nothing sent.
  if (values.private_insurance === "no") return {};
  return {
    ...Object.assign({}, ...values.quote_items.map(validateQuoteItem)),
    ...validateEmail(values.email),
    ...(!values.has_accepted_terms_and_conditions && { has_accepted_terms_and_conditions: "required" }),
  };
}

function validateQuoteItem({ drug, quantity_per_month }: QuoteItem, index: number): PriceQuoteFormErrors {
  // "One box" is a quantity too; only a number can be too small.
  const hasQuantity = Boolean(quantity_per_month?.trim()) && !(Number(quantity_per_month?.replace(",", ".")) <= 0);
  return {
    ...(!drug && { [`quote_items.${index}.drug`]: "required" }),
    ...(!hasQuantity && { [`quote_items.${index}.quantity_per_month`]: "required" }),
  };
}
