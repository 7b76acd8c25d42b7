import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useRef } from "react";
import { fail } from "@/core/utilities/fail";
import { useLiveQuery } from "./useLiveQuery";

/**
 * The record that a page is about, as it stands at any moment; none until it has come. A page whose record doesn't exist
 * fails, as one does whose record can't be had.
 */
export function useLiveRecord<Data, Variables extends OperationVariables, Item>(
  query: TypedDocumentNode<Data, Variables>,
  variables: NoInfer<Variables>,
  read: (data: Data) => Item | null | undefined,
): Item | undefined {
  const key = JSON.stringify(variables);
  const { data, error } = useLiveQuery(query, { variables });
  const shown = useRef<{ key: string; data: Data }>(undefined);
  if (data) shown.current = { key, data: data as Data };

  // Stays while the same record is asked for again. That of another address doesn't.
  if (shown.current?.key === key) return read(shown.current.data) ?? fail(`There is no record for ${key}`);
  if (error) throw error;
  return undefined;
}
