import { ApolloLink } from "@apollo/client/link";
import { Observable, type Subscription } from "rxjs";

const rejectionCodes = ["invalid-jwt", "access-denied"];

/** Sends an operation once more when the data interface refuses its credentials; the second outcome counts. */
export function createRejectedTokenLink(onRejection: () => void): ApolloLink {
  return new ApolloLink(
    (operation, forward) =>
      new Observable((observer) => {
        let subscription: Subscription | undefined;
        let hasTriedAgain = false;
        const send = () => {
          subscription = forward(operation).subscribe({
            next: (result) => {
              const isRefused = isRejection(result);
              if (hasTriedAgain || !isRefused) {
                // A live query may outlast several tokens.
                hasTriedAgain = isRefused;
                return observer.next(result);
              }
              hasTriedAgain = true;
              onRejection();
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

function isRejection({ errors }: ApolloLink.Result) {
  return errors?.some(({ extensions }) => rejectionCodes.includes(extensions?.code as string)) ?? false;
}
