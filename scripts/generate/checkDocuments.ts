import {
  type ASTNode,
  concatAST,
  type GraphQLError,
  type GraphQLSchema,
  NoUnusedFragmentsRule,
  specifiedRules,
  UniqueOperationNamesRule,
  validate,
} from "graphql";
import type { DocumentFile } from "./readDocuments";

interface Check {
  schema: GraphQLSchema;
  /** Files without fault whose fragments the checked ones may spread. */
  shared: DocumentFile[];
  /** Screens of one face may each have an `UpdateOrder` of their own. */
  allowsRepeatedNames: boolean;
  report: (error: GraphQLError) => void;
}

/** The files without fault. Those with one are reported; those that spread a fragment of such a file are left out too. */
export function checkDocuments(files: DocumentFile[], { schema, shared, allowsRepeatedNames, report }: Check) {
  const rules = specifiedRules.filter((rule) => rule !== NoUnusedFragmentsRule && rule !== UniqueOperationNamesRule);
  const everything = concatAST([...files, ...shared].map((file) => file.document));
  const errors = [
    ...validate(schema, everything, rules, { maxErrors: 1000 }),
    ...(allowsRepeatedNames ? files.map((file) => file.document) : [everything]).flatMap((document) =>
      validate(schema, document, [UniqueOperationNamesRule]),
    ),
  ];
  for (const error of errors) report(error);

  const faulty = new Set(errors.flatMap((error) => error.nodes?.map(getPath) ?? []));
  let sound = files.filter((file) => !faulty.has(file.path));
  for (let count = -1; count !== sound.length; ) {
    count = sound.length;
    const known = new Set([...sound, ...shared].flatMap((file) => [...file.defines]));
    sound = sound.filter((file) => [...file.spreads].every((name) => known.has(name)));
  }
  return sound;
}

function getPath(node: ASTNode) {
  return node.loc?.source.name;
}
