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
    stopCountingVisits(firebaseApp);
    void installAppCheck(firebaseApp);
  }
  return firebaseApp;
}

/**
 * The library counts its visits in IndexedDB, and each of its requests waits for that. A page that goes to sleep while it
 * writes there would hold all others up.
 */
function stopCountingVisits(app: FirebaseApp) {
  (app as FirebaseApp & { container: { providers: Map<string, unknown> } }).container.providers.delete("heartbeat");
}
