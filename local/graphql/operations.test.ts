/*
 * Runs the application's own GraphQL operations against a seeded test engine and checks that each
 * is accepted, answers something and agrees with the tables. The cases are built while the module
 * loads, before the engine exists, so values from the database stay Found markers until lookUp
 * resolves them inside the test. withKeys adds type names and keys to every document, and
 * compareWithTables later uses these to find the row behind each object of the answer.
 */
import {
  type ArgumentNode,
  type FieldNode,
  type OperationDefinitionNode,
  parse,
  print,
  type SelectionSetNode,
  TypeInfo,
  visit,
  visitWithTypeInfo,
} from "graphql";
import { afterAll, beforeAll, expect, test } from "vitest";
import { dictionary } from "@/schema/dictionary/dictionary";
import type { Table } from "@/schema/dictionary/model";
import type { Role } from "../firebase/tenantClaims";
import { seedDatabase } from "../seed/seedDatabase";
import { applicationOperations, complete } from "./applicationDocuments";
import { schema } from "./Operation";
import { backofficeOperations } from "./operations/backofficeOperations";
import { Found, type Given } from "./operations/Given";
import { patientOperations } from "./operations/patientOperations";
import { includesColumn } from "./rights/rights";
import { rightsByRole } from "./rights/roles";
import { getKey, getTable, quote } from "./Statement";
import { TestEngine } from "./TestEngine";

let engine: TestEngine;

beforeAll(async () => {
  engine = await TestEngine.open();
  await seedDatabase(engine.database);
});
afterAll(() => engine.database.close());

/**
 * Defaults for variables that many operations share; an operation's own given variables win over
 * them.
 */
const usual = {
  uid: "demo-patient",
  patientUid: "demo-patient",
  accountUid: "demo-patient",
  unchanged: [],
  set: {},
  where: {},
  limit: 3,
  offset: 0,
};

const cases = [
  ...listCases("patient", patientOperations, "patient demo-patient"),
  ...listCases("backoffice", backofficeOperations, "admin demo-staff"),
];

test.each(cases)("$name of the $face face", async ({ operation, text, given, as, face }) => {
  await engine.try(async (trial) => {
    const declared = (operation.variableDefinitions ?? []).map((definition) => definition.variable.name.value);
    // The result is false when `id` isn't declared or is given; that does no harm, as it is then
    // filtered out or overridden below.
    const id = declared.includes("id") && !given.variables?.id && (await findSeenRow(trial, as, operation));
    const all = { ...usual, id, ...given.variables };
    // Only declared variables are sent, so the defaults can hold names that an operation doesn't
    // know.
    const wanted = Object.fromEntries(Object.entries(all).filter(([name]) => declared.includes(name)));
    const variables = (await lookUp(trial, wanted)) as Record<string, unknown>;

    const answer = await trial.ask(as, text, variables);

    const advice = `It may need variables of its own in local/graphql/operations/${face}Operations.ts`;
    expect(answer, `${trial.refusal}\n${advice}`).toBeTypeOf("object");
    for (const [field, value] of Object.entries(answer)) {
      if (!given.empty?.includes(field)) expect(isEmpty(value), `${field} is empty. ${advice}`).toBe(false);
    }
    // What an earlier field answered may have changed by a later one.
    const last = (operation.selectionSet.selections.at(-1) as FieldNode).name.value;
    // After a delete as the last field there is no row left to compare with.
    if (!last.startsWith("delete_")) await compareWithTables(trial, Object.values(answer).at(-1));
  });
});

/** Every operation of a face, those of both faces among the patient's; the usual variables do for many. */
function listCases(face: "patient" | "backoffice", given: Record<string, Given>, usually: NonNullable<Given["as"]>) {
  // Filtering comes before numbering, so the "2" of a repeated name counts within this face only.
  const own = tellApart(
    applicationOperations.filter((each) => (each.face === "shared" ? "patient" : each.face) === face),
  );
  // A key that fits no operation stops the run while the cases are listed, so a renamed operation
  // can't leave its variables behind unnoticed.
  const unknown = Object.keys(given).filter((name) => !own.some(({ key }) => key === name));
  if (unknown.length > 0) throw new Error(`No screen of the ${face} face asks for ${unknown.join()}`);
  return own.map(({ key: name, operation, face: home }) => {
    const { as = usually, ...rest } = given[name] ?? {};
    const text = withKeys(complete(operation, home), as.split(" ")[0] as Role);
    return { face, name, operation, text, given: rest, as };
  });
}

/** Names each operation; the second of a name is "UpdateOrder 2". */
function tellApart<Item extends { operation: OperationDefinitionNode }>(items: Item[]) {
  const seen = new Map<string, number>();
  return items.map((item) => {
    const { operation, name } = item.operation;
    // Counts by kind and name together: a query and a mutation of one name both keep the bare
    // name.
    const count = (seen.get(`${operation} ${name!.value}`) ?? 0) + 1;
    seen.set(`${operation} ${name!.value}`, count);
    return { ...item, key: name!.value + (count > 1 ? ` ${count}` : "") };
  });
}

/** Asks of each record also what it is, and by which key it is found. */
function withKeys(text: string, role: Role) {
  const types = new TypeInfo(schema);
  return print(
    visit(
      parse(text),
      visitWithTypeInfo(types, {
        SelectionSet(node) {
          const type = types.getParentType()?.name ?? "";
          // Returning nothing leaves the selection as it is, for types that aren't tables, such as
          // the root or an aggregate.
          if (!dictionary.tables.has(type)) return;
          const columns = role === "admin" ? "*" : (rightsByRole[role][type]?.read?.columns ?? "");
          // Asks only for key columns that the role may read, as a forbidden one would get the
          // whole operation refused.
          const keys = getShownKey(getTable(type)).filter(({ name }) => includesColumn(columns, name));
          const names = ["__typename", ...keys.map(({ name }) => name)];
          return { ...node, selections: [...node.selections, ...parseSelection(`{ ${names.join(" ")} }`).selections] };
        },
      }),
    ),
  );
}

/** The key of a record that this person may see, of the table that the operation finds by `$id`. */
async function findSeenRow(trial: TestEngine, as: string, { selectionSet }: OperationDefinitionNode) {
  const field = (selectionSet.selections as FieldNode[]).find((each) => each.arguments?.some(isById));
  // Turns a root field into its table: "update_order_by_pk" loses both ends and becomes "order".
  const table = field?.name.value.replace(/^(update|delete)_|_(by_pk|aggregate)$/g, "");
  // Asked as the same person, so the row is one that the operation can reach under that person's
  // rights.
  const answer = await trial.ask(as, `{ ${table}(limit: 1) { id } }`);
  return typeof answer === "object" ? (answer[table!] as { id: unknown }[])[0]?.id : undefined;
}

function isById(argument: ArgumentNode) {
  return print(argument).includes("$id");
}

/** Replaces each `find(...)` by what it finds. */
async function lookUp(trial: TestEngine, value: unknown): Promise<unknown> {
  if (value instanceof Found) {
    // The limit is appended, so the SQL of a Found must not bring its own; of the row, only the
    // first column counts.
    const [row] = await trial.database.query(`${value.sql} limit 1`);
    if (!row) throw new Error(`The demo pharmacy has nothing for: ${value.sql}`);
    return Object.values(row)[0];
  }
  if (Array.isArray(value)) return Promise.all(value.map((item) => lookUp(trial, item)));
  if (value === null || typeof value !== "object") return value;
  const entries = Object.entries(value).map(async ([key, item]) => [key, await lookUp(trial, item)]);
  return Object.fromEntries(await Promise.all(entries));
}

function parseSelection(text: string): SelectionSetNode {
  return (parse(text).definitions[0] as OperationDefinitionNode).selectionSet;
}

function isEmpty(value: unknown): boolean {
  // Empty are null, [], { affected_rows: 0 } and { aggregate: { count: 0 } }; a plain value such
  // as false or 0 is not.
  if (value === null || (Array.isArray(value) && value.length === 0)) return true;
  const { affected_rows: rows, aggregate } = value as { affected_rows?: number; aggregate?: { count: number } };
  return rows === 0 || aggregate?.count === 0;
}

/** Some tables have no key that anybody outside can see. */
function getShownKey(table: Table) {
  return getKey(table).filter(({ name }) => name !== "row_key");
}

/** Each object of the answer holds what its row in the database holds. */
async function compareWithTables(trial: TestEngine, answer: unknown) {
  const found = new Map<string, Record<string, unknown>[]>();
  collect(answer);
  for (const [name, objects] of found) {
    const table = getTable(name);
    const key = getShownKey(table);
    const names = table.columns.map((column) => column.name);
    const toKey = (row: Record<string, unknown>) => JSON.stringify(key.map((column) => row[column.name]));
    const [first] = key;
    // Without a visible key the objects can't be matched to rows, so this table is passed over.
    if (!first) continue;
    // Fetches by the first key column alone, compared as text to suit numbers and strings alike.
    // With a key of two columns this may bring too many rows; byKey then picks by the whole key.
    const rows = await trial.database.query<{ row: Record<string, unknown> }>(
      `select to_jsonb(t) as row from ${quote(name)} t where ${quote(first.name)}::text = any ($1)`,
      [objects.map((object) => String(object[first.name]))],
    );
    const byKey = new Map(rows.map(({ row }) => [toKey(row), row]));
    // Who may not read a record's key can't tell which row it is.
    for (const object of objects.filter((object) => key.every((column) => column.name in object))) {
      const row = byKey.get(toKey(object));
      // Relationships and aliases that are no column names drop out here.
      const shown = names.filter((column) => column in object && column !== "hash");
      // If no row was found, the expected values are undefined and the comparison fails, so an
      // object without a row doesn't slip through.
      expect(object).toMatchObject(Object.fromEntries(shown.map((column) => [column, row?.[column]])));
    }
  }

  function collect(value: unknown) {
    if (value === null || typeof value !== "object") return;
    const { __typename: type } = value as { __typename?: string };
    if (type) found.set(type, [...(found.get(type) ?? []), value as Record<string, unknown>]);
    // Goes on into records and arrays alike, so nested records are compared as well as the outer
    // ones.
    for (const part of Object.values(value)) collect(part);
  }
}
