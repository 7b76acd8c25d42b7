/*
 * Runs the document generator on small documents held in memory, against the schema built from the
 * real dictionary, and looks at both of its results: the faults it reports and the modules it
 * returns by path. The schema is built once, before the first test. The paths given to the
 * documents matter as much as their texts, since the folder under src decides which documents are
 * checked together and whose fragments they may spread.
 */
import type { GraphQLSchema } from "graphql";
import { beforeAll, describe, expect, test } from "vitest";
import { buildGraphqlSchema } from "@/schema/buildGraphqlSchema";
import { dictionary } from "@/schema/dictionary/dictionary";
import { generateDocuments } from "./generateDocuments";

let schema: GraphQLSchema;
beforeAll(() => {
  schema = buildGraphqlSchema(dictionary);
});

/**
 * Passes the plain schema twice, where a real run passes a second one made from the dictionary
 * with known values. Each fault becomes `path:line message`, with the first place that the error
 * names, so the tests can compare plain texts.
 */
async function run(texts: Record<string, string>) {
  const faults: string[] = [];
  const outputs = await generateDocuments(
    schema,
    schema,
    new Map(Object.entries(texts)),
    ({ source, locations, message }) => faults.push(`${source?.name}:${locations?.[0]?.line} ${message}`),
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
    // A list with exactly one entry, so a fault that draws further errors after it fails the test
    // too.
    expect(faults).toEqual([expect.stringMatching(fault)]);
    // The faulty A.graphql gets no module, but the sound B.graphql beside it still does.
    expect([...outputs.keys()]).toEqual(["src/core/B.generated.ts"]);
  });
});

// Nothing is sent to a database: the two operations only have to pass validation. Each part stands
// for something the schema must offer, such as ordering by the maximum of an aggregate,
// `desc_nulls_last`, `_append` with a jsonb value, many updates in one call, or a conflict on a
// named constraint. When the schema loses one of them, the list of faults names it.
test("what the documents rely on is there", async () => {
  const { faults } = await run({
    "src/core/A.graphql": `
      query A($search: String, $withOrders: Boolean!, $filter: order_bool_exp!, $orderBy: [orders_dashboard_order_by!]) {
        search_patient(args: { search: $search }, limit: 10, where: { deleted_at: { _is_null: true } }) { __typename uid }
        medication(order_by: [{ order_line_items_aggregate: { max: { updated_at: desc_nulls_last } } }, { id: asc }]) {
          live: order_line_items(where: { order: $filter }) { id }
          prescriptions_aggregate(where: { verified_at: { _is_null: false } }) {
            aggregate { count }
            nodes { prescriber_details { last_name } }
          }
        }
        order(
          order_by: { score: desc }
          where: { _not: { shipments: {} }, details: { cancelled_by: { admin: {} } }, shipment_status: { _eq: "LOST" } }
        ) @include(if: $withOrders) {
          shipments { provider_data(path: "Hub") }
        }
        orders_dashboard(order_by: $orderBy) { id patient { uid } }
        transaction_aggregate { aggregate { sum { amount } } }
        get_paysafe_cards_for_patient { id cardType cardExpiry { month year } }
      }
      mutation B($field: jsonb!, $id: uuid!, $updates: [medication_updates!]!, $note: order_note_insert_input!) {
        update_patient_by_pk(pk_columns: { uid: "ann" }, _append: { marketing_data: $field }) { uid }
        update_medication_many(updates: $updates) { affected_rows }
        insert_order_note_one(object: $note) { note { id } }
        insert_order_line_item(
          objects: [{ order_id: 1, medication_id: 1, deleted_at: null }]
          on_conflict: { constraint: UQ_427a3162c0014f9f78f487990cc, update_columns: [deleted_at, packaging, schedule] }
        ) { returning { id } }
        insert_patient_one(object: { uid: "ann", account: { data: {} }, default_address: { data: { note: "x" } } }) { uid }
        delete_paysafe_card_by_pk(pk_columns: { id: $id }) { id }
      }`,
  });
  expect(faults).toEqual([]);
});

// `Orders` is the name of three operations, two of them within the patient's face, and `row` is a
// fragment in both faces. Operation names may repeat between files of a face, while a fragment
// name may repeat only across faces.
test("each face has its own documents, and both use the shared fragments", async () => {
  const { outputs, faults } = await run({
    "src/domain/drug.graphql": "fragment drug_fields on drug { id name }",
    "src/patient/Orders.graphql": "query Orders { drug { ...row } }\nfragment row on drug { ...drug_fields form }",
    "src/patient/Other.graphql": "query Orders { order { id } }",
    "src/backoffice/Orders.graphql": "query Orders { drug { ...row } }\nfragment row on drug { strength }",
  });
  expect(faults).toEqual([]);
  // The patient's `row` spreads `drug_fields`, so its module has to import from the one made for
  // the shared file, by a relative path.
  expect(outputs.get("src/patient/Orders.generated.ts")).toContain("from '../domain/drug.generated'");
  // Only `strength`, and not the patient's `form`, shows that each face was given its own `row`.
  expect(outputs.get("src/backoffice/Orders.generated.ts")).toContain(
    "export type rowFragment = { strength: string | null };",
  );
});

// Files in core, domain and kit are checked as one set, so names clash even across these folders.
// `mine` is sound where it stands, but unknown to the back office.
test("shared names are unique everywhere, and a face cannot read the other one", async () => {
  const { faults } = await run({
    "src/core/A.graphql": "query Same { order { id } }",
    "src/domain/B.graphql": "query Same { invoice { id } }\nfragment note_fields on note { id }",
    "src/kit/C.graphql": "fragment note_fields on note { note }",
    "src/patient/D.graphql": "fragment mine on order { id }",
    "src/backoffice/E.graphql": "query E { order { ...mine } }",
  });
  // The order counts: shared files come before the faces, and among them operation names are
  // checked after the other rules. A clash is told at the first of its two places, so `Same` is
  // reported in A.graphql and not in B.graphql.
  expect(faults).toEqual([
    'src/domain/B.graphql:2 There can be only one fragment named "note_fields".',
    'src/core/A.graphql:1 There can be only one operation named "Same".',
    'src/backoffice/E.graphql:1 Unknown fragment "mine".',
  ]);
});

// An empty object is a condition of its own and differs from none at all, so the generated
// document must keep it as an object without fields.
test("an empty condition stays one, which the cache reads", async () => {
  const { outputs } = await run({ "src/core/A.graphql": "query A { order(where: { shipments: {} }) { id } }" });
  expect(outputs.get("src/core/A.generated.ts")).toContain('{"kind":"ObjectValue","fields":[]}');
});
