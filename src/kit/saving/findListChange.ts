import { isSameValue } from "./recordChange";

/** What somebody added to a list and what they took away. What others change in it meanwhile stays. */
export function findListChange<Before, After>(
  before: readonly Before[],
  after: readonly After[],
  keyOf: (item: Before | After) => unknown = (item) => item,
) {
  const isIn = (list: readonly (Before | After)[], item: Before | After) =>
    list.some((other) => keyOf(other) === keyOf(item));
  return {
    added: after.filter((item) => !isIn(before, item)),
    removed: before.filter((item) => !isIn(after, item)),
  };
}

/**
 * What somebody wants of a record that is another by now than the page shows: of a list of plain values, what they added and
 * took away counts.
 */
export function applyChange<Changes extends object>(shown: object, wanted: Changes, now: object): Changes {
  const columns = Object.entries(wanted).map(([name, value]) => {
    const [before, current] = [shown, now].map((record) => (record as Record<string, unknown[] | null>)[name] ?? []);
    if (!Array.isArray(value) || isSameValue(before, current)) return [name, value];
    const { added, removed } = findListChange(before!, value);
    return [name, [...new Set([...current!, ...added])].filter((item) => !removed.includes(item))];
  });
  return Object.fromEntries(columns);
}
