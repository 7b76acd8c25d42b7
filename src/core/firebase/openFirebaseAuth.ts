import { type Auth, signOut } from "firebase/auth";
import { getPlatform } from "../getPlatform";
import { localStore } from "../storage/localStore";
import { getFirebaseAuth } from "./getFirebaseAuth";
import { initializeFirebaseApp } from "./initializeFirebaseApp";
import { installAppCheck } from "./installAppCheck";

let opening: Promise<Auth> | undefined;

/** The sign-in handle, as soon as its service has said who is here. */
export function openFirebaseAuth(): Promise<Auth> {
  opening ??= open();
  return opening;
}

async function open() {
  // First, since the handle asks its service at once, which may want the proof.
  await installAppCheck(initializeFirebaseApp());
  const before = readLastSignOuts();
  const auth = getFirebaseAuth();
  await auth.authStateReady();
  // The library has then written back a person who signed out in another tab while it was asking about them.
  const uid = auth.currentUser?.uid;
  if (uid && readLastSignOuts()[uid] !== before[uid]) await signOut(auth);
  if (getPlatform() === "web") removeFormerStore();
  return auth;
}

/**
 * Signs the person out in every tab, also in one that is just starting or asleep. Each of them tells the `reason`, if somebody
 * else has decided it: the code of a refused sign-in.
 */
export async function signOutEverywhere(reason?: string) {
  const auth = getFirebaseAuth();
  const uid = auth.currentUser?.uid;
  if (uid) localStore.write(reasonEntry, { uid, reason });
  await signOut(auth);
  if (uid) localStore.write(lastSignOutEntry, { ...readLastSignOuts(), [uid]: Date.now() });
}

/** When each person last signed out in this browser. */
export function readLastSignOuts() {
  const times = localStore.read(lastSignOutEntry);
  // It was a single time once.
  return (typeof times === "object" ? times : {}) as Record<string, number | undefined>;
}

export function readSignOutReason(uid: string) {
  const last = localStore.read<{ uid: string; reason?: string }>(reasonEntry);
  return last?.uid === uid ? last.reason : undefined;
}

const lastSignOutEntry = "last-sign-out";
const reasonEntry = "sign-out-reason";

/** Browsers that were here before still hold a working sign-in there. */
function removeFormerStore() {
  try {
    indexedDB.deleteDatabase("firebaseLocalStorageDb");
  } catch {
    // A browser may refuse every use of it.
  }
}
