import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

interface TextTree {
  [name: string]: string | TextTree;
}

/**
 * The values that each text takes, by namespace and key, read from the English files. TypeScript reads JSON texts as
 * `string` only, which would let a forgotten value through.
 */
export function writeTextTypes(folder: string) {
  const namespaces = readdirSync(folder).filter((file) => file.endsWith(".json"));
  const blocks = namespaces.map((file) => {
    const texts = new Map(listTexts(JSON.parse(readFileSync(join(folder, file), "utf8"))));
    const members = [...texts].map(([key, text]) => `    ${JSON.stringify(key)}: ${listValues(text)};`);
    return `  ${file.slice(0, -".json".length)}: {\n${members.join("\n")}\n  };`;
  });
  return `// Made by "npm run generate" from the English texts.\n\nexport interface TextValues {\n${blocks.join("\n")}\n}\n`;
}

/** The forms of a plural (`shipments_one`, `shipments_other`) are read under their common name. */
function listTexts(tree: TextTree, prefix = ""): [key: string, text: string][] {
  return Object.entries(tree).flatMap(([name, value]): [string, string][] =>
    typeof value === "string"
      ? [[prefix + name.replace(/_(one|other)$/, ""), value]]
      : listTexts(value, `${prefix}${name}.`),
  );
}

function listValues(text: string) {
  const names = new Set([...text.matchAll(/{{(\w+)(?:, \w+)?}}/g)].map(([, name]) => `"${name}"`));
  return names.size === 0 ? "never" : [...names].join(" | ");
}
