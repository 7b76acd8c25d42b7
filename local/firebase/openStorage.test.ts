/*
 * Drives the official client libraries over HTTP against a local storage server and checks who may
 * read, change or delete which file. One sign-in service, one database and one file store are
 * opened before the tests and shared by them, so files and rows outlive the test that made them.
 * Clients come from `openFor`, which signs a person in once and then hands out the same one again.
 * The tests set the record up with SQL, act as one person after another, and expect either a
 * result or the error code that the client makes of the server's refusal.
 */
import { deleteApp, type FirebaseApp, initializeApp } from "firebase/app";
import * as auth from "firebase/auth";
import * as storage from "firebase/storage";
import { afterAll, beforeAll, expect, test } from "vitest";
import type { Door } from "../door";
import { openFamilies } from "../graphql/openFamilies";
import type { TestEngine } from "../graphql/TestEngine";
import { defaultPorts } from "../ports";
import { Traffic } from "../traffic";
import { openSignIn } from "./openSignIn";
import { openStorage } from "./openStorage";
import { StoredFiles } from "./StoredFiles";
import { createClaims, type Role } from "./tenantClaims";

/**
 * Port 0 lets the system pick a free one. `openStorage` writes the port it got back into this
 * object, where `openFor` reads it; the copy keeps that out of `defaultPorts`.
 */
const ports = { ...defaultPorts, auth: 0, storage: 0 };
const apps: FirebaseApp[] = [];
let signIn: Awaited<ReturnType<typeof openSignIn>>;
let engine: TestEngine;
let door: Door;

// Storage takes the sign-in service and the database as arguments, so both are opened before it.
beforeAll(async () => {
  const traffic = new Traffic();
  signIn = await openSignIn({ ports, traffic });
  engine = await openFamilies();
  door = await openStorage({ ports, traffic, signIn, database: engine.database, files: new StoredFiles() });
});
// The clients go first, then storage, then the two services that it asks for rights.
afterAll(async () => {
  await Promise.all(apps.map(deleteApp));
  await door.close();
  await signIn.close();
  await engine.database.close();
});

/**
 * Kept by uid for all tests, because the uid is also the name of the app and the id of the user,
 * and both exist after the first call.
 */
const people = new Map<string, (path: string) => storage.StorageReference>();

/**
 * The role counts only on the first call for a uid; later calls get the known client whatever role
 * they name.
 */
async function openFor(uid: string, role: Role) {
  const known = people.get(uid);
  if (known) return known;
  const app = initializeApp({ apiKey: "local", projectId: "orpix-local", storageBucket: "files" }, uid);
  apps.push(app);
  const client = auth.initializeAuth(app);
  auth.connectAuthEmulator(client, `http://127.0.0.1:${ports.auth}`, { disableWarnings: true });
  await signIn.createUser({ uid });
  // The claims must be set before the sign-in, since they travel in the ID token that it yields.
  await signIn.setClaims(uid, createClaims(uid, role));
  await auth.signInWithCustomToken(client, signIn.createCustomToken(uid));
  const files = storage.getStorage(app);
  storage.connectStorageEmulator(files, "127.0.0.1", ports.storage);
  const open = (path: string) => storage.ref(files, path);
  people.set(uid, open);
  return open;
}

test("people have their own files, staff have all, and a download address opens one", async () => {
  const [mia, ben, staff] = [
    await openFor("mia", "patient"),
    await openFor("ben", "patient"),
    await openFor("staff", "admin"),
  ];
  // Slashes, colons, a space and a letter beyond ASCII: the client encodes the path as a single
  // segment of the address, which is how `answer` takes it apart.
  const path = "mia/for/kim/prescriptions/2026-01-01T10:00:00.000Z/é photo.png";
  // 13, 10, 45, 45 is the same `\r\n--` that precedes a boundary in `readParts`, so content that
  // merely looks like the end of a part must come through whole.
  const photo = Uint8Array.from([0, 13, 10, 45, 45, 255]);
  await storage.uploadBytes(mia(path), photo, { contentType: "image/png" });

  const address = await storage.getDownloadURL(mia(path));
  const answer = await fetch(address);
  expect(answer.headers.get("content-type")).toBe("image/png");
  expect(new Uint8Array(await answer.arrayBuffer())).toEqual(photo);
  // The type is not among `shownTypes` now, so the same address serves the file as a download.
  await storage.updateMetadata(mia(path), { contentType: "text/html" });
  const { headers } = await fetch(address);
  expect([
    headers.get("content-type"),
    headers.get("content-disposition"),
    headers.get("x-content-type-options"),
  ]).toEqual(["application/octet-stream", "attachment", "nosniff"]);
  // These requests carry the token of the address but no sign-in. The token counts for GET alone,
  // so both end in `requireRight`.
  const changes = { method: "PATCH", body: `{"contentType": "text/html"}` };
  const refusals = await Promise.all([fetch(address, changes), fetch(address, { method: "DELETE" })]);
  expect(refusals.map(({ status }) => status)).toEqual([403, 403]);

  await engine.database.query("update invoice set document_url = 'staff/invoice.pdf' where id = 1");
  // More than the client sends in its first chunk, so `continueUpload` has to join several
  // requests.
  const large = new Uint8Array(700_000).fill(7);
  await storage.uploadBytesResumable(staff("staff/invoice.pdf"), large, { contentType: "text/plain" });
  await storage.updateMetadata(staff("staff/invoice.pdf"), { contentType: "application/pdf" });
  // The file lies outside Mia's folder: she reads it through the invoice that names it.
  expect(await storage.getMetadata(mia("staff/invoice.pdf"))).toMatchObject({
    size: 700_000,
    contentType: "application/pdf",
  });

  const refused = { code: "storage/unauthorized" };
  await expect(storage.getDownloadURL(ben(path))).rejects.toMatchObject(refused);
  await expect(storage.getDownloadURL(ben("staff/invoice.pdf"))).rejects.toMatchObject(refused);
  await expect(storage.uploadBytes(ben("mia/x"), photo)).rejects.toMatchObject(refused);
  // Being named on a record gives the right to read, not to delete.
  await expect(storage.deleteObject(mia("staff/invoice.pdf"))).rejects.toMatchObject(refused);

  // Mia still has the right to this path, as it is in her folder and on no record, so she learns
  // that the file is missing instead of being refused.
  await storage.deleteObject(staff(path));
  await expect(storage.getDownloadURL(mia(path))).rejects.toMatchObject({ code: "storage/object-not-found" });
});

/**
 * Mia has sent photos for herself, for her child Zoe and for Max, who has left the family since. Ben is a stranger. Staff have
 * put the photo of Max into the file of a lead, too, who has no password yet. Nothing is on record about the last one.
 */
const photos = { own: "mia/x/1", child: "mia/for/zoe/x/2", former: "mia/for/max/x/3", free: "mia/x/4" };
const roles: Record<string, Role> = { staff: "admin", lead: "acquisition-lead" };

// The names are keys of `photos` and must stand in the order of that object, because `list` joins
// them in that order. Mia changes only "free", since the other two she can read are on record.
test.each<[who: string, reads: string, changes: string]>([
  ["mia", "own child free", "free"],
  ["zoe", "child", ""],
  ["max", "former", ""],
  ["ben", "", ""],
  ["lead", "", ""],
  ["staff", "own child former free", "own child former free"],
])("%s reads the photos %j and changes %j", async (who, reads, changes) => {
  const { query } = engine.database;
  await query("delete from patient_group_dependent where dependent_uid = 'max'");
  // The rows share one database, so what the row before inserted has to go before the ids 11 to 14
  // are used again.
  await query("delete from upload where id > 10");
  await query("insert into patient (uid) values ('lead') on conflict do nothing");
  // The third path is used twice, for Max and for the lead. `photos.free` is left out, which keeps
  // it on no record.
  await query(
    `insert into upload (id, patient_uid, front_image_url, back_image_url) values
       (11, 'mia', $1, null), (12, 'zoe', null, $2), (13, 'max', $3, null), (14, 'lead', $3, null)`,
    [photos.own, photos.child, photos.former],
  );
  const staff = await openFor("staff", "admin");
  const person = await openFor(who, roles[who] ?? "patient");
  const photo = new Uint8Array(3);
  const list = async (act: (path: string) => Promise<unknown>) => {
    const done: string[] = [];
    for (const [name, path] of Object.entries(photos)) {
      // Staff put the file there anew before each attempt, so a deletion in an earlier round can't
      // pass for a refusal.
      await storage.uploadBytes(staff(path), photo);
      // Any rejection counts as "not done", whatever its code.
      if (
        await act(path).then(
          () => true,
          () => false,
        )
      )
        done.push(name);
    }
    return done.join(" ");
  };
  expect(await list((path) => storage.getDownloadURL(person(path)))).toBe(reads);
  expect(await list((path) => storage.uploadBytes(person(path), photo))).toBe(changes);
  expect(await list((path) => storage.updateMetadata(person(path), { contentType: "image/png" }))).toBe(changes);
  expect(await list((path) => storage.deleteObject(person(path)))).toBe(changes);
});

test("an upload that was begun before its file came on record changes nothing", async () => {
  const mia = await openFor("mia", "patient");
  // One byte, so that the size tells at the end whether the old content is still there.
  await storage.uploadBytes(mia("mia/x/5"), Uint8Array.of(1));
  const upload = storage.uploadBytesResumable(mia("mia/x/5"), new Uint8Array(700_000));
  // Progress above 0 means that the server has accepted a chunk, so the check at the start of the
  // upload was passed while the path was still free.
  await new Promise<void>((resolve) => {
    upload.on("state_changed", ({ bytesTransferred }) => {
      if (bytesTransferred > 0) resolve();
    });
  });
  // Without the pause the upload could finish before the row is inserted.
  upload.pause();
  await engine.database.query("insert into upload (patient_uid, front_image_url) values ('mia', 'mia/x/5')");
  upload.resume();
  // `finish` checks the right again before it writes, and the path is on record by then.
  await expect(upload).rejects.toMatchObject({ code: "storage/unauthorized" });
  expect(await storage.getMetadata(mia("mia/x/5"))).toMatchObject({ size: 1 });
});
