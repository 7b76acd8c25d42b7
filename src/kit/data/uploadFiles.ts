import { type FirebaseStorage, ref, uploadBytes } from "firebase/storage";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { fail } from "@/core/utilities/fail";
import { type DroppedFile, type FileFieldValue, isDroppedFile } from "./FileFieldValue";

/** Where dropped files lie already, by what they were sent for: who tries again sends none of them twice. */
const knownPaths = new WeakMap<DroppedFile, { purpose: string; path: string }>();

/**
 * Puts the files of a form into the tenant's bucket and gives the paths to store in the back end. Files that are
 * stored already keep theirs.
 */
export async function uploadFiles<Field extends string>(
  storage: FirebaseStorage,
  kind: string,
  files: Record<Field, FileFieldValue>,
  uid?: string,
  forUid?: string,
) {
  const id = crypto.randomUUID();
  const folder = getFolder(kind, uid, forUid);
  // Begins no new attempt after this. The library's ten minutes would keep somebody without a network waiting.
  storage.maxUploadRetryTime = 20_000;

  const upload = async (field: Field, file: DroppedFile) => {
    const purpose = [kind, field, uid, forUid].join();
    const known = knownPaths.get(file);
    if (known?.purpose === purpose) return known.path;
    const prefix = field === "document" ? "" : `${field}-`;
    const path = `${folder}/${prefix}${id}.${file.name.split(".").pop()}`;
    await uploadBytes(ref(storage, path), await file.arrayBuffer());
    knownPaths.set(file, { purpose, path });
    return path;
  };

  const paths = await Promise.all(
    (Object.entries(files) as [Field, FileFieldValue][]).map(async ([field, file]) => [
      field,
      isDroppedFile(file) ? await upload(field, file) : file?.url,
    ]),
  );
  return Object.fromEntries(paths) as Record<Field, string>;
}

function getFolder(kind: string, uid: string | undefined, forUid: string | undefined) {
  if (kind === "outbound-fax") return "fax/outbound";
  const owner = uid ?? getFirebaseAuth().currentUser?.uid ?? fail("Nobody is signed in to own the files");
  const time = new Date().toISOString();
  return forUid ? `${owner}/for/${forUid}/${kind}/${time}` : `${owner}/${kind}/${time}`;
}
