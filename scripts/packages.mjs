/*
 * Compares npm's own record of what it installed with the project's lock file, and runs a clean
 * install when they differ.
 */
import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { runNpm } from "./runScript.mjs";

const root = join(import.meta.dirname, "..");

/** Installs the packages when they are missing or no longer those of the lock file. */
export function ensurePackages() {
  if (packagesAreCurrent()) return;
  console.log("Fetching packages (once, about a minute) ...");
  runNpm("npm", ["ci"]);
}

function packagesAreCurrent() {
  const installed = join(root, "node_modules/.package-lock.json");
  if (!existsSync(installed)) return false;
  const wanted = JSON.parse(readFileSync(join(root, "package-lock.json"), "utf8")).packages;
  const present = JSON.parse(readFileSync(installed, "utf8")).packages;
  // The empty path is the project itself. An optional package may be absent, as those for another
  // platform are, but not present in another version. Extra packages go unnoticed.
  return Object.entries(wanted).every(
    ([path, entry]) => path === "" || present[path]?.version === entry.version || (!present[path] && entry.optional),
  );
}
