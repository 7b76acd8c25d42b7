import { localStore } from "../storage/localStore";
import { initializeFirebaseApp } from "./initializeFirebaseApp";

/** As the sign-in library writes it. */
export interface StoredSignIn {
  uid: string;
  stsTokenManager: { accessToken: string; refreshToken: string };
}

/** Whom the library keeps signed in: in the store of all tabs, or in that of this tab alone. */
export function readStoredSignIn(store = localStore) {
  return store.read<StoredSignIn>(nameEntry());
}

/** All tabs that live by it follow. */
export function removeStoredSignIn() {
  localStore.remove(nameEntry());
}

function nameEntry() {
  const { options, name } = initializeFirebaseApp();
  return `firebase:authUser:${options.apiKey}:${name}`;
}
