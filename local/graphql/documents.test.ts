import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import {
  type DefinitionNode,
  type FragmentDefinitionNode,
  type GraphQLInputType,
  isEnumType,
  isInputObjectType,
  isListType,
  isNonNullType,
  type OperationDefinitionNode,
  parse,
  print,
  typeFromAST,
  visit,
} from "graphql";
import { afterAll, beforeAll, expect, test } from "vitest";
import { schema } from "./Operation";
import { TestEngine } from "./TestEngine";

const root = join(import.meta.dirname, "../..");
const files = (readdirSync(join(root, "src"), { recursive: true }) as string[])
  .filter((path) => path.endsWith(".graphql") && !path.includes("generated"))
  .map((path) => `src/${path}`);
const definitions = files.flatMap((path) =>
  parse(readFileSync(join(root, path), "utf8")).definitions.map((definition) => ({ path, definition })),
);
const operations = definitions.flatMap(({ path, definition }) =>
  definition.kind === "OperationDefinition" ? { path, operation: definition } : [],
);

let engine: TestEngine;

beforeAll(async () => {
  engine = await TestEngine.open();
});
afterAll(() => engine.database.close());

const people = {
  backoffice: ["admin staff"],
  patient: ["patient mia", "acquisition-lead lead", "anonymous"],
  shared: ["patient mia", "admin staff", "invoicing 1"],
};

test.each(operations)("$path asks for nothing that its reader may not have", async ({ path, operation }) => {
  const face = getFace(path);
  const refusals: string[] = [];
  for (const person of people[face]) {
    await engine.try(async (trial) => {
      const answer = await trial.ask(person, complete(operation, face), fillIn(operation));
      // Empty rows break constraints or belong to nobody, which is none of this test's business.
      const isOpen =
        typeof answer === "object" || answer === "constraint-violation" || trial.refusal.startsWith("This row of");
      if (!isOpen) refusals.push(`${person}: ${trial.refusal}`);
    });
  }
  expect(refusals.length, refusals.join("\n")).toBeLessThan(people[face].length);
});

function getFace(path: string) {
  return path.startsWith("src/backoffice/") ? "backoffice" : path.startsWith("src/patient/") ? "patient" : "shared";
}

/** The operation with the fragments that it spreads, its own face's before the shared ones. */
function complete(operation: OperationDefinitionNode, face: ReturnType<typeof getFace>) {
  const found = new Map<string, FragmentDefinitionNode>();
  const pending: DefinitionNode[] = [operation];
  for (let node = pending.pop(); node; node = pending.pop()) {
    visit(node, {
      FragmentSpread({ name }) {
        if (found.has(name.value)) return;
        const candidates = definitions.filter(
          ({ definition }) => definition.kind === "FragmentDefinition" && definition.name.value === name.value,
        );
        const own =
          candidates.find(({ path }) => getFace(path) === face) ??
          candidates.find(({ path }) => getFace(path) === "shared");
        const fragment = own!.definition as FragmentDefinitionNode;
        found.set(name.value, fragment);
        pending.push(fragment);
      },
    });
  }
  return [operation, ...found.values()].map(print).join("\n");
}

function fillIn(operation: OperationDefinitionNode) {
  return Object.fromEntries(
    (operation.variableDefinitions ?? []).flatMap(({ variable, type }) => {
      const known = typeFromAST(schema, type as never) as GraphQLInputType;
      return isNonNullType(known) ? [[variable.name.value, invent(known.ofType)]] : [];
    }),
  );
}

const values: Record<string, unknown> = {
  Int: 1,
  Boolean: true,
  uuid: "00000000-0000-0000-0000-000000000000",
  date: "2026-01-01",
  timestamp: "2026-01-01T00:00:00",
  timestamptz: "2026-01-01T00:00:00Z",
  numeric: 1,
  float8: 1,
};

function invent(type: GraphQLInputType): unknown {
  if (isNonNullType(type)) return invent(type.ofType);
  if (isListType(type)) return [];
  if (isEnumType(type)) return type.getValues()[0]!.name;
  if (!isInputObjectType(type)) return values[type.name] ?? "mia";
  const needed = Object.values(type.getFields()).filter((field) => isNonNullType(field.type));
  return Object.fromEntries(needed.map((field) => [field.name, invent(field.type)]));
}
