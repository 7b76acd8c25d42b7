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

/** Reads the settings as the finished application will at its start. */
async function tellMissingSettings() {
  const { loadEnv, runnerImport } = await import("vite");
  const options = { root, mode: "production", envPrefix: "APP_", logLevel: "error" };
  // The import reads no files .env by itself.
  Object.assign(process.env, loadEnv(options.mode, root, options.envPrefix));
  try {
    await runnerImport(join(root, "src/core/config/buildConfig.ts"), options);
  } catch (error) {
    console.warn(`\nThis build will not start. ${error.message}: set them in the environment, or in a file .env.`);
  }
}

if (process.argv[1] === import.meta.filename) {
  ensurePackages();
  await runScript("scripts/generate.mjs");
  await buildApplication();
  await tellMissingSettings();
}
