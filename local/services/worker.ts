import type { BackEnd } from "../backEnd";
import type { Database } from "../database/database";

/** An outside service that answers to what changes in the pharmacy's tables. */
export interface Worker {
  /** Tables whose changes may give it work. */
  follows: string[];
  /**
   * Does what there is to do, as one transaction; it looks before it writes, since every write wakes workers. The changes that
   * woke it concern these people, or everybody.
   */
  work: (query: Database["query"], backEnd: BackEnd, people?: readonly string[] | null) => Promise<void>;
}

/** Does the work for one after another: where it fails nothing is changed, and the others get theirs. */
export async function workForEach<Item>(
  query: Database["query"],
  items: readonly Item[],
  work: (item: Item) => Promise<void>,
) {
  for (const item of items) {
    await query("savepoint item");
    try {
      await work(item);
      // Else what points nowhere is noticed at the end, and takes all the others with it.
      await query("set constraints all immediate");
    } catch (error) {
      console.error("[workers]", error);
      await query("rollback to item");
    }
    await query("set constraints all deferred");
  }
}

/** SQL for "belongs to no record of the demo": those stay in the stage that they show. */
export function isLive(column: string) {
  return `${column} > (select coalesce(max(at), '-infinity') from demo.made)`;
}
