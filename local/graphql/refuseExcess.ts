import {
  type GraphQLNamedType,
  getArgumentValues,
  getNamedType,
  isInputObjectType,
  isIntrospectionType,
  isObjectType,
  type OperationDefinitionNode,
  SchemaMetaFieldDef,
  type SelectionSetNode,
  TypeMetaFieldDef,
} from "graphql";
import { OperationRefusal } from "./OperationRefusal";
import type { SelectionRequest } from "./Selection";

// The database answers one question after another, and nothing ends one that has begun: what takes it seconds keeps
// everybody waiting. The widest screens ask for 16 root fields and 198 objects.
const mostRootFields = 32;
const mostObjects = 300;
/** Relationships lead round in circles, and each round multiplies the rows: this many are enough for every screen. */
const mostRounds = 3;
/** In one condition or order. */
const mostComparisons = 300;

/** What tools ask to learn the schema. */
const schemaFields: Record<string, typeof SchemaMetaFieldDef> = {
  __schema: SchemaMetaFieldDef,
  __type: TypeMetaFieldDef,
};

/** Refuses an operation that asks for more than any screen could show, be it in its variables. */
export function refuseExcess(
  { operation, selectionSet }: OperationDefinitionNode,
  { schema, fragments, variables }: SelectionRequest,
) {
  let rootFields = 0;
  let objects = 0;
  let comparisons = 0;
  descend(schema.getRootType(operation), selectionSet, []);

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
      count(1);
      const next = getNamedType(field.type);
      const here = isIntrospectionType(next) ? [...passed, ""] : goOn(passed, next.name);
      const given = node.arguments?.length ? getArgumentValues(field, node, variables) : {};
      for (const { name, type } of field.args) {
        comparisons = 0;
        descendInput(getNamedType(type), given[name], here, 1);
      }
      descend(next, node.selectionSet, here);
    }
  }

  /** Conditions and orders lead to other tables as well. Each step doubles the time in which the database plans the next. */
  function descendInput(type: GraphQLNamedType, value: unknown, passed: string[], weight: number) {
    if (!isInputObjectType(type) || !value) return;
    const isCondition = leading.test(type.name);
    for (const [name, part] of [value].flat().flatMap((item) => Object.entries(item as object))) {
      // It reads each text to its end, and an account can have a thousand long ones.
      if (name === "_ilike") count(10);
      const next: GraphQLNamedType = getNamedType(type.getFields()[name]!.type);
      const leadsOn = next !== type && leading.test(next.name);
      // Many records can be changed at once, each under a condition of its own.
      if (!isCondition && leadsOn) comparisons = 0;
      if (isCondition) comparisons += 1;
      if (comparisons > mostComparisons) refuse(`has a condition with more than ${mostComparisons} parts`);
      if (isCondition && leadsOn) {
        count(weight);
        descendInput(next, part, goOn(passed, next.name.replace(leading, "")), 2 * weight);
      } else {
        descendInput(next, part, passed, weight);
      }
    }
  }

  function count(weight: number) {
    objects += weight;
    if (objects > mostObjects) refuse(`asks for more than ${mostObjects} objects`);
  }
}

const leading = /_(bool_exp|order_by)$/;

/** The tables passed on the way, with the next one. */
function goOn(passed: string[], table: string) {
  const rounds = passed.filter((name) => name === table).length + 1;
  if (rounds > mostRounds) refuse("goes round in circles: it comes by the same table too often");
  return [...passed, table];
}

function refuse(why: string): never {
  throw new OperationRefusal("validation-failed", `The document ${why}`);
}
