import { useState } from "react";

/** The list in the order in which it was first shown, with what is new at the end. */
export function useStableOrder<Item, Key>(list: readonly Item[], getKey: (item: Item) => Key): Item[] {
  const [firstKeys] = useState(() => list.map(getKey));
  const getPlace = (item: Item) => {
    const place = firstKeys.indexOf(getKey(item));
    return place === -1 ? firstKeys.length : place;
  };
  return [...list].sort((one, other) => getPlace(one) - getPlace(other));
}
