import { isDeepStrictEqual } from "node:util";
import type { SelectedField } from "./Selection";

/**
 * How many rows an aggregate counts, if a list before it tells: one under the same condition that ended before its page was
 * full. So a few rows among very many are looked for only once.
 */
export function countByList(aggregate: SelectedField, answers: Map<SelectedField, string>) {
  const { where, ...others } = aggregate.arguments;
  if (Object.keys(others).length > 0 || !asksOnlyCount(aggregate)) return undefined;
  for (const [list, answer] of answers) {
    if (`${list.name}_aggregate` !== aggregate.name || !isDeepStrictEqual(list.arguments.where, where)) continue;
    const { limit, offset } = list.arguments as { limit?: number | null; offset?: number | null };
    const { length } = JSON.parse(answer);
    if (length < (limit ?? Number.POSITIVE_INFINITY) && (length > 0 || !offset)) return (offset ?? 0) + length;
  }
  return undefined;
}

function asksOnlyCount(aggregate: SelectedField) {
  const parts = [...aggregate.select(aggregate.name).fields.values()].flatMap((part) =>
    part.name === "aggregate" ? [...part.select(`${aggregate.name}_fields`).fields.values()] : part,
  );
  return parts.every(({ name }) => name === "count" || name === "__typename");
}
