import { existsSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import type { GraphQLError } from "graphql";
import { buildGraphqlSchema } from "@/schema/buildGraphqlSchema";
import { buildSchemaText } from "@/schema/buildSchemaText";
import { dictionary } from "@/schema/dictionary/dictionary";
import { knowValues } from "@/schema/knowValues";
import { generateDocuments } from "./generateDocuments";
import { writeEnumerationsModule } from "./writeEnumerationsModule";
import { writeInputTypes } from "./writeInputTypes";
import { writeOutput } from "./writeOutput";
import { writeQueryNames } from "./writeQueryNames";
import { writeTextTypes } from "./writeTextTypes";

interface GenerateOptions {
  root: string;
  /** Every file that something is generated from, by path. */
  sources: Map<string, string>;
  /** Tells this state of the sources from any other; kept once everything is made. */
  stamp: string;
  stampPath: string;
}

/** Writes every generated file. False when a document has a fault, which is told with its file and line. */
export async function generate({ root, sources, stamp, stampPath }: GenerateOptions) {
  process.chdir(root);
  const schema = buildGraphqlSchema(dictionary);
  const knownSchema = buildGraphqlSchema(knowValues(dictionary));
  const documents = new Map([...sources].filter(([path]) => path.endsWith(".graphql")));
  const errors: GraphQLError[] = [];
  const outputs = new Map([
    ["src/schema/generated/enumerations.ts", writeEnumerationsModule(dictionary)],
    ["src/schema/generated/inputTypes.ts", writeInputTypes(knownSchema)],
    ["src/schema/generated/queryNames.ts", writeQueryNames(documents)],
    // For editors, which complete and check documents by it.
    ["src/schema/generated/schema.graphql", buildSchemaText(dictionary)],
    ["src/translations/texts.generated.ts", writeTextTypes("src/translations/en")],
    ...(await generateDocuments(schema, knownSchema, documents, (error) => errors.push(error))),
  ]);
  for (const [path, text] of outputs) writeOutput(path, text);
  removeOrphans(root, [...documents.keys()], stampPath);

  for (const error of errors) console.error(describeError(error));
  if (errors.length > 0) return false;
  writeOutput(stampPath, JSON.stringify({ stamp, outputs: [...outputs.keys()] }));
  return true;
}

/** Types of a document that was deleted or moved would keep its readers compiling. */
function removeOrphans(root: string, documentPaths: string[], stampPath: string) {
  if (!existsSync(stampPath)) return;
  const { outputs } = JSON.parse(readFileSync(stampPath, "utf8")) as { outputs: string[] };
  const expected = new Set(documentPaths.map((path) => path.replace(/\.graphql$/, ".generated.ts")));
  for (const path of outputs.filter((output) => output.endsWith(".generated.ts"))) {
    if (!expected.has(path) && !path.startsWith("src/translations/")) rmSync(join(root, path), { force: true });
  }
}

function describeError({ message, source, locations }: GraphQLError) {
  const place = locations?.[0];
  return `${source?.name ?? "documents"}:${place?.line ?? 1}:${place?.column ?? 1} ${message}`;
}
