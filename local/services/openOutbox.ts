/*
 * Keeps the latest messages in memory, newest first, and calls its listeners after each change.
 */
import type { Outbox } from "./outbox";

const limit = 200;

export function openOutbox(): Outbox {
  const listeners = new Set<() => void>();
  let lastId = 0;
  const outbox: Outbox = {
    messages: [],
    send: (message) => {
      lastId += 1;
      // The list must be complete before the listeners run, because they get no message and read
      // the list themselves.
      outbox.messages.unshift({ id: lastId, sentAt: new Date().toISOString(), ...message });
      outbox.messages.length = Math.min(outbox.messages.length, limit);
      for (const listener of listeners) listener();
    },
    onSend: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
  return outbox;
}
