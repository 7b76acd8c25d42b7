/*
 * Selects requests that aren't deleted, of patients who aren't either; an empty status choice is
 * replaced by the enum's full list, so it restricts nothing.
 */
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import { config_service_request_status_enum } from "@/schema/generated/enumerations";

export function getRefillRequestsVariables(filters: ColumnFilter[]) {
  const chosen = getChosenValues(filters, "status", config_service_request_status_enum);
  const statuses = chosen.length > 0 ? chosen : Object.values(config_service_request_status_enum);
  return {
    where: {
      deleted_at: { _is_null: true },
      patient: { deleted_at: { _is_null: true } },
      status: { _in: statuses },
    },
  };
}
