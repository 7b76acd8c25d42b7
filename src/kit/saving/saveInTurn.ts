type Columns = Record<string, unknown>;

/** The last save of each record that is still under way. Gives what it and those before it have changed. */
const turns = new Map<string, Promise<Columns>>();

/** How a record stands after a save that began from it, for whoever is still handed it as it was. */
const successors = new WeakMap<object, object>();

/**
 * Saves of one record go one after the other, whatever part of the page sends them, and each begins from what the one before
 * has stored. Behind one that fails none is sent: they fail with it.
 */
export async function saveInTurn<Row extends object>(
  key: string,
  shown: Row,
  save: (begun: Row) => Promise<Row>,
): Promise<Row> {
  const before = turns.get(key);
  const latest = findLatest(shown);
  let next = latest;
  const turn = (async () => {
    const changed = await before;
    const begun = { ...latest, ...changed };
    next = await save(begun);
    return { ...changed, ...findChanged(begun, next) };
  })();
  turns.set(key, turn);
  try {
    await turn;
    continueFrom(shown, next);
    return next;
  } finally {
    if (turns.get(key) === turn) turns.delete(key);
  }
}

/** Whoever is handed `shown` once more begins from `next`. */
export function continueFrom(shown: object, next: object) {
  const latest = findLatest(shown);
  if (latest !== next) successors.set(latest, next);
}

function findLatest<Row extends object>(shown: Row): Row {
  const next = successors.get(shown) as Row | undefined;
  return next ? findLatest(next) : shown;
}

function findChanged(before: object, after: object): Columns {
  return Object.fromEntries(Object.entries(after).filter(([name, value]) => (before as Columns)[name] !== value));
}
