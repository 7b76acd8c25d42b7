/*
 * Writes the part of the schema that changes tables: the mutations, and the inputs and responses
 * they name. Whether a table has a key, constraints or `jsonb` columns decides which optional
 * pieces it gets. `listMutationFields` and `describeWriting` both go by these facts and must stay
 * in step, or a mutation would name an input that is not defined.
 */
import type { Dictionary, Relationship, Table } from "./dictionary/model";
import { define, getGraphqlType, getKeyFields, listColumnsOf } from "./sdl";

/**
 * `used` matters here even though the tables to describe are already filtered by it:
 * `describeWriting` also asks about the targets of relationships, which come from the whole
 * dictionary.
 */
export function isWritable(table: Table) {
  return table.used && table.kind !== "view";
}

export function listMutationFields(table: Table) {
  const { name } = table;
  const key = getKeyFields(table);
  // The conflict input names an enum of the table's constraints, and an enum without values is not
  // allowed.
  const onConflict = table.constraints.length > 0 ? `, on_conflict: ${name}_on_conflict` : "";
  // For `patient_note`, whose `detail` is `jsonb`, this gives `_append: patient_note_append_input,
  // _set: patient_note_set_input`; a table without such a column has `_set` alone.
  const changes = `${listColumnsOf(table, ["jsonb"]).length > 0 ? `_append: ${name}_append_input, ` : ""}_set: ${name}_set_input`;
  return [
    `insert_${name}(objects: [${name}_insert_input!]!${onConflict}): ${name}_mutation_response`,
    `insert_${name}_one(object: ${name}_insert_input!${onConflict}): ${name}`,
    `update_${name}(${changes}, where: ${name}_bool_exp!): ${name}_mutation_response`,
    `update_${name}_many(updates: [${name}_updates!]!): [${name}_mutation_response]`,
    `delete_${name}(where: ${name}_bool_exp!): ${name}_mutation_response`,
    ...(key.length > 0
      ? [
          `update_${name}_by_pk(${changes}, pk_columns: ${name}_pk_columns_input!): ${name}`,
          `delete_${name}_by_pk(${key.join(", ")}): ${name}`,
        ]
      : []),
  ];
}

/** What a mutation of the table takes and answers with. */
export function describeWriting(table: Table, dictionary: Dictionary) {
  const { name, columns, constraints } = table;
  // No column is marked as required, even one that cannot be null. The same list serves
  // `_set_input`, where a change names only some columns, and an insert may leave out those with a
  // default.
  const values = columns.map((column) => `${column.name}: ${getGraphqlType(column.type)}`);
  const onConflict = constraints.length > 0 ? [`on_conflict: ${name}_on_conflict`] : [];
  // Rows of a view cannot be inserted along with their parent.
  const nested = table.relationships.filter(({ target }) => isWritable(dictionary.tables.get(target)!));

  return [
    ...define(`type ${name}_mutation_response`, ["affected_rows: Int!", `returning: [${name}!]!`]),
    ...define(`input ${name}_insert_input`, [...values, ...nested.map(describeNestedInsert)]),
    ...define(`input ${name}_obj_rel_insert_input`, [`data: ${name}_insert_input!`, ...onConflict]),
    ...define(`input ${name}_arr_rel_insert_input`, [`data: [${name}_insert_input!]!`, ...onConflict]),
    ...define(`input ${name}_set_input`, values),
    ...define(
      `input ${name}_append_input`,
      listColumnsOf(table, ["jsonb"]).map((column) => `${column.name}: jsonb`),
    ),
    ...define(`input ${name}_updates`, [`_set: ${name}_set_input`, `where: ${name}_bool_exp!`]),
    ...define(`input ${name}_pk_columns_input`, getKeyFields(table)),
    ...(constraints.length > 0
      ? define(`input ${name}_on_conflict`, [
          `constraint: ${name}_constraint!`,
          `update_columns: [${name}_update_column!]! = []`,
        ])
      : []),
  ];
}

/**
 * The target's name goes into the type, not the relationship's: a list `faxes` of `fax` gives
 * `faxes: fax_arr_rel_insert_input`. The `obj` form takes one row as its `data`, the `arr` form a
 * list.
 */
function describeNestedInsert({ name, kind, target }: Relationship) {
  return `${name}: ${target}_${kind === "object" ? "obj" : "arr"}_rel_insert_input`;
}
