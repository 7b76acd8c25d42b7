import { mkdir, readFile, rename, writeFile } from "node:fs/promises";
import { join } from "node:path";

/** Keeps one JSON file in step with data in memory: many changes in a row are written once. */
export function keepFile<Content>(folder: string, name: string, getContent: () => Content) {
  const path = join(folder, name);
  let timer: NodeJS.Timeout | undefined;
  let writing = Promise.resolve();

  const writeNow = () => {
    clearTimeout(timer);
    timer = undefined;
    writing = writing.then(async () => {
      await mkdir(folder, { recursive: true });
      // A program that ends in the middle leaves the old file whole.
      await writeFile(`${path}.new`, JSON.stringify(getContent()), { mode: 0o600 });
      await rename(`${path}.new`, path);
    });
    return writing;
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
    write: () => {
      timer ??= setTimeout(writeNow, 300);
    },
    close: async () => {
      if (timer) writeNow();
      await writing;
    },
  };
}
