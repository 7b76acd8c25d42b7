import { dictionary } from "@/schema/dictionary/dictionary";
import type { Table } from "@/schema/dictionary/model";
import type { Database } from "../database/database";
import { callCards } from "./callCards";
import type { Filter } from "./filterRows";
import type { Caller } from "./identifyCaller";
import type { SelectedField, Selection } from "./Selection";
import { getKey, getTable, Statement } from "./Statement";
import { selectList } from "./selectRows";
import { rowsByKey, Writer } from "./Writer";

interface Call {
  caller: Caller;
  query: Database["query"];
  writer: Writer;
  field: SelectedField;
  table: Table;
}

/** Runs one root field of a mutation inside its transaction; the answer is JSON text. */
export async function runMutation(caller: Caller, query: Database["query"], field: SelectedField): Promise<string> {
  if (dictionary.functions.some((candidate) => candidate.name === field.name)) return callCards(caller, query, field);
  const [action, table] = readName(field.name);
  return action({ caller, query, writer: new Writer(caller, query), field, table });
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
  const changes = { ..._set, ..._append };
  // Without a change the row is answered all the same, as far as it may be read.
  if (Object.keys(changes).length === 0) {
    const statement = new Statement(call.caller);
    const from = `${rowsByKey(statement, call.table, "t", [keyText(call.table, key!)])} where ${statement.visible(call.table.name, "t")}`;
    return selectFirst(call, statement, from);
  }
  return answerRow(call, await call.writer.update(call.table, toFilter(key!), _set ?? {}, _append ?? {}));
};

const updateMany: Action = async (call) => {
  const { updates } = call.field.arguments as { updates: { where: Filter; _set?: Record<string, unknown> }[] };
  const answers: string[] = [];
  for (const { where, _set } of updates) {
    answers.push(await answerChange(call, await call.writer.update(call.table, where, _set ?? {})));
  }
  return `[${answers.join(",")}]`;
};

const remove: Action = async (call) => {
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
    const table = getTable(pattern.exec(name)?.[1] ?? "");
    if (table) return [action, table];
  }
  throw new Error(`No mutation ${name}`);
}

/** `affected_rows` and `returning`: the rows as they are now, triggers and all. */
async function answerChange({ caller, query, field, table }: Call, keys: string[]) {
  const parts: string[] = [];
  for (const [key, part] of field.select(`${table.name}_mutation_response`).fields) {
    let value = JSON.stringify(`${table.name}_mutation_response`);
    if (part.name === "affected_rows") value = String(keys.length);
    if (part.name === "returning") value = await selectKeys(caller, query, table, part.select(table.name), keys);
    parts.push(`"${key}":${value}`);
  }
  return `{${parts.join(",")}}`;
}

async function answerRow(call: Call, keys: string[]) {
  if (keys.length === 0) return "null";
  const statement = new Statement(call.caller);
  return selectFirst(call, statement, `${rowsByKey(statement, call.table, "t", keys)} where true`);
}

async function selectFirst({ query, field, table }: Call, statement: Statement, from: string) {
  const list = selectList(statement, table, field.select(table.name), "t", { from, order: "found.place" });
  const [row] = await statement.run<{ answer: string }>(query, `select (${list} -> 0)::text as answer`);
  return row!.answer ?? "null";
}

/** Rows just written are shown even where the caller may not read them otherwise. */
async function selectKeys(
  caller: Caller,
  query: Database["query"],
  table: Table,
  selection: Selection,
  keys: string[],
) {
  if (keys.length === 0) return "[]";
  const statement = new Statement(caller);
  const from = `${rowsByKey(statement, table, "t", keys)} where true`;
  const list = selectList(statement, table, selection, "t", { from, order: "found.place" });
  const [row] = await statement.run<{ answer: string }>(query, `select ${list}::text as answer`);
  return row!.answer;
}

function toFilter(key: Record<string, unknown>): Filter {
  return Object.fromEntries(Object.entries(key).map(([name, value]) => [name, { _eq: value }]));
}

function keyText(table: Table, key: Record<string, unknown>) {
  return JSON.stringify(getKey(table).map(({ name }) => key[name]));
}
