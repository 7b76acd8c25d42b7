import sjcl, { type SjclCipherEncryptParams } from "sjcl";
import { sessionStore } from "@/core/storage/sessionStore";

interface StoredDraft<Value> {
  author: string;
  /** In milliseconds since 1970; -1 for never. */
  expiration: number;
  value: Value;
}

/** The passphrase comes with the application, so more rounds would only hold up old phones. */
const cipher = { mode: "ccm", ks: 256, iter: 1_000 } as const;

interface DraftPlace {
  key: string;
  passphrase: string;
  /** The uid of whoever is signed in. */
  author: string;
}

/** What was kept in this tab; nothing when it is too old, somebody else's or can't be read any more, and then it is gone. */
export function readStoredDraft<Value>({ key, passphrase, author }: DraftPlace): Value | undefined {
  const enciphered = sessionStore.read(key);
  if (enciphered === undefined) return undefined;
  try {
    const draft = JSON.parse(sjcl.decrypt(passphrase, JSON.stringify(enciphered))) as StoredDraft<Value>;
    const isCurrent = draft.expiration < 0 || draft.expiration > Date.now();
    if (isCurrent && draft.author === author) return draft.value;
  } catch (error) {
    console.error(error);
  }
  sessionStore.remove(key);
  return undefined;
}

export function writeStoredDraft({ key, passphrase, author }: DraftPlace, value: unknown, expiration = -1) {
  const draft: StoredDraft<unknown> = { author, expiration, value };
  // Already JSON text.
  const enciphered: unknown = sjcl.encrypt(passphrase, JSON.stringify(draft), cipher as SjclCipherEncryptParams);
  sessionStore.writeText(key, String(enciphered));
}
