import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useLastAnswer } from "./useLastAnswer";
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
  const shown = useLastAnswer(key, data as Data | undefined);

  // Stays while the same record is asked for again. That of another address doesn't.
  if (shown?.key === key) return read(shown.data);
  if (error) throw error;
  return undefined;
}
