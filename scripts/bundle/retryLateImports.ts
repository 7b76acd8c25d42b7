import { join } from "node:path";
import type { Plugin } from "vite";
import { source } from "./firstPages.ts";

/** Lets late imports be tried again: the application's own function takes the place of the bundler's. */
export function retryLateImports(): Plugin {
  return {
    name: "retry-late-imports",
    apply: "build",
    enforce: "pre",
    config: () => ({
      build: {
        modulePreload: {
          polyfill: false,
          // By itself the bundler names no file that comes alone.
          resolveDependencies: (file, files, { hostType }) =>
            hostType === "html" || files.includes(file) ? files : [file, ...files],
        },
      },
    }),
    load: {
      filter: { id: /vite\/preload-helper/ },
      handler: () => helper,
    },
  };
}

/** Under the names that the bundler uses. */
const helper = `
  import { importWithFiles } from ${JSON.stringify(join(source, "kit/late/importWithFiles.ts"))};
  export const __vitePreload = importWithFiles;
  export const __vitePreloadThunk = async (load, files) => (await importWithFiles(load, files))?.();
`;
