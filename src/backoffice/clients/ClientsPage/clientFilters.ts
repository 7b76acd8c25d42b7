/*
 * Turns the chosen filters into the where clause and order of the clients query, and defines how
 * the date filter is read from text. getClientsVariables starts with the condition that leaves out
 * deleted rows, adds one for each filter with usable values and joins them with _and. The date
 * options, their texts and readDateFilter also serve the pill and its popover, so both sides agree
 * on what a choice means.
 */
import { addDays, isValid, parseISO } from "date-fns";
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import { config_patient_status_enum, config_source_enum } from "@/schema/generated/enumerations";
import type { patient_and_acquired_patient_bool_exp } from "@/schema/generated/inputTypes";
import type { TextKey } from "@/translations/textTypes";

type Where = patient_and_acquired_patient_bool_exp;

/**
 * The popover shows the choices in this order. DateFilterOption derives from the list, so a new
 * option also needs a text below.
 */
export const dateFilterOptions = ["EXACT", "BEFORE", "AFTER", "TODAY"] as const;

export type DateFilterOption = (typeof dateFilterOptions)[number];

export const dateFilterTexts = {
  EXACT: "common:dateFilter.on",
  BEFORE: "common:dateFilter.before",
  AFTER: "common:dateFilter.after",
  TODAY: "common:dateFilter.today",
} as const satisfies Record<DateFilterOption, TextKey>;

/** What the address asks for, as the back end takes it. */
export function getClientsVariables(filters: ColumnFilter[]) {
  const conditions: Where[] = [{ deleted_at: { _is_null: true } }];

  const origins = getChosenValues(filters, "origin", config_source_enum);
  if (origins.length > 0) conditions.push({ origin: { _in: origins } });

  // No list of known values is given here, unlike for origin and status.
  const programs = getChosenValues(filters, "program");
  if (programs.length > 0) conditions.push({ program: { _in: programs } });

  const statuses = getChosenValues(filters, "status", config_patient_status_enum);
  if (statuses.length > 0) conditions.push(hasStatus(statuses));

  // Both parts must be readable: "created_at|AFTER|soon" has an option but no date, and adds no
  // condition.
  const { option, date } = readDateFilter(getChosenValues(filters, "date_filter")[0]);
  if (option && date) conditions.push(wasRegistered(option, date));

  return { where: { _and: conditions }, orderBy: [{ created_at: "desc" as const }] };
}

/** A lead has no status yet: staff look for it among the prospects. */
function hasStatus(statuses: config_patient_status_enum[]): Where {
  const isOneOfThem: Where = { status: { _in: statuses } };
  // In SQL, _in doesn't match null, so leads need a condition of their own.
  return statuses.includes("PROSPECT") ? { _or: [isOneOfThem, { status: { _is_null: true } }] } : isOneOfThem;
}

/** Days begin at the midnight of the device. */
function wasRegistered(option: DateFilterOption, date: Date): Where {
  const start = date.toISOString();
  // addDays counts calendar days, so the end is the next local midnight even when the clocks
  // change. EXACT and TODAY take the start but not the end: 5 January stops just before the
  // midnight of the 6th.
  const end = addDays(date, 1).toISOString();
  if (option === "BEFORE") return { created_at: { _lt: start } };
  if (option === "AFTER") return { created_at: { _gte: end } };
  return { created_at: { _gte: start, _lt: end } };
}

/** Reads "created_at|BEFORE|2024-01-05", which may be anything: people edit addresses. */
export function readDateFilter(text = "") {
  // The first part is skipped unchecked. A missing day becomes "", which parses to an invalid date
  // and ends up undefined.
  const [, option, day = ""] = text.split("|");
  const date = parseISO(day);
  return {
    option: dateFilterOptions.find((known) => known === option),
    date: isValid(date) ? date : undefined,
  };
}
