import type { BackEnd } from "../backEnd";
import type { Database } from "../database/database";

/** An outside service that answers to what changes in the pharmacy's tables. */
export interface Worker {
  /** Tables whose changes may give it work. */
  follows: string[];
  /** Does what there is to do, as one transaction; it looks before it writes, since every write wakes workers. */
  work: (query: Database["query"], backEnd: BackEnd) => Promise<void>;
}

/** SQL for "belongs to no record of the demo": those stay in the stage that they show. */
export function isLive(column: string) {
  return `${column} > (select coalesce(max(at), '-infinity') from demo.made)`;
}
