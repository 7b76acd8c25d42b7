import { ensurePackages } from "./packages.mjs";
import { runScript } from "./runScript.mjs";

ensurePackages();
await runScript("scripts/generate.mjs");
const { register } = await import("tsx/esm/api");
register();
const { startPharmacy } = await import("../local/startPharmacy.ts");
await startPharmacy({ fresh: process.argv.includes("--fresh") });
// Follows changes of the dictionary and the documents until the pharmacy ends; it prints faults by itself.
runScript("scripts/generate.mjs", ["--watch"]).catch(() => {});
