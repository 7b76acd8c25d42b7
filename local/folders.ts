import { existsSync } from "node:fs";
import { mkdir, readdir, rename, rm } from "node:fs/promises";
import { basename, dirname, join } from "node:path";

/**
 * Makes a folder that is either there with all that belongs into it, or not there at all: it is filled under a draft's
 * name and takes its own when it is complete. What an interrupted run left behind is removed by the next one.
 */
export async function makeFolder(path: string, fill: (draft: string) => Promise<unknown>) {
  await mkdir(dirname(path), { recursive: true });
  await removeLeftovers(`${path}.draft-`);
  if (existsSync(path)) return;
  const draft = `${path}.draft-${process.pid}`;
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

/** Removes a folder at one stroke: an interruption leaves no half of it under its name. */
export async function removeFolder(path: string) {
  const draft = `${path}.draft-${process.pid}`;
  if (existsSync(path)) await rename(path, draft);
  await rm(draft, { recursive: true, force: true });
}

/** Removes what runs that have ended kept under this path and their process's number. */
export async function removeLeftovers(path: string) {
  for (const name of await readdir(dirname(path))) {
    const isLeft = name.startsWith(basename(path)) && !isRunning(Number(name.slice(basename(path).length)));
    if (isLeft) await rm(join(dirname(path), name), { recursive: true, force: true });
  }
}

function isRunning(processId: number) {
  try {
    return process.kill(processId, 0);
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === "EPERM";
  }
}
