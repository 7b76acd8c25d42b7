/*
 * Finds the tables by matching the text of the SQL, not by parsing it. Names that turn out to be
 * views or functions of the public schema have their own definitions searched in turn, until
 * nothing new appears. Those definitions are read once and shared by later calls.
 */
import type { Database } from "../database/database";

let definitions: Promise<Map<string, string>> | undefined;

/** The tables that SQL reads, also through views and functions: a live query wakes up for them alone. */
export async function findTables(query: Database["query"], statements: string[]): Promise<Set<string>> {
  definitions ??= readDefinitions(query);
  const known = await definitions;
  const found = new Set<string>();
  const pending = [...statements];
  for (let sql = pending.pop(); sql !== undefined; sql = pending.pop()) {
    for (const [, source, called] of sql.matchAll(/\b(?:from|join)\s+\(*"?(\w+)"?|"?(\w+)"?\(/gi)) {
      const name = source ?? called!;
      // Also ends the search when functions or views refer to each other in a circle.
      if (found.has(name)) continue;
      const definition = known.get(name);
      // A call such as `count(` is dropped unless a definition is known, while a name after from
      // or join counts as a table without one.
      if (definition === undefined && !source) continue;
      found.add(name);
      if (definition !== undefined) pending.push(definition);
    }
  }
  return found;
}

async function readDefinitions(query: Database["query"]) {
  const rows = await query<{ name: string; definition: string }>(
    `select proname as name, prosrc as definition from pg_proc where pronamespace = 'public'::regnamespace
     union all
     select viewname, definition from pg_views where schemaname = 'public'`,
  );
  return new Map(rows.map((row) => [row.name, row.definition]));
}
