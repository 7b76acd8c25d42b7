/*
 * Builds the SQL that answers a selection with JSON made by the database itself, so that nested
 * lists and objects come back in one statement. Each field becomes a column named by its key in
 * the answer, and `row_to_json` makes these names the keys of the object. A relationship becomes a
 * subquery under a fresh alias, built by the same functions, so the recursion follows the depth of
 * the document. The shared `Statement` collects parameters, hands out aliases and applies the
 * caller's rights.
 */
import type { Table } from "@/schema/dictionary/model";
import { type Filter, filterRows, joinRelated } from "./filterRows";
import { type Order, orderRows } from "./orderRows";
import type { SelectedField, Selection } from "./Selection";
import { findField, getKey, getTable, quote, type Statement } from "./Statement";

interface ListArguments {
  where?: Filter | null;
  order_by?: Order[] | null;
  limit?: number | null;
  offset?: number | null;
}

/** Where rows come from: `<table> <alias> where ... and <condition>`, and the order that they have by themselves. */
interface Source {
  /**
   * The condition is handed in rather than appended, since only the source knows where its `where`
   * stands. Without a filter it is `true`.
   */
  from: (condition: string) => string;
  order?: string;
}

/** SQL for the rows of a table as a JSON list. */
export function selectList(
  statement: Statement,
  table: Table,
  selection: Selection,
  alias: string,
  source: Source,
  list: ListArguments = {},
) {
  const rows = `select ${selectFields(statement, table, selection, alias)} from ${narrow(statement, table, alias, source, list)}`;
  // `json_agg` over no rows gives null, not an empty list, hence the `coalesce`.
  return `(select coalesce(json_agg(${toJson(statement)}), '[]') from (${rows}) r)`;
}

/** SQL for one row as a JSON object, or null. */
export function selectOne(statement: Statement, table: Table, selection: Selection, alias: string, from: string) {
  return `(select ${toJson(statement)} from (select ${selectFields(statement, table, selection, alias)} from ${from} limit 1) r)`;
}

/** The row `r` as JSON; its length counts, too. */
function toJson({ isStaff }: Statement) {
  return isStaff ? "row_to_json(r)" : "count_length(row_to_json(r))";
}

/** SQL for `<table>_aggregate`. */
export function selectAggregate(
  statement: Statement,
  table: Table,
  selection: Selection,
  alias: string,
  source: Source,
  list: ListArguments = {},
) {
  const answers = [...selection.fields].map(([key, field]) => {
    if (field.name === "__typename") return named(`'${table.name}_aggregate'::text`, key);
    if (field.name === "nodes") {
      return named(selectList(statement, table, field.select(table.name), alias, source, list), key);
    }
    const sums = [...field.select(`${table.name}_aggregate_fields`).fields].map(([name, part]) =>
      named(aggregate(statement, table, part, alias), name),
    );
    // The rows are filtered and cut first and counted outside: with a limit of 10, `count` is at
    // most 10, as `nodes` is. The subquery takes the same alias again, so that the SQL of
    // `aggregate` fits it.
    const rows = `select ${alias}.* from ${narrow(statement, table, alias, source, list, false)}`;
    return named(`(select row_to_json(a) from (select ${sums.join(", ")} from (${rows}) ${alias}) a)`, key);
  });
  return `(select row_to_json(r) from (select ${answers.join(", ")}) r)`;
}

function aggregate(statement: Statement, table: Table, field: SelectedField, alias: string) {
  if (field.name === "count") return "count(*)";
  if (field.name === "__typename") return `'${table.name}_aggregate_fields'::text`;
  const sums = [...field.select(`${table.name}_sum_fields`).fields].map(([key, { name }]) => {
    const column = table.columns.find((candidate) => candidate.name === name);
    return `'${key}', ${column ? `sum(${statement.field(table, column, alias)})` : `'${table.name}_sum_fields'::text`}`;
  });
  return `json_build_object(${sums.join(", ")})`;
}

function narrow(
  statement: Statement,
  table: Table,
  alias: string,
  source: Source,
  { where, order_by: orderBy, limit, offset }: ListArguments,
  needsOrder = true,
) {
  // Sums don't depend on the order of rows, but which rows a limit or an offset leaves does, so a
  // cut needs the order in any case. The check is for numbers because 0 counts as a limit and null
  // as none.
  const isCut = typeof limit === "number" || typeof offset === "number";
  return [
    source.from(where ? filterRows(statement, table, alias, where) : "true"),
    (needsOrder || isCut) && `order by ${orderRows(statement, table, alias, orderBy, source.order)}`,
    typeof limit === "number" && `limit ${statement.value(limit, "int")}`,
    typeof offset === "number" && `offset ${statement.value(offset, "int")}`,
  ]
    .filter(Boolean)
    .join(" ");
}

function selectFields(statement: Statement, table: Table, selection: Selection, alias: string) {
  return [...selection.fields]
    .map(([key, field]) => named(selectField(statement, table, field, alias), key))
    .join(", ");
}

function selectField(statement: Statement, table: Table, field: SelectedField, alias: string): string {
  const { name } = field;
  if (name === "__typename") return `'${table.name}'::text`;

  const column = findField(table, name);
  if (column) {
    const sql = statement.field(table, column, alias);
    const { path } = field.arguments;
    if (typeof path === "string") {
      // `$.a[0].b` becomes the steps `a`, `0`, `b`. Empty parts, as before a leading bracket, are
      // dropped, and a mere `$` leaves no steps, which gives the whole value.
      return `${sql} #> ${statement.values(
        path
          .replace(/^\$\.?/, "")
          .split(/[.[\]"]+/)
          .filter(Boolean),
        "text",
      )}`;
    }
    if (!isTable(column.type)) return sql;
    const other = statement.nextAlias();
    // A function that returns a null row still gives one row in `from`, with all columns null; the
    // condition drops it so that the answer is null. `is not null` wouldn't do instead: for a row
    // it asks that every column has a value.
    const from = `${sql} ${other} where not (${other} is null) and ${statement.visible(column.type, other)}`;
    return selectOne(statement, getTable(column.type), field.select(column.type), other, from);
  }

  const relationship = table.relationships.find((item) => item.name === name || `${item.name}_aggregate` === name)!;
  const target = getTable(relationship.target);
  const other = statement.nextAlias();
  const from = (condition?: string) => joinRelated(statement, table, relationship, alias, other, condition);
  if (name !== relationship.name) {
    const selection = field.select(`${target.name}_aggregate`);
    return selectAggregate(statement, target, selection, other, { from }, field.arguments);
  }
  if (relationship.kind === "array") {
    const order = usualOrder(statement, target, other);
    return selectList(statement, target, field.select(target.name), other, { from, order }, field.arguments);
  }
  const key = getKey(target);
  // Where the relationship points at the whole key of the target, at most one row fits and sorting
  // would be wasted. Otherwise the order decides which row the `limit 1` of `selectOne` keeps.
  const isOnly = key.length === 1 && key[0]!.name === relationship.on[0]![1];
  // Where several rows would fit, the newest one counts.
  const order = isOnly ? "" : ` order by ${key.map(({ name }) => `${other}.${quote(name)} desc`).join(", ")}`;
  return selectOne(statement, target, field.select(target.name), other, from() + order);
}

/** The order that a role's rights give to lists for which the document asks none. */
export function usualOrder(statement: Statement, table: Table, alias: string) {
  // Staff have no list of rights to read an order from. For others `slice` takes off the first and
  // last character of the rule's SQL, because a list such as `a desc, b` can't stand in
  // parentheses after `order by`.
  const order = statement.isStaff ? undefined : statement.readRight(table.name).order;
  return order && statement.rule(order, alias).slice(1, -1);
}

function isTable(type: string) {
  return getTable(type) !== undefined;
}

function named(sql: string, key: string) {
  return `${sql} as ${quote(key)}`;
}
