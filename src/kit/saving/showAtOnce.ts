import type { ApolloCache } from "@apollo/client";

/** Shows a change of the cache before it is stored. Returns how it is taken away again. */
export function showAtOnce(cache: ApolloCache, change: (cache: ApolloCache) => unknown) {
  const layer = crypto.randomUUID();
  cache.recordOptimisticTransaction(change, layer);
  return () => cache.removeOptimistic(layer);
}
