/*
 * Checks which condition a single filter adds to the query, and that an unknown id, an empty list
 * or an unreadable date adds none. The condition on deleted_at is expected in every case.
 */
import { expect, test } from "vitest";
import { getClientsVariables } from "./clientFilters";

/**
 * Built from local parts, with months counted from 0, so the bounds are the local midnights of 5
 * and 6 January in whatever time zone the test runs.
 */
const start = new Date(2024, 0, 5).toISOString();
const end = new Date(2024, 0, 6).toISOString();

test.each([
  [{ id: "status", value: ["COMPLETE", "made up"] }, { status: { _in: ["COMPLETE"] } }],
  // Leads have no status yet.
  [
    { id: "status", value: ["PROSPECT", "COMPLETE"] },
    { _or: [{ status: { _in: ["PROSPECT", "COMPLETE"] } }, { status: { _is_null: true } }] },
  ],
  [{ id: "program", value: ["PHARMACY_CHOICE"] }, { program: { _in: ["PHARMACY_CHOICE"] } }],
  [{ id: "date_filter", value: "created_at|EXACT|2024-01-05" }, { created_at: { _gte: start, _lt: end } }],
  [{ id: "date_filter", value: "created_at|TODAY|2024-01-05" }, { created_at: { _gte: start, _lt: end } }],
  [{ id: "date_filter", value: "created_at|BEFORE|2024-01-05" }, { created_at: { _lt: start } }],
  [{ id: "date_filter", value: "created_at|AFTER|2024-01-05" }, { created_at: { _gte: end } }],
  [{ id: "date_filter", value: "created_at|AFTER|soon" }, undefined],
  [{ id: "origin", value: [] }, undefined],
  [{ id: "page", value: "2" }, undefined],
])("%j asks for %j", (filter, condition) => {
  const { where } = getClientsVariables([filter]);
  // An undefined condition means that only the one on deleted_at is left.
  expect(where).toEqual({ _and: [{ deleted_at: { _is_null: true } }, ...(condition ? [condition] : [])] });
});
