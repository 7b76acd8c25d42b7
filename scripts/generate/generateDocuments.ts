import { codegen } from "@graphql-codegen/core";
import { preset } from "@graphql-codegen/near-operation-file-preset";
import * as operationTypes from "@graphql-codegen/typescript-operations";
import { type GraphQLError, type GraphQLSchema, Kind } from "graphql";
import { checkDocuments } from "./checkDocuments";
import { type DocumentFile, readDocuments } from "./readDocuments";
import * as documents from "./writeDocuments";
import { scalarTypes } from "./writeInputTypes";

const faces = ["src/patient/", "src/backoffice/"];
const inputTypes = "~@/schema/generated/inputTypes";

const config = {
  scalars: scalarTypes,
  strictScalars: true,
  useTypeImports: true,
  skipTypename: true,
  arrayInputCoercion: false,
  namingConvention: "keep",
  // A component takes the type of its fragment as a prop, so that type has to appear in those of the operations.
  inlineFragmentTypes: "combine",
  importSchemaTypesFrom: inputTypes,
  // Fragments are imported by the files that spread them.
  documentMode: "documentNodeImportFragments",
};

/**
 * Types and documents for every `.graphql` file, given and returned by path. Files outside the faces are shared: their names are
 * unique everywhere. Each face is read apart, since both have documents and fragments of the same name. A file with a
 * fault is reported and left out; the others are made all the same. Documents are checked against the back end's schema, and
 * typed by what the application knows beyond it.
 */
export async function generateDocuments(
  schema: GraphQLSchema,
  knownSchema: GraphQLSchema,
  texts: Map<string, string>,
  report: (error: GraphQLError) => void,
): Promise<Map<string, string>> {
  const files = readDocuments(texts, report);
  const common = files.filter((file) => !faces.some((face) => file.path.startsWith(face)));
  const shared = checkDocuments(common, { schema, shared: [], allowsRepeatedNames: false, report });
  const outputs = await generateGroup(knownSchema, shared, []);
  for (const face of faces) {
    const own = files.filter((file) => file.path.startsWith(face));
    const sound = checkDocuments(own, { schema, shared, allowsRepeatedNames: true, report });
    outputs.push(...(await generateGroup(knownSchema, sound, shared)));
  }
  return new Map(outputs);
}

async function generateGroup(schema: GraphQLSchema, files: DocumentFile[], shared: DocumentFile[]) {
  const describe = (type: "standard" | "external") => (file: DocumentFile) => ({
    location: file.path,
    document: file.document,
    rawSDL: file.text,
    type,
  });
  const artifacts = await preset.buildGeneratesSection({
    baseOutputDir: "",
    config,
    presetConfig: { baseTypesPath: inputTypes, importTypesNamespace: "Types" },
    schema: { kind: Kind.DOCUMENT, definitions: [] },
    schemaAst: schema,
    documents: [...files.map(describe("standard")), ...shared.map(describe("external"))],
    plugins: [{ operationTypes: {} }, { documents: {} }],
    pluginMap: { operationTypes, documents },
  });
  return Promise.all(
    artifacts.map(async (artifact): Promise<[path: string, text: string]> => {
      const text = await codegen({ ...artifact, skipDocumentsValidation: true });
      return [artifact.filename, tidy(text)];
    }),
  );
}

/** Leaves out what nothing needs: a helper type for deferred fragments, an unused import. */
function tidy(text: string) {
  return text
    .replace(/^\/\*\*.*\*\/\nexport type Incremental<.*\n/m, "")
    .replace(/^import type \* as Types .*\n/m, (line) => (text.includes("Types.") ? line : ""));
}
