import { ensurePackages } from "./packages.mjs";
import { runScript } from "./runScript.mjs";

ensurePackages();
await runScript("scripts/generate.mjs");
const { register } = await import("tsx/esm/api");
register();
const { bench } = await import("../tests/bench.ts");
await bench();
const { benchLists } = await import("../tests/benchLists.ts");
await benchLists();
const { benchCrowd } = await import("../tests/benchCrowd.ts");
await benchCrowd();
process.exit(0);
