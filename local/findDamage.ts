import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { openDatabase } from "./database/openDatabase";

const readJson = async (path: string) => JSON.parse(await readFile(path, "utf8"));

/** Where one of them is missing, a start would begin with nothing in place of what is left. */
const neededFiles = [
  { name: "database/PG_VERSION", read: readFile },
  { name: "sign-in/users.json", read: readJson },
  { name: "files/files.json", read: readJson },
];

/** Names the first part of a pharmacy's data that is missing or can't be read. */
export async function findDamage(folder: string) {
  for (const { name, read } of neededFiles) {
    const isWhole = await read(join(folder, name)).then(
      () => true,
      () => false,
    );
    if (!isWhole) return name;
  }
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
