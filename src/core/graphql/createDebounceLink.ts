import { ApolloLink } from "@apollo/client/link";
import { Observable, Subject, type Subscription } from "rxjs";
import type { GraphqlOperationContext } from "./GraphqlOperationContext";

/** Everybody who waits for the one request of a key. */
interface Burst {
  answers: Subject<ApolloLink.Result>;
  timer?: ReturnType<typeof setTimeout>;
  request?: Subscription;
}

const usualTimeout = 300;

/** Sends only the last of a burst of operations with the same `debounceKey`, and gives its answer to all callers. */
export function createDebounceLink(): ApolloLink {
  const bursts = new Map<string, Burst>();

  return new ApolloLink((operation, forward) => {
    const { debounceKey: key, debounceTimeout } = operation.getContext() as GraphqlOperationContext;
    if (!key) return forward(operation);

    return new Observable<ApolloLink.Result>((caller) => {
      const burst: Burst = bursts.get(key) ?? { answers: new Subject() };
      bursts.set(key, burst);
      const waiting = burst.answers.subscribe(caller);
      clearTimeout(burst.timer);
      burst.timer = setTimeout(() => {
        bursts.delete(key);
        burst.request = forward(operation).subscribe(burst.answers);
      }, debounceTimeout || usualTimeout);

      return () => {
        waiting.unsubscribe();
        if (burst.answers.observed) return;
        clearTimeout(burst.timer);
        if (bursts.get(key) === burst) bursts.delete(key);
        burst.request?.unsubscribe();
      };
    });
  });
}
