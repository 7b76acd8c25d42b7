/*
 * Builds one whole data folder, then lets each test spoil copies of it, so that the original
 * serves the next. The cases of the first test each lose one part and check what findDamage names;
 * the last test follows prepareData and removeData through the folders of several versions.
 */
import { cp, mkdir, mkdtemp, readdir, rm, truncate, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { findDamage } from "./findDamage";
import { StoredFiles } from "./firebase/StoredFiles";
import { defaultPorts } from "./ports";
import { prepareData, removeData } from "./savedData";
import { openStores } from "./startBackEnd";
import { Traffic } from "./traffic";

let place: string;

beforeAll(async () => {
  place = await mkdtemp(join(tmpdir(), "damage-"));
  const folder = join(place, "whole");
  await mkdir(folder);
  const { database, signIn } = await openStores({
    folder,
    ports: { ...defaultPorts, auth: 0 },
    traffic: new Traffic(),
  });
  await signIn.createUser({ email: "mia@example.com" });
  // The tests copy this folder from the disk, so the stores must be closed by then. The first case
  // expects no damage, which takes a files/files.json too.
  await Promise.all([database.close(), signIn.close(), new StoredFiles(join(folder, "files")).open()]);
});
afterAll(() => rm(place, { recursive: true }));

test.each([
  ["a fault", undefined, () => {}],
  ["PG_VERSION", "database/PG_VERSION", (folder: string) => rm(join(folder, "database/PG_VERSION"))],
  ["the sign-in", "sign-in/users.json", (folder: string) => rm(join(folder, "sign-in"), { recursive: true })],
  ["half of the users", "sign-in/users.json", (folder: string) => truncate(join(folder, "sign-in/users.json"), 99)],
  ["any user", "sign-in/users.json", (folder: string) => writeFile(join(folder, "sign-in/users.json"), "{}")],
  ["the list of files", "files/files.json", (folder: string) => rm(join(folder, "files/files.json"))],
  ["a list in its file", "files/files.json", (folder: string) => writeFile(join(folder, "files/files.json"), "null")],
  ["the database's own record", "database", (folder: string) => rm(join(folder, "database/global/pg_control"))],
  [
    "a table",
    expect.stringMatching(/^database\/base\/\d+\/\d+$/),
    async (folder: string) => {
      const tables = join(folder, "database/base/5");
      // Number turns a name such as 16384_fsm into NaN, which would make the maximum NaN too; the
      // filter drops it.
      const newest = Math.max(...(await readdir(tables)).map(Number).filter(Boolean));
      await rm(join(tables, String(newest)));
    },
  ],
])("data without %s", async (_what, damage, lose) => {
  const folder = join(place, "copy");
  // The first case finds no copy to remove, hence force. Without the removal, files of the case
  // before would stay among the fresh ones.
  await rm(folder, { recursive: true, force: true });
  await cp(join(place, "whole"), folder, { recursive: true });
  await lose(folder);
  // One expected value is a matcher for a path with changing numbers, which toBe would not apply.
  expect(await findDamage(folder)).toEqual(damage);
});

test("each version finds its own data, until all go but those that are damaged", async () => {
  const data = join(place, "pharmacy/data");
  const log = vi.spyOn(console, "log").mockImplementation(() => {});
  for (const version of ["older", "newer"]) await cp(join(place, "whole"), join(data, version), { recursive: true });
  await mkdir(join(data, "older.draft-1"));
  expect(await prepareData(data, "newer")).toBe(join(data, "newer"));
  expect(log).not.toHaveBeenCalled();
  await prepareData(data, "newest");
  expect(log).toHaveBeenLastCalledWith(expect.stringContaining(join(data, "older")));
  // The draft is gone, and asking for newest has left no folder of that name.
  expect((await readdir(data)).sort()).toEqual(["newer", "older"]);

  await rm(join(data, "older/files"), { recursive: true });
  await expect(prepareData(data, "older")).rejects.toThrow(join(data, "older/files/files.json"));
  await removeData(data);
  // Of the two versions only older was damaged, and its data moves beside the data folder, which
  // itself is gone.
  expect(await readdir(join(place, "pharmacy"))).toEqual([expect.stringMatching(/^damaged-data-/)]);
  log.mockRestore();
});
