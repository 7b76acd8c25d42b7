import { existsSync } from "node:fs";
import { mkdir, readdir, rename, rm } from "node:fs/promises";
import { basename, dirname, join } from "node:path";

/**
 * Makes a folder that is either there with all that belongs into it, or not there at all: it is filled under a draft's
 * name and takes its own when it is complete. What an interrupted run left behind is removed by the next one.
 */
export async function makeFolder(path: string, fill: (draft: string) => Promise<unknown>) {
  const start = `${basename(path)}.draft-`;
  await mkdir(dirname(path), { recursive: true });
  for (const name of await readdir(dirname(path))) {
    if (name.startsWith(start) && !isRunning(Number(name.slice(start.length))))
      await rm(join(dirname(path), name), { recursive: true, force: true });
  }
  if (existsSync(path)) return;
  const draft = join(dirname(path), `${start}${process.pid}`);
  try {
    await mkdir(draft);
    await fill(draft);
    await rename(draft, path).catch((error) => {
      // Another run was first.
      if (!existsSync(path)) throw error;
    });
  } finally {
    await rm(draft, { recursive: true, force: true });
  }
}

function isRunning(processId: number) {
  try {
    return process.kill(processId, 0);
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === "EPERM";
  }
}
