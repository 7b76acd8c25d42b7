import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { openDatabase } from "./database/openDatabase";
import { hasRoom } from "./diskRoom";

const readJson = async (path: string) => JSON.parse(await readFile(path, "utf8"));
const isListOfFiles = Array.isArray;
const isSignIn = (content: { users?: unknown } | null) => Array.isArray(content?.users);

/** Where one of them is missing, a start would begin with nothing in place of what is left. */
const neededFiles = [
  { name: "database/PG_VERSION", isWhole: async (path: string) => Boolean(await readFile(path)) },
  { name: "sign-in/users.json", isWhole: async (path: string) => isSignIn(await readJson(path)) },
  { name: "files/files.json", isWhole: async (path: string) => isListOfFiles(await readJson(path)) },
];

/** Names the first part of a pharmacy's data that is missing or can't be read. */
export async function findDamage(folder: string) {
  for (const { name, isWhole } of neededFiles) {
    if (!(await isWhole(join(folder, name)).catch(() => false))) return name;
  }
  // The database writes when it opens. What a full disk keeps from opening isn't damaged by that.
  if (!hasRoom(folder)) return undefined;
  try {
    const database = await openDatabase({ folder: join(folder, "database") });
    const [lost] = await database.query<{ path: string }>(
      `select pg_relation_filepath(oid) as path from pg_class
       where pg_relation_filenode(oid) is not null and pg_stat_file(pg_relation_filepath(oid), true) is null`,
    );
    await database.close();
    return lost && `database/${lost.path}`;
  } catch {
    return "database";
  }
}
