import type { ApolloLink } from "@apollo/client/link";

/** In milliseconds. */
const longestWait = 60_000;

const firstTries = new WeakMap<ApolloLink.Operation, number>();

/**
 * Whether a change mustn't go out by itself any more, since others may have decided otherwise meanwhile. To be asked before each
 * try, the first one included. A computer that sleeps stops its timers, not its clock.
 */
export function isTooLate(operation: ApolloLink.Operation) {
  const now = Date.now();
  if (!firstTries.has(operation)) firstTries.set(operation, now);
  return now - firstTries.get(operation)! >= longestWait;
}
