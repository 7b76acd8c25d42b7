/*
 * Turns a GraphQL request into SQL and the result into JSON text. The constructor does what needs
 * no database: it parses and validates, picks the operation, reads the variables and writes out
 * the root fields, throwing an `OperationRefusal` when they are faulty. `run` then asks for the
 * root fields one after another, or for a mutation runs them in a single transaction with a shared
 * `Writer`. Validated documents are kept at module level, so a text that comes again need not be
 * parsed anew.
 */
import {
  type DocumentNode,
  executeSync,
  type FragmentDefinitionNode,
  GraphQLError,
  getOperationAST,
  getVariableValues,
  Kind,
  type OperationDefinitionNode,
  parse,
  validate,
} from "graphql";
import { buildGraphqlSchema } from "@/schema/buildGraphqlSchema";
import { dictionary } from "@/schema/dictionary/dictionary";
import type { BackEnd } from "../backEnd";
import { callCards, isCardQuery } from "./callCards";
import { countByList } from "./countByList";
import type { Caller } from "./identifyCaller";
import { OperationRefusal } from "./OperationRefusal";
import { readQuery } from "./readQuery";
import { refuseExcess } from "./refuseExcess";
import { runMutation } from "./runMutation";
import { type SelectedField, Selection, type SelectionRequest } from "./Selection";
import { Statement } from "./Statement";
import { Writer } from "./Writer";

export const schema = buildGraphqlSchema(dictionary);

export interface OperationRequest {
  query: string;
  operationName?: string | null;
  variables?: Record<string, unknown> | null;
}

interface Answer {
  answer: string | null;
}

/** Characters; each takes the memory of several. */
const longestAnswer = 50_000_000;

/** Documents that were found right, the newest last. All of the application's have 200,000 characters. */
const documents = new Map<string, DocumentNode>();
const mostCharacters = 1_000_000;
let characters = 0;

/** A document with its variables, checked against the schema. */
export class Operation {
  /**
   * A subscription is read like a query, since `run` sets only mutations apart.
   */
  readonly kind: "query" | "mutation" | "subscription";
  private readonly fields: [key: string, field: SelectedField][];
  private readonly definition: OperationDefinitionNode;
  private readonly request: SelectionRequest;

  constructor({ query, operationName, variables }: OperationRequest) {
    const document = readDocument(query);
    // Without a name this finds an operation only if the document holds exactly one.
    const operation = getOperationAST(document, operationName);
    if (!operation) throw new OperationRefusal("validation-failed", `No operation ${operationName ?? ""}`);
    const values = getVariableValues(schema, operation.variableDefinitions ?? [], variables ?? {});
    if (values.errors)
      throw new OperationRefusal("validation-failed", values.errors.map((error) => error.message).join("\n"));

    // Validation has refused unknown and circular spreads, which `Selection` relies on when it
    // follows them.
    const fragments = document.definitions.filter(
      (node): node is FragmentDefinitionNode => node.kind === "FragmentDefinition",
    );
    this.kind = operation.operation;
    this.definition = operation;
    this.request = {
      schema,
      fragments: new Map(fragments.map((fragment) => [fragment.name.value, fragment])),
      variables: values.coerced,
    };
    refuseExcess(operation, this.request);
    const selection = new Selection(this.request, `${this.kind}_root`, [operation.selectionSet]);
    this.fields = [...selection.fields];
  }

  /** The answer as JSON text. */
  run(backEnd: BackEnd, caller: Caller): Promise<string> {
    return this.kind === "mutation" ? this.write(backEnd, caller) : this.read(backEnd, caller);
  }

  /** Each root field is one SQL statement, or for saved cards a call. */
  private async read({ database }: BackEnd, caller: Caller): Promise<string> {
    // `countByList` gets what the earlier root fields have answered, so the loop below must wait
    // for each before it starts the next.
    const answers = new Map<SelectedField, string>();
    const readField = async (key: string, field: SelectedField) => {
      // Has to come before the test for `__`, which this name would pass too. The quotes belong to
      // the answer, which is JSON text.
      if (field.name === "__typename") return `"${this.kind}_root"`;
      if (field.name.startsWith("__")) return this.describeSchema(key, field);
      if (isCardQuery(field)) return callCards(caller, database.query, field);
      const statement = new Statement(caller);
      const sql = readQuery(statement, field, countByList(field, answers));
      // How a list is found best depends on what is looked for; a record is always found by its key.
      const query = field.name.endsWith("_by_pk") ? database.repeat : database.query;
      // `setval` in the from clause yields the one row that the answer is selected for, and puts
      // `rows_seen` back to 1 for each such field.
      const [row] = await statement.run<Answer>(query, `select ${sql}::text as answer from setval('rows_seen', 1)`);
      return row!.answer ?? "null";
    };
    let length = 0;
    for (const [key, field] of this.fields) {
      // After an answer of 30 million characters, one of 25 million makes 55 million: the request
      // is refused, and later fields are not asked for.
      const answer = await readField(key, field);
      length += answer.length;
      if (length > longestAnswer) throw new OperationRefusal("validation-failed", "The answer is too long");
      answers.set(field, answer);
    }
    return toObject(this.fields.map(([key, field]) => [key, answers.get(field)!]));
  }

  /** Tells GraphQL tools what there is to ask for. */
  private describeSchema(key: string, { nodes }: SelectedField): string {
    const { fragments, variables } = this.request;
    const selectionSet = { kind: Kind.SELECTION_SET, selections: nodes } as const;
    // The fragments go along because the nodes may spread them; the other root fields are left
    // out.
    const definitions = [{ ...this.definition, selectionSet }, ...fragments.values()];
    const answer = executeSync({ schema, document: { kind: Kind.DOCUMENT, definitions }, variableValues: variables });
    return JSON.stringify(answer.data?.[key] ?? null);
  }

  /** What a query asks the database. */
  listStatements(caller: Caller) {
    const fields = this.fields.filter(([, field]) => !field.name.startsWith("__") && !isCardQuery(field));
    return fields.map(([, field]) => {
      const statement = new Statement(caller);
      return statement.complete(readQuery(statement, field));
    });
  }

  /** All root fields in their order, in one transaction: all or nothing. */
  private write({ database }: BackEnd, caller: Caller): Promise<string> {
    return database.transaction(async (query) => {
      // `true` keeps the settings to this transaction, so the next one on the connection doesn't
      // inherit them. An address is passed on only when it is verified.
      await query(
        "select set_config('orpix.role', $1, true), set_config('orpix.verified_email', $2, true), setval('rows_seen', 1)",
        [caller.role, (caller.isEmailVerified && caller.email) || ""],
      );
      // One writer for all fields, so that its limits hold for the request as a whole.
      const writer = new Writer(caller, query);
      const answers: [string, string][] = [];
      for (const [key, field] of this.fields) {
        const isName = field.name === "__typename";
        answers.push([key, isName ? `"mutation_root"` : await runMutation(caller, query, writer, field)]);
      }
      // Deferred constraints would otherwise be tested at the commit; here a violation fails
      // before the answer is put together.
      await query("set constraints all immediate");
      return toObject(answers);
    }, caller.uid);
  }
}

function readDocument(text: string): DocumentNode {
  const known = documents.get(text);
  if (known) return known;
  const document = parseDocument(text);
  const faults = validate(schema, document);
  if (faults.length > 0)
    throw new OperationRefusal("validation-failed", faults.map((fault) => fault.message).join("\n"));
  remember(text, document);
  return document;
}

/** Strangers can ask in ever new words. */
function remember(text: string, document: DocumentNode) {
  documents.set(text, document);
  characters += text.length;
  // A map lists its keys in the order they were added, oldest first. With 990,000 characters held,
  // a text of 30,000 makes 1,020,000, and the oldest go until at most 1,000,000 are left. A text
  // longer than that drops everything, itself included.
  for (const oldest of documents.keys()) {
    if (characters <= mostCharacters) return;
    documents.delete(oldest);
    characters -= oldest.length;
  }
}

function parseDocument(text: string) {
  try {
    return parse(text);
  } catch (error) {
    throw new OperationRefusal("validation-failed", error instanceof GraphQLError ? error.message : String(error));
  }
}

function toObject(answers: (readonly [string, string])[]) {
  // Neither part is escaped: GraphQL names have only letters, digits and underscores, and the
  // answers are JSON already. `a` with 1 and `b` with null give {"a":1,"b":null}.
  return `{${answers.map(([key, answer]) => `"${key}":${answer}`).join(",")}}`;
}
