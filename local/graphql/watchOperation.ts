import type { BackEnd } from "../backEnd";
import { findTables } from "./findTables";
import type { Caller } from "./identifyCaller";
import type { Operation } from "./Operation";

/** Milliseconds in which changes that come together are answered together. */
const pause = 30;

/** Gives the answer of a subscription at once, and again whenever a change has made it another one. */
export function watchOperation(backEnd: BackEnd, caller: Caller, operation: Operation): AsyncIterableIterator<string> {
  let isOver = false;
  let wake = () => {};
  const answers = watch();
  return {
    [Symbol.asyncIterator]() {
      return this;
    },
    next: () => answers.next(),
    // A generator ends only where it runs on: it is waiting for a change.
    return: () => {
      isOver = true;
      wake();
      return answers.return(undefined);
    },
  };

  async function* watch() {
    const tables = await findTables(backEnd.database.query, operation.listStatements(caller));
    let isOutdated = true;
    const stop = backEnd.database.onChange((changed) => {
      if ([...changed].some((table) => tables.has(table))) {
        isOutdated = true;
        wake();
      }
    });
    try {
      let last: string | undefined;
      while (!isOver) {
        isOutdated = false;
        const answer = await operation.run(backEnd, caller);
        if (answer !== last) yield answer;
        last = answer;
        if (!isOutdated && !isOver) {
          await new Promise<void>((resolve) => {
            wake = resolve;
          });
        }
        await new Promise((resolve) => setTimeout(resolve, pause));
      }
    } finally {
      stop();
    }
  }
}
