import { localStore } from "../storage/localStore";
import { getFirebaseAuth } from "./getFirebaseAuth";

/** As the sign-in library writes it. */
export interface StoredSignIn {
  uid: string;
  stsTokenManager: { accessToken: string; refreshToken: string };
}

/** Whom the library keeps signed in: in the store of all tabs, or in that of this tab alone. */
export function readStoredSignIn(store = localStore) {
  const { config, name } = getFirebaseAuth();
  return store.read<StoredSignIn>(`firebase:authUser:${config.apiKey}:${name}`);
}
