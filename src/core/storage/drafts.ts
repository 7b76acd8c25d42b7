import { sessionStore } from "./sessionStore";

interface Drafts {
  owner?: string;
  /** By what they are about. */
  texts: Record<string, string>;
}

const entry = "drafts";
let owner: string | undefined;

/** A text that somebody has begun to write and not sent yet. */
export function readDraft(about: string) {
  return readDrafts().texts[about] ?? "";
}

export function keepDraft(about: string, text: string) {
  sessionStore.write(entry, { owner, texts: { ...readDrafts().texts, [about]: text || undefined } });
}

export function hasDraft() {
  return Object.values(readDrafts().texts).some(Boolean);
}

/** Drafts last as long as the tab, and no longer than the session of whoever wrote them. */
export function keepDraftsOf(uid?: string) {
  owner = uid;
  if (readDrafts().owner !== uid) sessionStore.remove(entry);
}

function readDrafts() {
  return sessionStore.read<Drafts>(entry) ?? { texts: {} };
}
