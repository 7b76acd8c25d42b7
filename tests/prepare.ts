import { existsSync, statSync } from "node:fs";
import { mkdir, readdir, rename, rm, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { isSameDay } from "date-fns";
import { openDatabase } from "~/local/database/openDatabase";
import { keepSeededContent } from "~/local/database/seededContent";
import { removeLeftovers } from "~/local/folders";
import { seedDatabase } from "~/local/seed/seedDatabase";
import { buildApplication } from "../scripts/build.mjs";
import { findBrowser } from "./browser";
import { root, seedFile, testBuild } from "./places";

/** Before all browser tests: a browser, one build of the application and one seeded database, shared by every worker. */
export default async function prepare() {
  await Promise.all(["test", "test-results"].map((name) => mkdir(join(root, ".orpix", name), { recursive: true })));
  await removeLeftovers(join(root, ".orpix/test-results/run-"));
  await Promise.all([buildWhenOutdated(), saveSeeds(), findBrowser()]);
}

async function buildWhenOutdated() {
  if (
    await isNewest(join(testBuild, "index.html"), ["src", "public", "scripts/bundle", "index.html", "vite.config.ts"])
  )
    return;
  // Built aside and put in place whole: another run of the tests may be using the build before.
  const [next, former] = [`${testBuild}-next-${process.pid}`, `${testBuild}-former-${process.pid}`];
  await buildApplication({ mode: "test", outDir: next, quiet: true });
  if (existsSync(testBuild)) await rename(testBuild, former);
  await rename(next, testBuild);
  await rm(former, { recursive: true, force: true });
}

async function saveSeeds() {
  // The seeds' dates are relative to the day on which they are made.
  const isFromToday = existsSync(seedFile) && isSameDay(statSync(seedFile).mtime, new Date());
  if (isFromToday && (await isNewest(seedFile, ["local", "src/schema"]))) return;
  const database = await openDatabase({});
  await seedDatabase(database);
  await keepSeededContent(database);
  const dump = await database.dump();
  const draft = `${seedFile}-${process.pid}`;
  await writeFile(draft, Buffer.from(await dump.arrayBuffer()));
  await rename(draft, seedFile);
  await database.close();
}

/** Whether a made file is there and none of its sources has changed since. */
async function isNewest(file: string, sources: string[]) {
  if (!existsSync(file)) return false;
  const made = statSync(file).mtimeMs;
  const names = await Promise.all(
    sources.map(async (source) => {
      const path = join(root, source);
      if (!statSync(path).isDirectory()) return [path];
      return (await readdir(path, { recursive: true })).map((name) => join(path, name));
    }),
  );
  return names.flat().every((name) => statSync(name).mtimeMs < made);
}
