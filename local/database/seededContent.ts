import type { Database } from "./database";

/**
 * Puts a second copy of all rows beside the tables, so that a test can begin anew in a moment: loading a whole database
 * takes a second.
 */
export async function keepSeededContent(database: Database) {
  await database.query("create schema seeded");
  for (const { schema, name } of await listTables(database)) {
    await database.query(`create table seeded."${name}" as table ${schema}."${name}"`);
  }
  await database.query(
    "create table seeded.sequences as select sequencename::text as name, last_value, start_value from pg_sequences",
  );
}

/** Gives the tables that a test has changed their seeded rows back, and forgets that they were. */
export async function restoreSeededContent(database: Database, changedTables: Set<string>) {
  const tables = await listTables(database);
  await database.transaction(async (query) => {
    // Neither derived columns nor references may act on rows that are right already.
    await query("set local session_replication_role = replica");
    // The payment company's own table does not tell of its changes.
    for (const { schema, name, isSeeded } of tables.filter(
      ({ schema, name }) => schema !== "public" || changedTables.has(name),
    )) {
      await query(`delete from ${schema}."${name}"`);
      if (isSeeded)
        await query(`insert into ${schema}."${name}" overriding system value select * from seeded."${name}"`);
    }
    // Here, where nobody else can write: what is changed from now on is put right the next time.
    changedTables.clear();
    await query(
      "select setval(quote_ident(name)::regclass, coalesce(last_value, start_value), last_value is not null) from seeded.sequences",
    );
  });
}

function listTables(database: Database) {
  return database.query<{ schema: string; name: string; isSeeded: boolean }>(
    `select schemaname::text as schema, tablename::text as name,
       to_regclass('seeded.' || quote_ident(tablename)) is not null as "isSeeded"
     from pg_tables where schemaname in ('public', 'payment')`,
  );
}
