/*
 * Puts the schema together as one text, from fixed types and from what the dictionary says of
 * tables and functions. Tables not marked `used` are left out, and only writable ones get
 * mutations and their inputs. The parts refer to each other by name alone, so a name that one part
 * uses must be defined by another, or the text cannot be built into a schema.
 */
import { describeComparisons, describeReading, listQueryFields } from "./describeReading";
import { describeWriting, isWritable, listMutationFields } from "./describeWriting";
import type { Dictionary, RootFunction, Table } from "./dictionary/model";
import { listEnumerations } from "./listEnumerations";
import { define, getListArguments } from "./sdl";

/**
 * The enums of the card types are not defined here; `listUsedEnumerations` adds them. The three
 * root types are filled in by `buildSchemaText`.
 */
const ownTypes = `
scalar date
scalar float8
scalar json
scalar jsonb
scalar numeric
scalar point
scalar timestamp
scalar timestamptz
scalar uuid

schema {
  query: query_root
  mutation: mutation_root
  subscription: subscription_root
}

type paysafe_card {
  billingAddressId: String
  cardBin: String
  cardCategory: paysafe_card_category
  cardExpiry: paysafe_card_expiry!
  cardType: paysafe_card_type!
  defaultCardIndicator: Boolean!
  holderName: String
  id: uuid!
  lastDigits: String!
  nickName: String
  paymentToken: String!
  status: paysafe_card_status
}

type paysafe_card_expiry {
  month: Int!
  year: Int!
}

input create_paysafe_card_input {
  cardToken: String!
  defaultCardIndicator: Boolean
  paysafeProfileId: String
  preferredLanguage: String
}

input paysafe_card_pk_columns_input {
  id: uuid!
}

input paysafe_card_set_input {
  defaultCardIndicator: Boolean
}`.trim();

/**
 * The GraphQL schema of the tenant's engine as far as documents use it. They are checked against it and the local back
 * end answers by it, so it allows nothing that the engine would refuse.
 */
export function buildSchemaText(dictionary: Dictionary) {
  const tables = [...dictionary.tables.values()].filter((table) => table.used);
  const writable = tables.filter(isWritable);
  const queries = dictionary.functions.filter((candidate) => candidate.kind === "query");
  const calls = dictionary.functions.filter((candidate) => candidate.kind === "mutation");
  // Serves queries and subscriptions alike, so whatever can be queried can also be subscribed to.
  const queryFields = [...tables.flatMap(listQueryFields), ...queries.map(describeQuery)];

  return [
    ownTypes,
    ...listUsedEnumerations(dictionary, tables),
    ...define("type query_root", queryFields),
    ...define("type subscription_root", queryFields),
    ...define("type mutation_root", [...writable.flatMap(listMutationFields), ...calls.map(describeCall)]),
    ...describeComparisons(tables, dictionary),
    ...tables.flatMap((table) => describeReading(table, dictionary)),
    ...writable.flatMap((table) => describeWriting(table, dictionary)),
    ...queries.flatMap(({ name, args }) => define(`input ${name}_args`, listArguments(args))),
  ].join("\n\n");
}

/**
 * The function's own arguments go into one `args` input, beside the list arguments of the type it
 * returns. A function `search` returning `patient` would begin with `search(args: search_args!`
 * and end with `[patient!]!`. Without arguments of its own it is written with no parentheses at
 * all.
 */
function describeQuery({ name, args, returns }: RootFunction) {
  const given = Object.keys(args).length > 0 ? `(args: ${name}_args!, ${getListArguments(returns)})` : "";
  return `${name}${given}: [${returns}!]!`;
}

/**
 * Unlike a query function, this one takes its arguments directly and answers with a single value:
 * `pay(id: uuid!): receipt!`, or without the last mark when `nullable`.
 */
function describeCall({ name, args, returns, nullable }: RootFunction) {
  return `${name}(${listArguments(args).join(", ")}): ${returns}${nullable ? "" : "!"}`;
}

function listArguments(args: RootFunction["args"]) {
  return Object.entries(args).map(([name, type]) => `${name}: ${type}`);
}

function listUsedEnumerations(dictionary: Dictionary, tables: Table[]) {
  // These are needed whatever columns the tables have: `order_by` by the ordering inputs, the
  // others by the card types above.
  const used = new Set(["order_by", "paysafe_card_category", "paysafe_card_status", "paysafe_card_type"]);
  for (const table of tables) {
    // Plain types such as `text` get into the set too. They do no harm, as the filter below starts
    // from the names of real enumerations.
    for (const field of [...table.columns, ...table.computedFields]) used.add(field.type);
    // Only the conflict inputs of writable tables mention these two.
    if (isWritable(table)) used.add(`${table.name}_constraint`).add(`${table.name}_update_column`);
  }
  return [...listEnumerations(dictionary)]
    .filter(([name]) => used.has(name))
    .flatMap(([name, values]) => define(`enum ${name}`, values));
}
