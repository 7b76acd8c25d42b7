import { type FirebaseApp, initializeApp } from "firebase/app";
import { buildConfig } from "../config/buildConfig";
import { buildVariables } from "../config/buildVariables";
import { installAppCheck } from "./installAppCheck";

declare global {
  /** Where the Firebase library finds services that are not the public ones. */
  var __FIREBASE_DEFAULTS__: { emulatorHosts?: Record<string, string> } | undefined;
}

let firebaseApp: FirebaseApp | undefined;

/** The page's one Firebase application, made at the first call. */
export function initializeFirebaseApp(): FirebaseApp {
  if (!firebaseApp) {
    const hosts = buildVariables.APP_FIREBASE_HOSTS;
    if (hosts) globalThis.__FIREBASE_DEFAULTS__ ??= { emulatorHosts: JSON.parse(hosts) };
    firebaseApp = initializeApp(buildConfig.firebase);
    void installAppCheck(firebaseApp);
  }
  return firebaseApp;
}
