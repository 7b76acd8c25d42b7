import {
  type Auth,
  browserLocalPersistence,
  browserSessionPersistence,
  connectAuthEmulator,
  indexedDBLocalPersistence,
  initializeAuth,
} from "firebase/auth";
import { getPlatform } from "../getPlatform";
import { sessionStore } from "../storage/sessionStore";
import { initializeFirebaseApp } from "./initializeFirebaseApp";
import { readStoredSignIn } from "./storedSignIn";

let auth: Auth | undefined;

/** The page's one sign-in handle, made at the first call. */
export function getFirebaseAuth(): Auth {
  if (!auth) {
    // The library's own `getAuth` waits for a script and a frame of Google's on phones before it tells who is signed
    // in. Sign-in at a provider gets its `browserPopupRedirectResolver` when somebody asks for it.
    // Not IndexedDB in a browser: a write that goes to sleep with its page keeps every later page waiting.
    const lasting = getPlatform() === "web" ? browserLocalPersistence : indexedDBLocalPersistence;
    auth = initializeAuth(initializeFirebaseApp(), {
      // Whoever is signed in in this tab alone stays there, whomever the browser keeps. The first store also takes whoever
      // signs in next.
      persistence: readStoredSignIn(sessionStore)
        ? [browserSessionPersistence, lasting]
        : [lasting, browserSessionPersistence],
    });
    const host = globalThis.__FIREBASE_DEFAULTS__?.emulatorHosts?.auth;
    if (host) connectAuthEmulator(auth, `http://${host}`, { disableWarnings: true });
  }
  return auth;
}
