import { ensurePackages } from "./packages.mjs";
import { runScript } from "./runScript.mjs";

ensurePackages();

const results = [];

async function check(name, run) {
  const begin = performance.now();
  const report = (passed, output = "") => {
    const seconds = ((performance.now() - begin) / 1000).toFixed(1);
    results.push({ name, passed });
    console.log(`${passed ? "✓" : "✗"} ${name} (${seconds} s)`);
    if (output) console.log(output);
    return passed;
  };
  try {
    const output = await run();
    return report(true, output);
  } catch (error) {
    return report(false, error.output ?? String(error));
  }
}

const tool = (path, args) => () => runScript(path, args, { quiet: true }).then(() => "");

const generated = await check("documents against the schema", tool("scripts/generate.mjs", []));
if (generated) {
  await Promise.all([
    check("types", tool("node_modules/typescript/bin/tsc", [])),
    check("lint, format and floors", tool("node_modules/@biomejs/biome/bin/biome", ["check", "--error-on-warnings"])),
    check("rules and tables of cases", () => runScript("node_modules/vitest/vitest.mjs", ["run"], { quiet: true })),
  ]);
  await check("people in a browser, sizes", () =>
    runScript("node_modules/@playwright/test/cli.js", ["test"], { quiet: !process.stdout.isTTY && !process.env.CI }),
  );
}

const failed = results.filter((result) => !result.passed);
if (failed.length > 0) console.log(`\nFailed: ${failed.map((result) => result.name).join("; ")}`);
console.log(`\nChecks: ${results.length - failed.length} passed, ${failed.length} failed`);
process.exitCode = failed.length > 0 ? 1 : 0;
