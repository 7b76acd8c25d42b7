import { useSyncExternalStore } from "react";
import { getLanguage } from "./getLanguage";
import { i18n } from "./i18n";
import type { Language } from "./language";

/** The interface language, for hooks and components wherever they stand in the tree. */
export function useLanguage(): Language {
  return useSyncExternalStore(subscribe, getLanguage);
}

function subscribe(onChange: () => void) {
  i18n.on("languageChanged", onChange);
  return () => i18n.off("languageChanged", onChange);
}
