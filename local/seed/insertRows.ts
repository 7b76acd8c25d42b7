import type { Database } from "../database/database";

type Row = Record<string, unknown>;

/** Adds many rows with one statement. Columns that no row names take their defaults. */
export async function insertRows(query: Database["query"], table: string, rows: Row[]) {
  if (rows.length === 0) return;
  const columns = [...new Set(rows.flatMap(Object.keys))].map((name) => `"${name}"`).join(", ");
  await query(
    `insert into "${table}" (${columns}) select ${columns} from json_populate_recordset(null::"${table}", $1::json)`,
    [JSON.stringify(rows)],
  );
}
