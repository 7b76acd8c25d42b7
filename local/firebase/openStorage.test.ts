import { deleteApp, type FirebaseApp, initializeApp } from "firebase/app";
import * as auth from "firebase/auth";
import * as storage from "firebase/storage";
import { afterAll, beforeAll, expect, test } from "vitest";
import type { Database } from "../database/database";
import type { Door } from "../door";
import { defaultPorts } from "../ports";
import { Traffic } from "../traffic";
import { openSignIn } from "./openSignIn";
import { openStorage } from "./openStorage";
import { createClaims, type Role } from "./tenantClaims";

const ports = { ...defaultPorts, auth: 0, storage: 0 };
const apps: FirebaseApp[] = [];
let signIn: Awaited<ReturnType<typeof openSignIn>>;
let door: Door;

beforeAll(async () => {
  const traffic = new Traffic();
  signIn = await openSignIn({ ports, traffic });
  const database = {
    query: async (sql: string, [first, second]: unknown[]) => {
      if (sql.includes("isStaff")) return [{ isStaff: first === "staff" }];
      return first === "staff/invoice.pdf" && second === "mia" ? [1] : [];
    },
  } as unknown as Database;
  door = await openStorage({ ports, traffic, signIn, database });
});
afterAll(async () => {
  await Promise.all(apps.map(deleteApp));
  await door.close();
  await signIn.close();
});

async function openFor(uid: string, role: Role) {
  const app = initializeApp({ apiKey: "local", projectId: "orpix-local", storageBucket: "files" }, uid);
  apps.push(app);
  const client = auth.initializeAuth(app);
  auth.connectAuthEmulator(client, `http://127.0.0.1:${ports.auth}`, { disableWarnings: true });
  await signIn.createUser({ uid });
  await signIn.setClaims(uid, createClaims(uid, role));
  await auth.signInWithCustomToken(client, signIn.createCustomToken(uid));
  const files = storage.getStorage(app);
  storage.connectStorageEmulator(files, "127.0.0.1", ports.storage);
  return (path: string) => storage.ref(files, path);
}

test("people have their own files, staff have all, and a download address opens one", async () => {
  const [mia, ben, staff] = [
    await openFor("mia", "patient"),
    await openFor("ben", "patient"),
    await openFor("staff", "admin"),
  ];
  const path = "mia/for/kim/prescriptions/2026-01-01T10:00:00.000Z/é photo.png";
  const photo = Uint8Array.from([0, 13, 10, 45, 45, 255]);
  await storage.uploadBytes(mia(path), photo, { contentType: "image/png" });

  const address = await storage.getDownloadURL(mia(path));
  const answer = await fetch(address);
  expect(answer.headers.get("content-type")).toBe("image/png");
  expect(new Uint8Array(await answer.arrayBuffer())).toEqual(photo);
  await storage.updateMetadata(mia(path), { contentType: "text/html" });
  const { headers } = await fetch(address);
  expect([
    headers.get("content-type"),
    headers.get("content-disposition"),
    headers.get("x-content-type-options"),
  ]).toEqual(["application/octet-stream", "attachment", "nosniff"]);
  const changes = { method: "PATCH", body: `{"contentType": "text/html"}` };
  const refusals = await Promise.all([fetch(address, changes), fetch(address, { method: "DELETE" })]);
  expect(refusals.map(({ status }) => status)).toEqual([403, 403]);

  const large = new Uint8Array(700_000).fill(7);
  await storage.uploadBytesResumable(staff("staff/invoice.pdf"), large, { contentType: "text/plain" });
  await storage.updateMetadata(staff("staff/invoice.pdf"), { contentType: "application/pdf" });
  expect(await storage.getMetadata(mia("staff/invoice.pdf"))).toMatchObject({
    size: 700_000,
    contentType: "application/pdf",
  });

  const refused = { code: "storage/unauthorized" };
  await expect(storage.getDownloadURL(ben(path))).rejects.toMatchObject(refused);
  await expect(storage.getDownloadURL(ben("staff/invoice.pdf"))).rejects.toMatchObject(refused);
  await expect(storage.uploadBytes(ben("mia/x"), photo)).rejects.toMatchObject(refused);
  await expect(storage.deleteObject(mia("staff/invoice.pdf"))).rejects.toMatchObject(refused);

  await storage.deleteObject(staff(path));
  await expect(storage.getDownloadURL(mia(path))).rejects.toMatchObject({ code: "storage/object-not-found" });
});
