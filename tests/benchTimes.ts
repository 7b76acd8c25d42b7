/** What half of all times stay within, or another part of them. */
export function getMiddle(times: readonly number[], part = 0.5) {
  return Math.round(times.toSorted((one, other) => one - other)[Math.floor(times.length * part)]!);
}

/** Prints one line of a table: how long something takes, in milliseconds, and how long it may. */
export function printTime(name: string, time: number, limit: number, more = "") {
  const verdict = time > limit ? "  too long" : "";
  console.log(`${name.padEnd(22)} ${String(time).padStart(4)} ms of ${limit}${more}${verdict}`);
}
