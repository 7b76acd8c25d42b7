import { useLayoutEffect, useRef } from "react";
import { useHand } from "./useHand";
import { type RowKey, useWriting } from "./useWriting";

/**
 * The rows of a list, each in its place while somebody's hand is over them. One that leaves, by a tick of one's own or of a
 * colleague, would move others under presses meant for their neighbours: it stays, and is in `left`. A row in which somebody
 * writes stays and takes input, wherever the hand is. `about` names what the list shows: when it changes the rows are shown as
 * they come.
 */
export function useCalmRows<Row extends object>(rows: readonly Row[], about: string, getKey: (row: Row) => RowKey) {
  const { isOver, scrolls, handEvents } = useHand();
  const { writing, writingEvents } = useWriting(getKey);
  const last = useRef({ about, scrolls, rows });

  const isHeld = isOver && about === last.current.about && scrolls === last.current.scrolls;
  const shown = isHeld
    ? keepPlaces(last.current.rows, rows, getKey)
    : keepRow(writing, last.current.rows, rows, getKey);
  const current = new Set(rows.map(getKey));
  useLayoutEffect(() => {
    last.current = { about, scrolls, rows: shown };
  });

  return {
    rows: shown,
    /** Settled, and only still there for the others to keep their places. */
    left: new Set(shown.filter((row) => !current.has(getKey(row)) && getKey(row) !== writing)),
    handEvents,
    writingEvents,
    /** What was changed in a row, which no answer tells any more once it has left. */
    noteChange: (row: Row, change: object) => {
      const note = (each: Row) => (getKey(each) === getKey(row) ? { ...each, ...change } : each);
      last.current.rows = last.current.rows.map(note);
    },
  };
}

/** The rows as they were, with what they hold now; newcomers below them. */
function keepPlaces<Row>(before: readonly Row[], now: readonly Row[], getKey: (row: Row) => RowKey) {
  const current = new Map(now.map((row) => [getKey(row), row]));
  const known = new Set(before.map(getKey));
  // Without a key for each there are no places to keep.
  if (current.has(undefined) || known.has(undefined)) return now;
  return [...before.map((row) => current.get(getKey(row)) ?? row), ...now.filter((row) => !known.has(getKey(row)))];
}

/** The rows as they are now, and among them one that has left, behind the same neighbour. */
function keepRow<Row>(key: RowKey, before: readonly Row[], now: readonly Row[], getKey: (row: Row) => RowKey) {
  const place = before.findIndex((row) => getKey(row) === key);
  if (key === undefined || place < 0 || now.some((row) => getKey(row) === key)) return now;
  const above = new Set(before.slice(0, place).map(getKey));
  const neighbour = now.findLastIndex((row) => above.has(getKey(row)));
  return now.toSpliced(neighbour + 1, 0, before[place]!);
}
