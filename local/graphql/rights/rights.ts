/**
 * The rules of who reads and writes what. Documents carry no filters of ownership: these rules are what keeps one
 * patient out of another's file.
 *
 * Columns are lists such as "id status" or "* except note". Row rules are SQL conditions on the row `t`, with these
 * names for what belongs to the caller:
 *
 * - `@me`: the caller's uid
 * - `@email`: the address that the caller signs in with
 * - `@family`: the uids of the caller and the dependents of the group that the caller owns
 * - `@openFamily`: those of them whose file the caller may open
 * - `@orders`, `@invoices`, `@billed`: ids of the caller's live orders, of their live invoices and of the services on these
 * - `@invoice`: the one invoice that a token for printing opens
 */
export interface TableRights {
  read?: {
    rows: string;
    columns: string;
    /** Rows of which only some columns show: the others are null unless `rows` holds. */
    partly?: { rows: string; columns: string };
    /** Further condition of the root field alone. */
    atRoot?: string;
    /** Order of rows when the document asks for none. */
    order?: string;
  };
  insert?: {
    /** Must hold for the new row. */
    rows: string;
    columns: string;
    /** Columns that may be sent and are not written. */
    ignored?: string;
    /** Values that these columns may be given. */
    values?: Values;
    /** A row that is there already is answered as it is, whatever an upsert would change. */
    keepsKnown?: true;
  };
  /** What an insert may do to a row that is already there, where that is more than an update may. */
  upsert?: { rows: string; columns: string };
  /**
   * A change needs a grant for each of its columns, and touches the rows that all of them allow. `check` must hold for each
   * of these rows afterwards.
   */
  update?: { columns: string; rows: string; check?: string; values?: Values }[];
  /** What a column may point at: must hold for every row where it was written. */
  references?: Record<string, string>;
  delete?: { rows: string };
}

type Values = Record<string, unknown[]>;

export type RoleRights = Record<string, TableRights>;

const names: Record<string, string> = {
  "@family": "(select family from caller)::text[]",
  "@openFamily": "(select open_family from caller)::text[]",
  "@orders": `(select id from "order" where patient_uid = @me and deleted_at is null)`,
  "@invoices": "(select id from invoice where order_id in @orders and deleted_at is null)",
  "@billed": "(select service_id from invoice_line_item where invoice_id in @invoices)",
};

/** Worked out once for a statement, since rules ask for them again and again. */
export const callerSql = "caller as materialized (select family(@me) as family, open_family(@me) as open_family)";

/** Writes out the names that a rule uses; `@me`, `@email` and `@invoice` remain, since their values are parameters. */
export function expandRule(rule: string): string {
  const expanded = rule.replace(/@\w+/g, (name) => names[name] ?? name);
  return expanded === rule ? rule : expandRule(expanded);
}

/** Reads "a b", "*" or "* except a b". */
export function includesColumn(list: string, column: string) {
  const [, exceptions] = /^\*(?: except (.+))?$/.exec(list) ?? [];
  if (list.startsWith("*")) return !exceptions?.split(/\s+/).includes(column);
  return list.split(/\s+/).includes(column);
}
