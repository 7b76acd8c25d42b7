import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useQuery } from "@apollo/client/react";
import { equal } from "@wry/equality";
import { useEffect, useRef, useState } from "react";
import { liveLine } from "@/core/graphql/liveLine";
import { subscriptionOf } from "./subscriptionOf";

/** How many milliseconds a push may take before a request asks as well. */
const patience = 2_000;

/**
 * Runs a query and keeps its result current: the same document is also sent as a subscription, which may have one
 * root field only. Each pushed answer takes the place of the query's data, for every screen that watches it.
 */
export function useLiveQuery<Data, Variables extends OperationVariables>(
  query: TypedDocumentNode<Data, Variables>,
  options: useQuery.Options<NoInfer<Data>, NoInfer<Variables>>,
) {
  const { skip } = options;
  const variablesKey = JSON.stringify(options.variables);

  // The first push holds the whole answer: where the line is open already, a request would only fetch it twice.
  const [source, setSource] = useState({ variablesKey, isLine: liveLine.isOpen });
  const isLine = source.variablesKey === variablesKey ? source.isLine : liveLine.isOpen;
  if (source.variablesKey !== variablesKey) setSource({ variablesKey, isLine });

  const result = useQuery(query, isLine ? { ...options, fetchPolicy: "cache-only" } : options);
  const { client, data } = result;
  const [liveError, setLiveError] = useState<Error>();
  const lastPush = useRef<Data>(undefined);
  const writeLastPush = useRef<() => void>(undefined);

  useEffect(() => {
    if (skip) return;
    const variables: Variables = variablesKey && JSON.parse(variablesKey);
    const request = () => setSource({ variablesKey, isLine: false });
    const timer = setTimeout(request, patience);
    // Written below, where the query finds it: by itself each push would go into the cache twice.
    const question = { query: subscriptionOf(query), variables, fetchPolicy: "no-cache" } as const;
    const live = client.subscribe(question).subscribe(({ data: push, error }) => {
      clearTimeout(timer);
      setLiveError(error);
      if (!push) return request();
      lastPush.current = push;
      writeLastPush.current = () => client.writeQuery({ query, variables, data: push });
      writeLastPush.current();
    });
    return () => {
      clearTimeout(timer);
      live.unsubscribe();
      setLiveError(undefined);
      lastPush.current = undefined;
    };
  }, [client, query, variablesKey, skip]);

  // A push may overtake the answer to a request, which then tells what was true before.
  useEffect(() => {
    if (!result.loading) writeLastPush.current?.();
    writeLastPush.current = undefined;
  }, [result.loading]);

  // So may it overtake the answer to a save. Which of the two is newer only the back end knows, unless another push follows.
  useEffect(() => {
    const timer = setTimeout(() => {
      if (!lastPush.current || equal(data, lastPush.current)) return;
      const variables: Variables = variablesKey && JSON.parse(variablesKey);
      client.query({ query, variables, fetchPolicy: "network-only" }).catch(() => {});
    }, patience);
    return () => clearTimeout(timer);
  }, [client, query, variablesKey, data]);

  const loading = result.loading || (isLine && !skip && !result.data);
  return { ...result, loading, error: result.error ?? liveError };
}
