import type { Database } from "../database/database";

type Row = Record<string, unknown>;

/** Adds many rows with few statements: one for each set of columns, since a missing column takes its default. */
export async function insertRows(query: Database["query"], table: string, rows: Row[]) {
  const groups = new Map<string, Row[]>();
  for (const row of rows) {
    const names = Object.keys(row).filter((name) => row[name] !== undefined);
    const columns = names
      .sort()
      .map((name) => `"${name}"`)
      .join(", ");
    groups.set(columns, [...(groups.get(columns) ?? []), row]);
  }
  for (const [columns, group] of groups) {
    await query(
      `insert into "${table}" (${columns}) select ${columns} from json_populate_recordset(null::"${table}", $1::json)`,
      [JSON.stringify(group)],
    );
  }
}
