/*
 * Turns the chosen renewal status into the where clause of the renewal queue.
 */
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import type { prescription_renewal_request_bool_exp } from "@/schema/generated/inputTypes";

const conditions: Record<string, prescription_renewal_request_bool_exp> = {
  follow_up_required: { prescription_renewal_request_items: { status: { _eq: "IN_PROGRESS" } } },
  not_completed: { not_completed: { _eq: true } },
  completed: { not_completed: { _eq: false } },
};

export function getRenewalRequestsVariables(filters: ColumnFilter[]) {
  const [chosen = ""] = getChosenValues(filters, "renewalStatus");
  const isLive = { deleted_at: { _is_null: true }, patient: { deleted_at: { _is_null: true } } };
  // No choice, or one without a condition, adds {}, which holds for every row, so just the two
  // checks on deleted_at remain.
  return { where: { _and: [isLive, conditions[chosen] ?? {}] } };
}
