import { type DocumentNode, Kind, OperationTypeNode } from "graphql";

const subscriptions = new WeakMap<object, unknown>();

/**
 * The subscription to a query: the same name, variables, selection and fragments. Each is made once: the client reads a
 * document that it hasn't met from end to end, just when a page opens.
 */
export function subscriptionOf<Document extends DocumentNode>(query: Document) {
  const subscription = subscriptions.get(query) ?? {
    ...query,
    definitions: query.definitions.map((definition) =>
      definition.kind === Kind.OPERATION_DEFINITION
        ? { ...definition, operation: OperationTypeNode.SUBSCRIPTION }
        : definition,
    ),
  };
  subscriptions.set(query, subscription);
  return subscription as Document;
}
