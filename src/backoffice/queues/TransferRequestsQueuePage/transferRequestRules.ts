/*
 * Holds the rules of the transfer queue: which requests the filters let through, and which fields
 * a changed cell writes.
 */
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import { config_transfer_request_status_enum } from "@/schema/generated/enumerations";
import type { transfer_request_bool_exp, transfer_request_set_input } from "@/schema/generated/inputTypes";
import { isNotBookingSent } from "../contactStatuses";

export const transferRequestDefaultFilters: ColumnFilter[] = [
  { id: "status", value: ["PENDING", "AWAITING_CONFIRMATION"] },
  { id: "contact_status", value: "show_all" },
];

export function getTransferRequestsVariables(filters: ColumnFilter[]) {
  const conditions: transfer_request_bool_exp[] = [
    { deleted_at: { _is_null: true }, patient: { deleted_at: { _is_null: true } } },
  ];
  const statuses = getChosenValues(filters, "status", config_transfer_request_status_enum);
  // An empty _in would match no row, so without a valid status no condition is added. Of "PENDING"
  // and "nonsense" just PENDING is kept.
  if (statuses.length > 0) conditions.push({ status: { _in: statuses } });
  if (getChosenValues(filters, "contact_status").includes("exclude_booking_sent")) conditions.push(isNotBookingSent);
  return { where: { _and: conditions } };
}

/** What a changed cell writes. With its reception a request is settled. */
export function getTransferRequestChange(columnId: string, value: unknown): transfer_request_set_input {
  // The column id serves as the field's name. For processing_status, TRANSFERRED also writes
  // COMPLETED, and whatever else, null included, writes EMPTY.
  const change = { [columnId]: value };
  if (columnId !== "processing_status") return change;
  return { ...change, status: value === "TRANSFERRED" ? "COMPLETED" : "EMPTY" };
}
