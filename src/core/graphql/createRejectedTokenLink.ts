/*
 * Passes an operation on and watches its results for a refusal of the credentials. The first
 * refusal is held back: `onRejection` hears of it, then the same operation is forwarded anew, and
 * the caller sees only what comes of that. `noteFirstTry` has to run before the first `send`,
 * because `isStale` measures from it.
 */
import { ApolloLink } from "@apollo/client/link";
import { Observable, type Subscription } from "rxjs";
import { isTooLate, noteFirstTry } from "./isTooLate";

const rejectionCodes = ["invalid-jwt", "access-denied"] as const;
type RejectionCode = (typeof rejectionCodes)[number];

/** Sends an operation once more when the data interface refuses its credentials; the second outcome counts. */
export function createRejectedTokenLink(onRejection: (code: RejectionCode) => void): ApolloLink {
  return new ApolloLink(
    (operation, forward) =>
      new Observable((observer) => {
        let subscription: Subscription | undefined;
        let hasTriedAgain = false;
        // Only a change grows stale: one refused a minute or more after its first try hands the
        // refusal to the caller. Queries and subscriptions are repeated at any age.
        const isStale = () => isTooLate(operation) && operation.operationType === "mutation";
        noteFirstTry(operation);
        const send = () => {
          subscription = forward(operation).subscribe({
            next: (result) => {
              const rejection = findRejection(result);
              // A good result clears the mark, so only two refusals in a row reach the caller.
              if (hasTriedAgain || !rejection || isStale()) {
                // A live query may outlast several tokens.
                hasTriedAgain = Boolean(rejection);
                return observer.next(result);
              }
              hasTriedAgain = true;
              onRejection(rejection);
              subscription?.unsubscribe();
              // The answer may come while `subscribe` is still running.
              queueMicrotask(() => !observer.closed && send());
            },
            error: (error) => {
              console.error("[Network error]:", error);
              observer.error(error);
            },
            complete: () => observer.complete(),
          });
        };
        send();
        return () => subscription?.unsubscribe();
      }),
  );
}

function findRejection({ errors = [] }: ApolloLink.Result) {
  // The order of `rejectionCodes` decides, not that of the errors: with both present,
  // "invalid-jwt" is reported.
  return rejectionCodes.find((code) => errors.some(({ extensions }) => extensions?.code === code));
}
