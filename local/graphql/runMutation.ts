/*
 * Turns one root field of a mutation into a change of the database and into the JSON text that
 * answers it. The field's name picks an action and a table, unless it names a function of the
 * dictionary. Actions leave the writing to the call's `Writer` and get back keys as JSON text; a
 * query of its own then selects the rows of these keys in the shape that the document asks for.
 * Deletions turn this round and answer first, while the rows can still be read.
 */
import { dictionary } from "@/schema/dictionary/dictionary";
import type { Table } from "@/schema/dictionary/model";
import type { Database } from "../database/database";
import { callCards } from "./callCards";
import type { Filter } from "./filterRows";
import type { Caller } from "./identifyCaller";
import { rowsByKey } from "./rowKeys";
import type { SelectedField } from "./Selection";
import { getKey, getTable, Statement } from "./Statement";
import { selectList } from "./selectRows";
import type { Writer } from "./Writer";

interface Call {
  caller: Caller;
  query: Database["query"];
  writer: Writer;
  field: SelectedField;
  table: Table;
}

/** Runs one root field of a mutation inside its transaction; the answer is JSON text. */
export async function runMutation(
  caller: Caller,
  query: Database["query"],
  writer: Writer,
  field: SelectedField,
): Promise<string> {
  if (dictionary.functions.some((candidate) => candidate.name === field.name)) return callCards(caller, query, field);
  const [action, table] = readName(field.name);
  return action({ caller, query, writer, field, table });
}

type Action = (call: Call) => Promise<string>;

const insert: Action = async (call) => {
  const { objects, on_conflict: conflict } = call.field.arguments as never;
  return answerChange(call, await call.writer.insert(call.table, objects, conflict));
};

const insertOne: Action = async (call) => {
  const { object, on_conflict: conflict } = call.field.arguments as never;
  return answerRow(call, await call.writer.insert(call.table, [object], conflict));
};

const update: Action = async (call) => {
  const { where, _set, _append } = call.field.arguments as never;
  return answerChange(call, await call.writer.update(call.table, where, _set ?? {}, _append ?? {}));
};

const updateByKey: Action = async (call) => {
  const {
    pk_columns: key,
    _set,
    _append,
  } = call.field.arguments as Record<string, Record<string, unknown> | undefined>;
  // Either argument may be missing, since spreading undefined adds nothing. The merged object only
  // tells whether there is a change at all; the writer gets the two apart.
  const changes = { ..._set, ..._append };
  // Without a change the row is answered all the same, as far as it may be read.
  if (Object.keys(changes).length === 0) return answerRow(call, [keyText(call.table, key!)], true);
  return answerRow(call, await call.writer.update(call.table, toFilter(key!), _set ?? {}, _append ?? {}));
};

const updateMany: Action = async (call) => {
  const { updates } = call.field.arguments as { updates: { where: Filter; _set?: Record<string, unknown> }[] };
  const answers: string[] = [];
  // One after another, each answer read before the next update runs: where two entries touch the
  // same row, the first answer shows it without the second change.
  for (const { where, _set } of updates) {
    answers.push(await answerChange(call, await call.writer.update(call.table, where, _set ?? {})));
  }
  return `[${answers.join(",")}]`;
};

const remove: Action = async (call) => {
  // One list of keys serves both the answer and the deletion. After the deletion `rowsByKey` would
  // find none of the rows, and `returning` would be empty.
  const keys = await call.writer.listDeletable(call.table, call.field.arguments.where as Filter);
  const answer = await answerChange(call, keys);
  await call.writer.delete(call.table, keys);
  return answer;
};

const removeByKey: Action = async (call) => {
  const keys = await call.writer.listDeletable(call.table, toFilter(call.field.arguments));
  const answer = await answerRow(call, keys);
  await call.writer.delete(call.table, keys);
  return answer;
};

/**
 * Order counts: `insert_order_one` fits the plain insert pattern, too, with `order_one` as its
 * table, so the longer endings stand first.
 */
const actions: [pattern: RegExp, action: Action][] = [
  [/^insert_(\w+)_one$/, insertOne],
  [/^insert_(\w+)$/, insert],
  [/^update_(\w+)_by_pk$/, updateByKey],
  [/^update_(\w+)_many$/, updateMany],
  [/^update_(\w+)$/, update],
  [/^delete_(\w+)_by_pk$/, removeByKey],
  [/^delete_(\w+)$/, remove],
];

function readName(name: string): [Action, Table] {
  for (const [pattern, action] of actions) {
    // A pattern that fits without yielding a table doesn't end the search, so a table whose own
    // name ends in `_one` can still be found by the plain pattern.
    const table = getTable(pattern.exec(name)?.[1] ?? "");
    if (table) return [action, table];
  }
  throw new Error(`No mutation ${name}`);
}

/** `affected_rows` and `returning`: the rows as they are now, triggers and all. */
async function answerChange(call: Call, keys: string[]) {
  const { field, table } = call;
  const parts: string[] = [];
  for (const [key, part] of field.select(`${table.name}_mutation_response`).fields) {
    let value = JSON.stringify(`${table.name}_mutation_response`);
    if (part.name === "affected_rows") value = String(keys.length);
    if (part.name === "returning") value = (await selectKeys(call, part, keys)) ?? "[]";
    parts.push(`"${key}":${value}`);
  }
  return `{${parts.join(",")}}`;
}

async function answerRow(call: Call, keys: string[], isHidden = false) {
  return (await selectKeys(call, call.field, keys, { isOne: true, isHidden })) ?? "null";
}

/** Rows just written are shown even where the caller may not read them otherwise, unless `isHidden`. */
async function selectKeys(
  { caller, query, table }: Call,
  field: SelectedField,
  keys: string[],
  options: { isOne?: boolean; isHidden?: boolean } = {},
) {
  const statement = new Statement(caller);
  const visible = options.isHidden ? statement.visible(table.name, "t") : "true";
  const from = () => `${rowsByKey(statement, table, "t", keys)} where ${visible}`;
  const source = { from, order: "found.place" };
  const list = selectList(statement, table, field.select(table.name), "t", source);
  // Without rows the selection was still checked against the rights.
  if (keys.length === 0) return undefined;
  // `-> 0` takes the first row of the list. On an empty list it gives SQL null, which `answerRow`
  // turns into the JSON text null.
  const sql = `select (${list}${options.isOne ? " -> 0" : ""})::text as answer`;
  const [row] = await statement.run<{ answer: string | null }>(query, sql);
  return row!.answer;
}

function toFilter(key: Record<string, unknown>): Filter {
  return Object.fromEntries(Object.entries(key).map(([name, value]) => [name, { _eq: value }]));
}

/**
 * Values stand in the order of the table's key, not of the arguments: with the key `a, b`, `{ b:
 * 2, a: 1 }` becomes `[1,2]`. `rowsByKey` reads them by position.
 */
function keyText(table: Table, key: Record<string, unknown>) {
  return JSON.stringify(getKey(table).map(({ name }) => key[name]));
}
