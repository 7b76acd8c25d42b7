/*
 * Builds the SQL for a root field by sorting its name into one of four ways: a search function, a
 * row by its key, an aggregate or a list. Where rows of a table are read, the `from` text already
 * carries the condition for what the caller may see, and the select helpers add the chosen fields
 * and the given arguments. The alias taken at the start ties these pieces together.
 */
import { dictionary } from "@/schema/dictionary/dictionary";
import type { RootFunction, Table } from "@/schema/dictionary/model";
import type { SelectedField } from "./Selection";
import { getKey, getTable, quote, type Statement } from "./Statement";
import { selectAggregate, selectList, selectOne, usualOrder } from "./selectRows";

/**
 * SQL for one root field of a query: the whole answer as one JSON value. With a `knownCount` an aggregate need not look for
 * its rows.
 */
export function readQuery(statement: Statement, field: SelectedField, knownCount?: number): string {
  const alias = statement.nextAlias();
  const search = dictionary.functions.find((candidate) => candidate.name === field.name);
  if (search) return readSearch(statement, field, search, alias);

  const [table, kind] = readName(field.name);
  const { arguments: given } = field;
  const visible = statement.visible(table.name, alias);
  if (kind === "_by_pk") {
    const key = getKey(table).map(
      ({ name, type }) => `${alias}.${quote(name)} = ${statement.value(given[name], type)}`,
    );
    const from = `${quote(table.name)} ${alias} where ${key.join(" and ")} and ${visible}`;
    return selectOne(statement, table, field.select(table.name), alias, from);
  }
  if (knownCount !== undefined) {
    // The series has as many rows as were counted, 3 for a count of 3 and none for 0, so the
    // source names neither the table nor its conditions.
    const from = () => `generate_series(1, ${knownCount}) ${alias}`;
    return selectAggregate(statement, table, field.select(field.name), alias, { from });
  }
  const atRoot = statement.rightsTo(table.name)?.read?.atRoot;
  // `atRoot` narrows only lists and aggregates asked for directly; the lookup by key has returned
  // before this.
  const shown = `${visible}${atRoot ? ` and ${statement.rule(atRoot, alias)}` : ""}`;
  const from = (condition: string) => `${quote(table.name)} ${alias} where ${shown} and ${condition}`;
  const source = { from, order: usualOrder(statement, table, alias) };
  return kind === "_aggregate"
    ? selectAggregate(statement, table, field.select(`${table.name}_aggregate`), alias, source, given)
    : selectList(statement, table, field.select(table.name), alias, source, given);
}

const openSearches = ["search_drug"];

/** Nobody types more; every further word would be looked for in every row. */
const longestSearch = 200;

/** Searches answer keys and places; the rows are joined to them, so that `where` and `limit` work as on the table. */
function readSearch(statement: Statement, field: SelectedField, search: RootFunction, alias: string) {
  const table = getTable(search.returns);
  const { args, ...list } = field.arguments as { args: Record<string, unknown> };
  if (!statement.isStaff && !openSearches.includes(search.name)) statement.refuse(search.name);
  // The function is called by position, so the entries of `search.args` must stand in the order of
  // its SQL parameters.
  const values = Object.entries(search.args).map(([name, type]) =>
    type === "Int"
      ? statement.value(args[name], "int")
      : statement.value((args[name] as string | null | undefined)?.slice(0, longestSearch), "text"),
  );
  const [key] = getKey(table);
  const found = `${search.name}(${values.join(", ")}) found`;
  const rows = `${quote(table.name)} ${alias} join ${found} on found.key = ${alias}.${quote(key!.name)}`;
  const from = (condition: string) => `${rows} where ${statement.visible(table.name, alias)} and ${condition}`;
  const source = { from, order: "found.place" };
  return selectList(statement, table, field.select(table.name), alias, source, list);
}

function readName(name: string): [table: Table, kind: "" | "_by_pk" | "_aggregate"] {
  for (const kind of ["_by_pk", "_aggregate"] as const) {
    // `order_aggregate` loses its ending and gives the table `order` with the kind `_aggregate`; a
    // name with neither ending is looked up whole.
    const table = name.endsWith(kind) && getTable(name.slice(0, -kind.length));
    if (table) return [table, kind];
  }
  return [getTable(name), ""];
}
