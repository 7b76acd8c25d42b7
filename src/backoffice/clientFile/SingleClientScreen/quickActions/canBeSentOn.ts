import type { ClientRecord } from "../../ClientRecord";

/** Other systems only get to know clients of whom the pharmacy knows enough. */
export function canBeSentOn({ status }: ClientRecord) {
  return status === "COMPLETE" || status === "DEPENDENT";
}
