/*
 * Picks the interface language when i18next starts. The browser detector built in `init` supplies
 * candidates, and `chooseLanguage` takes the first that is supported. The result goes to
 * `keepStaffLanguage` before i18next receives it.
 */
import type { LanguageDetectorAsyncModule, Services } from "i18next";
import BrowserLanguageDetector from "i18next-browser-languagedetector";
import { isLanguage, type Language } from "./language";
import { keepStaffLanguage, readStaffLanguage } from "./staffLanguage";

let browserDetector: BrowserLanguageDetector | undefined;

/** The first of address, storage, cookie and device that speaks one of our languages decides. */
export const appLanguageDetector: LanguageDetectorAsyncModule = {
  type: "languageDetector",
  async: true,
  init: (services: Services, detectorOptions: object) => {
    browserDetector = new BrowserLanguageDetector(services, detectorOptions);
  },
  detect: (callback: (language: string) => void) => {
    // The address is asked on its own first, so that a language in the query string beats the
    // stored staff choice, which in turn beats the remaining sources.
    const asked = browserDetector?.detect(["querystring"]);
    const found = browserDetector?.detect();
    const language = chooseLanguage([asked, readStaffLanguage(), found, navigator.language].flat());
    keepStaffLanguage(language);
    callback(language);
  },
  cacheUserLanguage: (language: string) => browserDetector?.cacheUserLanguage(language),
};

function chooseLanguage(candidates: readonly (string | undefined)[]): Language {
  // Regions are cut off before the check: "fr-CA" counts as "fr", while "de-DE" is passed over.
  return candidates.map((candidate) => candidate?.split("-")[0]).find(isLanguage) ?? "en";
}
