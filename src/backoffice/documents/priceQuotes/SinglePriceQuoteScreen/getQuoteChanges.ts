import { findRecordChange } from "@/kit/saving/recordChange";
import type { price_quote_line_item_updates } from "@/schema/generated/inputTypes";
import type { QuoteDraft, QuoteLine } from "./quoteLines";
import type { UpdatePriceQuoteLinesMutationVariables } from "./SinglePriceQuoteScreen.generated";

/** What to save of the lines of a draft that began as `before`. Those that nobody touched stay out. */
export function getQuoteChanges(
  quoteId: number,
  before: QuoteDraft,
  { lines }: QuoteDraft,
): UpdatePriceQuoteLinesMutationVariables {
  return {
    lineUpdates: lines.flatMap((line) => findLineUpdate(before.lines, line) ?? []),
    newLines: lines.filter(({ id }) => !id).map(({ key, ...line }) => ({ ...line, price_quote_id: quoteId })),
    drugPrices: getDrugPrices(
      before.lines,
      lines.filter(({ deleted_at }) => !deleted_at),
    ),
  };
}

function findLineUpdate(begunLines: QuoteLine[], line: QuoteLine): price_quote_line_item_updates | undefined {
  const begun = begunLines.find(({ id }) => id && id === line.id);
  if (!begun) return undefined;
  const { key, id, is_generic_of_id, ...product } = line;
  const change = findRecordChange({
    begun,
    wanted: { ...product, is_generic_of_id },
    // A price is for this drug, quantity and duration, and for a line that is still there.
    together: [Object.keys(product) as (keyof typeof product)[]],
  });
  return change && { where: { id: { _eq: id }, _and: change.unchanged }, _set: change.set };
}

/**
 * One price for each drug and quantity: the first that was entered now. Another quote may have a newer one than those that
 * nobody touched.
 */
function getDrugPrices(
  begunLines: QuoteLine[],
  lines: QuoteLine[],
): UpdatePriceQuoteLinesMutationVariables["drugPrices"] {
  const getProduct = ({ din, quantity }: QuoteLine) => `${din}.${quantity}`;
  const isEntered = (line: QuoteLine) =>
    !begunLines.some(
      (begun) =>
        begun.id === line.id && getProduct(begun) === getProduct(line) && begun.total_amount === line.total_amount,
    );
  return lines
    .filter((line) => line.din && line.quantity && line.total_amount && isEntered(line))
    .filter((line, index, entered) => entered.findIndex((other) => getProduct(other) === getProduct(line)) === index)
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
