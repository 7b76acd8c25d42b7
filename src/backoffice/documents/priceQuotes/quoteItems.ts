/** One thing that somebody asked the price of: a drug of the catalogue, or a name as it was typed. */
interface QuoteItem {
  label: string;
  drug: {
    id?: number;
    number?: string | null;
    name?: string | null;
    strength?: string | null;
    form?: string | null;
    ingredient?: string | null;
  };
  /** As it was typed, and seldom more than a number. */
  quantity: string;
}

interface StoredItem {
  drug?: { label?: string; value?: QuoteItem["drug"] | string | null } | null;
  quantity_per_month?: string | number | null;
}

export function readQuoteItems(stored: unknown): QuoteItem[] {
  if (!Array.isArray(stored)) return [];
  return (stored as (StoredItem | null)[]).map((item) => {
    const { label, value } = item?.drug ?? {};
    return {
      label: label ?? "",
      drug: typeof value === "object" && value ? value : {},
      quantity: String(item?.quantity_per_month ?? ""),
    };
  });
}
