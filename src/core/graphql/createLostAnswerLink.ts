import { ApolloLink } from "@apollo/client/link";
import { getMainDefinition } from "@apollo/client/utilities";
import type { FieldNode } from "graphql";
import { defer, mergeMap, retry, throwError, timer } from "rxjs";
import { isPageEnding } from "../pageEnd";
import type { GraphqlOperationContext } from "./GraphqlOperationContext";
import { isTooLate, noteFirstTry } from "./isTooLate";

/** Milliseconds before each further try. The network that has lost an answer may need a moment. */
const pauses = [0, 1_000];

/**
 * Sends a change again when no answer came: it may have been stored all the same. A second try that finds no row answers so,
 * and whoever sent it has to look what became of the first. `onTooLate`: the change fails after a time in which much else may
 * have happened.
 */
export function createLostAnswerLink(onTooLate: () => void): ApolloLink {
  return new ApolloLink((operation, forward) => {
    if (!mayGoTwice(operation)) return forward(operation);
    noteFirstTry(operation);
    const waitForNextTry = (error: unknown, attempt: number) => {
      const failure = throwError(() => error);
      if (!isAnswerMissing(error) || isPageEnding()) return failure;
      const mayGo = () => {
        if (!isTooLate(operation)) return [true];
        onTooLate();
        return failure;
      };
      return timer(pauses[attempt - 1]!).pipe(mergeMap(mayGo));
    };
    return defer(() => forward(operation)).pipe(retry({ count: pauses.length, delay: waitForNextTry }));
  });
}

/** Browsers tell every failure of the network so; what was called off, and what a server refuses, has names of its own. */
function isAnswerMissing(error: unknown) {
  return error instanceof TypeError;
}

function mayGoTwice(operation: ApolloLink.Operation) {
  const { isHarmlessTwice } = operation.getContext() as GraphqlOperationContext;
  if (isHarmlessTwice !== undefined) return isHarmlessTwice;
  const fields = getMainDefinition(operation.query).selectionSet.selections as FieldNode[];
  return fields.every(
    ({ name, arguments: given = [] }) =>
      /^(update|delete)_/.test(name.value) &&
      // `_append` and its like go on from what is there.
      given.every((argument) => !argument.name.value.startsWith("_") || argument.name.value === "_set"),
  );
}
