import { readFileSync } from "node:fs";
import {
  type FieldNode,
  type GraphQLObjectType,
  getNamedType,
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

const usual = { uid: "demo-patient", patientUid: "demo-patient", accountUid: "demo-patient" };

const cases = [
  ...listCases("patient", patientOperations, "patient demo-patient"),
  ...listCases("backoffice", backofficeOperations, "admin demo-staff"),
];

test.each(cases)("$name of the $face face", async ({ operation, text, given, as }) => {
  await engine.try(async (trial) => {
    const declared = (operation.variableDefinitions ?? []).map((definition) => definition.variable.name.value);
    const all = { ...usual, ...given.variables };
    const wanted = Object.fromEntries(Object.entries(all).filter(([name]) => declared.includes(name)));
    const variables = (await lookUp(trial, wanted)) as Record<string, unknown>;

    const answer = await trial.ask(as, text, variables);

    expect(answer, trial.refusal).toBeTypeOf("object");
    for (const [name, value] of Object.entries(answer)) {
      if (!given.empty?.includes(name)) expect(isEmpty(value), `${name} is empty`).toBe(false);
    }
    // What an earlier field answered may have changed by a later one.
    const last = (operation.selectionSet.selections.at(-1) as FieldNode).name.value;
    if (!last.startsWith("delete_")) await compareWithTables(trial, Object.values(answer).at(-1));
  });
});

test("what a screen asks for is kept only beside the screen", () => {
  const copies = (["patient", "backoffice"] as const).flatMap((face) =>
    readExpected(face)
      .filter(({ operation }) => findOwn(face, operation))
      .map(({ operation }) => `${operation.name!.value} in operations/${face}.graphql`),
  );
  expect(copies, "delete these copies").toEqual([]);
});

/** The application's own operations as far as it is told what to give them, and those that its coming screens will have. */
function listCases(face: "patient" | "backoffice", given: Record<string, Given>, usually: NonNullable<Given["as"]>) {
  const describe = (key: string, operation: OperationDefinitionNode, write: (role: Role) => string) => {
    const as = given[key]?.as ?? usually;
    const text = write(as.split(" ")[0] as Role);
    return { face, name: `${operation.operation} ${key}`, operation, text, given: given[key] ?? {}, as };
  };
  return [
    ...tellApart(applicationOperations.filter((own) => own.face === face || own.face === "shared"))
      .filter(({ key }) => given[key])
      .map(({ key, operation, face: home }) =>
        describe(key, operation, (role) => withKeys(complete(operation, home), role)),
      ),
    ...readExpected(face)
      .filter(({ operation }) => !findOwn(face, operation))
      .map(({ key, operation }) => describe(key, operation, (role) => print(selectEverything(operation, role)))),
  ];
}

function readExpected(face: string) {
  const text = readFileSync(new URL(`./operations/${face}.graphql`, import.meta.url), "utf8");
  // Once every screen is there, nothing but the file's comment is left, which the parser refuses.
  const definitions = /^\w/m.test(text) ? parse(text).definitions : [];
  return tellApart(definitions.map((definition) => ({ operation: definition as OperationDefinitionNode })));
}

/** Names each operation; the second of a name is "UpdateOrder 2". */
function tellApart<Item extends { operation: OperationDefinitionNode }>(items: Item[]) {
  const seen = new Map<string, number>();
  return items.map((item) => {
    const { operation, name } = item.operation;
    const count = (seen.get(`${operation} ${name!.value}`) ?? 0) + 1;
    seen.set(`${operation} ${name!.value}`, count);
    return { ...item, key: name!.value + (count > 1 ? ` ${count}` : "") };
  });
}

function findOwn(face: string, { operation, name }: OperationDefinitionNode) {
  // A live list is one document, sent both ways.
  const written = operation === "subscription" ? "query" : operation;
  return applicationOperations.some(
    (own) =>
      own.operation.operation === written &&
      own.operation.name!.value === name!.value &&
      (own.face === face || own.face === "shared"),
  );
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
          if (!dictionary.tables.has(type)) return;
          const columns = role === "admin" ? "*" : (rightsByRole[role][type]?.read?.columns ?? "");
          const keys = getShownKey(getTable(type)).filter(({ name }) => includesColumn(columns, name));
          const names = ["__typename", ...keys.map(({ name }) => name)];
          return { ...node, selections: [...node.selections, ...parseSelection(`{ ${names.join(" ")} }`).selections] };
        },
      }),
    ),
  );
}

/** Replaces each `find(...)` by what it finds. */
async function lookUp(trial: TestEngine, value: unknown): Promise<unknown> {
  if (value instanceof Found) {
    const [row] = await trial.database.query(`${value.sql} limit 1`);
    if (!row) throw new Error(`The demo pharmacy has nothing for: ${value.sql}`);
    return Object.values(row)[0];
  }
  if (Array.isArray(value)) return Promise.all(value.map((item) => lookUp(trial, item)));
  if (value === null || typeof value !== "object") return value;
  const entries = Object.entries(value).map(async ([key, item]) => [key, await lookUp(trial, item)]);
  return Object.fromEntries(await Promise.all(entries));
}

/** The operation with every column that the role may read, and one level of each relationship. */
function selectEverything(operation: OperationDefinitionNode, role: Role): OperationDefinitionNode {
  const root = schema.getType(`${operation.operation}_root`) as GraphQLObjectType;
  const selections = operation.selectionSet.selections.map((node) => {
    const field = node as FieldNode;
    const type = getNamedType(root.getFields()[field.name.value]!.type).name;
    const written = field.selectionSet?.selections ?? [];
    const taken = written.map((part) => (part as FieldNode).name.value);
    const more = parseSelection(`{ ${selectAll(type, role, taken)} }`);
    return { ...field, selectionSet: { ...more, selections: [...written, ...more.selections] } };
  });
  return { ...operation, selectionSet: { ...operation.selectionSet, selections } };
}

function selectAll(type: string, role: Role, taken: string[] = []): string {
  if (type === "paysafe_card") return "id status cardType lastDigits defaultCardIndicator cardExpiry { month year }";
  if (type.endsWith("_mutation_response")) {
    return `affected_rows returning { ${selectAll(type.slice(0, -"_mutation_response".length), role)} }`;
  }
  if (type.endsWith("_aggregate")) return "aggregate { count }";
  const table = getTable(type);
  const relationships = table.relationships.filter(
    ({ name, target }) => !taken.includes(name) && canRead(role, target),
  );
  const related = relationships.map(({ name, kind, target }) => {
    return `${name}${kind === "array" ? "(limit: 2)" : ""} { ${selectColumns(getTable(target), role)} }`;
  });
  return `${selectColumns(table, role)} ${related.join(" ")}`;
}

function selectColumns(table: Table, role: Role) {
  const columns = role === "admin" ? "*" : rightsByRole[role][table.name]!.read!.columns;
  const fields = [...table.columns, ...table.computedFields.filter((field) => !getTable(field.type))];
  const open = fields.filter(({ name }) => includesColumn(columns, name));
  return `__typename ${open.map(({ name }) => name).join(" ")}`;
}

function canRead(role: Role, table: string) {
  return role === "admin" || rightsByRole[role][table]?.read !== undefined;
}

function parseSelection(text: string): SelectionSetNode {
  return (parse(text).definitions[0] as OperationDefinitionNode).selectionSet;
}

function isEmpty(value: unknown): boolean {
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
    if (!first) continue;
    const rows = await trial.database.query<{ row: Record<string, unknown> }>(
      `select to_jsonb(t) as row from ${quote(name)} t where ${quote(first.name)}::text = any ($1)`,
      [objects.map((object) => String(object[first.name]))],
    );
    const byKey = new Map(rows.map(({ row }) => [toKey(row), row]));
    // Who may not read a record's key can't tell which row it is.
    for (const object of objects.filter((object) => key.every((column) => column.name in object))) {
      const row = byKey.get(toKey(object));
      const shown = names.filter((column) => column in object && column !== "hash");
      expect(object).toMatchObject(Object.fromEntries(shown.map((column) => [column, row?.[column]])));
    }
  }

  function collect(value: unknown) {
    if (value === null || typeof value !== "object") return;
    const { __typename: type } = value as { __typename?: string };
    if (type) found.set(type, [...(found.get(type) ?? []), value as Record<string, unknown>]);
    for (const part of Object.values(value)) collect(part);
  }
}
