/*
 * Generates the derived files, lets Node import TypeScript, then runs both benchmarks in turn and
 * ends the process itself.
 */
import { ensurePackages } from "./packages.mjs";
import { runScript } from "./runScript.mjs";

ensurePackages();
await runScript("scripts/generate.mjs");
const { register } = await import("tsx/esm/api");
register();
const { bench } = await import("../tests/bench.ts");
await bench();
const { benchLargePharmacy } = await import("../tests/benchLargePharmacy.ts");
await benchLargePharmacy();
process.exit(0);
