import { fail } from "@/core/utilities/fail";

/** A refusal is an answer without rows, not an error. */
export function requireRow(rows: readonly unknown[] | undefined) {
  if (!rows?.length) fail("The decision wasn't saved");
}
