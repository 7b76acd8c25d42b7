import { setImmediate } from "node:timers/promises";
import type { BackEnd } from "../backEnd";
import type { Change } from "../database/database";
import type { Connection } from "./Connection";
import { findTables } from "./findTables";
import type { Caller } from "./identifyCaller";
import type { Operation } from "./Operation";

/** Milliseconds in which changes that come together are answered together. */
const pause = 30;

/**
 * Gives the answer of a subscription at once, and again whenever a change has made it another one. It ends with an
 * error as soon as the connection's caller has lost the right to ask.
 */
export function watchOperation(
  backEnd: BackEnd,
  connection: Connection,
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
    const caller = await connection.identify();
    const tables = await findTables(backEnd.database.query, operation.listStatements(caller));
    let isOutdated = true;
    const askAgain = () => {
      isOutdated = true;
      wake();
    };
    const stopEnd = connection.onEnd(askAgain);
    const stopChanges = backEnd.database.onChange((changes) => {
      if (changes.some((change) => tables.has(change.table) && isAbout(change, caller))) askAgain();
    });
    try {
      let last: string | undefined;
      while (!isOver) {
        if (isOutdated) {
          const answer = await inTurn(async () => {
            isOutdated = false;
            return operation.run(backEnd, await connection.identify());
          });
          if (answer !== last) yield answer;
          last = answer;
        } else {
          await new Promise<void>((resolve) => {
            wake = resolve;
          });
          await new Promise((resolve) => setTimeout(resolve, pause));
        }
      }
    } finally {
      stopEnd();
      stopChanges();
    }
  }
}

/** Staff see every row, and the answers to those without a name are nobody's. */
function isAbout({ people }: Change, { role, uid }: Caller) {
  return !people || !uid || !["patient", "acquisition-lead"].includes(role) || people.includes(uid);
}

let lastTurn: Promise<unknown> = Promise.resolve();

/** Live queries run one after another, and let in whoever asks meanwhile: nobody waits for all of them. */
function inTurn<Result>(run: () => Promise<Result>) {
  const turn = lastTurn.then(run);
  const rest = () => setImmediate();
  lastTurn = turn.then(rest, rest);
  return turn;
}
