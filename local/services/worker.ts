import type { BackEnd } from "../backEnd";
import type { Database } from "../database/database";

/** An outside service that answers to what changes in the pharmacy's tables. */
export interface Worker {
  /** Tables whose changes may give it work. */
  follows: string[];
  /** Does what there is to do, as one transaction; it looks before it writes, since every write wakes workers. */
  work: (query: Database["query"], backEnd: BackEnd) => Promise<void>;
}

/**
 * SQL for "has just happened". Older rows are left alone, so that the orders, faxes and requests of the demo stay in
 * the stage that they show.
 */
export function isRecent(column: string) {
  return `${column} > now() - interval '15 minutes'`;
}
