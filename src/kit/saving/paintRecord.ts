import type { ApolloCache } from "@apollo/client";
import { applyChange } from "./findListChange";
import { showAtOnce } from "./showAtOnce";

type Columns = Record<string, unknown>;

/** Shows a record of `table` on the page while it is saved: as somebody wants it, then as it is stored. */
export function paintRecord(cache: ApolloCache, table: string, shown: object) {
  const record = { __typename: table, ...shown };

  /** The records `alongside` have the same columns. Returns how all of it is taken away again. */
  const showWanted = (wanted: object, alongside: readonly object[] = []) =>
    showAtOnce(cache, (layer) => {
      for (const each of [record, ...alongside]) {
        paint(layer, each, wanted, (name, now) => (applyChange(shown, wanted, { [name]: now }) as Columns)[name]);
      }
    });

  /** An answer reaches the page by itself, but for a row of a view, which has an entry of its own in the cache. */
  const showStored = (stored: object | null | undefined) => {
    if (!stored || record.__typename === table) return;
    const { __typename: _, ...columns } = stored as Columns;
    paint(cache, record, columns, (name) => columns[name]);
  };

  return { showWanted, showStored };
}

function paint(cache: ApolloCache, record: object, columns: object, read: (name: string, now: unknown) => unknown) {
  const id = cache.identify(record as never);
  const fields = Object.keys(columns).map((name) => [name, (now: unknown) => read(name, now)]);
  // Without an entry of the record the cache would change those of its queries.
  if (id) cache.modify({ id, fields: Object.fromEntries(fields) });
}
