import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useRef } from "react";
import { useLiveQuery } from "./useLiveQuery";

/**
 * The record that a page is about, as it stands at any moment; none until it has come. `read` takes it out of the answer,
 * and fails when there is none.
 */
export function useLiveRecord<Data, Variables extends OperationVariables, Item>(
  query: TypedDocumentNode<Data, Variables>,
  variables: NoInfer<Variables>,
  read: (data: Data) => Item,
): Item | undefined {
  const key = JSON.stringify(variables);
  const { data, error } = useLiveQuery(query, { variables });
  const shown = useRef<{ key: string; data: Data }>(undefined);
  if (data) shown.current = { key, data: data as Data };

  // Stays while the same record is asked for again. That of another address doesn't.
  if (shown.current?.key === key) return read(shown.current.data);
  if (error) throw error;
  return undefined;
}
