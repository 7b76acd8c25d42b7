/** Each takes a list and returns a new value; the list stays as it is. */

/** The list without every occurrence of the item, or with the item appended when it was not there. */
export function toggleItem<Item>(list: readonly Item[], item: Item): Item[] {
  return list.includes(item) ? list.filter((other) => other !== item) : [...list, item];
}

export function filterMap<Item, Result>(
  list: readonly Item[],
  map: (item: Item, index: number) => Result | null | undefined,
): Result[] {
  return list.flatMap((item, index) => {
    const result = map(item, index);
    return result === null || result === undefined ? [] : [result];
  });
}

/** Collapses runs only: A, A, B, A becomes A, B, A. */
export function dedupeConsecutiveBy<Item>(list: readonly Item[], getKey: (item: Item) => unknown): Item[] {
  return list.filter((item, index) => index === 0 || getKey(item) !== getKey(list[index - 1]!));
}

export function uniqBy<Item>(list: readonly Item[], getKey: (item: Item) => unknown): Item[] {
  const seen = new Set<unknown>();
  return list.filter((item) => {
    const key = getKey(item);
    if (seen.has(key)) return false;
    seen.add(key);
    return true;
  });
}

/** In the order in which the keys first appear. */
export function groupBy<Item, Key>(list: readonly Item[], getKey: (item: Item) => Key): Map<Key, Item[]> {
  const groups = new Map<Key, Item[]>();
  for (const item of list) {
    const key = getKey(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}

export function first<Item>(list: readonly Item[]): Item | undefined {
  return list[0];
}

export function isEmpty(list: readonly unknown[]): boolean {
  return list.length === 0;
}

export function isNotEmpty<Item>(list: readonly Item[]): list is readonly [Item, ...Item[]] {
  return list.length > 0;
}

/** The element with the greatest key, the earliest of equal ones. */
export function maxBy<Item, Key extends number | string | Date>(
  list: readonly Item[],
  getKey: (item: Item) => Key,
): Item | undefined {
  return list.reduce<Item | undefined>(
    (best, item) => (best === undefined || getKey(item) > getKey(best) ? item : best),
    undefined,
  );
}

export function sumBy<Item>(list: readonly Item[], read: (item: Item) => number): number {
  return list.reduce((sum, item) => sum + read(item), 0);
}
