interface Patient {
  uid: string;
  patient_group_dependencies: readonly object[];
}

/** A record as it was asked for; none of who has left the family: the back end goes on naming them for the sake of old invoices. */
export function getFamilyFile<File extends Patient>(file: File | null | undefined, ownUid: string) {
  const hasLeft = file && file.uid !== ownUid && file.patient_group_dependencies.length === 0;
  return hasLeft ? null : file;
}
