import type { Table } from "./dictionary/model";

const scalarNames: Record<string, string> = { int: "Int", text: "String", boolean: "Boolean", float: "float8" };

/** The GraphQL name of a column's type. */
export function getGraphqlType(type: string) {
  return scalarNames[type] ?? type;
}

/** A definition with its fields; nothing when there are none, since an empty one is no valid GraphQL. */
export function define(head: string, fields: string[]) {
  return fields.length === 0 ? [] : [`${head} {\n${fields.map((field) => `  ${field}`).join("\n")}\n}`];
}

export function listColumnsOf(table: Table, types: string[]) {
  return table.columns.filter((column) => types.includes(column.type));
}

/** What every list of rows takes. */
export function getListArguments(table: string) {
  return `limit: Int, offset: Int, order_by: [${table}_order_by!], where: ${table}_bool_exp`;
}

/** The primary key as arguments or input fields; empty for a view or a table without one. */
export function getKeyFields(table: Table) {
  const key = table.constraints.find((constraint) => constraint.kind === "primary")?.columns ?? [];
  return key.map((name) => {
    const column = table.columns.find((candidate) => candidate.name === name)!;
    return `${name}: ${getGraphqlType(column.type)}!`;
  });
}
