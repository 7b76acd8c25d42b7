import { createHash } from "node:crypto";
import { existsSync, readFileSync } from "node:fs";
import { mkdir, readdir, rename, rm, writeFile } from "node:fs/promises";
import { createRequire } from "node:module";
import { dirname, join } from "node:path";
import { PGlite, type PGliteOptions, type Transaction } from "@electric-sql/pglite";
import { createTablesSql } from "@/schema/createTablesSql";
import { dictionary } from "@/schema/dictionary/dictionary";
import { requireRoom } from "../diskRoom";
import type { Change, Database } from "./database";
import { keepRunning } from "./keepRunning";
import { planOnce } from "./planOnce";

interface DatabaseOptions {
  /** Where the data is kept over a restart; in memory without it. */
  folder?: string;
  /** What `dump` of another database gave. */
  content?: Blob;
}

export async function openDatabase({ folder, content }: DatabaseOptions = {}): Promise<Database> {
  const open = async () => {
    if (!folder || !existsSync(folder))
      return start({ dataDir: folder, loadDataDir: content ?? (await getEmptyDatabase()) });
    // What a sudden end has left half-done.
    await rm(join(folder, "base/pgsql_tmp"), { recursive: true, force: true });
    return start({ dataDir: folder });
  };
  return wrap(open, folder);
}

/** Differs with everything that makes the database: data of one version are of no use to another. */
export function getSchemaVersion(schema = readSchema()) {
  return createHash("sha1").update(schema).digest("hex").slice(0, 12);
}

/** What the database does on its own, in the order in which it is written into a new one. */
const sqlFiles = [
  "keys",
  "days",
  "families",
  "renewalDates",
  "texts",
  "computedFields",
  "summaries",
  "searches",
  "views",
  "derivedColumns",
  "prescriptions",
  "renewals",
  "partings",
  "effects",
  "limits",
  "questions",
  "changes",
  "demo",
];

function readSchema() {
  const files = sqlFiles.map((name) => readFileSync(new URL(`./sql/${name}.sql`, import.meta.url), "utf8"));
  // Functions may name tables and functions that come later.
  return ["set check_function_bodies = off;", createTablesSql(dictionary), ...files].join("\n");
}

/** Making a database takes seconds, reading one back a moment: so each version of the schema is made once. */
function getEmptyDatabase() {
  const schema = readSchema();
  return keep(`schema-${getSchemaVersion(schema)}`, /^schema-/, async () => {
    const postgres = await start({ loadDataDir: await keep("postgres-1", /^postgres-/, createPostgres) });
    await postgres.exec(schema);
    return dumpAndClose(postgres);
  });
}

async function createPostgres() {
  const postgres = await start({ initDbStartParams: ["--wal-segsize=1"] });
  await postgres.exec("update pg_database set datistemplate = false");
  for (const template of ["template0", "template1"]) await postgres.exec(`drop database ${template}`);
  return dumpAndClose(postgres);
}

async function dumpAndClose(postgres: PGlite) {
  const content = await postgres.dumpDataDir("none");
  await postgres.close();
  return content;
}

/** Reads a dump from the cache, or makes it and drops those that it replaces. */
async function keep(name: string, replaced: RegExp, make: () => Promise<Blob>): Promise<Blob> {
  const cache = join(import.meta.dirname, "../../node_modules/.cache/orpix");
  const file = join(cache, name);
  if (existsSync(file)) return new Blob([readFileSync(file)]);
  const content = await make();
  await mkdir(cache, { recursive: true });
  const draft = join(cache, `draft-${process.pid}`);
  await writeFile(draft, Buffer.from(await content.arrayBuffer()));
  await rename(draft, file);
  const old = (await readdir(cache)).filter((other) => replaced.test(other) && other !== name);
  await Promise.all(old.map((other) => rm(join(cache, other), { force: true })));
  return content;
}

let engine: Promise<WebAssembly.Module> | undefined;

async function start(options: PGliteOptions) {
  engine ??= WebAssembly.compile(
    readFileSync(join(dirname(createRequire(import.meta.url).resolve("@electric-sql/pglite")), "pglite.wasm")),
  );
  return PGlite.create({ ...options, parsers, pgliteWasmModule: await engine });
}

/** Days stay texts, so that no time zone moves them; other times become dates, numbers become numbers. */
const parsers = {
  20: Number,
  1082: (day: string) => day,
  1114: (time: string) => new Date(`${time.replace(" ", "T")}Z`),
  1700: Number,
};

async function wrap(open: () => Promise<PGlite>, folder?: string): Promise<Database> {
  const listeners = new Set<(changes: Change[]) => void>();
  let changes: Change[] = [];
  function tell() {
    const finished = changes;
    changes = [];
    for (const listener of listeners) listener(finished);
  }

  const connect = async () => {
    const postgres = await open();
    // All data are in memory, where an index is worth its while sooner than on a disk.
    await postgres.exec("set random_page_cost = 1.1; listen changed");
    postgres.onNotification((_channel, message) => {
      const [table, people] = JSON.parse(message);
      if (changes.length === 0) queueMicrotask(tell);
      changes.push({ table, people });
    });
    return { postgres, query: queryWith(postgres), repeat: planOnce(queryWith(postgres)) };
  };
  const use = keepRunning(connect);
  await use(async () => {});

  return {
    query: (sql, parameters) => use(({ query }) => query(sql, parameters)),
    repeat: (sql, parameters) => use(({ repeat }) => repeat(sql, parameters)),
    transaction: async (work, actor) => {
      requireRoom(folder);
      return use(({ postgres }) =>
        postgres.transaction(async (transaction) => {
          const query = queryWith(transaction);
          await query("select set_config('orpix.uid', $1, true)", [actor ?? ""]);
          return work(query);
        }),
      );
    },
    onChange: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    dump: () => use(({ postgres }) => postgres.dumpDataDir("none")),
    close: () => use(({ postgres }) => postgres.close()),
  };
}

function queryWith(connection: PGlite | Transaction): Database["query"] {
  return async <Row>(sql: string, parameters?: unknown[]) => (await connection.query<Row>(sql, parameters)).rows;
}
