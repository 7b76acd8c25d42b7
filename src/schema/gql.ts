import { type DocumentNode, Kind, parse } from "graphql";

/**
 * The tag of the generated documents. They travel as text, which loads many times faster than their syntax trees, and
 * carry each fragment once, however many ways lead to it.
 */
export function gql(parts: TemplateStringsArray, ...fragments: DocumentNode[]): DocumentNode {
  const { definitions } = parse(parts.join(""), { noLocation: true });
  const spread = fragments.flatMap((fragment) => fragment.definitions);
  return { kind: Kind.DOCUMENT, definitions: [...new Set([...definitions, ...spread])] };
}
