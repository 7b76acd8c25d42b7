import { isFileClosed } from "./isFileClosed";

interface Patient {
  uid: string;
  patient_group_dependencies: readonly { has_given_access_to_group_owner: boolean | null }[];
}

/** A record as it was asked for; none where somebody keeps it closed: it would seem empty, and nothing could be saved. */
export function getOpenFile<File extends Patient>(file: File | null | undefined, ownUid: string) {
  const isClosed = file && file.uid !== ownUid && isFileClosed(file.patient_group_dependencies[0]);
  return isClosed ? null : file;
}
