/*
 * Drives the Firebase client library against a sign-in server opened in this process, and compares
 * what the client is told with what the server object says. One server and two client apps serve
 * nearly all tests; before each of these the first client is signed out, the server goes back to
 * its state at opening and the user "mia" is made anew. Tests that need a session to end either
 * move `endedAt`, which the server asks about through `isSessionOver`, or change the password. The
 * restart test opens two servers of its own, one after the other, on the same temporary folder.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { deleteApp, initializeApp } from "firebase/app";
import * as auth from "firebase/auth";
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { defaultPorts } from "../ports";
import { Traffic } from "../traffic";
import { writeToken } from "./jsonWebToken";
import { openSignIn } from "./openSignIn";

let signIn: Awaited<ReturnType<typeof openSignIn>>;
let client: auth.Auth;
/** On another device. */
let other: auth.Auth;
/** When everybody was signed out. */
let endedAt = 0;
/**
 * Each named app holds a sign-in state of its own, so the two can be signed in as the same user
 * like two devices.
 */
const apps = ["own", "other"].map((name) => initializeApp({ apiKey: "local", projectId: "orpix-local" }, name));

beforeAll(async () => {
  // A copy, because `openSignIn` writes the port it got into this object; `defaultPorts` stays as
  // it is. The clients can connect only after that, when `ports.auth` is no longer 0.
  const ports = { ...defaultPorts, auth: 0 };
  // `endedAt` is read at each call, so a test can end sessions while the server runs. At 0 no
  // session is older, and none is over.
  signIn = await openSignIn({ ports, traffic: new Traffic(), isSessionOver: async ({ madeAt }) => madeAt < endedAt });
  [client, other] = apps.map((app) => auth.initializeAuth(app)) as [auth.Auth, auth.Auth];
  for (const each of [client, other]) {
    auth.connectAuthEmulator(each, `http://127.0.0.1:${ports.auth}`, { disableWarnings: true });
  }
});
afterAll(async () => {
  await Promise.all(apps.map(deleteApp));
  await signIn.close();
});
beforeEach(async () => {
  await auth.signOut(client);
  // The state at opening had no users. Without going back to it, making "mia" a second time would
  // throw.
  await signIn.reset();
  await signIn.createUser({ uid: "mia", email: "Mia@example.com", password: "long-enough" });
});

test("claims reach the next ID token, which is valid until its user is gone", async () => {
  const { user } = await auth.signInWithEmailAndPassword(client, "mia@example.com", "long-enough");
  await signIn.setClaims("mia", { parentAdmin: true });
  // Claims are put into a token when it is issued, so the one from the sign-in lacks them; `true`
  // forces a new one.
  const token = await user.getIdToken(true);
  expect(await signIn.verifyIdToken(token)).toMatchObject({ uid: "mia", email: "mia@example.com", parentAdmin: true });
  // A custom token carries the audience of the sign-in service instead of the project's id, so it
  // doesn't pass for an ID token.
  expect(await signIn.verifyIdToken(signIn.createCustomToken("mia"))).toBeUndefined();
  // The same content without `exp`: `readToken` wants a number there and takes no token that would
  // last for ever.
  const { exp: _, ...endless } = JSON.parse(Buffer.from(token.split(".")[1]!, "base64url").toString("utf8"));
  expect(await signIn.verifyIdToken(writeToken(endless))).toBeUndefined();
  await signIn.updateUser("mia", { email: "mia@new.example" });
  await user.reload();
  expect(client.currentUser?.email).toBe("mia@new.example");
  // The token itself has not expired; it fails because its uid no longer finds a user.
  await signIn.deleteUser("mia");
  expect(await signIn.verifyIdToken(token)).toBeUndefined();
});

test("each failure has a code of its own", async () => {
  const enter = (email: string, password: string) => auth.signInWithEmailAndPassword(client, email, password);
  // All three codes exist before the reset. Using one makes the earlier one invalid too, while the
  // one with 0 seconds to live is reported as expired. From the reset on, the password is
  // "another-one", which makes "long-enough" the wrong one below.
  const earlier = await signIn.createActionCode("resetPassword", "mia@example.com");
  const used = await signIn.createActionCode("resetPassword", "mia@example.com");
  const expired = await signIn.createActionCode("resetPassword", "mia@example.com", 0);
  await auth.confirmPasswordReset(client, used, "another-one");
  // Signs in as mia with claims that name somebody else as parent. Such a session may neither set
  // a password nor delete the account, as the last two cases expect.
  const actAsMia = async () => {
    const token = signIn.createCustomToken("mia", { parentAdmin: true, parentUid: "staff" });
    return (await auth.signInWithCustomToken(client, token)).user;
  };

  // Functions instead of promises: all cases share one client, so each may start only when the one
  // before it has failed.
  const cases: [string, () => Promise<unknown>][] = [
    ["auth/user-not-found", () => enter("nobody@example.com", "long-enough")],
    ["auth/wrong-password", () => enter("mia@example.com", "long-enough")],
    ["auth/invalid-email", () => enter("mia", "another-one")],
    ["auth/email-already-in-use", () => auth.createUserWithEmailAndPassword(client, "mia@example.com", "long-enough")],
    ["auth/weak-password", () => auth.createUserWithEmailAndPassword(client, "new@example.com", "seven77")],
    ["auth/invalid-action-code", () => auth.confirmPasswordReset(client, used, "once-more")],
    ["auth/invalid-action-code", () => auth.confirmPasswordReset(client, earlier, "once-more")],
    ["auth/expired-action-code", () => auth.confirmPasswordReset(client, expired, "once-more")],
    ["auth/invalid-custom-token", () => auth.signInWithCustomToken(client, signIn.createLeadToken("mia"))],
    ["auth/admin-restricted-operation", async () => auth.updatePassword(await actAsMia(), "known-to-staff")],
    ["auth/admin-restricted-operation", async () => auth.deleteUser(await actAsMia())],
  ];
  // The code is also the message of the expectation, so a failure names its case.
  for (const [code, action] of cases) await expect(action(), code).rejects.toMatchObject({ code });

  // The account and its password are still there after the refused deletion. Disabling has to come
  // last, since it would change the answers to the cases above; the password given here is the
  // right one.
  expect(await auth.fetchSignInMethodsForEmail(client, "mia@example.com")).toEqual(["password"]);
  await signIn.updateUser("mia", { disabled: true });
  await expect(enter("mia@example.com", "another-one")).rejects.toMatchObject({ code: "auth/user-disabled" });
});

test("ten wrong passwords are enough, until a new one was chosen by the e-mailed link", async () => {
  const enter = (password: string) => auth.signInWithEmailAndPassword(client, "MIA@example.com", password);
  // One good sign-in first, then ten wrong ones: the twelfth try is refused although its password
  // is right. The address is typed in capitals, so the count must not depend on the case.
  await enter("long-enough");
  for (let attempt = 0; attempt < 10; attempt++) {
    await expect(enter("wrong")).rejects.toMatchObject({ code: "auth/wrong-password" });
  }
  await expect(enter("long-enough")).rejects.toMatchObject({ code: "auth/too-many-requests" });
  const code = await signIn.createActionCode("resetPassword", "mia@example.com");
  await auth.confirmPasswordReset(client, code, "another-one");
  expect((await enter("another-one")).user.uid).toBe("mia");
});

test("a session that was ended everywhere renews itself no more, and changes no password", async () => {
  for (const goOn of [
    (user: auth.User) => user.getIdToken(true),
    (user: auth.User) => auth.updatePassword(user, "another-one"),
  ]) {
    const { user } = await auth.signInWithEmailAndPassword(client, "mia@example.com", "long-enough");
    await user.getIdToken(true);
    // One millisecond ahead, so that a session made in this very millisecond counts as older too.
    endedAt = Date.now() + 1;
    await expect(goOn(user)).rejects.toMatchObject({ code: "auth/user-token-expired" });
    expect(client.currentUser).toBeNull();
    // Back to 0, or the sign-in of the next round could count as over at once.
    endedAt = 0;
  }
});

test.each<[string, (user: auth.User) => Promise<void>]>([
  ["changed", (user) => auth.updatePassword(user, "another-one")],
  [
    "reset by the e-mailed link",
    async () => {
      const code = await signIn.createActionCode("resetPassword", "mia@example.com");
      await auth.confirmPasswordReset(client, code, "another-one");
    },
  ],
])("a password that was %s ends all sessions but the one in which it was", async (how, change) => {
  const enter = async (device: auth.Auth) =>
    (await auth.signInWithEmailAndPassword(device, "mia@example.com", "long-enough")).user;
  // Two sessions of one user: `own` makes the change in the first case, `theirs` only watches it
  // happen.
  const [own, theirs] = [await enter(client), await enter(other)];
  const [token, former] = [await theirs.getIdToken(), await own.getIdToken()];
  // Only the date is faked, since real timers must go on for the network calls. Ten seconds put
  // the coming tokens clearly after the first ones, as `iat` counts in whole seconds.
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 10_000 });
  // In the last moment.
  await theirs.getIdToken(true);
  await change(own);
  await expect(theirs.getIdToken(true)).rejects.toMatchObject({ code: "auth/user-token-expired" });
  vi.setSystemTime(Date.now() + 10_000);
  // Both were issued before the change and have not expired, yet neither is good any more, not
  // even the one of the session that made the change.
  for (const each of [token, former]) expect(await signIn.verifyIdToken(each)).toBeUndefined();
  const renewal = own.getIdToken(true);
  // Changing the password gives the own session new tokens to go on with. The reset by link
  // belongs to no session, so this one ends as well.
  if (how === "changed") expect(await signIn.verifyIdToken(await renewal)).toBeDefined();
  else await expect(renewal).rejects.toMatchObject({ code: "auth/user-token-expired" });
  vi.useRealTimers();
});

test("a visitor has rights from the first token on, and keeps the uid with a password", async () => {
  const { user } = await auth.signInAnonymously(client);
  // Read without forcing a renewal: the rights must be in the very first token.
  const { claims } = await user.getIdTokenResult();
  expect(claims.hasura).toMatchObject({ qtn: { "x-hasura-default-role": "anonymous", "x-hasura-user-id": user.uid } });
  const credential = auth.EmailAuthProvider.credential("new@example.com", "long-enough");
  expect((await auth.linkWithCredential(user, credential)).user.uid).toBe(user.uid);
});

test("the password policy asks for eight characters", async () => {
  // The two passwords have seven and eight characters, one on each side of the limit.
  expect(await auth.validatePassword(client, "seven77")).toMatchObject({ isValid: false });
  expect(await auth.validatePassword(client, "eight888")).toMatchObject({ isValid: true });
});

test("users, claims and lead links outlive a restart", async () => {
  const folder = await mkdtemp(join(tmpdir(), "sign-in-"));
  const open = () => openSignIn({ ports: { ...defaultPorts, auth: 0 }, traffic: new Traffic(), folder });
  const first = await open();
  await first.createUser({ uid: "mia", email: "mia@example.com", password: "long-enough" });
  await first.setClaims("mia", { parentAdmin: true });
  // The link is signed with the server's key, so the second server can read it only if the key was
  // kept along with the users.
  const link = first.createLeadToken("mia");
  const mia = await first.getUser("mia");
  // Closing waits for a write under way, so the second server finds a complete file.
  await first.close();

  const second = await open();
  expect(await second.getUser("mia")).toEqual(mia);
  expect(second.readLeadToken(link)?.uid).toBe("mia");
  await second.close();
  await rm(folder, { recursive: true });
});
