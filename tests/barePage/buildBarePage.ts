import { build } from "vite";
import { compressFiles } from "../../scripts/build.mjs";

/** A page with the application's main libraries and nothing of its own, built as the application is. */
export async function buildBarePage(folder: string, base: string) {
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
        treeshake: { moduleSideEffects: [{ test: /@ionic\/core\/components\/.*\.js$/, sideEffects: false }] },
      },
    },
  });
  await compressFiles(folder);
}
