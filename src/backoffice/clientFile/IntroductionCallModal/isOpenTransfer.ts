import type { config_transfer_request_status_enum } from "@/schema/generated/enumerations";

const closedStatuses: readonly config_transfer_request_status_enum[] = [
  "ADMIN_CANCELLED",
  "CLIENT_CANCELLED",
  "COMPLETED",
  "EMPTY",
];

/** Whether something may still come of a request. */
export function isOpenTransfer(status: config_transfer_request_status_enum) {
  return !closedStatuses.includes(status);
}
