import type { GraphQLSchema } from "graphql";
import { beforeAll, describe, expect, test } from "vitest";
import { buildGraphqlSchema } from "@/schema/buildGraphqlSchema";
import { dictionary } from "@/schema/dictionary/dictionary";
import { generateDocuments } from "./generateDocuments";

let schema: GraphQLSchema;
beforeAll(() => {
  schema = buildGraphqlSchema(dictionary);
});

async function run(texts: Record<string, string>) {
  const faults: string[] = [];
  const outputs = await generateDocuments(schema, new Map(Object.entries(texts)), ({ source, locations, message }) =>
    faults.push(`${source?.name}:${locations?.[0]?.line} ${message}`),
  );
  return { outputs, faults };
}

describe("what the engine would refuse", () => {
  const cases: [what: string, document: string, fault: RegExp][] = [
    [
      "a misspelt field",
      "query A {\n  order { id\n    planed_arrival_date } }",
      /^src\/core\/A\.graphql:3 .*"planed_arrival_date"/,
    ],
    [
      "a text variable for an enumeration column",
      "query A($status: String!) { order(where: {status: {_eq: $status}}) { id } }",
      /"String!" used in position expecting type "config_order_status_enum"/,
    ],
    [
      "a timestamp for a timestamptz",
      "query A($t: timestamp!) { order(where: {created_at: {_gt: $t}}) { id } }",
      /"timestamp!" used in position expecting type "timestamptz"/,
    ],
    [
      "a quoted enumeration value",
      'query A { order(where: {status: {_eq: "PENDING"}}) { id } }',
      /cannot represent non-enum value/,
    ],
    ["a number for a date", "query A { order(where: {planned_arrival_date: {_eq: 5}}) { id } }", /date cannot take/],
    [
      "writing a computed field",
      'mutation A { update_order(where: {}, _set: {invoice_status: "PAID"}) { affected_rows } }',
      /"invoice_status" is not defined/,
    ],
    [
      "writing a view",
      "mutation A { delete_orders_dashboard(where: {}) { affected_rows } }",
      /delete_orders_dashboard/,
    ],
    [
      "a live list with two root fields",
      "subscription A { order { id } invoice { id } }",
      /must select only one top level field/,
    ],
  ];

  test.each(cases)("%s", async (_, document, fault) => {
    const { outputs, faults } = await run({
      "src/core/A.graphql": document,
      "src/core/B.graphql": "query B { order { id } }",
    });
    expect(faults).toEqual([expect.stringMatching(fault)]);
    expect([...outputs.keys()]).toEqual(["src/core/B.generated.ts"]);
  });
});

test("each face has its own documents, and both use the shared fragments", async () => {
  const { outputs, faults } = await run({
    "src/domain/drug.graphql": "fragment drug_fields on drug { id name }",
    "src/patient/Orders.graphql": "query Orders { drug { ...row } }\nfragment row on drug { ...drug_fields form }",
    "src/patient/Other.graphql": "query Orders { order { id } }",
    "src/backoffice/Orders.graphql": "query Orders { drug { ...row } }\nfragment row on drug { strength }",
  });
  expect(faults).toEqual([]);
  expect(outputs.get("src/patient/Orders.generated.ts")).toContain("from '../domain/drug.generated'");
  expect(outputs.get("src/backoffice/Orders.generated.ts")).toContain(
    "export type rowFragment = { strength: string | null };",
  );
});

test("shared names are unique everywhere, and a face cannot read the other one", async () => {
  const { faults } = await run({
    "src/core/A.graphql": "query Same { order { id } }",
    "src/domain/B.graphql": "query Same { invoice { id } }\nfragment note_fields on note { id }",
    "src/kit/C.graphql": "fragment note_fields on note { note }",
    "src/patient/D.graphql": "fragment mine on order { id }",
    "src/backoffice/E.graphql": "query E { order { ...mine } }",
  });
  expect(faults).toEqual([
    'src/domain/B.graphql:2 There can be only one fragment named "note_fields".',
    'src/core/A.graphql:1 There can be only one operation named "Same".',
    'src/backoffice/E.graphql:1 Unknown fragment "mine".',
  ]);
});
