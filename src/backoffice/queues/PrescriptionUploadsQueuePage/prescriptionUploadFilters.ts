/*
 * Holds the filters that the upload list starts with and turns the current ones into a single
 * where clause. Each filter adds at most one condition, and all conditions are joined by _and, so
 * filters can only narrow the list. With the defaults, what remains is uploads not yet done whose
 * patient isn't deleted.
 */
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import {
  config_physical_prescription_return_strategy_enum,
  config_upload_status_enum,
} from "@/schema/generated/enumerations";
import type { prescription_upload_bool_exp } from "@/schema/generated/inputTypes";
import { isNotBookingSent } from "../contactStatuses";

export const prescriptionUploadDefaultFilters: ColumnFilter[] = [
  { id: "status", value: [] },
  { id: "contacted", value: "show_all" },
  { id: "contact_status", value: "show_all" },
  { id: "physical_prescription_received", value: "show_all" },
  { id: "physical_prescription_return_strategy", value: [] },
  { id: "done", value: "exclude_done" },
];

export function getPrescriptionUploadsVariables(filters: ColumnFilter[]) {
  const conditions: prescription_upload_bool_exp[] = [{ upload: { patient: { deleted_at: { _is_null: true } } } }];
  // The ids and values asked for below must match the choices offered in
  // usePrescriptionUploadColumns. A value that matches nothing, such as show_all, adds no
  // condition and raises no error.
  const isChosen = (id: string, value: string) => getChosenValues(filters, id).includes(value);

  const statuses = getChosenValues(filters, "status", config_upload_status_enum);
  if (statuses.length > 0) conditions.push({ upload: { status: { _in: statuses } } });

  // One name serves as both the filter's id and the field in the condition.
  const strategyId = "physical_prescription_return_strategy";
  const strategies = getChosenValues(filters, strategyId, config_physical_prescription_return_strategy_enum);
  if (strategies.length > 0) conditions.push({ [strategyId]: { _in: strategies } });

  if (isChosen("contacted", "exclude_contacted")) conditions.push({ contacted: { _eq: false } });
  if (isChosen("contact_status", "exclude_booking_sent")) conditions.push(isNotBookingSent);
  if (isChosen("physical_prescription_received", "received_only")) {
    conditions.push({ physical_prescription_received: { _eq: true } });
  }
  if (isChosen("done", "exclude_done")) conditions.push({ done: { _eq: false } });

  return { where: { _and: conditions } };
}
