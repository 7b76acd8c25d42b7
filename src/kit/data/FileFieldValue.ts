/** A file as the user gave it, not yet uploaded. */
export type DroppedFile = File & { typename: "dropped-file"; preview: string };

/** The value of a `FileDropField`: a new file, the storage path of a stored one, or none. */
export type FileFieldValue = DroppedFile | { url: string } | null | undefined;

export function isDroppedFile(value: FileFieldValue): value is DroppedFile {
  return Boolean(value && "typename" in value && value.typename === "dropped-file");
}
