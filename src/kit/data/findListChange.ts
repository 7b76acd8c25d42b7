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
