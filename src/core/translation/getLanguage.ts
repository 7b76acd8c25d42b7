import { i18n } from "./i18n";
import { isLanguage, type Language } from "./language";

/** The interface language at this moment, for code outside of a component. */
export function getLanguage(): Language {
  return isLanguage(i18n.resolvedLanguage) ? i18n.resolvedLanguage : "en";
}
