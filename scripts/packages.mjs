import { execFileSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";

const root = join(import.meta.dirname, "..");

/** Installs the packages when they are missing or no longer those of the lock file. */
export function ensurePackages() {
  if (packagesAreCurrent()) return;
  console.log("Fetching packages (once, about a minute) ...");
  // On Windows npm is a script that only a shell can start.
  execFileSync("npm", ["ci"], { cwd: root, stdio: "inherit", shell: process.platform === "win32" });
}

function packagesAreCurrent() {
  const installed = join(root, "node_modules/.package-lock.json");
  if (!existsSync(installed)) return false;
  const wanted = JSON.parse(readFileSync(join(root, "package-lock.json"), "utf8")).packages;
  const present = JSON.parse(readFileSync(installed, "utf8")).packages;
  return Object.entries(wanted).every(
    ([path, entry]) => path === "" || present[path]?.version === entry.version || (!present[path] && entry.optional),
  );
}
