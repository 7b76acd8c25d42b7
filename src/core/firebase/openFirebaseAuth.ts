import { type Auth, signOut } from "firebase/auth";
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
  const lastSignOut = readLastSignOut();
  const auth = getFirebaseAuth();
  await auth.authStateReady();
  // The library has then written back a person who signed out in another tab while it was asking about them.
  if (readLastSignOut() !== lastSignOut) await signOut(auth);
  return auth;
}

/** Signs the person out in every tab, also in one that is just starting. */
export async function signOutEverywhere() {
  await signOut(getFirebaseAuth());
  localStore.write(lastSignOutEntry, Date.now());
}

const lastSignOutEntry = "last-sign-out";

function readLastSignOut() {
  return localStore.read(lastSignOutEntry);
}
