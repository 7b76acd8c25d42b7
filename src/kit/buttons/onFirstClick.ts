import type { MouseEvent } from "react";

/** For a button that does something at once: a double click neither takes it back nor does it to the next row as well. */
export function onFirstClick(action: () => unknown) {
  return ({ detail }: MouseEvent) => {
    if (detail < 2) action();
  };
}
