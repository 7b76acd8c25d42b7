import { createUserWithEmailAndPassword, EmailAuthProvider, linkWithCredential } from "firebase/auth";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { isFirebaseError } from "@/core/session/isFirebaseError";

/**
 * Makes an account with a password. A visitor who is signed in without a name, as after a price request, keeps that
 * user, and with it what was asked for.
 */
export async function createSignInUser(email: string, password: string) {
  const auth = getFirebaseAuth();
  try {
    if (auth.currentUser)
      return await linkWithCredential(auth.currentUser, EmailAuthProvider.credential(email, password));
  } catch (error) {
    if (!isFirebaseError(error) || !expiredVisitorErrors.includes(error.code)) throw error;
  }
  return createUserWithEmailAndPassword(auth, email, password);
}

/** The nameless user of a visit long ago may be gone. */
const expiredVisitorErrors = ["auth/user-token-expired", "auth/user-not-found", "auth/requires-recent-login"];
