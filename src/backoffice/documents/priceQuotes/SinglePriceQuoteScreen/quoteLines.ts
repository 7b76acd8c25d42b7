import { readQuoteItems } from "../quoteItems";
import type { quote_lineFragment, SinglePriceQuoteQuery } from "./SinglePriceQuoteScreen.generated";

export type PriceQuote = NonNullable<SinglePriceQuoteQuery["price_quote"]>;

/** A priced product. A new one has no number yet, and only what somebody has filled in. */
export interface QuoteLine extends Partial<quote_lineFragment> {
  /** Tells lines apart before they have a number. */
  key: string;
}

/** What staff write for whoever asked. */
export interface QuoteDraft {
  note: string | null;
  lines: QuoteLine[];
}

/** The quote as it is saved. */
export function readDraft({ note, line_items }: Pick<PriceQuote, "note" | "line_items">): QuoteDraft {
  const lines = line_items.filter(({ deleted_at }) => !deleted_at).sort((a, b) => getPlace(a) - getPlace(b));
  return { note: note || null, lines: lines.map(readLine) };
}

/** Without the mark that the data library adds to each record, which the back end doesn't take back. */
export function readLine(saved: quote_lineFragment & { __typename?: string }): QuoteLine {
  const { __typename, ...line } = saved;
  return { key: String(line.id), ...line };
}

/** Each generic stands below its brand. */
function getPlace({ id, is_generic_of_id }: quote_lineFragment) {
  return is_generic_of_id ? is_generic_of_id + 0.1 : id;
}

export function createLine(values: Omit<QuoteLine, "key"> = {}): QuoteLine {
  return { key: crypto.randomUUID(), ...values };
}

/** One line for each thing asked for. Who asked may have typed anything as its quantity. */
export function quoteItemsToLineItems(quoteItems: unknown): QuoteLine[] {
  return readQuoteItems(quoteItems).map(({ label, drug, quantity }) =>
    createLine({
      drug_id: drug.id,
      din: drug.number ?? "",
      name: drug.name || label,
      form: drug.form ?? "",
      strength: drug.strength ?? "",
      ingredient: drug.ingredient ?? "",
      quantity: readQuantity(quantity),
    }),
  );
}

function readQuantity(typed: string) {
  return /^\s*\d+\s*$/.test(typed) ? Number(typed) : undefined;
}

/**
 * What another duration changes in a line. People ask for a quantity a month, a line holds that of its whole duration: it goes
 * on doing so, unless staff have typed another one.
 */
export function changeDuration(line: QuoteLine, months: number | undefined, quoteItems: unknown): Partial<QuoteLine> {
  const items = readQuoteItems(quoteItems);
  const sameDrug = items.filter(({ drug }) => drug.number && drug.number === line.din);
  // Whatever was asked for in somebody's own words has got its drug from staff.
  const asked = sameDrug.length > 0 ? sameDrug : items.filter(({ drug }) => !drug.number);
  const monthly = asked
    .map(({ quantity }) => readQuantity(quantity))
    .find((quantity) => quantity && quantity * (line.duration_in_months || 1) === line.quantity);
  const quantity = monthly && monthly * (months || 1);
  const isOther = quantity && quantity !== line.quantity;
  return { duration_in_months: months, ...(isOther && { quantity, total_amount: null }) };
}

/** A saved line is only marked, so that the next save can tell; its generics stand for themselves from now on. */
export function removeLine(lines: QuoteLine[], removed: QuoteLine): QuoteLine[] {
  if (!removed.id) return lines.filter(({ key }) => key !== removed.key);
  return lines.map((line) => {
    if (line.key === removed.key) return { ...line, deleted_at: "now()" };
    return line.is_generic_of_id === removed.id ? { ...line, is_generic_of_id: null } : line;
  });
}
