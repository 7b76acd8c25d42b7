import { reportError } from "@/core/errorReporting/reportError";
import { sleep } from "@/core/utilities/sleep";

/** The pharmacy knows a client's new account at another platform a moment later. */
const pause = 1_000;

/** Also after a failure: where only the answer got lost, the menu must not offer to make a second account. */
export async function readAccountAgain(refetch: () => Promise<unknown>) {
  await sleep(pause);
  await refetch().catch(reportError);
}
