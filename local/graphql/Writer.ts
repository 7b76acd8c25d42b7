/*
 * Inserts, updates and deletes rows for one caller, whose rights are tested partly before the SQL,
 * partly in its conditions and partly on the rows it leaves behind. A refusal is an error, and the
 * surrounding transaction has to undo what was written until then. Nested objects are written
 * parents first, then the row, then its children. Limits add up over the life of the writer, so
 * one writer belongs to one request. Staff have no rights listed, which means that the rules are
 * skipped.
 */
import type { Relationship, Table } from "@/schema/dictionary/model";
import type { Database } from "../database/database";
import { type Filter, filterRows } from "./filterRows";
import type { Caller } from "./identifyCaller";
import { OperationRefusal } from "./OperationRefusal";
import { includesColumn, type TableRights } from "./rights/rights";
import { keyOf, rowsByKey } from "./rowKeys";
import { getTable, quote, Statement } from "./Statement";

type Values = Record<string, unknown>;
type Update = NonNullable<TableRights["update"]>[number];

interface Conflict {
  constraint: string;
  update_columns: string[];
}

/** Columns that name the author of a new row: filled in when nothing is sent. */
const authors = [
  "note.author_uid",
  "consent.updated_by",
  "order_confirmation.confirmed_by_uid",
  "invoice_adjustment.performed_by",
  "shipment_carrier_change.admin_uid",
];

/** A transaction keeps everybody else waiting. A large residence orders for all its clients at once. */
const mostChanges = 1000;
/** From these much else follows. */
const mostTimes: Record<string, number> = { "insert order": 1, "insert patient": 20, "update patient": 20 };

/** Characters. One value may go into a thousand rows: a long one would fill the disk before anybody can refuse it. */
const longestInSeveralRows = 10_000;
const mostCharacters = 1_000_000;

/** Changes rows for one caller inside one transaction. Rows are answered by their keys, as texts that `rowsByKey` reads. */
export class Writer {
  private changes = 0;
  private characters = 0;
  private readonly times = new Map<string, number>();

  /**
   * `query` must belong to an open transaction, since inserting sets savepoints.
   */
  constructor(
    private readonly caller: Caller,
    private readonly query: Database["query"],
  ) {}

  /**
   * Nested children come back through here: one object with three children counts as four changes.
   * The keys are those of `objects` alone, without rows that `insertOne` reports as not written.
   */
  async insert(table: Table, objects: Values[], conflict?: Conflict | null): Promise<string[]> {
    this.count(objects.length);
    const keys: string[] = [];
    for (const object of objects) {
      const row = await this.insertOne(table, object, conflict);
      if (row.isWritten) keys.push(row.key);
    }
    return keys;
  }

  async update(table: Table, filter: Filter, set: Values = {}, append: Values = {}): Promise<string[]> {
    this.count(1);
    this.countTime(`update ${table.name}`);
    const statement = new Statement(this.caller);
    const values = this.preset(table, set, false);
    const names = [...Object.keys(values), ...Object.keys(append)];
    if (names.length === 0) return [];

    const grants = this.listGrants(table, names, values);
    // A function, because each statement needs the conditions with its own parameters. If one
    // column is open under rule A or B and another under B alone, the rows must meet (A or B) and
    // (B).
    const describeRows = (asking: Statement) => {
      const rules = grants.map((each) => each.map((grant) => asking.rule(grant.rows, "t")).join(" or "));
      return [filterRows(asking, table, "t", filter), ...rules.map((rule) => `(${rule})`)].join(" and ");
    };
    if (JSON.stringify([values, append]).length > longestInSeveralRows) await this.requireOneRow(table, describeRows);
    const changes = [
      ...Object.keys(values).map(
        (name) => `${quote(name)} = ${this.columnValue(statement, table, name, values[name])}`,
      ),
      ...Object.entries(append).map(
        ([name, value]) => `${quote(name)} = t.${quote(name)} || ${statement.value(value, "jsonb")}`,
      ),
    ];
    const keys = await this.run(
      statement,
      `update ${quote(table.name)} t set ${changes.join(", ")} where ${describeRows(statement)} returning ${keyOf(table, "t")} as key`,
    );
    // The where clause saw the rows as they were; these rules are for what they have become. The
    // checks of all grants involved must hold, even where one grant was enough to reach the row.
    const checks = grants.flat().flatMap(({ check = [] }) => check);
    await this.check(table, keys, [...checks, ...this.listReferences(table, values)]);
    return keys;
  }

  /** The rows that a deletion would meet: they are read before they go. */
  async listDeletable(table: Table, filter: Filter): Promise<string[]> {
    const statement = new Statement(this.caller);
    const rights = statement.rightsTo(table.name);
    // Rights without a delete entry are refused at once; staff, for whom `rights` is undefined,
    // meet every row that fits the filter.
    if (rights && !rights.delete) statement.refuse(`Deleting from ${table.name}`);
    const rule = rights?.delete ? statement.rule(rights.delete.rows, "t") : "true";
    const where = `${filterRows(statement, table, "t", filter)} and ${rule}`;
    return this.run(statement, `select ${keyOf(table, "t")} as key from ${quote(table.name)} t where ${where}`);
  }

  /**
   * Tests no rights: the keys must come from `listDeletable` for the same caller. `run` reads a
   * column named `key`, hence the empty one.
   */
  async delete(table: Table, keys: string[]) {
    const statement = new Statement(this.caller);
    await this.run(statement, `delete from ${rowsByKey(statement, table, "t", keys, "using")} returning '' as key`);
  }

  private async requireOneRow(table: Table, describeRows: (statement: Statement) => string) {
    const statement = new Statement(this.caller);
    const found = `select '' as key from ${quote(table.name)} t where ${describeRows(statement)} limit 2`;
    if ((await this.run(statement, found)).length < 2) return;
    throw new OperationRefusal("constraint-violation", "What is so long can be written to one row at a time");
  }

  private count(changes: number) {
    this.changes += changes;
    if (this.changes > mostChanges && this.caller.role !== "admin") {
      throw new OperationRefusal("validation-failed", `A request makes at most ${mostChanges} changes`);
    }
  }

  private countTime(what: string) {
    const times = (this.times.get(what) ?? 0) + 1;
    this.times.set(what, times);
    // What `mostTimes` doesn't list has no limit. For all but staff, a second `insert order` is
    // one too many.
    const most = mostTimes[what];
    if (most && times > most && this.caller.role !== "admin") {
      throw new OperationRefusal("validation-failed", `A request can ${what} at most ${most} times`);
    }
  }

  /**
   * Writes one object with all that hangs on it. A relationship whose foreign key is in this row
   * goes first, as this row needs its value; the others follow, as they need this row's.
   */
  private async insertOne(table: Table, object: Values, conflict?: Conflict | null) {
    const values: Values = {};
    const before: [Relationship, Nested][] = [];
    const after: [Relationship, Nested][] = [];
    for (const [name, value] of Object.entries(object)) {
      const relationship = table.relationships.find((candidate) => candidate.name === name);
      if (!relationship) values[name] = value;
      else if (value) (relationship.foreignKey === "here" ? before : after).push([relationship, value as Nested]);
    }
    for (const [relationship, nested] of before) {
      const [here, there] = relationship.on[0]!;
      const target = getTable(relationship.target);
      const row = await this.insertOne(target, nested.data as Values, nested.on_conflict);
      // Takes the place of whatever was sent for this column. The value is read back, since the
      // database may have chosen it, or the row may have been there before.
      values[here] = await this.readColumn(target, row.key, there);
    }
    const row = await this.insertRow(table, values, conflict);
    for (const [relationship, nested] of after) {
      const [here, there] = relationship.on[0]!;
      const value = await this.readColumn(table, row.key, here);
      // One child or a list come out alike. The link is set last, so that it overrides what a
      // child says itself.
      const children = [nested.data].flat().map((child) => ({ ...child, [there]: value }));
      await this.insert(getTable(relationship.target), children, nested.on_conflict);
    }
    return row;
  }

  /**
   * Tries the insert and answers the key of the new row, or of the one that stood in its way.
   */
  private async insertRow(table: Table, sent: Values, conflict?: Conflict | null) {
    const statement = new Statement(this.caller);
    const rights = statement.rightsTo(table.name);
    const { insert } = rights ?? {};
    this.countTime(`insert ${table.name}`);
    // From here on a missing `insert` means staff.
    if (rights && !insert) statement.refuse(`Inserting into ${table.name}`);
    const ignored = `updated_at ${insert?.ignored ?? ""}`;
    const written = Object.entries(sent).filter(([name]) => !includesColumn(ignored, name));
    // Comes before the columns are tested, so a column that is filled in here must be open to the
    // caller too.
    const values = this.preset(table, Object.fromEntries(written), true);
    for (const [name, value] of Object.entries(values)) {
      if (insert && !includesColumn(insert.columns, name)) {
        statement.refuse(`The column ${name} of ${table.name}`);
      }
      if (insert?.values) checkValue(table, name, value, insert.values);
    }

    const names = Object.keys(values);
    const list = names.map((name) => this.columnValue(statement, table, name, values[name]));
    const content =
      names.length > 0 ? `(${names.map(quote).join(", ")}) values (${list.join(", ")})` : "default values";
    const upsert = conflict ? this.describeConflict(statement, table, conflict) : "";
    const references = insert ? this.listReferences(table, values) : [];
    const rules = insert ? [insert.rows, ...references] : [];
    const write = () =>
      this.run(
        statement,
        `insert into ${quote(table.name)} as t ${content} ${upsert} returning ${keyOf(table, "t")} as key`,
      );
    // No key comes back when the conflict clause did nothing, or when its condition kept the
    // existing row from being changed.
    const [key] = await (insert ? this.writeDiscreetly(table, values, rules, write) : write());
    if (key !== undefined) {
      if (insert) await this.check(table, [key], [insert.rows]);
      // A row that was there already may keep what it pointed at: what counts is what was sent.
      if (references.length > 0) await this.checkDraft(table, values, references);
      return { key, isWritten: true };
    }
    const isChange = conflict !== undefined && conflict !== null && conflict.update_columns.length > 0;
    // An update was wanted and no row came back: the existing row is not open to this caller. With
    // `keepsKnown` the clause was `do nothing`, so a missing key is no refusal.
    if (isChange && !insert?.keepsKnown) refuseRow(table);
    // Tested before the key is looked up, so that a caller who may not write such a row isn't told
    // that one is there.
    if (insert) await this.checkDraft(table, values, rules);
    return { key: await this.findConflicting(table, values, conflict!), isWritten: isChange };
  }

  /**
   * What stands in the way of a new row may be somebody else's, and no business of the caller's: only who may write the
   * row learns why it was refused.
   */
  private async writeDiscreetly(table: Table, values: Values, rules: string[], write: () => Promise<string[]>) {
    await this.query("savepoint discreet");
    try {
      const keys = await write();
      await this.query("release discreet");
      return keys;
    } catch (error) {
      // After an error Postgres takes no further queries in a transaction until it goes back to a
      // savepoint, and the draft has to be queried. If the rules refuse the draft, that refusal
      // replaces the first error.
      await this.query("rollback to discreet");
      await this.checkDraft(table, values, rules);
      throw error;
    }
  }

  /** Tests the rules on a row that is not written. */
  private async checkDraft(table: Table, values: Values, rules: string[]) {
    // Columns that weren't sent are null in the draft, even those with a default. `is not true`
    // also refuses a rule that comes out as null. There must be at least one rule, as empty
    // brackets are no SQL.
    const statement = new Statement(this.caller);
    const draft = `json_populate_record(null::${quote(table.name)}, ${statement.value(values, "json")}) t`;
    const condition = rules.map((rule) => statement.rule(rule, "t")).join(" and ");
    const refused = await this.run(statement, `select '' as key from ${draft} where (${condition}) is not true`);
    if (refused.length > 0) refuseRow(table);
  }

  private describeConflict(statement: Statement, table: Table, { constraint: name, update_columns: names }: Conflict) {
    const constraint = table.constraints.find((candidate) => candidate.name === name)!;
    // Postgres matches a partial unique index only when its condition is repeated here.
    const condition = constraint.where ? ` where ${constraint.where}` : "";
    const target = `on conflict (${constraint.columns.map(quote).join(", ")})${condition}`;
    const rights = statement.rightsTo(table.name);
    // `do nothing` returns no row on a conflict, which sends `insertRow` on to `findConflicting`.
    if (names.length === 0 || rights?.insert?.keepsKnown) return `${target} do nothing`;

    const upsert = rights?.upsert;
    // A grant for upserts comes before those for updates. Either way the rules are about the row
    // already there, which `t` stands for; `excluded` is the new one.
    const rules = upsert
      ? [upsert.rows]
      : this.listGrants(table, names, {}).map((grants) => grants.map((grant) => grant.rows).join(" or "));
    const changes = names.map((column) => {
      if (upsert && !includesColumn(upsert.columns, column)) statement.refuse(`The column ${column} of ${table.name}`);
      return `${quote(column)} = excluded.${quote(column)}`;
    });
    const where = rights ? ` where ${rules.map((rule) => statement.rule(rule, "t")).join(" and ")}` : "";
    return `${target} do update set ${changes.join(", ")}${where}`;
  }

  /** For each column the grants that cover it, so that a row must be open to a change of all of them. */
  private listGrants(table: Table, names: string[], values: Values): Update[][] {
    const rights = new Statement(this.caller).rightsTo(table.name);
    if (!rights) return [];
    const { update = [] } = rights;
    if (update.length === 0) throw new OperationRefusal("access-denied", `Changing ${table.name} is not open to you`);
    return names.map((name) => {
      const grants = name === "updated_at" ? update : update.filter((grant) => includesColumn(grant.columns, name));
      if (grants.length === 0) {
        throw new OperationRefusal("access-denied", `The column ${name} of ${table.name} is not open to you`);
      }
      // Each grant that covers the column must allow the value, though one is enough to open the
      // row.
      if (name in values) for (const grant of grants) checkValue(table, name, values[name], grant.values ?? {});
      return grants;
    });
  }

  /** Puts the caller's uid where the back end, and not the client, says who it was. */
  private preset(table: Table, sent: Values, isInsert: boolean): Values {
    const { role, uid } = this.caller;
    const values = { ...sent };
    for (const { name, preset } of table.columns) {
      if (preset === "acting user") {
        // A uid that is sent gives way to the caller's: `x` sent by `mia` becomes `mia`. A null
        // that is sent stays null, and a missing value is filled in only on insert, for the
        // columns in `authors`.
        const isMissing = isInsert && values[name] === undefined && authors.includes(`${table.name}.${name}`);
        if (isMissing || (values[name] !== undefined && values[name] !== null)) values[name] = uid;
      }
      // For these two roles the uid is set whether or not one was sent; other roles keep what they
      // sent.
      if (preset === "session user" && isInsert && (role === "patient" || role === "acquisition-lead"))
        values[name] = uid;
    }
    return values;
  }

  private columnValue(statement: Statement, table: Table, name: string, value: unknown) {
    // Adds up over the request, for staff as well. Looking for a conflicting row counts the
    // columns of its constraint again.
    this.characters += typeof value === "string" ? value.length : (JSON.stringify(value)?.length ?? 0);
    if (this.characters > mostCharacters) {
      throw new OperationRefusal("validation-failed", `A request writes at most ${mostCharacters} characters`);
    }
    return statement.value(value, table.columns.find((column) => column.name === name)!.type);
  }

  private listReferences(table: Table, values: Values) {
    const { references = {} } = new Statement(this.caller).rightsTo(table.name) ?? {};
    // A reference is tested only when it points at something: with rules for `a` and `b`, the
    // values a = 5 and b = null call for the rule of `a` alone.
    return Object.entries(references).flatMap(([name, rule]) => ((values[name] ?? null) === null ? [] : [rule]));
  }

  private async check(table: Table, keys: string[], rules: string[]) {
    if (rules.length === 0 || keys.length === 0) return;
    const statement = new Statement(this.caller);
    const condition = rules.map((rule) => statement.rule(rule, "t")).join(" and ");
    const refused = await this.run(
      statement,
      `select '' as key from ${rowsByKey(statement, table, "t", keys)} where (${condition}) is not true`,
    );
    if (refused.length > 0) refuseRow(table);
  }

  /**
   * The insert gave no key, so the row is found by the columns of the constraint that stopped it.
   */
  private async findConflicting(table: Table, values: Values, { constraint: name }: Conflict) {
    const { columns } = table.constraints.find((candidate) => candidate.name === name)!;
    const statement = new Statement(this.caller);
    const conditions = columns.map(
      (column) => `t.${quote(column)} = ${this.columnValue(statement, table, column, values[column])}`,
    );
    const [key] = await this.run(
      statement,
      `select ${keyOf(table, "t")} as key from ${quote(table.name)} t where ${conditions.join(" and ")}`,
    );
    return key!;
  }

  private async readColumn(table: Table, key: string, name: string) {
    const statement = new Statement(this.caller);
    const [value] = await this.run(
      statement,
      `select t.${quote(name)}::text as key from ${rowsByKey(statement, table, "t", [key])}`,
    );
    return value;
  }

  private async run(statement: Statement, sql: string) {
    return (await statement.run<{ key: string }>(this.query, sql)).map((row) => row.key);
  }
}

interface Nested {
  data: Values | Values[];
  on_conflict?: Conflict | null;
}

function refuseRow(table: Table): never {
  throw new OperationRefusal("access-denied", `This row of ${table.name} is not yours to write`);
}

/**
 * A column without a list takes any value. The comparison is strict, so 5 doesn't match "5", and
 * null has to be listed to be allowed.
 */
function checkValue(table: Table, name: string, value: unknown, allowed: Record<string, unknown[]>) {
  if (allowed[name] && !allowed[name].includes(value)) {
    throw new OperationRefusal("access-denied", `This value for ${name} of ${table.name} is not yours to set`);
  }
}
