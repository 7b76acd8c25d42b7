import { getSqlType } from "@/schema/createTablesSql";
import { dictionary } from "@/schema/dictionary/dictionary";
import type { Column, ComputedField, Table } from "@/schema/dictionary/model";
import type { Database, TextParameter } from "../database/database";
import type { Caller } from "./identifyCaller";
import { OperationRefusal } from "./OperationRefusal";
import { callerSql, expandRule, includesColumn, type TableRights } from "./rights/rights";
import { rightsByRole } from "./rights/roles";

/** One SQL statement while it is written: its parameters, and what its caller may see. */
export class Statement {
  readonly parameters: TextParameter[] = [];
  private aliases = 0;
  private uid?: string;

  constructor(readonly caller: Caller) {}

  /** Values only ever reach SQL as parameters, all of them as text that the database reads. */
  value(value: unknown, type: string) {
    // In brackets it is worked out once, not for every row.
    if (type === "date" && value === "now()") return "(select pharmacy_day())";
    this.parameters.push(toText(value, type));
    // Text is no constant where the meaning of "now()" may change: it would be read anew for every row.
    const isTime = type === "date" || type.startsWith("timestamp");
    return `$${this.parameters.length}${isTime ? "" : "::text"}::${getSqlType(type)}`;
  }

  values(values: unknown[], type: string) {
    this.parameters.push(values.map((value) => toText(value, type)));
    return `$${this.parameters.length}::text[]::${getSqlType(type)}[]`;
  }

  nextAlias() {
    this.aliases += 1;
    return `t${this.aliases}`;
  }

  get isStaff() {
    return this.caller.role === "admin";
  }

  /** What the caller may do with a table; undefined for staff, who may do everything. */
  rightsTo(table: string): TableRights | undefined {
    const { role } = this.caller;
    if (role === "admin") return undefined;
    return rightsByRole[role]?.[table] ?? {};
  }

  /** A rule about the row `t` as a condition on the row `alias`. */
  rule(rule: string, alias: string) {
    return `(${this.fillIn(expandRule(rule).replace(/\bt\./g, `${alias}.`))})`;
  }

  private fillIn(sql: string) {
    return sql
      .replace(/@me\b/g, () => this.me)
      .replace(/@email\b/g, () => this.value(this.caller.email, "text"))
      .replace(/@invoice\b/g, () => this.value(this.caller.invoiceId, "int"));
  }

  private get me() {
    this.uid ??= this.value(this.caller.uid, "text");
    return this.uid;
  }

  /** Sends the finished SQL to the database. */
  async run<Row>(query: Database["query"] | Database["repeat"], sql: string) {
    return query<Row>(this.complete(sql), this.parameters);
  }

  complete(sql: string) {
    return sql.includes("from caller") ? `with ${this.fillIn(callerSql)} ${sql}` : sql;
  }

  /** The condition under which the caller sees a row. */
  visible(table: string, alias: string) {
    if (this.isStaff) return "true";
    const read = this.readRight(table);
    const rows = read.partly ? `(${read.rows}) or (${read.partly.rows})` : read.rows;
    return this.rule(rows, alias);
  }

  /** SQL for a field's value as the caller may see it. */
  field(table: Table, field: Column | ComputedField, alias: string) {
    // The code that a person got by e-mail is nobody's to read.
    if (table.name === "otp_request" && field.name === "hash") return "null::text";
    if (!this.isStaff && !includesColumn(this.readRight(table.name).columns, field.name)) {
      this.refuse(`The field ${field.name} of ${table.name}`);
    }
    const sql = this.reveal(table, field.name, alias);
    if (this.isStaff || table.columns.includes(field as Column) || getTable(field.type)) return sql;
    // What is worked out from other rows takes as long as coming by them.
    return `case when count_row() then ${sql} end`;
  }

  /** SQL for a column or computed field that is null in rows of which the caller sees only a part. */
  reveal(table: Table, name: string, alias: string) {
    const isColumn = table.columns.some((column) => column.name === name);
    const sql = isColumn ? `${alias}.${quote(name)}` : `${quote(`${table.name}_${name}`)}(${alias})`;
    const { rows, partly } = this.rightsTo(table.name)?.read ?? {};
    if (!rows || !partly || includesColumn(partly.columns, name)) return sql;
    return `case when ${this.rule(rows, alias)} then ${sql} end`;
  }

  readRight(table: string) {
    return this.rightsTo(table)?.read ?? this.refuse(table);
  }

  refuse(what: string): never {
    throw new OperationRefusal("access-denied", `${what} is not open to you`);
  }
}

export function quote(name: string) {
  return `"${name}"`;
}

export function getTable(name: string) {
  return dictionary.tables.get(name)!;
}

export function findField(table: Table, name: string): Column | ComputedField | undefined {
  return [...table.columns, ...table.computedFields].find((field) => field.name === name);
}

/** The columns that tell rows apart. Two tables have no key of their own, and get a hidden one. */
export function getKey(table: Table): { name: string; type: string }[] {
  const primary = table.constraints.find((constraint) => constraint.kind === "primary");
  if (primary) return primary.columns.map((name) => table.columns.find((column) => column.name === name)!);
  if (table.kind === "table") return [{ name: "row_key", type: "int" }];
  return table.columns.filter(({ name }) => name === "id" || name === "uid");
}

function toText(value: unknown, type: string) {
  if (value === null || value === undefined) return null;
  return typeof value === "string" && !type.startsWith("json") ? value : JSON.stringify(value);
}
