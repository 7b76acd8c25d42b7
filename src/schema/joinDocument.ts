import type { TypedDocumentNode } from "@apollo/client";
import type { DefinitionNode, DocumentNode } from "graphql";

/**
 * A generated document: its own definition with those of the fragments it spreads. Pages load a shared fragment once, and
 * a document holds it once, however many ways lead to it: the server refuses a second one. The fragments are looked up at
 * the first use, so that files may spread each other's.
 */
export function joinDocument<Result, Variables>(
  definition: unknown,
  getFragments: () => DocumentNode[] = () => [],
): TypedDocumentNode<Result, Variables> {
  let definitions: DefinitionNode[] | undefined;
  return {
    kind: "Document" as DocumentNode["kind"],
    get definitions() {
      const spread = () => getFragments().flatMap((fragment) => fragment.definitions);
      definitions ??= [...new Set([definition as DefinitionNode, ...spread()])];
      return definitions;
    },
  };
}
