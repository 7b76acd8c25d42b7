import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useQuery } from "@apollo/client/react";
import { useEffect, useMemo, useRef, useState } from "react";
import { subscriptionOf } from "./subscriptionOf";

/**
 * Runs a query and keeps its result current: the same document is also sent as a subscription, which may have one
 * root field only. Each pushed answer takes the place of the query's data, for every screen that watches it.
 */
export function useLiveQuery<Data, Variables extends OperationVariables>(
  query: TypedDocumentNode<Data, Variables>,
  options: useQuery.Options<NoInfer<Data>, NoInfer<Variables>>,
) {
  const result = useQuery(query, options);
  const { client } = result;
  const { skip } = options;
  const subscription = useMemo(() => subscriptionOf(query), [query]);
  const [liveError, setLiveError] = useState<Error>();
  const writeLastPush = useRef<() => void>(undefined);

  const variablesKey = JSON.stringify(options.variables);
  useEffect(() => {
    if (skip) return;
    const variables: Variables = variablesKey && JSON.parse(variablesKey);
    const live = client.subscribe({ query: subscription, variables }).subscribe(({ data, error }) => {
      setLiveError(error);
      if (!data) return;
      writeLastPush.current = () => client.writeQuery({ query, variables, data });
      writeLastPush.current();
    });
    return () => {
      live.unsubscribe();
      setLiveError(undefined);
    };
  }, [client, query, subscription, variablesKey, skip]);

  // A push may overtake the answer to a request, which then tells what was true before.
  useEffect(() => {
    if (!result.loading) writeLastPush.current?.();
    writeLastPush.current = undefined;
  }, [result.loading]);

  return { ...result, error: result.error ?? liveError };
}
