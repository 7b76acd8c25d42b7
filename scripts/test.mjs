import { stripVTControlCharacters } from "node:util";
import { ensurePackages } from "./packages.mjs";
import { runScript } from "./runScript.mjs";

ensurePackages();

/** Parts of paths: of the browser tests only those run that fit one of them. */
const wanted = process.argv.slice(2);
const results = [];
/** Tests that failed, and passed at a second try. */
const unsteady = [];

/** Runs a tool of the project. `failure` finds in its output what went wrong, for the last lines of all. */
async function check(name, [path, ...args], { failure, isFollowed = false } = {}) {
  const begin = performance.now();
  let output;
  let hasPassed = true;
  try {
    output = await runScript(path, args, { isKept: true, isShown: isFollowed });
  } catch (error) {
    hasPassed = false;
    output = error.output ?? String(error);
  }
  output = stripVTControlCharacters(output);
  const find = (text) => (failure ? [...new Set(Array.from(text.matchAll(failure), ([, found]) => found))] : []);
  // Playwright's last list, below the one of what failed.
  const [main, secondTries = ""] = output.split(/^ {2}\d+ flaky$/m);
  unsteady.push(...find(secondTries));
  results.push({ name, hasPassed, failures: hasPassed ? [] : find(main) });
  console.log(`${hasPassed ? "✓" : "✗"} ${name} (${((performance.now() - begin) / 1000).toFixed(1)} s)`);
  if (!hasPassed && !isFollowed) console.log(output);
  return hasPassed;
}

if (await check("documents against the schema", ["scripts/generate.mjs"])) {
  const [, , isPrepared] = await Promise.all([
    check("types", ["node_modules/typescript/bin/tsc"], { failure: /^(\S+\(\d+,\d+\)): error/gm }),
    check("lint and format", ["node_modules/@biomejs/biome/bin/biome", "check", "--error-on-warnings"], {
      failure: /^(\S+\.\w+(?::\d+:\d+)? \S+) .*━━/gm,
    }),
    check("build of the application and its demo pharmacy", ["scripts/prepareTests.mjs"]),
  ]);
  await check("rules and floors", ["node_modules/vitest/vitest.mjs", "run"], { failure: /^ FAIL {2}(.+)$/gm });
  if (isPrepared) {
    const name =
      wanted.length > 0 ? `people in a browser, of ${wanted.join(", ")} alone` : "people in a browser, sizes";
    await check(name, ["node_modules/@playwright/test/cli.js", "test", ...wanted], {
      // The list at the end; the same lines with a number stand above each report.
      failure: /^ {4}(\S+\.spec\.ts:\d+:\d+ › .+?)[\s─]*$/gm,
      isFollowed: true,
    });
  }
}

function list(texts) {
  for (const text of texts.slice(0, 20)) console.log(`    ${text}`);
  if (texts.length > 20) console.log(`    and ${texts.length - 20} more`);
}

if (unsteady.length > 0) console.log("\nUnsteady, passed at the second try:");
list(unsteady);
const failed = results.filter(({ hasPassed }) => !hasPassed);
if (failed.length > 0) console.log("\nFailed:");
for (const { name, failures } of failed) {
  console.log(`  ${name}`);
  list(failures);
}
console.log(`\nChecks: ${results.length - failed.length} passed, ${failed.length} failed`);
process.exitCode = failed.length > 0 ? 1 : 0;
