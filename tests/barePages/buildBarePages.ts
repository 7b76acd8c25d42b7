import { join } from "node:path";
import { build } from "vite";
import { compressFiles } from "../../scripts/build.mjs";

/** Pages with the application's libraries and nothing of its own, built as the application is. */
export async function buildBarePages(folder: string, base: string) {
  await build({
    root: import.meta.dirname,
    configFile: false,
    base,
    logLevel: "warn",
    build: {
      outDir: folder,
      emptyOutDir: true,
      target: "es2022",
      chunkSizeWarningLimit: 2000,
      rolldownOptions: {
        input: ["libraries.html", "framework.html"].map((name) => join(import.meta.dirname, name)),
        treeshake: { moduleSideEffects: [{ test: /@ionic\/core\/components\/.*\.js$/, sideEffects: false }] },
      },
    },
  });
  await compressFiles(folder);
}
