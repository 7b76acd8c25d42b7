/** Chance that is the same at every run, so that the demo pharmacy always has the same people and orders. */
interface Random {
  /** From 0 up to, but without, `limit`. */
  below: (limit: number) => number;
  pick: <Item>(items: readonly Item[]) => Item;
  /** Some of the items, each at most once. */
  some: <Item>(items: readonly Item[], count: number) => Item[];
  chance: (share: number) => boolean;
  digits: (count: number) => string;
  uuid: () => string;
}

export function createRandom(seed: number): Random {
  let state = seed;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let value = Math.imul(state ^ (state >>> 15), 1 | state);
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value;
    return ((value ^ (value >>> 14)) >>> 0) / 2 ** 32;
  };
  const below = (limit: number) => Math.floor(next() * limit);
  const hex = (count: number) => Array.from({ length: count }, () => below(16).toString(16)).join("");
  return {
    below,
    pick: (items) => items[below(items.length)]!,
    some: (items, count) => {
      const left = [...items];
      return Array.from({ length: Math.min(count, left.length) }, () => left.splice(below(left.length), 1)[0]!);
    },
    chance: (share) => next() < share,
    digits: (count) => Array.from({ length: count }, () => below(10)).join(""),
    uuid: () => `${hex(8)}-${hex(4)}-4${hex(3)}-a${hex(3)}-${hex(12)}`,
  };
}
