/*
 * Sets up the shared i18next instance from bundled texts. `initTranslations` first ties the page's
 * `lang` attribute to language changes, then plugs in React and the language detector and starts
 * the instance. Other modules import that same instance, so it has to be started once before they
 * ask for texts.
 */
import { createInstance } from "i18next";
import { initReactI18next } from "react-i18next";
import { contactDetails } from "@/translations/contactDetails";
import { namespaces, translationResources } from "@/translations/translationResources";
import { appLanguageDetector } from "./appLanguageDetector";

/** The one translation instance: screens use `useTranslation`, hooks above them `useLanguage`. */
export const i18n = createInstance();

export function initTranslations() {
  // Screen readers and the browser's own dictionary follow the page's language.
  i18n.on("languageChanged", (language) => {
    document.documentElement.lang = language;
  });
  i18n
    .use(initReactI18next)
    .use(appLanguageDetector)
    .init({
      resources: translationResources,
      ns: namespaces,
      defaultNS: "common",
      fallbackLng: "en",
      supportedLngs: ["fr", "en"],
      load: "languageOnly",
      interpolation: { escapeValue: false, defaultVariables: contactDetails },
      saveMissing: true,
      missingKeyHandler: () => undefined,
      debug: false,
      detection: {
        order: ["querystring", "path", "localStorage", "cookie"],
        lookupQuerystring: "lang",
        lookupFromPathIndex: 0,
        caches: ["localStorage", "cookie"],
        cookieMinutes: 365 * 24 * 60,
      },
    });
  return i18n;
}
