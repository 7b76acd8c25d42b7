/*
 * Checks which `where` condition comes of an address, by way of `readFilters` as well as
 * `getFaxesVariables`.
 */
import { expect, test } from "vitest";
import { readFilters } from "@/kit/data/filtersInAddress";
import { getFaxesVariables } from "./getFaxesVariables";

// The first `v` decides, in capitals or not. An unknown one, such as "sideways", falls back to
// received faxes, and a type that doesn't exist is dropped from the list.
test.each([
  ["?v=outbound", { direction: { _eq: "OUTBOUND" } }],
  ["?v=OUTBOUND&v=inbound&page=2", { direction: { _eq: "OUTBOUND" } }],
  ["", { direction: { _eq: "INBOUND" } }],
  ["?v=sideways&fax_type", { direction: { _eq: "INBOUND" } }],
  ["?v=inbound&fax_type=RAMQ", { direction: { _eq: "INBOUND" }, type: { _in: ["RAMQ"] } }],
  ["?fax_type=ADS&fax_type=OPQ&fax_type=made+up", { direction: { _eq: "INBOUND" }, type: { _in: ["ADS", "OPQ"] } }],
])("the address %j asks for %j", (search, where) => {
  const filters = readFilters(search, [{ id: "fax_type", value: [] }]);
  expect(getFaxesVariables(filters).where).toEqual({ deleted_at: { _is_null: true }, ...where });
});
