/*
 * Merges the table groups into one lookup by table name, with the enumerations and root functions
 * beside it. Written entries pass through readTable first, while enumTables and reportingViews
 * join the list as they are.
 */
import { accounts } from "./accounts";
import { backstage } from "./backstage";
import { consultations } from "./consultations";
import { coverage } from "./coverage";
import { documents } from "./documents";
import { enumerations, enumTables } from "./enumTables";
import { healthProfile } from "./healthProfile";
import { medication } from "./medication";
import type { Dictionary } from "./model";
import { notifications } from "./notifications";
import { orders } from "./orders";
import { patients } from "./patients";
import { readTable, type TableEntry } from "./readTable";
import { reportingViews } from "./reportingViews";
import { rootFunctions } from "./rootFunctions";
import { shipping } from "./shipping";

/**
 * Names must differ between groups: a later spread silently replaces an entry of the same name.
 */
const used: Record<string, TableEntry> = {
  ...accounts,
  ...patients,
  ...healthProfile,
  ...consultations,
  ...medication,
  ...orders,
  ...shipping,
  ...documents,
  ...coverage,
  ...notifications,
};

/**
 * The flag tells the groups apart: fax is read with true, short_url with false. On a repeated name
 * the Map keeps the last table.
 */
const tables = [
  ...Object.entries(used).map(([name, entry]) => readTable(name, entry, true)),
  ...Object.entries(backstage).map(([name, entry]) => readTable(name, entry, false)),
  ...enumTables,
  ...reportingViews,
];

/** The one source of what the application and its local back end know of the schema. */
export const dictionary: Dictionary = {
  tables: new Map(tables.map((table) => [table.name, table])),
  enumerations,
  functions: rootFunctions,
};
