/*
 * Turns nested order arguments into the text that follows `order by`. A plain column becomes one
 * expression; an order by a related table recurses with a fresh alias, and each part that comes
 * back is wrapped in a scalar subselect joined to the outer row. The tie-breaker goes last, so an
 * empty or null order still yields a clause.
 */
import type { Table } from "@/schema/dictionary/model";
import { joinRelated } from "./filterRows";
import { findField, getKey, getTable, quote, type Statement } from "./Statement";

export type Order = Record<string, unknown>;

/** An `order_by` argument as SQL. Rows that it leaves equal stand in the order of their keys, or in the usual one. */
export function orderRows(
  statement: Statement,
  table: Table,
  alias: string,
  orders: Order[] | null | undefined,
  usual?: string,
) {
  const asked = (orders ?? []).flatMap((order) => readOrder(statement, table, alias, order));
  const byKey = getKey(table).map(({ name }) => `${alias}.${quote(name)}`);
  return [...asked, ...(usual ? [usual] : byKey)].join(", ");
}

function readOrder(statement: Statement, table: Table, alias: string, order: Order): string[] {
  return Object.entries(order).flatMap(([name, value]) => {
    if (value === null || value === undefined) return [];
    if (typeof value === "string") {
      return [`${statement.field(table, findField(table, name)!, alias)} ${value.replace("_nulls_", " nulls ")}`];
    }

    const other = statement.nextAlias();
    const relationship = table.relationships.find(
      (candidate) => candidate.name === name || `${candidate.name}_aggregate` === name,
    )!;
    const target = getTable(relationship.target);
    const isAggregate = name !== relationship.name;
    const inner = isAggregate ? ((value as { max?: Order }).max ?? {}) : (value as Order);
    return readOrder(statement, target, other, inner).map((part) => {
      // The direction has to stand outside the subselect, so it is cut off the end: `b.name desc
      // nulls last` becomes `(select b.name from ... limit 1) desc nulls last`.
      const [, sql, direction] = /^(.+) ((?:asc|desc)(?: nulls \w+)?)$/s.exec(part)!;
      const wanted = isAggregate ? `max(${sql})` : sql;
      const one = isAggregate ? "" : " limit 1";
      return `(select ${wanted} from ${joinRelated(statement, table, relationship, alias, other)}${one}) ${direction}`;
    });
  });
}
