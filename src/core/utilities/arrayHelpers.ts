/** Each takes a list and returns a new value; the list stays as it is. */

/** The list without every occurrence of the item, or with the item appended when it was not there. */
export function toggleItem<Item>(list: readonly Item[], item: Item): Item[] {
  return list.includes(item) ? list.filter((other) => other !== item) : [...list, item];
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

export function sumBy<Item>(list: readonly Item[], read: (item: Item) => number): number {
  return list.reduce((sum, item) => sum + read(item), 0);
}
