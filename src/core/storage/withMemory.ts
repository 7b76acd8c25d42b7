import type { Store } from "./createStore";

/** Remembers what the browser refuses to keep, for as long as the page is open. */
export function withMemory(store: Store): Pick<Store, "read" | "write" | "remove"> {
  const refused = new Map<string, unknown>();
  return {
    read: <Value>(key: string) => store.read<Value>(key) ?? (refused.get(key) as Value | undefined),
    write: (key, value) => {
      store.write(key, value);
      if (store.read(key) === undefined) refused.set(key, value);
    },
    remove: (key) => {
      store.remove(key);
      refused.delete(key);
    },
  };
}
