import { useLayoutEffect, useRef, useState } from "react";

/**
 * The rows in the order in which they were first shown, with new ones at the end. One that says the same as before is the
 * same object, so that the table leaves it as it is.
 */
export function useStableRows<Row extends { id: number }>(rows: readonly Row[]): Row[] {
  const [firstIds] = useState(() => rows.map(({ id }) => id));
  const shown = useRef<readonly Row[]>([]);

  const getPlace = ({ id }: Row) => (firstIds.includes(id) ? firstIds.indexOf(id) : firstIds.length);
  const stable = rows
    .map((row) => shown.current.find((before) => before.id === row.id && isSame(before, row)) ?? row)
    .sort((one, other) => getPlace(one) - getPlace(other));
  useLayoutEffect(() => {
    shown.current = stable;
  });
  return stable;
}

function isSame<Row extends object>(before: Row, now: Row) {
  return (Object.keys(now) as (keyof Row)[]).every((key) => before[key] === now[key]);
}
