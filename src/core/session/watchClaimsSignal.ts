import { initializeFirebaseApp } from "../firebase/initializeFirebaseApp";

/**
 * Calls back once at the start and each time the back end says that the claims of a user must be fetched again.
 * Returns how to stop.
 */
export function watchClaimsSignal(uid: string, onSignal: () => void, onError: (error: unknown) => void): () => void {
  let stop: (() => void) | undefined;
  let isStopped = false;
  import("firebase/database").then(({ getDatabase, onValue, ref }) => {
    if (isStopped) return;
    stop = onValue(ref(getDatabase(initializeFirebaseApp()), `metadata/${uid}/refreshTime`), onSignal, onError);
  }, onError);
  return () => {
    isStopped = true;
    stop?.();
  };
}
