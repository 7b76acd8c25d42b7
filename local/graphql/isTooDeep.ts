import {
  type DocumentNode,
  type FragmentDefinitionNode,
  type GraphQLNamedType,
  type GraphQLSchema,
  getNamedType,
  isObjectType,
  type SelectionSetNode,
} from "graphql";

/** Relationships lead round in circles, and each round multiplies the rows: this many are enough for every screen. */
const mostRounds = 3;

/** Whether some way through the document comes by the same table too often. */
export function isTooDeep(schema: GraphQLSchema, { definitions }: DocumentNode): boolean {
  const fragments = new Map(
    definitions
      .filter((node): node is FragmentDefinitionNode => node.kind === "FragmentDefinition")
      .map((fragment) => [fragment.name.value, fragment]),
  );

  return definitions.some(
    (node) => node.kind === "OperationDefinition" && descend(schema.getRootType(node.operation), node.selectionSet, []),
  );

  function descend(type: GraphQLNamedType | null | undefined, set: SelectionSetNode, passed: string[]): boolean {
    if (!isObjectType(type)) return false;
    return set.selections.some((node) => {
      if (node.kind === "InlineFragment") return descend(type, node.selectionSet, passed);
      if (node.kind === "FragmentSpread") return descend(type, fragments.get(node.name.value)!.selectionSet, passed);
      const field = type.getFields()[node.name.value];
      if (!field || !node.selectionSet) return false;
      const next = getNamedType(field.type);
      const rounds = passed.filter((name) => name === next.name).length + 1;
      return rounds > mostRounds || descend(next, node.selectionSet, [...passed, next.name]);
    });
  }
}
