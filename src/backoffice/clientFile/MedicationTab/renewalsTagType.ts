/*
 * Picks the colour of a tag by how little is left: red, yellow or none.
 */
import { addMonths, startOfToday } from "date-fns";
import { type RemainingServices, RemainingServicesType } from "@/domain/medication/getRenewability";
import type { TagType } from "@/kit/theme/tagTypeStyles";

/** How soon somebody has to think of a new prescription. */
export function renewalsTagType(remaining: RemainingServices, today = startOfToday()): TagType | undefined {
  switch (remaining.type) {
    case RemainingServicesType.Quantity:
      return "danger";
    case RemainingServicesType.Date:
      // Both limits include their day. From January 31, February 28 is still "danger", March 1 to
      // April 30 "warning", and May 1 gets no colour.
      if (remaining.expiration <= addMonths(today, 1)) return "danger";
      return remaining.expiration <= addMonths(today, 3) ? "warning" : undefined;
    default:
      // 0 and 1 are "danger", 2 is "warning", and 3 or more get no colour.
      if (remaining.renewals <= 1) return "danger";
      return remaining.renewals === 2 ? "warning" : undefined;
  }
}
