import {
  type Auth,
  browserLocalPersistence,
  browserSessionPersistence,
  connectAuthEmulator,
  indexedDBLocalPersistence,
  initializeAuth,
} from "firebase/auth";
import { getPlatform } from "../getPlatform";
import { initializeFirebaseApp } from "./initializeFirebaseApp";

let auth: Auth | undefined;

/** The page's one sign-in handle, made at the first call. */
export function getFirebaseAuth(): Auth {
  if (!auth) {
    // The library's own `getAuth` waits for a script and a frame of Google's on phones before it tells who is signed
    // in. Sign-in at a provider gets its `browserPopupRedirectResolver` when somebody asks for it.
    auth = initializeAuth(initializeFirebaseApp(), {
      persistence:
        getPlatform() === "web"
          ? // Not IndexedDB: a write that goes to sleep with its page keeps every later page of the browser waiting.
            [browserLocalPersistence, browserSessionPersistence]
          : [indexedDBLocalPersistence, browserSessionPersistence],
    });
    const host = globalThis.__FIREBASE_DEFAULTS__?.emulatorHosts?.auth;
    if (host) connectAuthEmulator(auth, `http://${host}`, { disableWarnings: true });
  }
  return auth;
}
