import { initializeFirebaseApp } from "../firebase/initializeFirebaseApp";

type Fields = Record<string, unknown>;

/**
 * Follows the stored configuration. `onChange` gets the document's fields and those of each tenant, the latest only
 * when several reads overlap; `onError` gets whatever went wrong. Returns how to stop.
 */
export function watchStoredRuntimeConfig(
  onChange: (stored: Fields, tenants: Record<string, Fields>) => void,
  onError: (error: unknown) => void,
): () => void {
  let isStopped = false;
  let stopListening = () => {};
  let latest = 0;

  const start = async () => {
    const { collection, doc, getDocs, getFirestore, onSnapshot } = await import("firebase/firestore");
    const database = getFirestore(initializeFirebaseApp());
    const listen = () => {
      if (isStopped) return;
      stopListening = onSnapshot(
        doc(database, "globalConfig/v1"),
        async (snapshot) => {
          latest += 1;
          const own = latest;
          try {
            const documents = await getDocs(collection(database, "globalConfig/v1/tenants"));
            if (isStopped || own !== latest) return;
            onChange(snapshot.data() ?? {}, Object.fromEntries(documents.docs.map((each) => [each.id, each.data()])));
          } catch (error) {
            if (!isStopped && own === latest) onError(error);
          }
        },
        (error) => {
          // An error ends the listener for good.
          onError(error);
          setTimeout(listen, pauseAfterError);
        },
      );
    };
    listen();
  };

  start().catch(onError);
  return () => {
    isStopped = true;
    stopListening();
  };
}

const pauseAfterError = 30_000;
