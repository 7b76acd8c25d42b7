import { Kind, OperationTypeNode } from "graphql";
import { readDocuments } from "./readDocuments";

const faces = { PatientQuery: "src/patient/", BackOfficeQuery: "src/backoffice/" };

/** A type for each face with the names of the queries that its pages can run. */
export function writeQueryNames(texts: Map<string, string>) {
  // What cannot be read is reported where its types are made.
  const files = readDocuments(texts, () => {});
  const isShared = ({ path }: { path: string }) => !Object.values(faces).some((face) => path.startsWith(face));

  return Object.entries(faces)
    .map(([type, face]) => {
      const queries = files
        .filter((file) => file.path.startsWith(face) || isShared(file))
        .flatMap((file) => file.document.definitions)
        .flatMap((definition) =>
          definition.kind === Kind.OPERATION_DEFINITION && definition.operation === OperationTypeNode.QUERY
            ? (definition.name?.value ?? [])
            : [],
        );
      const names = [...new Set(queries)].sort().map((name) => `  | "${name}"`);
      return `export type ${type} =\n${names.join("\n") || "  never"};\n`;
    })
    .join("\n");
}
