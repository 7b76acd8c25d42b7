import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import { config_no_upcoming_order_reasons_enum } from "@/schema/generated/enumerations";
import type { patient_bool_exp } from "@/schema/generated/inputTypes";

/** Who gets an order: complete patients without one that is still to come. What was cancelled or deleted brings nothing. */
export function getOrdersToCreateVariables(filters: ColumnFilter[]) {
  const conditions: patient_bool_exp[] = [
    {
      deleted_at: { _is_null: true },
      status: { _eq: "COMPLETE" },
      _not: {
        orders: {
          planned_arrival_date: { _gte: "now()" },
          deleted_at: { _is_null: true },
          status: { _nin: ["CLIENT_CANCELLED", "ADMIN_CANCELLED"] },
        },
      },
    },
  ];
  const chosen = getChosenValues(filters, "no_upcoming_order_reason", config_no_upcoming_order_reasons_enum);
  if (chosen.length > 0) conditions.push({ no_upcoming_order_reason: { _in: chosen } });
  return { where: { _and: conditions } };
}
