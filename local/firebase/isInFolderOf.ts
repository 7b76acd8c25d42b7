/** Everybody's files lie below their own uid; a path that climbs out again ends up with somebody else. */
export function isInFolderOf(uid: string, path: string) {
  return path.startsWith(`${uid}/`) && !path.split("/").some((part) => part === "." || part === "..");
}
