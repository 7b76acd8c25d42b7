/** Columns of a record by their names. */
type Columns = Record<string, unknown>;

/** What an update finds its row by, beside the key: `where: { id: { _eq: $id }, _and: $unchanged }`. */
type Unchanged = { _or: Record<string, never>[] }[];

export interface RecordEdit<Row extends object, Changes extends object> {
  /** The record as it stood when somebody began to change it. */
  begun: Row;
  /** What its columns shall hold. Those that the form doesn't ask for are absent. */
  wanted: Changes;
  /** What `wanted` is as long as nobody touches the form, where it writes things otherwise than the file. */
  untouched?: Changes;
  together?: readonly (readonly string[])[];
  incomparable?: readonly string[];
}

export interface RecordChange<Changes extends object> {
  /** Only what somebody has changed. */
  set: Partial<Changes>;
  /** Holds as long as nobody else has changed the same. */
  unchanged: Unchanged;
  /** The names of what is changed, with all that belongs together. */
  columns: string[];
}

/** What a save sends. None when nobody has changed anything. */
export function findRecordChange<Row extends object, Changes extends object>(
  edit: RecordEdit<Row, Changes>,
): RecordChange<Changes> | undefined {
  const begun = edit.begun as Columns;
  const wanted = dropAbsent(edit.wanted);
  const untouched = { ...begun, ...dropAbsent(edit.untouched) };
  const together = edit.together ?? [];
  const incomparable = edit.incomparable ?? [];

  const changed = Object.keys(wanted).filter((name) => !isSameValue(wanted[name], untouched[name]));
  if (changed.length === 0) return undefined;

  const values = new Set(changed.map((name) => together.find((names) => names.includes(name)) ?? name));
  const columns = [...values].flat();
  const set = pick(wanted, columns);
  const unchanged = [...values]
    .map((names) => [names].flat().filter((name) => !incomparable.includes(name)))
    .filter((names) => names.length > 0)
    // Also as it shall be: the answer to an earlier try may have got lost.
    .map((names) => ({ _or: [matchColumns(begun, names), matchColumns({ ...begun, ...set }, names)] }));
  return { set: set as Partial<Changes>, unchanged, columns };
}

/** Whether two values say the same. An empty text is as good as none. */
export function isSameValue(one: unknown, other: unknown) {
  return JSON.stringify(orNull(one), sortKeys) === JSON.stringify(orNull(other), sortKeys);
}

/** The database, the cache and the page each have an order of their own. */
function sortKeys(_key: string, value: unknown) {
  if (typeof value !== "object" || value === null || Array.isArray(value)) return value;
  return Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)));
}

function orNull(value: unknown) {
  return value === "" || value === undefined ? null : value;
}

function matchColumns(record: Columns, names: string[]) {
  const conditions = names.map((name) => [
    name,
    (record[name] ?? null) === null ? { _is_null: true } : { _eq: record[name] },
  ]);
  return Object.fromEntries(conditions) as Record<string, never>;
}

function dropAbsent(columns: object | undefined): Columns {
  return Object.fromEntries(Object.entries(columns ?? {}).filter(([, value]) => value !== undefined));
}

/** Some columns of a record. */
export function pick(row: object, names: readonly string[]): Columns {
  return Object.fromEntries(Object.entries(row).filter(([name]) => names.includes(name)));
}
