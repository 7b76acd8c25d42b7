import { initializeFirebaseApp } from "../firebase/initializeFirebaseApp";

/**
 * Calls back once at the start and each time the back end says that the claims of a user must be fetched again, with
 * the time at which it last said so, or 0. Returns how to stop.
 */
export function watchClaimsSignal(
  uid: string,
  onSignal: (time: number) => void,
  onError: (error: unknown) => void,
): () => void {
  let stop: (() => void) | undefined;
  let isStopped = false;
  import("firebase/database").then(({ getDatabase, onValue, ref }) => {
    if (isStopped) return;
    const place = ref(getDatabase(initializeFirebaseApp()), `metadata/${uid}/refreshTime`);
    stop = onValue(place, (snapshot) => onSignal(Number(snapshot.val()) || 0), onError);
  }, onError);
  return () => {
    isStopped = true;
    stop?.();
  };
}
