import { fail } from "@/core/utilities/fail";
import { ChangedMeanwhile } from "./ChangedMeanwhile";
import { findRecordChange, isSameValue, pick, type RecordChange, type RecordEdit } from "./recordChange";
import { sendOrFind } from "./sendOrFind";

interface SaveOptions<Row extends object, Changes extends object> extends RecordEdit<Row, Changes> {
  /** Runs the update. Answers the row that it has found. */
  send: (change: RecordChange<Changes>) => Promise<object | null | undefined>;
  /** Asks for the record as it stands now. None when it is gone. */
  readAgain: () => Promise<Row | null | undefined>;
  /** How people read what somebody else has stored, where no field shows it. */
  describe?: (now: Row) => string;
}

/**
 * Writes what somebody has changed of a record, as long as nobody else has changed the same; nothing where nothing was
 * changed. Answers the record from which the next change begins.
 */
export async function saveChange<Row extends object, Changes extends object>({
  send,
  readAgain,
  describe,
  ...edit
}: SaveOptions<Row, Changes>): Promise<Row> {
  const change = findRecordChange(edit);
  if (!change) return edit.begun;
  const { columns, set } = change;
  const wanted = { ...edit.begun, ...set };
  const changedMeanwhile = (now: Row | null | undefined) =>
    new ChangedMeanwhile(now, now ? describe?.(now) : undefined);
  const isIn = (record: object | null | undefined, other: object) => (name: string) =>
    isSameValue((record as Record<string, unknown>)?.[name], (other as Record<string, unknown>)[name]);

  // What no condition can compare is compared here, a moment before.
  const incomparable = columns.filter((name) => edit.incomparable?.includes(name));
  if (incomparable.length > 0) {
    const now = await readAgain();
    if (![edit.begun, wanted].some((record) => incomparable.every(isIn(now, record)))) {
      throw changedMeanwhile(now);
    }
  }

  // Only the answer may have got lost. A change that is sent again doesn't always find its row any more.
  const isStored = (now: Row | null | undefined) => Boolean(now) && columns.every(isIn(now, wanted));
  const saved = await sendOrFind(
    () => send(change),
    async () => [await readAgain()].find(isStored),
  );
  const now = saved ? undefined : await readAgain();
  // What others have changed beside it, nobody here has seen yet.
  if (saved || isStored(now)) return { ...wanted, ...pick(saved ?? now!, columns) };

  // A row that stands as it was is one that this person may not change.
  if (now && columns.every(isIn(now, edit.begun))) fail("The record wasn't changed");
  throw changedMeanwhile(now);
}
