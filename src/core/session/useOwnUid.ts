import { useAuthenticatedFirebaseAuth } from "./useAuthenticatedFirebaseAuth";

/** The person who is signed in, as their records name them. */
export function useOwnUid() {
  return useAuthenticatedFirebaseAuth().authState.user.uid;
}
