import type { Table } from "@/schema/dictionary/model";
import { getKey, quote, type Statement } from "./Statement";

/** SQL for the key of a row as text, which `rowsByKey` reads. */
export function keyOf(table: Table, alias: string) {
  return `json_build_array(${getKey(table)
    .map(({ name }) => `${alias}.${quote(name)}`)
    .join(", ")})::text`;
}

/** `<table> <alias> join <keys>` for the rows with these keys, in their order (`found.place`). */
export function rowsByKey(statement: Statement, table: Table, alias: string, keys: string[], join = "join") {
  const list = `json_array_elements(${statement.value(
    keys.map((key) => JSON.parse(key)),
    "json",
  )}) with ordinality found (key, place)`;
  const condition = getKey(table)
    .map(
      ({ name, type }, index) =>
        `${alias}.${quote(name)} = (found.key ->> ${index})::${type.endsWith("_enum") ? "text" : type}`,
    )
    .join(" and ");
  return `${quote(table.name)} ${alias} ${join} ${list} ${join === "join" ? "on" : "where"} ${condition}`;
}
