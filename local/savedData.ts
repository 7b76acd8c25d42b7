import { existsSync } from "node:fs";
import { access, constants, mkdir, readdir, rename, rm } from "node:fs/promises";
import { join } from "node:path";
import { requireRoom } from "./diskRoom";
import { findDamage } from "./findDamage";
import { removeFolder } from "./folders";

class DamagedData extends Error {
  constructor(path: string) {
    super(
      `${path} is missing or can't be read. Put it back, or set all data aside and begin anew: npm start -- --fresh`,
    );
  }
}

class LockedData extends Error {
  constructor(folder: string, reason: unknown) {
    super(`The data in ${folder} can't be written: give your user the right to, and start again.`, { cause: reason });
  }
}

/** What stands in the way of the data, in words for whoever has started the pharmacy. */
export function isAboutData(error: unknown): error is Error {
  return error instanceof DamagedData || error instanceof LockedData;
}

/** `data` has a folder for each version of the program that has run here, since none can read those of another. */
export async function prepareData(data: string, version: string) {
  const folder = join(data, version);
  await tellOfRights(data, async () => {
    await mkdir(data, { recursive: true });
    await removeDrafts(data);
    const files = existsSync(folder) ? await readdir(folder, { recursive: true }) : [];
    const paths = [data, folder, ...files.map((name) => join(folder, name))].filter(existsSync);
    await Promise.all(paths.map((path) => access(path, constants.R_OK | constants.W_OK)));
  });
  requireRoom(data, existsSync(folder) ? 0 : 200e6);
  const damage = existsSync(folder) && (await findDamage(folder));
  if (damage) throw new DamagedData(join(folder, damage));

  const others = (await readdir(data)).filter((name) => name !== version);
  if (!existsSync(folder) && others.length > 0) {
    const places = others.map((name) => join(data, name)).join(", ");
    console.log(
      `What was saved by another version stays in ${places}, and that version still opens it. This one begins with the demo.`,
    );
  }
  return folder;
}

/** Of all versions. Data that aren't whole may be all that is left of somebody's work: they are set aside. */
export async function removeData(data: string) {
  if (!existsSync(data)) return;
  await tellOfRights(data, async () => {
    await removeDrafts(data);
    for (const name of await readdir(data)) {
      const folder = join(data, name);
      if (await findDamage(folder)) {
        const place = join(data, `../damaged-data-${Date.now()}`);
        await rename(folder, place);
        console.log(`What was left of the damaged data is kept in ${place}.`);
      }
      // At once: the next one can be examined only where the disk has room.
      else await removeFolder(folder);
    }
    await rm(data, { recursive: true, force: true });
  });
}

/** What interrupted starts have left behind: only one pharmacy can be open. */
async function removeDrafts(data: string) {
  const drafts = (await readdir(data)).filter((name) => name.includes(".draft-"));
  for (const name of drafts) await rm(join(data, name), { recursive: true });
}

async function tellOfRights(folder: string, work: () => Promise<void>) {
  try {
    await work();
  } catch (error) {
    const { code = "" } = error as NodeJS.ErrnoException;
    throw ["EACCES", "EPERM", "EROFS"].includes(code) ? new LockedData(folder, error) : error;
  }
}
