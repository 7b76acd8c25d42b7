/*
 * Checks on a real temporary directory that `makeFolder` leaves neither a draft nor a half-filled
 * folder behind.
 */
import { existsSync } from "node:fs";
import { mkdir, mkdtemp, readdir, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { makeFolder } from "./folders";

test("a folder is there whole or not at all, whatever interrupts its making", async () => {
  const place = await mkdtemp(join(tmpdir(), "folders-"));
  const folder = join(place, "data");
  // The suffix is read as a process number; since no such process runs, the next `makeFolder`
  // removes this draft.
  const ofDeadProcess = `${folder}.draft-4194305`;
  await mkdir(ofDeadProcess);

  const fill = async (draft: string) => writeFile(join(draft, "first"), "");
  const failing = makeFolder(folder, async (draft) => {
    await fill(draft);
    expect(existsSync(folder)).toBe(false);
    throw new Error("The disk is full");
  });
  await expect(failing).rejects.toThrow("The disk is full");
  expect(await readdir(place)).toEqual([]);

  await makeFolder(folder, fill);
  // This resolves only because an existing folder makes `makeFolder` return before it calls the
  // callback.
  await makeFolder(folder, () => Promise.reject(new Error("Made twice")));
  expect(await readdir(place)).toEqual(["data"]);
  await rm(place, { recursive: true });
});
