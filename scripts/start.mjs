import { ensurePackages } from "./packages.mjs";
import { runScript } from "./runScript.mjs";

ensurePackages();
await runScript("scripts/generate.mjs");
const { register } = await import("tsx/esm/api");
register();
const { startPharmacy } = await import("../local/startPharmacy.ts");
await startPharmacy({ fresh: process.argv.includes("--fresh") });
