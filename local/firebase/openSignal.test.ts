/*
 * Checks the signal server from both ends: with the Firebase database client, as a page would
 * listen, and with a bare socket that sends broken messages. The sign-in server opens first
 * because the signal server is given it; signals pushed on the one must arrive through the other.
 */
import { once } from "node:events";
import { deleteApp, initializeApp } from "firebase/app";
import * as auth from "firebase/auth";
import { connectDatabaseEmulator, getDatabase, goOffline, onValue, ref, set } from "firebase/database";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import type { Door } from "../door";
import { defaultPorts } from "../ports";
import { Traffic } from "../traffic";
import { openSignal } from "./openSignal";
import { openSignIn } from "./openSignIn";

/**
 * Both servers take a free port and the tests read it from this shared object, so it has to be a
 * copy of the defaults.
 */
const ports = { ...defaultPorts, auth: 0, signal: 0 };
const app = initializeApp({ apiKey: "local", projectId: "orpix-local" }, "signal test");
let signIn: Awaited<ReturnType<typeof openSignIn>>;
let door: Door;

beforeAll(async () => {
  const traffic = new Traffic();
  signIn = await openSignIn({ ports, traffic });
  door = await openSignal({ ports, traffic, signIn });
});
afterAll(async () => {
  await deleteApp(app);
  await door.close();
  await signIn.close();
});

test("the signal reaches its user at once, also without a value, then at each change, and nobody else", async () => {
  const client = auth.initializeAuth(app);
  auth.connectAuthEmulator(client, `http://127.0.0.1:${ports.auth}`, { disableWarnings: true });
  await auth.signInWithCustomToken(client, signIn.createCustomToken("mia"));
  const database = getDatabase(app, `http://localhost:${ports.signal}?ns=orpix-local`);
  connectDatabaseEmulator(database, "127.0.0.1", ports.signal);

  const heard: unknown[] = [];
  onValue(ref(database, "metadata/mia/refreshTime"), (snapshot) => heard.push(snapshot.val()));
  // Waits for the empty first value before any signal is pushed; otherwise the first thing heard
  // might already be a time.
  await expect.poll(() => heard).toEqual([null]);
  // Ben's signal must not be heard: three entries are the null and mia's two. Her two calls may
  // fall into one millisecond and must still arrive as two values.
  signIn.pushClaimsSignal("ben");
  signIn.pushClaimsSignal("mia");
  signIn.pushClaimsSignal("mia");
  await expect.poll(() => heard).toHaveLength(3);
  expect(heard[2]).toBe(signIn.getClaimsSignal("mia"));

  const refused = vi.fn();
  // Mia is signed in, so listening to ben's path must end in the error callback.
  onValue(ref(database, "metadata/ben/refreshTime"), () => {}, refused);
  await expect.poll(() => refused).toHaveBeenCalled();
  // Her own path is hers to read, not to write.
  await expect(set(ref(database, "metadata/mia/refreshTime"), 1)).rejects.toThrow();
  goOffline(database);
});

test("nonsense from a stranger ends that connection at most", async () => {
  const say = async (nonsense: string) => {
    const socket = new WebSocket(`ws://127.0.0.1:${ports.signal}/.ws`);
    // Waits for the server's first message, so that the nonsense arrives on a connection that is
    // fully open.
    await once(socket, "message");
    socket.send(nonsense);
    return socket;
  };
  for (const nonsense of ["x", "null", '{"t":"d"}']) await once(await say(nonsense), "close");
  // Well formed but with an unknown action: this is answered with an error instead of a closed
  // connection.
  const socket = await say('{"t":"d","d":{"r":7,"a":"q"}}');
  expect(String(await once(socket, "message"))).toContain("invalid_request");
  socket.close();
});
