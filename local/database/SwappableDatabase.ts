/*
 * Passes queries, transactions and dumps on to whichever database is current at that moment, so
 * holders of this object needn't learn of a swap. Listeners are kept here, and one subscription to
 * the current database hands its changes on to them.
 */
import type { Database } from "./database";

/** A database whose content can be exchanged as a whole while doors and workers keep listening to it. */
export class SwappableDatabase implements Database {
  private readonly listeners = new Set<(tables: Set<string>) => void>();
  private stopListening: () => void;

  constructor(private current: Database) {
    this.stopListening = this.follow(current);
  }

  query: Database["query"] = (sql, parameters) => this.current.query(sql, parameters);
  transaction: Database["transaction"] = (work, actor) => this.current.transaction(work, actor);
  copy = () => this.current.copy();
  dump = () => this.current.dump();
  close = () => this.current.close();

  onChange = (listener: (tables: Set<string>) => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  async swap(next: Database) {
    const previous = this.current;
    this.stopListening();
    this.stopListening = this.follow(next);
    // Set before the await, so that calls made while the old database is still closing already
    // reach the next one.
    this.current = next;
    await previous.close();
  }

  private follow(database: Database) {
    return database.onChange((tables) => {
      for (const listener of this.listeners) listener(tables);
    });
  }
}
