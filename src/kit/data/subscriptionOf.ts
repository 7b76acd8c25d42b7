import type { TypedDocumentNode } from "@apollo/client";
import { Kind, OperationTypeNode } from "graphql";

/** The subscription to a query: the same name, variables, selection and fragments. */
export function subscriptionOf<Data, Variables>(query: TypedDocumentNode<Data, Variables>) {
  return {
    ...query,
    definitions: query.definitions.map((definition) =>
      definition.kind === Kind.OPERATION_DEFINITION
        ? { ...definition, operation: OperationTypeNode.SUBSCRIPTION }
        : definition,
    ),
  } as TypedDocumentNode<Data, Variables>;
}
