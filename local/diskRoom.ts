import { statfsSync } from "node:fs";

/** Bytes that stay free: the database does not stop when it finds the disk full, it tries for ever. */
const reserve = 50e6;

export class NoRoom extends Error {
  readonly code = "ENOSPC";

  constructor() {
    super("The pharmacy's disk is full: nothing can be saved until there is some room");
  }
}

/** Refuses what would fill the disk of this folder. What is only in memory needs none. */
export function requireRoom(folder: string | undefined, bytes = 0) {
  if (folder && !hasRoom(folder, bytes)) throw new NoRoom();
}

export function hasRoom(folder: string, bytes = 0) {
  const { bavail, bsize } = statfsSync(folder);
  return bavail * bsize >= reserve + bytes;
}
