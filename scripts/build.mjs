/*
 * Builds the static files with Vite and writes a Brotli copy beside those of a few text formats.
 * Other scripts can import the functions. Run directly, it generates what the build reads, then
 * builds, and checks the settings last, so a failed check ends with code 1 but leaves the built
 * files in place.
 */
import { readdir, readFile, writeFile } from "node:fs/promises";
import { extname, join, resolve } from "node:path";
import { promisify } from "node:util";
import { brotliCompress } from "node:zlib";
import { ensurePackages } from "./packages.mjs";
import { runScript } from "./runScript.mjs";

const root = join(import.meta.dirname, "..");
const compress = promisify(brotliCompress);

/** Makes static files, with a compressed copy beside each for servers that send those. */
export async function buildApplication({ mode = "production", outDir = "dist", quiet = false } = {}) {
  const { build } = await import("vite");
  await build({ root, mode, logLevel: quiet ? "warn" : "info", build: { outDir, emptyOutDir: true } });
  await compressFiles(resolve(root, outDir));
}

/**
 * Goes through subfolders too: `assets/a.js` gets `assets/a.js.br`, while a .png or an earlier .br
 * is passed over.
 */
export async function compressFiles(folder) {
  const names = await readdir(folder, { recursive: true });
  await Promise.all(
    names
      .filter((name) => [".js", ".css", ".html", ".svg", ".json"].includes(extname(name)))
      .map(async (name) => {
        const path = join(folder, name);
        await writeFile(`${path}.br`, await compress(await readFile(path)));
      }),
  );
}

/** Ends with an error when a production build can't start with its settings. */
export async function checkSettings() {
  const { loadEnv, runnerImport } = await import("vite");
  const path = join(root, "src/core/config/checkBuildVariables.ts");
  // The check is written in TypeScript, so Vite's runner loads it. Of the variables, those that
  // begin with APP_ reach it.
  const { module } = await runnerImport(path, { root, logLevel: "error" });
  try {
    module.checkBuildVariables(loadEnv("production", root, "APP_"));
  } catch (error) {
    console.error(`\nThis build will not start. ${error.message}`);
    process.exit(1);
  }
}

if (process.argv[1] === import.meta.filename) {
  ensurePackages();
  await runScript("scripts/generate.mjs");
  await buildApplication();
  await checkSettings();
}
