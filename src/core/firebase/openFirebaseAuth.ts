import type { Auth } from "firebase/auth";
import { getPlatform } from "../getPlatform";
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
  const auth = getFirebaseAuth();
  await auth.authStateReady();
  if (getPlatform() === "web") removeFormerStore();
  return auth;
}

/** Browsers that were here before still hold a working sign-in there. */
function removeFormerStore() {
  try {
    indexedDB.deleteDatabase("firebaseLocalStorageDb");
  } catch {
    // A browser may refuse every use of it.
  }
}
