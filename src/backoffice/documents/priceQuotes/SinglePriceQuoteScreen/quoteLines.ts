import type { price_quote_line_item_insert_input } from "@/schema/generated/inputTypes";
import { readQuoteItems } from "../quoteItems";
import type {
  quote_lineFragment,
  SinglePriceQuoteQuery,
  UpdatePriceQuoteMutationVariables,
} from "./SinglePriceQuoteScreen.generated";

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
function readLine(saved: quote_lineFragment & { __typename?: string }): QuoteLine {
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
      quantity: /^\s*\d+\s*$/.test(quantity) ? Number(quantity) : undefined,
    }),
  );
}

/** A saved line is only marked, so that the next save can tell; its generics stand for themselves from now on. */
export function removeLine(lines: QuoteLine[], removed: QuoteLine): QuoteLine[] {
  if (!removed.id) return lines.filter(({ key }) => key !== removed.key);
  return lines.map((line) => {
    if (line.key === removed.key) return { ...line, deleted_at: "now()" };
    return line.is_generic_of_id === removed.id ? { ...line, is_generic_of_id: null } : line;
  });
}

/**
 * The draft as it is to be saved. New lines of a save whose answer got lost are stored already: they get their numbers,
 * or the quote would hold them twice.
 */
export function adoptStoredLines(
  { line_items }: Pick<PriceQuote, "line_items">,
  { before, now }: { before: QuoteDraft; now: QuoteDraft },
): QuoteDraft {
  const unknown = line_items.filter(
    ({ id, deleted_at }) => !deleted_at && ![...before.lines, ...now.lines].some((line) => line.id === id),
  );
  const isStoredAs = (line: QuoteLine, stored: QuoteLine) => {
    const names = Object.keys(stored).filter((name) => name !== "id" && name !== "key") as (keyof QuoteLine)[];
    return names.every((name) => (line[name] ?? null) === stored[name]);
  };
  const lines = now.lines.map((line) => {
    const index = line.id ? -1 : unknown.findIndex((stored) => isStoredAs(line, readLine(stored)));
    return index < 0 ? line : { ...line, id: unknown.splice(index, 1)[0]!.id };
  });
  return { ...now, lines };
}

export function isSameDraft(one: QuoteDraft, other: QuoteDraft) {
  return JSON.stringify(one) === JSON.stringify(other);
}

/**
 * What to save of a draft that began as `before`. Lines that nobody touched stay out: somebody else may have changed
 * them meanwhile.
 */
export function getQuoteChanges(
  { id, status }: Pick<PriceQuote, "id" | "status">,
  before: QuoteDraft,
  { note, lines }: QuoteDraft,
): UpdatePriceQuoteMutationVariables {
  const untouched = new Set(before.lines.map((line) => JSON.stringify(line)));
  const changed = lines.filter((line) => !untouched.has(JSON.stringify(line)));
  return {
    id,
    priceQuote: { ...(note !== before.note && { note }), status: status === "PENDING" ? "IN_PROGRESS" : status },
    lineItems: changed.map(({ key, ...line }): price_quote_line_item_insert_input => ({ ...line, price_quote_id: id })),
    drugPrices: getDrugPrices(lines.filter(({ deleted_at }) => !deleted_at)),
  };
}

/** One price for each drug and quantity: the first that stands in the quote. */
function getDrugPrices(lines: QuoteLine[]): UpdatePriceQuoteMutationVariables["drugPrices"] {
  const getProduct = ({ din, quantity }: QuoteLine) => `${din}.${quantity}`;
  return lines
    .filter((line, index) => lines.findIndex((other) => getProduct(other) === getProduct(line)) === index)
    .filter(({ din, quantity, total_amount }) => din && quantity && total_amount)
    .map(({ din, quantity, total_amount }) => ({
      din,
      quantity,
      private_insurer_dispensing_fee: null,
      private_insurer_drug_cost: null,
      private_insurer_total_cost: total_amount,
      // Whatever the duration: the price is for the quantity.
      service_period_in_months: -1,
      source_value: "MANUAL_PRICE_QUOTE",
    }));
}
