import { useEffect, useState } from "react";
import { buildConfig } from "@/core/config/buildConfig";
import { useOwnUid } from "@/core/session/useOwnUid";
import { sessionStore } from "@/core/storage/sessionStore";
import { readStoredDraft, writeStoredDraft } from "./storedDraft";

/**
 * The answers in a wizard, which survive a reload of the page in this tab, and end with the wizard. A build without a
 * passphrase keeps them in memory only: they tell who needs which medicine.
 */
export function useSessionStorageState<Value>(key: string, initialValue: Value) {
  const author = useOwnUid();
  const { draftsPassphrase } = buildConfig;
  const place = draftsPassphrase && { key, passphrase: draftsPassphrase, author };
  const [value, setValue] = useState<Value>(() => (place && readStoredDraft<Value>(place)) || initialValue);

  useEffect(() => () => sessionStore.remove(key), [key]);

  const store = (next: Value) => {
    setValue(next);
    if (place) writeStoredDraft(place, next);
  };
  const reset = () => {
    setValue(initialValue);
    sessionStore.remove(key);
  };
  return [value, store, reset] as const;
}
