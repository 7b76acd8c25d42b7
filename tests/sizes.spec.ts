/*
 * Guards the built application in two ways: what each first visit loads must stay within its limit
 * of kilobytes, and the scripts must not import each other in a circle. The second test reads the
 * files of the build without a browser.
 */
import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";
import { firstVisits } from "./firstVisits";
import { expect, test } from "./fixtures";
import { measureVisit } from "./measureVisit";
import { testBuild } from "./places";

for (const visit of firstVisits) {
  const { name, person, limit } = visit;
  test(`a first visit of the ${name} stays light`, async ({ openAs, page }) => {
    if (person) await openAs(person, "/robots.txt");
    const { kilobytes } = await measureVisit(page, visit);
    expect(kilobytes, `${kilobytes} kB of script, style and fonts`).toBeLessThanOrEqual(limit);
  });
}

test("no file of the build needs another one first that needs it first", async () => {
  const folder = join(testBuild, "assets");
  const names = (await readdir(folder)).filter((name) => name.endsWith(".js"));
  const needs = new Map<string, string[]>();
  for (const name of names) {
    const code = await readFile(join(folder, name), "utf8");
    needs.set(
      name,
      [...code.matchAll(/\b(?:from|import)\s*["'`]\.\/([^"'`]+)/g)].map(([, needed]) => needed!),
    );
  }
  // Takes away what needs nothing that is left; a circle stays.
  for (let size = 0; size !== needs.size; ) {
    size = needs.size;
    // If a needs b and b needs c, c goes first, then b, then a.
    for (const [name, needed] of needs) if (!needed.some((other) => needs.has(other))) needs.delete(name);
  }
  expect([...needs.keys()]).toEqual([]);
});
