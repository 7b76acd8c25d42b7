import {
  type GraphQLInputType,
  isEnumType,
  isInputObjectType,
  isListType,
  isNonNullType,
  type OperationDefinitionNode,
  typeFromAST,
} from "graphql";
import { afterAll, beforeAll, expect, test } from "vitest";
import { applicationOperations, complete } from "./applicationDocuments";
import { schema } from "./Operation";
import { TestEngine } from "./TestEngine";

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

test.each(applicationOperations)("$path asks for nothing that its reader may not have", async ({ face, operation }) => {
  const refusals: string[] = [];
  for (const person of people[face]) {
    await engine.try(async (trial) => {
      const answer = await trial.ask(person, complete(operation, face), fillIn(operation));
      // Empty rows break constraints or belong to nobody, empty texts are no status and no card: none of this test's business.
      const isOpen =
        typeof answer === "object" ||
        answer === "constraint-violation" ||
        /^(This row of|This value for|The card token)/.test(trial.refusal);
      if (!isOpen) refusals.push(`${person}: ${trial.refusal}`);
    });
  }
  expect(refusals.length, refusals.join("\n")).toBeLessThan(people[face].length);
});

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
