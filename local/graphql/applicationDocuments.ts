/*
 * Reads the GraphQL documents under src once, when the module loads, and keeps their definitions
 * in one list, each with its path and face. The exported operations are taken from that list.
 * `complete` looks fragments up in the same list, so a printed operation carries what it spreads.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import {
  type DefinitionNode,
  type FragmentDefinitionNode,
  type OperationDefinitionNode,
  parse,
  print,
  visit,
} from "graphql";

type Face = "patient" | "backoffice" | "shared";

const root = join(import.meta.dirname, "../..");
/**
 * The paths are sorted because a directory listing promises no order.
 */
const files = (readdirSync(join(root, "src"), { recursive: true }) as string[])
  .filter((path) => path.endsWith(".graphql") && !path.includes("generated"))
  .map((path) => `src/${path}`)
  .sort();
const definitions = files.flatMap((path) =>
  parse(readFileSync(join(root, path), "utf8")).definitions.map((definition) => ({
    path,
    face: getFace(path),
    definition,
  })),
);

/** What the application's screens ask of the back end. */
export const applicationOperations = definitions.flatMap(({ definition, ...place }) =>
  definition.kind === "OperationDefinition" ? { ...place, operation: definition } : [],
);

function getFace(path: string): Face {
  return path.startsWith("src/backoffice/") ? "backoffice" : path.startsWith("src/patient/") ? "patient" : "shared";
}

/** The operation with the fragments that it spreads, its own face's before the shared ones. */
export function complete(operation: OperationDefinitionNode, face: Face) {
  const found = new Map<string, FragmentDefinitionNode>();
  const pending: DefinitionNode[] = [operation];
  // Fragments that are found are queued in turn, so spreads inside fragments are followed too. The
  // check on `found` keeps each fragment from being printed twice and ends the loop even if two
  // fragments spread each other.
  for (let node = pending.pop(); node; node = pending.pop()) {
    visit(node, {
      FragmentSpread({ name }) {
        if (found.has(name.value)) return;
        const candidates = definitions.filter(
          ({ definition }) => definition.kind === "FragmentDefinition" && definition.name.value === name.value,
        );
        // A fragment of the same name that belongs to the other face is passed over.
        const own =
          candidates.find((candidate) => candidate.face === face) ??
          candidates.find((candidate) => candidate.face === "shared");
        const fragment = own!.definition as FragmentDefinitionNode;
        found.set(name.value, fragment);
        pending.push(fragment);
      },
    });
  }
  return [operation, ...found.values()].map(print).join("\n");
}
