import type { ApolloLink } from "@apollo/client/link";

/** In milliseconds. */
const longestWait = 60_000;

const firstTries = new WeakMap<ApolloLink.Operation, number>();

/** For whatever may send an operation again: to be called before its first try. */
export function noteFirstTry(operation: ApolloLink.Operation) {
  if (!firstTries.has(operation)) firstTries.set(operation, Date.now());
}

/**
 * Whether a change mustn't go out by itself any more, since others may have decided otherwise meanwhile. A computer that sleeps
 * stops its timers, not its clock.
 */
export function isTooLate(operation: ApolloLink.Operation) {
  return Date.now() - firstTries.get(operation)! >= longestWait;
}
