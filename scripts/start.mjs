/*
 * Starts the local pharmacy after fetching packages and generating code. tsx is imported late
 * because `ensurePackages` may only just have installed it, and registered before the TypeScript
 * import that needs it.
 */
import { endWithNpm } from "./endWithNpm.mjs";
import { ensurePackages } from "./packages.mjs";
import { runScript } from "./runScript.mjs";

ensurePackages();
await runScript("scripts/generate.mjs");
const { register } = await import("tsx/esm/api");
register();
endWithNpm(() => process.kill(process.pid, "SIGTERM"));
const { startPharmacy } = await import("../local/startPharmacy.ts");
await startPharmacy({ fresh: process.argv.includes("--fresh") });
