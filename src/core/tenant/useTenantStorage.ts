import { type FirebaseStorage, getStorage } from "firebase/storage";
import { initializeFirebaseApp } from "../firebase/initializeFirebaseApp";
import { useTenant } from "./useTenant";

/** The tenant's bucket, for uploads and stored pictures. Apart from `useTenant`, so that pages without files do without the library. */
export function useTenantStorage(): { activeTenantStorage: FirebaseStorage } {
  const { storageBucket } = useTenant().activeTenantConfig;
  return { activeTenantStorage: getStorage(initializeFirebaseApp(), `gs://${storageBucket}`) };
}
