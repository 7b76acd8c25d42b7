import {
  browserLocalPersistence,
  browserSessionPersistence,
  indexedDBLocalPersistence,
  inMemoryPersistence,
  setPersistence,
} from "firebase/auth";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { getPlatform } from "@/core/getPlatform";
import { localStore } from "@/core/storage/localStore";
import { sessionStore } from "@/core/storage/sessionStore";

/**
 * Chooses how long the next sign-in lasts: until signing out, or until the tab is closed. Answers whether it outlives
 * the page at all: a browser may keep nothing.
 */
export async function keepSession(isRemembered: boolean) {
  const auth = getFirebaseAuth();
  const isPhone = getPlatform() !== "web";
  const lasting = isPhone ? indexedDBLocalPersistence : browserLocalPersistence;
  try {
    // The sign-in library would find out only after the password has been checked.
    if (!isPhone && !keeps(isRemembered ? localStore : sessionStore)) throw new Error("The browser keeps nothing");
    await setPersistence(auth, isRemembered ? lasting : browserSessionPersistence);
    return true;
  } catch {
    await setPersistence(auth, inMemoryPersistence);
    return false;
  }
}

function keeps(store: typeof localStore) {
  const key = "storage-test";
  store.write(key, true);
  const isKept = store.read(key) === true;
  store.remove(key);
  return isKept;
}
