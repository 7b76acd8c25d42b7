import { useEffect, useState } from "react";
import { buildConfig } from "@/core/config/buildConfig";
import { sessionStore } from "@/core/storage/sessionStore";
import { readStoredDraft, writeStoredDraft } from "./storedDraft";

/**
 * The answers in a wizard, which survive a reload of the page in this tab, and end with the wizard. A build without a
 * passphrase keeps them in memory only: they tell who needs which medicine.
 */
export function useSessionStorageState<Value>(key: string, initialValue: Value) {
  const { draftsPassphrase } = buildConfig;
  const [value, setValue] = useState<Value>(
    () => (draftsPassphrase && readStoredDraft<Value>(key, draftsPassphrase)) || initialValue,
  );

  useEffect(() => () => sessionStore.remove(key), [key]);

  const store = (next: Value) => {
    setValue(next);
    if (draftsPassphrase) writeStoredDraft(key, draftsPassphrase, next);
  };
  const reset = () => {
    setValue(initialValue);
    sessionStore.remove(key);
  };
  return [value, store, reset] as const;
}
