import { getFirebaseAuth } from "./getFirebaseAuth";

/** The ID token of whoever is signed in, anonymous users included, else null. */
export async function getCurrentIdToken(): Promise<string | null> {
  return (await getFirebaseAuth().currentUser?.getIdToken()) ?? null;
}
