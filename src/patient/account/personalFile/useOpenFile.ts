import { useOwnUid } from "@/core/session/useOwnUid";
import { isFileClosed } from "./isFileClosed";

interface Patient {
  uid: string;
  patient_group_dependencies: readonly { has_given_access_to_group_owner: boolean | null }[];
}

/** A record as it was asked for; none where somebody keeps it closed: it would seem empty, and nothing could be saved. */
export function useOpenFile<File extends Patient>(file: File | null | undefined) {
  const ownUid = useOwnUid();
  const isClosed = file && file.uid !== ownUid && isFileClosed(file.patient_group_dependencies[0]);
  return isClosed ? null : file;
}
