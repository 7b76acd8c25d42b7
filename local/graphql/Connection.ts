import type { BackEnd } from "../backEnd";
import { type Caller, identifyCaller } from "./identifyCaller";

/** Tables that say who may do what. */
const rightsTables = ["admin", "patient"];

/** Milliseconds after which the caller is looked at though nothing has changed: tokens expire, and users go. */
const longestTrust = 5_000;

/** An open page, which may hold several live queries. It looks for all of them whether their caller may still ask. */
export class Connection {
  private uid: string | null = null;
  private readonly listeners = new Set<() => void>();
  private readonly timer = setInterval(() => this.check(), longestTrust).unref();
  private readonly stopListening: () => void;

  constructor(
    private readonly backEnd: BackEnd,
    private readonly headers: Record<string, string>,
  ) {
    const stopSignals = backEnd.signIn.onClaimsSignal((uid) => uid === this.uid && this.check());
    const stopChanges = backEnd.database.onChange((changes) => {
      const mayEnd = changes.some(
        ({ table, people }) => rightsTables.includes(table) && (!people || !this.uid || people.includes(this.uid)),
      );
      if (mayEnd) this.check();
    });
    this.stopListening = () => {
      stopSignals();
      stopChanges();
    };
  }

  async identify(): Promise<Caller> {
    const caller = await identifyCaller(this.backEnd, this.headers);
    this.uid = caller.uid;
    return caller;
  }

  /** Tells when `identify` has begun to fail; the answer stops it. */
  onEnd(listener: () => void) {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  close() {
    clearInterval(this.timer);
    this.stopListening();
  }

  private check() {
    if (this.listeners.size === 0) return;
    this.identify().catch(() => {
      for (const listener of this.listeners) listener();
    });
  }
}
