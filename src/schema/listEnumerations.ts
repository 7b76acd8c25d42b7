/*
 * Gathers enumerations in one map: those the dictionary brings, two for ordering, and those
 * derived from the columns and constraints of each table. It works on a copy, so the dictionary's
 * own map gains no entries, and a later entry replaces an earlier one of the same name.
 */
import { byCodePoint } from "./byCodePoint";
import type { Dictionary, Table } from "./dictionary/model";

const numericFunctions = ["avg", "corr", "covar_samp", "max", "min", "stddev_samp", "sum", "var_samp"];

/** Every enumeration of the schema with its values, both in order. */
export function listEnumerations({ tables, enumerations }: Dictionary): Map<string, string[]> {
  const all = new Map(enumerations);
  all.set("cursor_ordering", ["ASC", "DESC"]);
  // Below, only the names are sorted, so these values have to be written in order.
  all.set("order_by", ["asc", "asc_nulls_first", "asc_nulls_last", "desc", "desc_nulls_first", "desc_nulls_last"]);

  for (const table of tables.values()) {
    const columns = table.columns.map((column) => column.name).toSorted(byCodePoint);
    all.set(`${table.name}_select_column`, columns);
    // Without constraints the first list would be empty, and GraphQL allows no enumeration without
    // values.
    if (table.constraints.length > 0) {
      all.set(`${table.name}_constraint`, table.constraints.map((constraint) => constraint.name).toSorted(byCodePoint));
      all.set(`${table.name}_update_column`, columns);
    }
    if (table.hasAggregateFilters) addAggregateArguments(all, table);
  }
  return new Map([...all].toSorted(([a], [b]) => byCodePoint(a, b)));
}

/**
 * A table `drug` with one float column `price` gets
 * `drug_select_column_drug_aggregate_bool_exp_avg_arguments_columns` holding `price`, and the like
 * for the other numeric functions. Types are compared exactly: an `int` column counts as neither
 * boolean nor float.
 */
function addAggregateArguments(all: Map<string, string[]>, table: Table) {
  const add = (functions: string[], type: string) => {
    const columns = table.columns.filter((column) => column.type === type).map((column) => column.name);
    if (columns.length === 0) return;
    for (const name of functions) {
      const filter = `${table.name}_aggregate_bool_exp_${name}_arguments_columns`;
      all.set(`${table.name}_select_column_${filter}`, columns.toSorted(byCodePoint));
    }
  };
  add(["bool_and", "bool_or"], "boolean");
  add(numericFunctions, "float");
}
