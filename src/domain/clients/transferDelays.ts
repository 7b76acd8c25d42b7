import { startOfToday } from "date-fns";
import { addBusinessDays } from "../delivery/businessDays";

/** When somebody whose prescriptions are at another pharmacy needs their medication. */
export const transferDelays = ["inLessThan3BusinessDays", "in3BusinessDaysOrMore"] as const;
export type TransferDelay = (typeof transferDelays)[number];

/** Who needs medication soon gets it once more where it is; the transfer comes after that. */
export function getPlannedTransferDate(delay: TransferDelay | null, today = startOfToday()) {
  return delay === "inLessThan3BusinessDays" ? addBusinessDays(today, 3) : today;
}
