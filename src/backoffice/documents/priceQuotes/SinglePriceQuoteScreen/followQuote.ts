import { isSameValue } from "@/kit/saving/recordChange";
import { type PriceQuote, type QuoteDraft, type QuoteLine, readDraft, readLine } from "./quoteLines";

/** A quote while somebody works on it. */
export interface QuoteEdit {
  /** What tells whether somebody else has saved it since: every save writes the quote before its lines. */
  seen: Pick<PriceQuote, "status" | "updated_at">;
  /** As it stood when they began. */
  before: QuoteDraft;
  now: QuoteDraft;
}

interface FollowedQuote extends QuoteEdit {
  /** What others have changed as well, as it stands now. */
  conflicts: (Partial<QuoteLine> & { note?: string | null })[];
  /** Others have started a quote that had no lines, even if theirs are still on their way. */
  isBegunByOthers: boolean;
}

/** An edit on the quote as it is stored by now. What somebody has typed stays theirs, the rest follows. */
export function followQuote(
  quote: Pick<PriceQuote, "note" | "line_items" | "status" | "updated_at">,
  { seen, before, now }: QuoteEdit,
): FollowedQuote {
  const stored = readDraft(quote);
  const isNoteTheirs = now.note !== before.note;
  const isNoteChanged = ![before.note, now.note].includes(stored.note);
  const note = isNoteTheirs ? now.note : stored.note;
  const conflicts: FollowedQuote["conflicts"] = isNoteTheirs && isNoteChanged ? [{ note: stored.note }] : [];

  // Whoever comes second would quote each drug twice.
  if (before.lines.length === 0 && stored.lines.length > 0) {
    const isBegunByOthers = now.lines.some((line) => !stored.lines.some((other) => isSameLine(line, other)));
    return { seen: quote, before: stored, now: { note, lines: stored.lines }, conflicts, isBegunByOthers };
  }

  const everyStored = quote.line_items.map(readLine);
  const unknown = stored.lines.filter(({ id }) => !now.lines.some((line) => line.id === id));
  const lines = now.lines.flatMap((line): QuoteLine[] => {
    if (!line.id) {
      // Stored already by a save whose answer got lost.
      const index = unknown.findIndex((other) => isSameLine(line, other));
      return index < 0 ? [line] : unknown.splice(index, 1);
    }
    const current = everyStored.find(({ id }) => id === line.id);
    const begun = before.lines.find(({ id }) => id === line.id);
    const isGone = line.deleted_at && current?.deleted_at;
    if (!current || isGone || isSameLine(line, begun) || isSameLine(line, current)) {
      return current && !current.deleted_at ? [current] : [];
    }
    if (isSameLine(current, begun)) return [line];
    conflicts.push(current);
    return [current.deleted_at ? { ...line, id: undefined } : line];
  });
  return {
    seen: quote,
    before: stored,
    now: { note, lines: [...lines, ...unknown] },
    conflicts,
    isBegunByOthers: before.lines.length === 0 && isSavedSince(quote, seen),
  };
}

/** The first save ends the waiting, which nothing else does. */
function isSavedSince(quote: QuoteEdit["seen"], seen: QuoteEdit["seen"]) {
  return seen.status === "PENDING" ? quote.status !== "PENDING" : quote.updated_at !== seen.updated_at;
}

export function isSameDraft(one: QuoteDraft, other: QuoteDraft) {
  return (
    one.note === other.note &&
    one.lines.length === other.lines.length &&
    one.lines.every(
      (line) =>
        line.id &&
        isSameLine(
          line,
          other.lines.find(({ id }) => id === line.id),
        ),
    )
  );
}

function isSameLine(line: QuoteLine, other: QuoteLine | undefined) {
  const read = ({ key, id, deleted_at, ...values }: QuoteLine) => ({ ...values, isRemoved: Boolean(deleted_at) });
  if (!other) return false;
  const [one, two]: Record<string, unknown>[] = [read(line), read(other)];
  return Object.keys({ ...one, ...two }).every((name) => isSameValue(one?.[name], two?.[name]));
}
