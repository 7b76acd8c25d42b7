import type { admin_drug_fieldsFragment } from "@/domain/medication/SearchDrug.generated";

/** What the drug field holds, and what staff later read: a drug of the catalogue, or the words of the visitor. */
export type DrugChoice =
  | { label: string; value: admin_drug_fieldsFragment; __isNew__?: undefined }
  | { label: string; value: string; __isNew__: true };

export interface QuoteItem {
  drug: DrugChoice | null;
  /** As typed. */
  quantity_per_month: string | null;
}

export interface PriceQuoteFormValues {
  /** Decides what the form shows; it isn't sent. */
  private_insurance: "yes" | "no" | "unknown" | null;
  email: string;
  has_accepted_terms_and_conditions: boolean;
  quote_items: QuoteItem[];
}

export const emptyQuoteItem: QuoteItem = { drug: null, quantity_per_month: null };
