import { type DocumentNode, type GraphQLError, Kind, parse, Source, visit } from "graphql";

export interface DocumentFile {
  path: string;
  text: string;
  document: DocumentNode;
  /** Fragments that the file defines, and those that it spreads. */
  defines: Set<string>;
  spreads: Set<string>;
}

/** Parses documents by their path; one that cannot be read is reported and left out. */
export function readDocuments(texts: Map<string, string>, report: (error: GraphQLError) => void): DocumentFile[] {
  return [...texts].flatMap(([path, text]) => {
    try {
      const document = parse(new Source(text, path));
      const defines = new Set<string>();
      const spreads = new Set<string>();
      visit(document, {
        [Kind.FRAGMENT_DEFINITION]: (node) => void defines.add(node.name.value),
        [Kind.FRAGMENT_SPREAD]: (node) => void spreads.add(node.name.value),
      });
      return { path, text, document, defines, spreads };
    } catch (error) {
      report(error as GraphQLError);
      return [];
    }
  });
}
