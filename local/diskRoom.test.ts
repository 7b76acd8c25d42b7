import { cp, mkdtemp, readdir, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { findDamage } from "./findDamage";
import { defaultPorts, type Ports } from "./ports";
import { type RunningBackEnd, startBackEnd } from "./startBackEnd";

const disk = vi.hoisted(() => ({ bavail: 1e9, bsize: 1 }));
vi.mock("node:fs", async (original) => ({ ...(await original<typeof import("node:fs")>()), statfsSync: () => disk }));

let folder: string;
let backEnd: RunningBackEnd;

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "pharmacy-"));
  const ports = Object.fromEntries(Object.keys(defaultPorts).map((door) => [door, 0])) as unknown as Ports;
  backEnd = await startBackEnd({ folder, ports, behaviour: { delay: Number.POSITIVE_INFINITY } });
});
afterAll(async () => {
  await backEnd.close();
  await rm(folder, { recursive: true });
});

async function send(door: keyof Ports, path: string, headers: Record<string, string>, body: string) {
  const address = `http://127.0.0.1:${backEnd.ports[door]}${path}`;
  const answer = await fetch(address, { method: "POST", headers, body });
  return { status: answer.status, ...(await answer.json()) };
}

test("what was answered is on the disk, and a full disk refuses changes until there is room", async () => {
  const signUp = (email: string) =>
    send(
      "auth",
      "/identitytoolkit.googleapis.com/v1/accounts:signUp?key=x",
      { "content-type": "application/json" },
      JSON.stringify({ email, password: "long-enough" }),
    );
  const { idToken, localId } = await signUp("mia@example.com");
  expect(await readFile(join(folder, "sign-in/users.json"), "utf8")).toContain("mia@example.com");

  const upload = () =>
    send(
      "storage",
      `/v0/b/files/o?name=${localId}/card.jpg`,
      { authorization: `Firebase ${idToken}`, "content-type": "multipart/related; boundary=x" },
      "--x\r\n\r\n{}\r\n--x\r\n\r\nphoto\r\n--x--",
    );
  await upload();
  expect(await readFile(join(folder, "files/files.json"), "utf8")).toContain("card.jpg");

  disk.bavail = 0;
  const { database } = backEnd;
  const write = () => database.transaction((query) => query("insert into clinic (id) values ('x')"));
  await expect(write()).rejects.toThrow("disk is full");
  expect(await database.query("select from clinic")).toEqual([]);
  expect([await signUp("ben@example.com"), await upload()]).toMatchObject([{ status: 507 }, { status: 507 }]);

  disk.bavail = 1e9;
  await write();
  expect([await signUp("ben@example.com"), await upload()]).toMatchObject([{ status: 200 }, { status: 200 }]);
});

test("a disk that fills up in the middle of a write stops nobody else, and loses nothing", async () => {
  const { database } = backEnd;
  const write = (id: string) => database.transaction((query) => query("insert into clinic (id) values ($1)", [id]));
  await write("before");
  const files = process.getBuiltinModule("node:fs");
  const full = vi.spyOn(files, "writeSync").mockImplementation(() => {
    throw Object.assign(new Error("No space left on device"), { code: "ENOSPC" });
  });
  await expect(write("meanwhile")).rejects.toThrow("disk is full");
  full.mockRestore();
  await write("after");
  expect(await database.query("select id from clinic where id <> 'x' order by id")).toEqual([
    { id: "after" },
    { id: "before" },
  ]);
});

test("a full disk alone doesn't make data damaged", async () => {
  const copy = await mkdtemp(join(tmpdir(), "pharmacy-"));
  await cp(folder, copy, { recursive: true });
  // As unable to open as for lack of room.
  await rm(join(copy, "database/global/pg_control"));
  disk.bavail = 0;
  expect(await findDamage(copy)).toBeUndefined();
  disk.bavail = 1e9;
  expect(await findDamage(copy)).toBe("database");
  await rm(copy, { recursive: true });
});

test("a photo that the disk has lost isn't found, and nobody reads where it lay", async () => {
  const { token } = await backEnd.files.write("mia/lost.jpg", Buffer.from("photo"), "image/jpeg");
  for (const name of await readdir(join(folder, "files"))) {
    if (name !== "files.json") await rm(join(folder, "files", name));
  }
  const path = `/v0/b/files/o/mia%2Flost.jpg?alt=media&token=${token}`;
  const answer = await fetch(`http://127.0.0.1:${backEnd.ports.storage}${path}`);
  expect(answer.status).toBe(404);
  expect(await answer.text()).not.toContain(folder);
});

test("a stranger who asks for a file leaves nothing on the disk", async () => {
  const list = () => readdir(join(folder, "files"));
  const before = await list();
  const answer = await fetch(`http://127.0.0.1:${backEnd.ports.storage}/v0/b/files/o/made%2Fup%2Fdemo-card.jpg`);
  expect(answer.status).toBe(403);
  expect(await list()).toEqual(before);
});
