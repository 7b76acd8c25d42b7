import { parseServerDate } from "@/core/utilities/parseServerDate";

/** Whether a transfer waits for the day that the patient has chosen. Without one it has begun. */
export function isTransferOnHold(plannedDate: string | null | undefined): plannedDate is string {
  return Boolean(plannedDate) && parseServerDate(plannedDate ?? "") > new Date();
}
