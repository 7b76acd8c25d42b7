/*
 * Adds or opens the native project of one phone platform. Arguments and Node version are checked
 * first, then packages and settings, so that a wrong call ends before anything is installed or
 * built.
 */
import { existsSync } from "node:fs";
import { join } from "node:path";
import { buildApplication, checkSettings } from "./build.mjs";
import { ensurePackages } from "./packages.mjs";
import { runNpm, runScript } from "./runScript.mjs";

const root = join(import.meta.dirname, "..");
const [action, platform] = process.argv.slice(2);

if (!["add", "open"].includes(action) || !["android", "ios"].includes(platform)) {
  console.error("Say which phone: npm run phone:add -- android (or ios), npm run phone:open -- android (or ios)");
  process.exit(2);
}

const major = Number(process.versions.node.split(".")[0]);
if (major < 22) {
  console.error(`The phone tools need Node 22 or newer; this is Node ${process.versions.node}.`);
  process.exit(1);
}

ensurePackages();
await checkSettings();
const phone = (...args) => runNpm("npx", ["--yes", "@capacitor/cli@8", ...args]);

// The native projects take their library from a package that only phone builds need, and that goes when others are fetched.
if (!existsSync(join(root, "node_modules/@capacitor", platform))) {
  // `--no-save` keeps the package out of `package.json` and the lock file.
  runNpm("npm", ["install", "--no-save", `@capacitor/${platform}@8`]);
}
// Adding again skips this step and only refreshes the existing project.
if (action === "add" && !existsSync(join(root, platform))) phone("add", platform);
await runScript("scripts/generate.mjs");
await buildApplication();
// Copies the built application into the native project, so it has to follow the build.
phone("sync", platform);
if (action === "open") phone("open", platform);
