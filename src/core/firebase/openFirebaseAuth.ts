import { type Auth, signOut, type User } from "firebase/auth";
import { getPlatform } from "../getPlatform";
import { localStore } from "../storage/localStore";
import { getFirebaseAuth } from "./getFirebaseAuth";
import { initializeFirebaseApp } from "./initializeFirebaseApp";
import { installAppCheck } from "./installAppCheck";
import type { StoredSignIn } from "./storedSignIn";

let opening: Promise<Auth> | undefined;

/** The sign-in handle, as soon as its service has said who is here. */
export function openFirebaseAuth(): Promise<Auth> {
  opening ??= open();
  return opening;
}

async function open() {
  // First, since the handle asks its service at once, which may want the proof.
  await installAppCheck(initializeFirebaseApp());
  const auth = getFirebaseAuth();
  await auth.authStateReady();
  if (getPlatform() === "web") removeFormerStore();
  return auth;
}

/**
 * Signs the person out in every tab, also in one that is just starting or asleep. Each of them tells the `reason`, if somebody
 * else has decided it: the code of a refused sign-in.
 */
export async function signOutEverywhere(reason?: string) {
  const auth = getFirebaseAuth();
  const { currentUser } = auth;
  if (currentUser) {
    const { uid } = currentUser;
    localStore.write(endedEntry, { uid, authTime: readAuthTime(currentUser), reason } satisfies EndedSignIn);
    localStore.write(lastSignOutEntry, { ...readLastSignOuts(), [uid]: Date.now() });
  }
  await signOut(auth);
}

interface EndedSignIn {
  uid: string;
  authTime: number;
  reason?: string;
}

/**
 * The last one that was ended here. A tab that was asking about the person at that moment writes them back, and the others
 * follow it.
 */
export function readEndedSignIn(user: User) {
  const ended = localStore.read<EndedSignIn>(endedEntry);
  return ended?.uid === user.uid && ended.authTime === readAuthTime(user) ? ended : undefined;
}

/** When somebody has signed in, in seconds. Without asking for a new token: whoever signs out may have no network. */
export function readAuthTime(user: User): number {
  const { stsTokenManager } = user.toJSON() as StoredSignIn;
  const claims = stsTokenManager.accessToken.split(".")[1]!.replaceAll("-", "+").replaceAll("_", "/");
  return JSON.parse(atob(claims)).auth_time;
}

/** When each person last signed out in this browser. */
export function readLastSignOuts() {
  const times = localStore.read(lastSignOutEntry);
  // It was a single time once.
  return (typeof times === "object" ? times : {}) as Record<string, number | undefined>;
}

const lastSignOutEntry = "last-sign-out";
const endedEntry = "ended-sign-in";

/** Browsers that were here before still hold a working sign-in there. */
function removeFormerStore() {
  try {
    indexedDB.deleteDatabase("firebaseLocalStorageDb");
  } catch {
    // A browser may refuse every use of it.
  }
}
