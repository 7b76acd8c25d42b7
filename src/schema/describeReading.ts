/*
 * Writes the part of the schema that reads tables: root fields, row types with their aggregates,
 * and the inputs for filtering and ordering. A computed field whose type is itself a table returns
 * rows, so it is filtered by that table's input and cannot be ordered by; other computed fields
 * behave like columns. Types refer to each other by names made from the table's, such as
 * `patient_bool_exp`, so a pattern changed in one place must change wherever it is used.
 */
import type { Dictionary, Relationship, Table } from "./dictionary/model";
import { define, getGraphqlType, getKeyFields, getListArguments, listColumnsOf } from "./sdl";

/**
 * These are the dictionary's names for types, not those of GraphQL. `numbers` can be summed;
 * `ordered` decides where a greatest value is offered, which leaves out uuids, booleans, JSON and
 * enums.
 */
const numbers = ["int", "float", "numeric"];
const ordered = [...numbers, "text", "date", "timestamp", "timestamptz"];

export function listQueryFields(table: Table) {
  const { name } = table;
  // Without key fields there is no `_by_pk`: it could not single out a row, and empty parentheses
  // are not valid in a schema.
  const key = getKeyFields(table);
  return [
    `${name}(${getListArguments(name)}): [${name}!]!`,
    `${name}_aggregate(${getListArguments(name)}): ${name}_aggregate!`,
    ...(key.length > 0 ? [`${name}_by_pk(${key.join(", ")}): ${name}`] : []),
  ];
}

/** A table's rows, its aggregates, and the inputs that filter and order them. */
export function describeReading(table: Table, { tables }: Dictionary) {
  const { name, columns, computedFields, relationships } = table;
  const sums = listColumnsOf(table, numbers);
  const fields = [...columns, ...computedFields.filter((field) => !tables.has(field.type))];
  const rows = computedFields.filter((field) => tables.has(field.type));
  const objects = relationships.filter((relationship) => relationship.kind === "object");
  const maxima = listMaxima(table);
  // Must follow the same condition as the `_aggregate_order_by` input below, or a list would refer
  // to an input without fields. `patient_notes` of `account` qualifies, because `patient_note` has
  // the text column `account_uid`. The target has to be in the dictionary.
  const orderedLists = relationships.filter(
    ({ kind, target }) => kind === "array" && listMaxima(tables.get(target)!).length > 0,
  );

  return [
    ...define(`type ${name}`, [
      ...[...columns, ...computedFields].map((field) => {
        // Part of a JSON value can be asked for alone.
        const path = field.type === "json" || field.type === "jsonb" ? "(path: String)" : "";
        // The nullable `payload` of `acquired_patient`, for example, becomes `payload(path:
        // String): jsonb`.
        return `${field.name}${path}: ${getGraphqlType(field.type)}${field.nullable ? "" : "!"}`;
      }),
      ...relationships.flatMap(describeRelationship),
    ]),
    ...define(`type ${name}_aggregate`, [`aggregate: ${name}_aggregate_fields!`, `nodes: [${name}!]!`]),
    ...define(`type ${name}_aggregate_fields`, [
      "count: Int!",
      ...(sums.length > 0 ? [`sum: ${name}_sum_fields!`] : []),
    ]),
    ...define(
      `type ${name}_sum_fields`,
      sums.map((column) => `${column.name}: ${getGraphqlType(column.type)}`),
    ),
    ...define(`input ${name}_bool_exp`, [
      `_and: [${name}_bool_exp!]`,
      `_not: ${name}_bool_exp`,
      `_or: [${name}_bool_exp!]`,
      ...fields.map((field) => `${field.name}: ${getGraphqlType(field.type)}_comparison_exp`),
      ...rows.map((field) => `${field.name}: ${field.type}_bool_exp`),
      ...relationships.map((relationship) => `${relationship.name}: ${relationship.target}_bool_exp`),
    ]),
    ...define(`input ${name}_order_by`, [
      ...fields.map((field) => `${field.name}: order_by`),
      ...objects.map((relationship) => `${relationship.name}: ${relationship.target}_order_by`),
      ...orderedLists.map(
        (relationship) => `${relationship.name}_aggregate: ${relationship.target}_aggregate_order_by`,
      ),
    ]),
    ...define(`input ${name}_aggregate_order_by`, maxima.length > 0 ? [`max: ${name}_max_order_by`] : []),
    ...define(`input ${name}_max_order_by`, maxima),
  ];
}

/** Rows can be ordered by the greatest value in a list that belongs to them. */
function listMaxima(table: Table) {
  return listColumnsOf(table, ordered).map((column) => `${column.name}: order_by`);
}

/**
 * A list gives two fields, its rows and their aggregate, both taking the target's list arguments.
 * Neither can be null: an owner without rows has an empty list. Only an object may be missing, if
 * `nullable` says so.
 */
function describeRelationship({ name, kind, target, nullable }: Relationship) {
  if (kind === "object") return [`${name}: ${target}${nullable ? "" : "!"}`];
  const given = getListArguments(target);
  return [`${name}(${given}): [${target}!]!`, `${name}_aggregate(${given}): ${target}_aggregate!`];
}

/** The comparisons that a filter can make, for each type that a field has. */
export function describeComparisons(tables: Table[], dictionary: Dictionary) {
  const fields = tables.flatMap((table) => [...table.columns, ...table.computedFields]);
  // The set keeps a type once however many tables use it, since a schema may not define an input
  // twice. Types that are tables are left out; their rows are filtered by a `_bool_exp`.
  const types = new Set(fields.filter((field) => !dictionary.tables.has(field.type)).map((field) => field.type));
  // An enum such as `config_source_enum` can be tested for equality, membership and null, but not
  // for greater or less. `String` has those comparisons and `_ilike` as well.
  return [...types]
    .map(getGraphqlType)
    .flatMap((type) =>
      define(`input ${type}_comparison_exp`, [
        `_eq: ${type}`,
        `_in: [${type}!]`,
        "_is_null: Boolean",
        `_neq: ${type}`,
        `_nin: [${type}!]`,
        ...(type.endsWith("_enum") ? [] : [`_gt: ${type}`, `_gte: ${type}`, `_lt: ${type}`, `_lte: ${type}`]),
        ...(type === "String" ? ["_ilike: String"] : []),
      ]),
    );
}
