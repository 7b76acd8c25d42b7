export interface Store {
  /** The stored value: JSON text as its value, any other text as it stands, nothing when absent or unreadable. */
  read: <Value = unknown>(key: string) => Value | undefined;
  /** Stores the value as JSON text. */
  write: (key: string, value: unknown) => void;
  /** Stores a text as it is, for entries that others read plainly. */
  writeText: (key: string, text: string) => void;
  remove: (key: string) => void;
  clear: () => void;
}

/** Browser storage that never throws: a browser may refuse it, or be full. */
export function createStore(getStorage: () => Storage): Store {
  const attempt = <Result>(use: (storage: Storage) => Result) => {
    try {
      return use(getStorage());
    } catch {
      return undefined;
    }
  };
  return {
    read: <Value>(key: string) => parse(attempt((storage) => storage.getItem(key))) as Value | undefined,
    write: (key, value) => attempt((storage) => storage.setItem(key, JSON.stringify(value))),
    writeText: (key, text) => attempt((storage) => storage.setItem(key, text)),
    remove: (key) => attempt((storage) => storage.removeItem(key)),
    clear: () => attempt((storage) => storage.clear()),
  };
}

function parse(text: string | null | undefined): unknown {
  if (text === null || text === undefined) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
