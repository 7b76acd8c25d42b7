import { createHash } from "node:crypto";

/**
 * Constraints that the back end's migration tool made carry 27 digits of a hash of their table and columns, 26 behind
 * the longer prefixes. Upserts name them, so they are part of the API.
 */
export function hashConstraintName(name: string, table: string, columns: string[]) {
  if (!["PK_", "UQ_", "IDX_", "REL_"].includes(name)) return name;
  const hash = createHash("sha1")
    .update([table, ...columns.toSorted()].join("_"))
    .digest("hex");
  return name + hash.slice(0, 30 - name.length);
}
