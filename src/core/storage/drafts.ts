import { sessionStore } from "./sessionStore";

interface Drafts {
  owner?: string;
  texts: Record<string, string>;
}

const entry = "drafts";

/** A text that somebody has begun to write and not sent yet, by what it is about. */
export function readDraft(name: string) {
  return readDrafts().texts[name] ?? "";
}

export function keepDraft(name: string, text: string) {
  const { owner, texts } = readDrafts();
  sessionStore.write(entry, { owner, texts: { ...texts, [name]: text || undefined } });
}

/** Drafts last as long as the tab, and not longer than the session of whoever wrote them: nobody else finds them. */
export function keepDraftsOf(uid?: string) {
  if (readDrafts().owner !== uid) sessionStore.write(entry, { owner: uid, texts: {} });
}

function readDrafts() {
  return sessionStore.read<Drafts>(entry) ?? { texts: {} };
}
