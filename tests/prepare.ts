import { existsSync, statSync } from "node:fs";
import { mkdir, readdir, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { openDatabase } from "~/local/database/openDatabase";
import { seedDatabase } from "~/local/seed/seedDatabase";
import { buildApplication } from "../scripts/build.mjs";
import { root, seedFile, testBuild } from "./places";

/** Before all browser tests: one build of the application and one seeded database, shared by every worker. */
export default async function prepare() {
  await mkdir(join(root, ".orpix/test"), { recursive: true });
  await Promise.all([buildWhenOutdated(), saveSeeds()]);
}

async function buildWhenOutdated() {
  const page = join(testBuild, "index.html");
  const built = existsSync(page) ? statSync(page).mtimeMs : 0;
  const folders = [join(root, "src"), join(root, "public")];
  const names = await Promise.all(
    folders.map(async (folder) => (await readdir(folder, { recursive: true })).map((name) => join(folder, name))),
  );
  const newest = Math.max(...names.flat().map((name) => statSync(name).mtimeMs));
  if (newest > built) await buildApplication({ mode: "test", outDir: testBuild, quiet: true });
}

async function saveSeeds() {
  const database = await openDatabase({});
  await seedDatabase(database);
  const dump = await database.dump();
  await writeFile(seedFile, Buffer.from(await dump.arrayBuffer()));
  await database.close();
}
