import { type PointerEvent, useEffect, useLayoutEffect, useRef, useState } from "react";

/** In milliseconds: time to go on to the next row. */
const pauseOfHands = 1_000;

/**
 * The rows of a list, each in its place while a pointer is at work among them. One that leaves, by a tick of one's own or
 * of a colleague, would at once move others under presses meant for their neighbours: until the pointer rests it stays, and
 * is in `left`. `about` names what the list shows; without it, or when that changes, the rows are shown as they come.
 */
export function useCalmRows<Row extends object>(
  rows: readonly Row[],
  about: string | undefined,
  getKey: (row: Row) => string | number | undefined,
) {
  const [isAtWork, setIsAtWork] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const last = useRef({ about, rows });

  const noteWork = ({ target, currentTarget }: PointerEvent) => {
    // Rows that have left feel no pointer: it is the list that does.
    if (target === currentTarget) return;
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setIsAtWork(false), pauseOfHands);
    setIsAtWork(true);
  };
  useEffect(() => () => clearTimeout(timer.current), []);

  const isCalm = isAtWork && about !== undefined && about === last.current.about;
  const calm = isCalm ? keepPlaces(last.current.rows, rows, getKey) : { rows, left: new Set<Row>() };
  useLayoutEffect(() => {
    last.current = { about, rows: calm.rows };
  });
  return { ...calm, workEvents: { onPointerDown: noteWork, onPointerMove: noteWork } };
}

function keepPlaces<Row>(
  before: readonly Row[],
  now: readonly Row[],
  getKey: (row: Row) => string | number | undefined,
) {
  const current = new Map(now.map((row) => [getKey(row), row]));
  const known = new Set(before.map(getKey));
  // Without a key for each there are no places to keep.
  if (current.has(undefined) || known.has(undefined)) return { rows: now, left: new Set<Row>() };
  return {
    rows: [...before.map((row) => current.get(getKey(row)) ?? row), ...now.filter((row) => !known.has(getKey(row)))],
    left: new Set(before.filter((row) => !current.has(getKey(row)))),
  };
}
