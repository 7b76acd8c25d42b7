/** What the dictionary says of the back end, in the form that its readers work with. */
export interface Dictionary {
  tables: Map<string, Table>;
  /** Value sets by the name of their type, such as `config_order_status_enum`, values in member order. */
  enumerations: Map<string, string[]>;
  functions: RootFunction[];
}

export interface Table {
  name: string;
  kind: "table" | "enum table" | "view";
  /** False for tables that exist in the back end but that no document of the application names. */
  used: boolean;
  columns: Column[];
  constraints: Constraint[];
  relationships: Relationship[];
  computedFields: ComputedField[];
  /** Rows of other tables can be filtered by aggregates over the rows of this one. */
  hasAggregateFilters: boolean;
}

export interface Column {
  name: string;
  /** A PostgreSQL type, or the name of an enumeration. */
  type: string;
  /** The enumeration whose values a text always has. The back end knows it as text, the application's types know better. */
  values?: string;
  nullable: boolean;
  /** SQL of the column's default, or `sequence`. */
  default?: string;
  /** Whose uid the back end writes here in place of what a client sends. */
  preset?: "session user" | "acting user";
  /** A trigger or a service of the back end fills the column: a client need not send it, even where null is not allowed. */
  filledByBackEnd?: boolean;
  meaning: string;
}

export interface Constraint {
  name: string;
  kind: "primary" | "unique";
  columns: string[];
  /** SQL condition of a partial unique index. */
  where?: string;
  nullsEqual?: boolean;
}

export interface Relationship {
  name: string;
  kind: "object" | "array";
  target: string;
  /** Pairs of a column here and the column of the target that equals it. */
  on: [here: string, there: string][];
  /** An object relationship without a row, or with one that its reader may not see, answers null. */
  nullable: boolean;
  /** Which of the two tables holds the foreign key; absent where a view is joined. */
  foreignKey?: "here" | "there";
  /** Deleting the target empties the column here instead of being refused. */
  emptiedOnDelete?: boolean;
}

export interface ComputedField {
  name: string;
  /** A column type, or the name of a table for one of its rows. */
  type: string;
  /** As a column's. */
  values?: string;
  nullable: boolean;
  meaning: string;
}

/** A root field that is no table: a search, or a call about saved cards. */
export interface RootFunction {
  name: string;
  kind: "query" | "mutation";
  /** GraphQL types of the arguments inside `args`, or of the plain arguments of a mutation. */
  args: Record<string, string>;
  /** The table whose rows it answers with, or `paysafe_card`. */
  returns: string;
  list: boolean;
  nullable: boolean;
}
