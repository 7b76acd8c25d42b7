/*
 * Checks which reads of a session reach onRead when user, tenant or freeze change around them.
 * Each test alters the shared object now between reads and decides through answer when the token
 * arrives; the list shown records what came through, in order.
 */
import type { IdTokenResult, User } from "firebase/auth";
import { expect, test } from "vitest";
import type { AuthState } from "./AuthContext";
import { createSessionReader } from "./createSessionReader";

/**
 * An admin in one tenant only, so that roles taken from the wrong one show as isAdmin true.
 */
const roles = { qtn: ["admin", "patient"], wkfd: ["patient"] };

function startSession() {
  const now = { user: null as User | null, tenant: "qtn", isFrozen: false };
  const shown: AuthState[] = [];
  const readSession = createSessionReader({
    getUser: () => now.user,
    getTenant: () => now.tenant,
    isFrozen: () => now.isFrozen,
    onRead: (state) => shown.push(state),
  });
  /** A user whose token comes when the test says so. */
  const createUser = (uid: string, allowed: Record<string, string[]> = roles) => {
    let answer = () => {};
    const hasura = Object.fromEntries(
      Object.entries(allowed).map(([tenant, names]) => [tenant, { "x-hasura-allowed-roles": names }]),
    );
    // The executor runs at once, so answer is already the real one when it is returned below.
    const result = new Promise<IdTokenResult>((resolve) => {
      answer = () => resolve({ token: `token of ${uid}`, claims: { hasura } } as unknown as IdTokenResult);
    });
    return { user: { uid, getIdTokenResult: () => result } as unknown as User, answer };
  };
  return { now, shown, readSession, createUser };
}

test("a slow read does not bring a signed-out user back", async () => {
  const { now, shown, readSession, createUser } = startSession();
  const { user, answer } = createUser("a");
  now.user = user;
  const slow = readSession();
  now.user = null;
  await readSession();
  answer();
  await slow;
  // The second read has been shown, so the first, with the lower number, is dropped.
  expect(shown).toEqual([{ status: "out" }]);
});

test("roles of one tenant do not reach another", async () => {
  const { now, shown, readSession, createUser } = startSession();
  const { user, answer } = createUser("a");
  now.user = user;
  const slow = readSession();
  now.tenant = "wkfd";
  const next = readSession();
  answer();
  await Promise.all([slow, next]);
  expect(shown).toMatchObject([{ status: "in", isAdmin: false, isPatient: true }]);
});

test("a user without roles in the tenant is in, with none", async () => {
  const { now, shown, readSession, createUser } = startSession();
  const { user, answer } = createUser("a", { wkfd: ["admin"] });
  now.user = user;
  answer();
  await readSession();
  now.isFrozen = true;
  await readSession();
  // The lengths of the lists must agree too: a state shown by the frozen read would fail here.
  expect(shown).toMatchObject([{ status: "in", token: "token of a", isAdmin: false, isParentSession: false }]);
});
