import { config_transfer_request_status_enum } from "@/schema/generated/enumerations";

const { AdminCancelled, ClientCancelled, Completed, Empty } = config_transfer_request_status_enum;
const closedStatuses: readonly config_transfer_request_status_enum[] = [
  AdminCancelled,
  ClientCancelled,
  Completed,
  Empty,
];

/** Whether something may still come of a request. */
export function isOpenTransfer(status: config_transfer_request_status_enum) {
  return !closedStatuses.includes(status);
}
