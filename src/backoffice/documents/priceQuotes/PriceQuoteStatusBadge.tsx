/*
 * Shows the state of a price quote as a tag whose look depends on the state.
 */
import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_price_quote_status_enum } from "@/schema/generated/enumerations";

/**
 * The `Record` covers the whole enumeration, so a status added to the schema fails to compile
 * until it gets a look here.
 */
const types: Record<config_price_quote_status_enum, TagType> = {
  NEW: "info",
  PENDING: "default",
  IN_PROGRESS: "warning",
  SENT: "success",
  DROP: "info",
};

export function PriceQuoteStatusBadge({ status }: { status: config_price_quote_status_enum }) {
  // The text is made from the status itself and isn't translated.
  return <Tag type={types[status]}>{titleCase(status)}</Tag>;
}
