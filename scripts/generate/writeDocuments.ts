import { dirname, relative } from "node:path/posix";
import {
  type DefinitionNode,
  type DocumentNode,
  type ExecutableDefinitionNode,
  type GraphQLSchema,
  Kind,
  visit,
} from "graphql";

interface FragmentImport {
  outputPath: string;
  importSource: { path: string; identifiers: { name: string; kind: "type" | "document" }[] };
}

/**
 * The part of a generated file that runs: a typed constant for each operation and fragment. They are ready-made syntax
 * trees, which load as fast as text that is still to be parsed, and need no parser on the page.
 */
export function plugin(
  _: GraphQLSchema,
  files: { document?: DocumentNode }[],
  config: { fragmentImports: FragmentImport[] },
) {
  const definitions = files.flatMap((file) => file.document?.definitions ?? []).filter(isExecutable);
  return {
    prepend: ['import { joinDocument } from "@/schema/joinDocument";', ...config.fragmentImports.flatMap(writeImport)],
    content: definitions.map(writeDocument).join("\n\n"),
  };
}

function isExecutable(definition: DefinitionNode): definition is ExecutableDefinitionNode {
  return definition.kind === Kind.OPERATION_DEFINITION || definition.kind === Kind.FRAGMENT_DEFINITION;
}

function writeImport({ outputPath, importSource }: FragmentImport) {
  const names = importSource.identifiers.filter(({ kind }) => kind === "document").map(({ name }) => name);
  if (names.length === 0) return [];
  const path = relative(dirname(outputPath), importSource.path.replace(/\.ts$/, ""));
  return [`import { ${names.join(", ")} } from "${path.startsWith(".") ? path : `./${path}`}";`];
}

function writeDocument(definition: ExecutableDefinitionNode) {
  const name = definition.name?.value ?? "";
  const spreads = listSpreads(definition).map((fragment) => `${fragment}FragmentDoc`);
  const fragments = spreads.length > 0 ? `, () => [${spreads.join(", ")}]` : "";
  const tree = JSON.stringify(definition, (key, value) => (isNeeded(key, value) ? value : undefined));
  const call = (types: string) => `/*#__PURE__*/ joinDocument<${types}>(${tree}${fragments});`;
  if (definition.kind === Kind.FRAGMENT_DEFINITION) {
    return `export const ${name}FragmentDoc = ${call(`${name}Fragment, unknown`)}`;
  }
  const type = name + definition.operation[0]!.toUpperCase() + definition.operation.slice(1);
  return `export const ${name}Document = ${call(`${type}, ${type}Variables`)}`;
}

/** Empty lists go without saying, but for those that are a value: `{}` and `[]`. */
function isNeeded(key: string, value: unknown) {
  const isEmptyList = Array.isArray(value) && value.length === 0;
  return key !== "loc" && (!isEmptyList || key === "fields" || key === "values");
}

function listSpreads(definition: ExecutableDefinitionNode) {
  const names = new Set<string>();
  visit(definition, { [Kind.FRAGMENT_SPREAD]: (node) => void names.add(node.name.value) });
  return [...names];
}
