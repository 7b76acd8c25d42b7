import { getDownloadURL, getStorage, ref, updateMetadata } from "firebase/storage";
import { initializeFirebaseApp } from "@/core/firebase/initializeFirebaseApp";

/** Where a stored document can be read. Apart, so that pages can load the library when it is asked for. */
export async function findDocumentAddress(bucket: string, path: string) {
  const file = ref(getStorage(initializeFirebaseApp(), `gs://${bucket}`), path);
  // Browsers save a document that isn't labelled as one instead of showing it. It opens either way.
  await updateMetadata(file, { contentType: "application/pdf" }).catch(() => undefined);
  return getDownloadURL(file);
}
