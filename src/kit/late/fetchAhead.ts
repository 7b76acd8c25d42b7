import { sleep } from "@/core/utilities/sleep";
import { untilIdle } from "@/core/utilities/untilIdle";
import type { LateCode } from "./LateCode";

const timeToSettle = 3000;
let hasSettled = false;
const waiting: LateCode[] = [];
let isFetching = false;

/** Fetches code that is one press away: one piece after the other, when the first page has come to rest. */
export async function fetchAhead(codes: readonly LateCode[]) {
  // What was asked for last is the nearest.
  waiting.unshift(...codes);
  if (isFetching || isLineCostly()) return;
  isFetching = true;
  if (!hasSettled) await sleep(timeToSettle);
  hasSettled = true;
  for (let next = waiting.shift(); next; next = waiting.shift()) {
    await untilIdle();
    // Fetched again, and told, when somebody wants to see it.
    await next.fetch().catch(() => {});
  }
  isFetching = false;
}

function isLineCostly() {
  const { connection } = navigator as { connection?: { saveData?: boolean } };
  return Boolean(connection?.saveData);
}
