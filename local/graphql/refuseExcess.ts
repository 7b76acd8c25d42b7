import {
  type DocumentNode,
  type FragmentDefinitionNode,
  type GraphQLNamedType,
  type GraphQLSchema,
  getNamedType,
  isIntrospectionType,
  isObjectType,
  SchemaMetaFieldDef,
  type SelectionSetNode,
  TypeMetaFieldDef,
} from "graphql";
import { OperationRefusal } from "./OperationRefusal";

// The database answers one question after another: what takes it seconds keeps everybody waiting. The widest screens ask
// for 16 root fields and 164 objects.
const mostRootFields = 32;
const mostObjects = 300;
/** Relationships lead round in circles, and each round multiplies the rows: this many are enough for every screen. */
const mostRounds = 3;

/** What tools ask to learn the schema. */
const schemaFields: Record<string, typeof SchemaMetaFieldDef> = {
  __schema: SchemaMetaFieldDef,
  __type: TypeMetaFieldDef,
};

/** Refuses a document that asks for more than any screen could show. */
export function refuseExcess(schema: GraphQLSchema, { definitions }: DocumentNode) {
  const fragments = new Map(
    definitions
      .filter((node): node is FragmentDefinitionNode => node.kind === "FragmentDefinition")
      .map((fragment) => [fragment.name.value, fragment]),
  );
  let rootFields = 0;
  let objects = 0;
  for (const node of definitions) {
    if (node.kind !== "OperationDefinition") continue;
    [rootFields, objects] = [0, 0];
    descend(schema.getRootType(node.operation), node.selectionSet, []);
  }

  function descend(type: GraphQLNamedType | null | undefined, set: SelectionSetNode, passed: string[]) {
    if (!isObjectType(type)) return;
    for (const node of set.selections) {
      if (node.kind === "InlineFragment") {
        descend(type, node.selectionSet, passed);
        continue;
      }
      if (node.kind === "FragmentSpread") {
        descend(type, fragments.get(node.name.value)!.selectionSet, passed);
        continue;
      }
      if (passed.length === 0) rootFields += 1;
      if (rootFields > mostRootFields) refuse(`has more than ${mostRootFields} root fields`);
      const schemaField = schemaFields[node.name.value];
      // Each further name for a part of the schema writes all of that part out once more.
      if (node.alias && (schemaField || isIntrospectionType(type))) refuse("gives parts of the schema other names");
      const field = schemaField ?? type.getFields()[node.name.value];
      if (!field || !node.selectionSet) continue;
      objects += 1;
      if (objects > mostObjects) refuse(`asks for more than ${mostObjects} objects`);
      const next = getNamedType(field.type);
      const rounds = passed.filter((name) => name === next.name).length + 1;
      if (rounds > mostRounds && !isIntrospectionType(next))
        refuse("goes round in circles: it comes by the same table too often");
      descend(next, node.selectionSet, [...passed, next.name]);
    }
  }
}

function refuse(why: string): never {
  throw new OperationRefusal("validation-failed", `The document ${why}`);
}
