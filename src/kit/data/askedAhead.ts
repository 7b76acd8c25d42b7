import type { ApolloClient, DocumentNode, OperationVariables, WatchQueryFetchPolicy } from "@apollo/client";
import { useEffect, useState } from "react";

/** Questions whose answer the next page takes as it is. */
const askedAhead = new Set<DocumentNode>();

/** Asks what the next page will show, while the way there still takes its time. */
export function askAhead(client: ApolloClient, query: DocumentNode, variables: OperationVariables) {
  if (askedAhead.has(query)) return;
  askedAhead.add(query);
  // A failure is told when the page itself asks.
  client.query({ query, variables, fetchPolicy: "network-only" }).catch(() => {});
}

/** For an answer that has just come. */
export function keepForNextPage(query: DocumentNode) {
  askedAhead.add(query);
}

export function forgetAhead(query: DocumentNode) {
  askedAhead.delete(query);
}

/** For the question with which a page begins: takes the answer that was asked for ahead, once; later ones are asked anew. */
export function useAskedAheadPolicy(query: DocumentNode) {
  const [fetchPolicy] = useState<WatchQueryFetchPolicy>(askedAhead.has(query) ? "cache-first" : "cache-and-network");
  useEffect(() => forgetAhead(query), [query]);
  return fetchPolicy;
}
