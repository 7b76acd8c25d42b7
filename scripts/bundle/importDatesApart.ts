import type { Plugin } from "vite";

/** Imports each function of the date library from its own module, so that it is known which page needs which. */
export function importDatesApart(): Plugin {
  return {
    name: "import-dates-apart",
    apply: "build",
    enforce: "pre",
    transform: {
      filter: { id: /\/src\/.*\.tsx?$/, code: /from "date-fns"/ },
      handler: (code) => ({
        code: code.replace(/^import \{([^}]+)\} from "date-fns";/gm, (_, names: string) =>
          names
            .split(",")
            .map((name) => name.trim())
            .filter((name) => name && !name.startsWith("type "))
            .map((name) => `import { ${name} } from "date-fns/${name.split(" ")[0]}";`)
            .join(" "),
        ),
        map: null,
      }),
    },
  };
}
