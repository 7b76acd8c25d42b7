import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useApolloClient } from "@apollo/client/react";

/** Returns the function that asks for a record as it stands now, whatever the cache knows. `read` takes it out of the answer. */
export function useReadNow<Data, Variables extends OperationVariables, Row>(
  query: TypedDocumentNode<Data, Variables>,
  read: (data: Data) => Row,
) {
  const client = useApolloClient();
  return async (variables: Variables) => {
    const { data } = await client.query<Data>({ query, variables, fetchPolicy: "network-only" });
    return data && read(data);
  };
}
