import { hashConstraintName } from "./hashConstraintName";
import type { Column, ComputedField, Constraint, Relationship, Table } from "./model";

type PlainType =
  | "boolean"
  | "date"
  | "float"
  | "int"
  | "json"
  | "jsonb"
  | "numeric"
  | "point"
  | "text"
  | "timestamp"
  | "timestamptz"
  | "uuid"
  | `config_${string}_enum`;

/**
 * `int`, `int?` for one that may be null, `text of config_order_status_enum` for one with these values alone, `int = 0` for
 * one with a default in SQL, `int = sequence` for a running number.
 */
type ColumnText = `${PlainType}${"" | "?"}` | `text of ${string}` | `${PlainType}${"" | "?"} = ${string}`;

/** Who writes the column in place of the client. "back end": a trigger or a service fills it. */
type Writer = "session user" | "acting user" | "back end";

/** One table as the files beside this one write it down. */
export interface TableEntry {
  kind?: "view";
  columns: Record<string, ColumnText | [type: ColumnText, meaning: string, writer?: Writer]>;
  /**
   * `order_pkey primary (id)`, `name_idx unique (a, b) where deleted_at is null`, `name_key unique (a, b) nulls equal`.
   * A name of `PK_`, `UQ_`, `IDX_` or `REL_` alone is completed with the hash of its columns.
   */
  constraints?: string[];
  /**
   * `address by address_id -> id` for one row, `[invoice] by id <- order_id` for a list: column here, column there. The
   * arrow starts at the table that holds the foreign key; `=` joins a view, without key. `address?` may be missing for
   * its reader although the column is filled: the row is hidden from some patients.
   */
  relationships?: Record<string, `${string} by ${string} ${"->" | "<-" | "="} ${string}`>;
  /** Fields that the back end works out for each row; not columns. A table's name stands for one row of it. */
  computed?: Record<string, [type: string, meaning: string]>;
  /** Rows of other tables can be filtered by aggregates over the rows of this one. */
  aggregateFilters?: true;
}

/** Turns the short notation into the model that all readers of the dictionary work with. */
export function readTable(name: string, entry: TableEntry, used: boolean): Table {
  const columns = Object.entries(entry.columns).map(([column, text]) => readColumn(column, text));
  return {
    name,
    kind: entry.kind ?? "table",
    used,
    columns,
    constraints: (entry.constraints ?? []).map((text) => readConstraint(name, text)),
    relationships: Object.entries(entry.relationships ?? {}).map(([field, text]) =>
      readRelationship(field, text, columns),
    ),
    computedFields: Object.entries(entry.computed ?? {}).map(([field, [type, meaning]]) =>
      readComputed(field, type, meaning),
    ),
    hasAggregateFilters: entry.aggregateFilters ?? false,
  };
}

function readColumn(name: string, text: TableEntry["columns"][string]): Column {
  const [notation, meaning = "", writer] = typeof text === "string" ? [text] : text;
  const pattern = /^(\w+)(?: of (\w+))?(\?)?(?: = (.+))?$/;
  const [, type, values, optional, defaultValue] = match(notation, pattern, `column ${name}`);
  return {
    name,
    type: type!,
    ...(values && { values }),
    nullable: optional === "?",
    ...(defaultValue && { default: defaultValue }),
    ...(writer === "back end" ? { filledByBackEnd: true } : writer && { preset: writer }),
    meaning,
  };
}

function readConstraint(table: string, text: string): Constraint {
  const pattern = /^(\w+) (primary|unique) \(([\w, ]+)\)(?: where (.+))?( nulls equal)?$/;
  const [, name, kind, list, where, nullsEqual] = match(text, pattern, `constraint of ${table}`);
  const columns = list!.split(", ");
  return {
    name: hashConstraintName(name!, table, columns),
    kind: kind as Constraint["kind"],
    columns,
    ...(where && { where }),
    ...(nullsEqual && { nullsEqual: true }),
  };
}

function readRelationship(name: string, text: string, columns: Column[]): Relationship {
  const pattern = /^(\[)?(\w+)(\?)?\]? by (\w+) (->|<-|=) (\w+)( on delete set null)?$/;
  const [, list, target, hidden, here, join, there, emptied] = match(text, pattern, `relationship ${name}`);
  const column = columns.find((candidate) => candidate.name === here);
  if (!column) throw new Error(`The dictionary joins "${name}" by "${here}", which is no column of its table`);
  return {
    name,
    kind: list ? "array" : "object",
    target: target!,
    on: [[here!, there!]],
    nullable: !list && (Boolean(hidden) || column.nullable || join === "<-"),
    ...(join !== "=" && { foreignKey: join === "->" ? "here" : "there" }),
    ...(emptied && { emptiedOnDelete: true }),
  };
}

function readComputed(name: string, notation: string, meaning: string): ComputedField {
  const [, type, values, optional] = match(notation, /^(\w+)(?: of (\w+))?(\?)?$/, `computed field ${name}`);
  return { name, type: type!, ...(values && { values }), nullable: optional === "?", meaning };
}

function match(text: string, pattern: RegExp, what: string) {
  const found = pattern.exec(text);
  if (!found) throw new Error(`The dictionary cannot read "${text}" (${what})`);
  return found;
}
