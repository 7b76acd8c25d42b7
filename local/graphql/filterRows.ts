import type { Relationship, Table } from "@/schema/dictionary/model";
import { OperationRefusal } from "./OperationRefusal";
import { findField, getTable, quote, type Statement } from "./Statement";

export type Filter = Record<string, unknown>;

const operators: Record<string, string> = {
  _eq: "=",
  _neq: "<>",
  _gt: ">",
  _gte: ">=",
  _lt: "<",
  _lte: "<=",
  _ilike: "ilike",
};

/** A `where` argument as a condition on the row `alias`. */
export function filterRows(statement: Statement, table: Table, alias: string, filter: Filter): string {
  const conditions = Object.entries(filter).flatMap(([name, value]) => {
    // An absent list or object is no condition.
    if (value === null || value === undefined) return [];
    const inner = (part: unknown) => filterRows(statement, table, alias, part as Filter);
    if (name === "_and") return (value as Filter[]).map(inner);
    if (name === "_or")
      return [
        `(${
          dropImplied(value as Filter[])
            .map(inner)
            .join(" or ") || "false"
        })`,
      ];
    if (name === "_not") return [`not ${inner(value)}`];
    return [filterField(statement, table, alias, name, value as Filter)];
  });
  return conditions.length === 0 ? "true" : `(${conditions.join(" and ")})`;
}

/**
 * Who has no related row at all has none of some kind either. An alternative that says no more than another one only
 * keeps the database from finding such rows together.
 */
function dropImplied(alternatives: Filter[]) {
  const readAbsent = ({ _not: absent }: Filter) => Object.entries((absent ?? {}) as Record<string, Filter | null>)[0];
  return alternatives.filter((alternative) => {
    const [name, condition] = readAbsent(alternative) ?? [];
    const isAny = condition && Object.keys(condition).length === 0;
    return !isAny || !alternatives.some((other) => other !== alternative && readAbsent(other)?.[0] === name);
  });
}

function filterField(statement: Statement, table: Table, alias: string, name: string, filter: Filter) {
  const relationship = table.relationships.find((candidate) => candidate.name === name);
  if (relationship) {
    const other = statement.nextAlias();
    const condition = filterRows(statement, getTable(relationship.target), other, filter);
    return `exists (select from ${joinRelated(statement, table, relationship, alias, other, condition)})`;
  }
  const field = findField(table, name)!;
  const sql = statement.field(table, field, alias);
  const comparisons = Object.entries(filter).map(([operator, value]) => {
    if (value === null)
      throw new OperationRefusal("validation-failed", `Unexpected null value for ${operator} of ${name}`);
    // A few patterns over long texts take seconds, and everybody else waits.
    if (operator === "_ilike" && !statement.isStaff) statement.refuse("Searching by a pattern");
    if (operator === "_is_null") return `${sql} is ${value ? "" : "not "}null`;
    if (operator === "_in") return `${sql} = any (${statement.values(value as unknown[], field.type)})`;
    if (operator === "_nin") return `${sql} <> all (${statement.values(value as unknown[], field.type)})`;
    return `${sql} ${operators[operator]} ${statement.value(value, field.type)}`;
  });
  return comparisons.length === 0 ? "true" : comparisons.join(" and ");
}

/** The rows behind a relationship that the caller sees and that meet the condition: `<target> <other> where ...`. */
export function joinRelated(
  statement: Statement,
  table: Table,
  { target, on }: Relationship,
  alias: string,
  other: string,
  condition = "true",
) {
  const join = on
    .map(([here, there]) => `${other}.${quote(there)} = ${statement.reveal(table, here, alias)}`)
    .join(" and ");
  // Relationships lead round in circles: what a condition sorts out counts, too.
  const counted = statement.isStaff ? condition : `case when count_row() then ${condition} end`;
  return `${quote(target)} ${other} where ${join} and ${statement.visible(target, other)} and ${counted}`;
}
