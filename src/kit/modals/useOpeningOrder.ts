import { useState } from "react";

let openedLast = 0;

/**
 * A number that grows with each window and box that opens, for telling which stands on top. What is drawn around others
 * comes before them, although its effects run after theirs.
 */
export function useOpeningOrder() {
  const [order] = useState(() => ++openedLast);
  return order;
}
