import { localStore } from "../storage/localStore";
import { initializeFirebaseApp } from "./initializeFirebaseApp";

/** As the sign-in library writes it. */
export interface StoredSignIn {
  uid: string;
  stsTokenManager: { accessToken: string; refreshToken: string };
}

/** Whom the library keeps signed in: in the store of all tabs, or in that of this tab alone. */
export function readStoredSignIn(store = localStore) {
  const { options, name } = initializeFirebaseApp();
  return store.read<StoredSignIn>(`firebase:authUser:${options.apiKey}:${name}`);
}
