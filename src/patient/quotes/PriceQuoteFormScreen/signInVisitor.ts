import { browserLocalPersistence, inMemoryPersistence, setPersistence, signInAnonymously } from "firebase/auth";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { getHasuraClaims } from "@/core/session/readSignedInState";

let running: Promise<void> | undefined;

/** Gives a visitor an anonymous session that may write to the tenant's data. Whoever is signed in already stays so. */
export function signInVisitor(tenant: string) {
  running ??= signIn(tenant).finally(() => {
    running = undefined;
  });
  return running;
}

async function signIn(tenant: string) {
  const auth = getFirebaseAuth();
  if (!auth.currentUser) {
    await setPersistence(auth, browserLocalPersistence).catch(() => setPersistence(auth, inMemoryPersistence));
    await signInAnonymously(auth);
  }
  const result = await auth.currentUser?.getIdTokenResult();
  if (result && !getHasuraClaims(result, tenant)) await auth.currentUser?.getIdToken(true);
}
