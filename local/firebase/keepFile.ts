import { mkdir, readFile, rename, writeFile } from "node:fs/promises";
import { join } from "node:path";

/** Keeps one JSON file in step with data in memory: what changes while it is being written goes together into the next. */
export function keepFile<Content>(folder: string, name: string, getContent: () => Content) {
  const path = join(folder, name);
  let last: Promise<void> = Promise.resolve();
  let isPlanned = false;

  const save = async () => {
    isPlanned = false;
    await mkdir(folder, { recursive: true });
    // A program that ends in the middle leaves the old file whole.
    await writeFile(`${path}.new`, JSON.stringify(getContent()), { mode: 0o600 });
    await rename(`${path}.new`, path);
  };

  return {
    read: async (): Promise<Content | undefined> => {
      try {
        return JSON.parse(await readFile(path, "utf8"));
      } catch (error) {
        if ((error as NodeJS.ErrnoException).code === "ENOENT") return undefined;
        throw error;
      }
    },
    /** Keeps when all that has changed until now is on the disk. */
    write: (): Promise<void> => {
      if (!isPlanned) {
        isPlanned = true;
        // One that failed, for want of room perhaps, doesn't stop the next.
        last = last.then(save, save);
      }
      return last;
    },
    close: () => last.catch(() => {}),
  };
}
