import { dictionary } from "@/schema/dictionary/dictionary";
import type { Database } from "../database/database";
import { createRandom } from "./createRandom";
import { moment } from "./days";
import { insertRows } from "./insertRows";

type Row = Record<string, unknown>;

/** Rows whose numbers people read begin where a pharmacy of some years would be. */
const firstNumbers: Record<string, number> = { patient: 1001, order: 4001, invoice: 3001, fax: 7001, price_quote: 501 };

/** Gathers the rows of the demo, which know each other's keys, and writes them table by table. */
export class Seeds {
  readonly random = createRandom(20);
  private readonly tables = new Map<string, Row[]>();

  /** Adds a row and gives it its key. Without a time of its own it is a month old. */
  add<Added extends Row>(table: string, row: Added): Added & { id: number } {
    const rows = this.tables.get(table) ?? [];
    this.tables.set(table, rows);
    const columns = columnsOf(table);
    const complete: Row = { ...row };
    for (const name in row) {
      if (!columns.some((column) => column.name === name)) throw new Error(`${table} has no column ${name}`);
    }
    for (const { name, type } of columns) {
      if (complete[name] !== undefined) continue;
      if (name === "id") complete.id = type === "uuid" ? this.random.uuid() : (firstNumbers[table] ?? 1) + rows.length;
      if (name === "created_at") complete.created_at = moment(-30);
    }
    if (columns.some(({ name }) => name === "updated_at")) complete.updated_at ??= complete.created_at ?? moment(-30);
    rows.push(complete);
    return complete as Added & { id: number };
  }

  /** The row that was added last, to tell more about it. */
  last(table: string): Row {
    return this.tables.get(table)!.at(-1)!;
  }

  async write(query: Database["query"]) {
    for (const [table, rows] of this.tables) {
      // Seeds note more on their rows than the table holds.
      const names = columnsOf(table).map(({ name }) => name);
      const known = rows.map((row) => Object.fromEntries(Object.entries(row).filter(([name]) => names.includes(name))));
      // Rows that the database made on its own for earlier tables: these here tell more.
      await query(`delete from "${table}"`);
      await insertRows(query, table, known);
      // Without it the database expects empty tables: what follows, and the list of orders, takes several times as long.
      await query(`analyze "${table}"`);
    }
    const numbered = [...this.tables.keys()].filter((table) =>
      columnsOf(table).some(({ name, default: value }) => name === "id" && value === "sequence"),
    );
    for (const table of numbered) {
      await query(`select setval(pg_get_serial_sequence('"${table}"', 'id'), max(id)) from "${table}"`);
    }
  }
}

function columnsOf(table: string) {
  const found = dictionary.tables.get(table);
  if (!found) throw new Error(`No table ${table}`);
  return found.columns;
}
