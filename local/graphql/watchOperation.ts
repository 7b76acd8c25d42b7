import type { BackEnd } from "../backEnd";
import { findTables } from "./findTables";
import type { Caller } from "./identifyCaller";
import type { Operation } from "./Operation";

/** Milliseconds in which changes that come together are answered together. */
const pause = 30;

/** Tables that say who may do what, and the milliseconds after which a silent live query looks at its caller again. */
const rightsTables = ["admin", "patient"];
const longestTrust = 5_000;

/**
 * Gives the answer of a subscription at once, and again whenever a change has made it another one. It ends with an
 * error as soon as `identify` does: when the token has expired, or a role was taken away.
 */
export function watchOperation(
  backEnd: BackEnd,
  identify: () => Promise<Caller>,
  operation: Operation,
): AsyncIterableIterator<string> {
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
    const tables = await findTables(backEnd.database.query, operation.listStatements(await identify()));
    let isOutdated = true;
    let hasNews = true;
    const stop = backEnd.database.onChange((changed) => {
      const isAbout = (names: Iterable<string>) => [...names].some((name) => changed.has(name));
      if (isAbout(tables)) isOutdated = true;
      if (isOutdated || isAbout(rightsTables)) {
        hasNews = true;
        wake();
      }
    });
    try {
      let last: string | undefined;
      while (!isOver) {
        hasNews = false;
        const caller = await identify();
        if (isOutdated) {
          isOutdated = false;
          const answer = await operation.run(backEnd, caller);
          if (answer !== last) yield answer;
          last = answer;
        }
        if (!hasNews && !isOver) {
          await new Promise<void>((resolve) => {
            const timer = setTimeout(resolve, longestTrust).unref();
            wake = () => {
              clearTimeout(timer);
              resolve();
            };
          });
        }
        await new Promise((resolve) => setTimeout(resolve, pause));
      }
    } finally {
      stop();
    }
  }
}
