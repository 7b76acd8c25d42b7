import { getFirebaseAuth } from "./getFirebaseAuth";
import { initializeFirebaseApp } from "./initializeFirebaseApp";
import { installAppCheck } from "./installAppCheck";

/** Makes the sign-in handle after App Check: once made, it asks its service who is here, which may want the proof. */
export async function openFirebaseAuth() {
  await installAppCheck(initializeFirebaseApp());
  return getFirebaseAuth();
}
