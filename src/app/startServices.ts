import { initErrorReporting } from "@/core/errorReporting/initErrorReporting";
import { initializeFirebaseApp } from "@/core/firebase/initializeFirebaseApp";
import { initTranslations } from "@/core/translation/i18n";
import { configureScreenFramework } from "./configureScreenFramework";

/** Starts what the whole page shares, in this order; nothing here is waited for. */
export function startServices() {
  const i18n = initTranslations();
  const firebaseApp = initializeFirebaseApp();
  initErrorReporting();
  configureScreenFramework();
  return { i18n, firebaseApp };
}
