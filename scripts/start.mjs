import { ensurePackages } from "./packages.mjs";

ensurePackages();
const { register } = await import("tsx/esm/api");
register();
const { startPharmacy } = await import("../local/startPharmacy.ts");
await startPharmacy({ fresh: process.argv.includes("--fresh") });
