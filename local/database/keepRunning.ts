import type { PGlite } from "@electric-sql/pglite";
import { NoRoom } from "../diskRoom";

/** The engine's number for an error from which it recovers. */
const diskFull = "53100";

/**
 * Runs work on a database that is opened anew once its engine has given up, as it does where the disk leaves no room for its
 * log. What it had acknowledged is there again.
 */
export function keepRunning<Opened extends { postgres: PGlite }>(open: () => Promise<Opened>) {
  let current: Promise<Opened> | undefined;
  const close = () => {
    current = undefined;
  };

  return async <Result>(work: (opened: Opened) => Promise<Result>): Promise<Result> => {
    current ??= open().then((opened) => {
      endWithPanic(opened.postgres, close);
      return opened;
    });
    // One that can't be opened now may be when somebody asks again.
    current.catch(close);
    const opened = await current;
    return work(opened).catch((error) => {
      throw error.code === diskFull ? new NoRoom() : error;
    });
  };
}

/** By itself the engine goes on, answers everybody with errors, and never comes back from a commit. */
function endWithPanic({ Module }: PGlite, onEnd: () => void) {
  const refuse = () => {
    throw new NoRoom();
  };
  Module.onAbort = () => {
    onEnd();
    Object.assign(Module, {
      _PostgresMainLoopOnce: refuse,
      _PostgresSendReadyForQueryIfNecessary: refuse,
      stackRestore: refuse,
    });
    queueMicrotask(() => {
      try {
        // An orderly end would write down what the engine has in memory, which may be half-done.
        Module._emscripten_force_exit(0);
      } catch {
        // This is how it ends.
      }
    });
  };
}
