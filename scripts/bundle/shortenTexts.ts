import { readFile } from "node:fs/promises";
import type { Plugin } from "vite";

/** Takes the line breaks and indents out of the translations, which are shipped as they stand in their files. */
export function shortenTexts(): Plugin {
  return {
    name: "shorten-texts",
    apply: "build",
    enforce: "pre",
    load: {
      filter: { id: /\/translations\/.*\.json\?raw$/ },
      handler: async (id) => {
        const texts = JSON.parse(await readFile(id.replace(/\?.*/, ""), "utf8"));
        return { code: `export default ${JSON.stringify(JSON.stringify(texts))}`, moduleType: "js" };
      },
    },
  };
}
