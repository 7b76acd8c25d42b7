/*
 * Runs the Firebase sign-in emulator behind a door of our own and returns an object with which the
 * rest of the program manages the same users. Both sides work on one `SignInUsers`, so what a
 * method changes holds for the next request. A request is first checked by `refuseSignIn`, then
 * its passwords are scrambled, and only then does the emulator see it. Users, refresh times and
 * the key form one state, loaded before the door opens and written through `keepFile` when there
 * is a folder. Methods that change an account, and answers to requests that do, wait for that
 * write.
 */
import { createHmac, randomBytes } from "node:crypto";
import type { ServerResponse } from "node:http";
import { createApp } from "firebase-tools/lib/emulator/auth/server.js";
import type { StoredUser } from "firebase-tools/lib/emulator/auth/state.js";
import { requireRoom } from "../diskRoom";
import { type Call, type Door, openDoor } from "../door";
import type { Ports } from "../ports";
import type { Traffic } from "../traffic";
import { readToken, writeToken } from "./jsonWebToken";
import { keepFile } from "./keepFile";
import { projectId } from "./localProject";
import { answerProviderPage } from "./providerPages";
import { type IsSessionOver, passwordPolicy, refuseSignIn, type SignInRequest } from "./refuseSignIn";
import { SignInUsers } from "./SignInUsers";
import type { IdTokenClaims, SavedSignIn, SignIn, SignInUser } from "./signIn";

interface SignInOptions {
  /** The port to listen on; 0 takes a free one and writes it back. */
  ports: Ports;
  traffic: Traffic;
  /** Where users are kept over a restart. */
  folder?: string;
  /** Users to begin with, as `exportUsers` gave them. */
  saved?: SavedSignIn;
  /**
   * Without it no session counts as over.
   */
  isSessionOver?: IsSessionOver;
}

const customTokenAudience = "https://identitytoolkit.googleapis.com/google.identity.identitytoolkit.v1.IdentityToolkit";
/**
 * In seconds, as `exp` in a token is; code expiry multiplies by 1000 to get milliseconds.
 */
const hour = 60 * 60;

/** Calls that make an account, or change more of it than the time of the last sign-in. */
const accountChange = /\/accounts:(signUp|update|delete|resetPassword|signInWithCustomToken|signInWithIdp)$/;

/** The official sign-in emulator in our own process, with the rules of the real service that it leaves out. */
export async function openSignIn(options: SignInOptions): Promise<SignIn & { close: () => Promise<void> }> {
  const { ports, traffic, folder, isSessionOver = async () => false } = options;
  const users = new SignInUsers();
  // From a code to the millisecond at which it expires. It is not part of `save`, so it doesn't
  // outlive a restart.
  const codeExpiry = new Map<string, number>();
  const listeners = new Set<(uid: string, refreshTime: number) => void>();
  let refreshTimes = new Map<string, number>();
  // Signs lead links and scrambles passwords. It must be kept and loaded together with the users:
  // under another key no stored password would match and no earlier link could be read. The
  // functions below read the variable at each call, so they follow when `load` replaces it.
  let key = randomBytes(32).toString("base64url");

  const load = (saved: SavedSignIn) => {
    users.replaceAll(saved.users as StoredUser[]);
    refreshTimes = new Map(Object.entries(saved.refreshTimes));
    key = saved.key;
  };
  // The users are cloned, so an exported state doesn't change along with the live one.
  const save = (): SavedSignIn => ({
    users: structuredClone([...users.users.values()]),
    refreshTimes: Object.fromEntries(refreshTimes),
    key,
  });

  const file = folder ? keepFile<SavedSignIn>(folder, "users.json", save) : undefined;
  // The kept file wins over `saved`, and a fresh state with a random key comes last. `reset`
  // without an argument returns to this same state, not to an empty one.
  const initial = (await file?.read()) ?? options.saved ?? save();
  load(initial);
  const keep = async () => {
    await file?.write();
  };
  // Whoever is told of a change waits until it is kept. The time of a sign-in may get lost.
  users.onChange = () => void keep().catch(() => {});

  // The emulator keeps passwords as they come: it never sees the one that a person typed.
  const scramble = (password: string) => createHmac("sha256", key).update(password).digest("base64url");
  // Asks for room before the emulator has changed anything, then replaces `end` so that the answer
  // goes out after the state is written. If writing fails, the connection is cut and the client
  // hears of no success. Without a folder `keep` has nothing to wait for.
  const keepBeforeAnswer = (response: ServerResponse) => {
    requireRoom(folder);
    const end = response.end.bind(response) as (...content: unknown[]) => void;
    response.end = (...content: unknown[]) => {
      keep().then(
        () => end(...content),
        () => response.destroy(),
      );
      return response;
    };
  };
  const rules = { users, codeExpiry, isSessionOver, scramble, keepBeforeAnswer };
  // The door opens after `load`, so no request meets the state before it.
  const door = await openSignInDoor(ports.auth, traffic, rules);
  ports.auth = door.port;

  // For methods that need an existing user: an unknown uid throws here, before anything is changed
  // or written.
  const find = (uid: string) => {
    const user = users.getUserByLocalId(uid);
    if (!user) throw new Error(`No sign-in user ${uid}`);
    return user;
  };

  // The value is the current time, or one more than the last if the clock has not moved on: two
  // calls at 1000 give 1000 and 1001. It is stored before the listeners run, so `getClaimsSignal`
  // already agrees with what they are told. The write is started but not awaited.
  const pushClaimsSignal = (uid: string) => {
    // Two signals within one millisecond must still differ: a page only hears of changes.
    const refreshTime = Math.max(Date.now(), (refreshTimes.get(uid) ?? 0) + 1);
    refreshTimes.set(uid, refreshTime);
    users.onChange();
    for (const listener of listeners) listener(uid, refreshTime);
  };
  // Ended sessions are announced the same way as changed claims.
  users.onSessionsEnd = pushClaimsSignal;

  return {
    createUser: async ({ uid, email, password, emailVerified = false, displayName }) => {
      if (email && users.getUserByEmail(email.toLowerCase())) throw new Error(`The e-mail ${email} is taken`);
      const localId = uid ?? users.generateLocalId();
      // Fields that were not given are left out altogether. The password is scrambled before
      // hashing, just as the door does with a typed one, or the two would never match.
      const created = users.createUserWithLocalId(localId, {
        ...(email && { email: email.toLowerCase() }),
        ...(password && hashPassword(scramble(password))),
        emailVerified,
        displayName,
        createdAt: String(Date.now()),
        customAttributes: "{}",
      });
      if (!created) throw new Error(`The sign-in user ${localId} exists already`);
      await keep();
      return describe(created);
    },
    getUser: async (uid) => describeIfAny(users.getUserByLocalId(uid)),
    getUserByEmail: async (email) => describeIfAny(users.getUserByEmail(email.toLowerCase())),
    updateUser: async (uid, { email, password, ...changes }) => {
      const owner = email && users.getUserByEmail(email.toLowerCase());
      // Finding the user's own address is fine, so an update may repeat it.
      if (owner && owner.localId !== uid) throw new Error(`The e-mail ${email} is taken`);
      users.updateUserByLocalId(find(uid).localId, {
        ...(email && { email: email.toLowerCase() }),
        ...(password && hashPassword(scramble(password))),
        ...changes,
      });
      await keep();
    },
    // The user keeps the uid but loses the password and every linked provider; the given address
    // counts as unconfirmed.
    dropCredentials: async (uid, email) => {
      const { localId, providerUserInfo = [] } = find(uid);
      users.updateUserByLocalId(
        localId,
        { email, emailVerified: false, passwordHash: undefined, salt: undefined, passwordUpdatedAt: undefined },
        { deleteProviders: providerUserInfo.map(({ providerId }) => providerId) },
      );
      await keep();
    },
    deleteUser: async (uid) => {
      users.deleteUser(find(uid));
      await keep();
    },
    setClaims: async (uid, claims) => {
      // Replaces all claims; they are not merged with the former ones. Tokens issued before keep
      // their old content.
      users.updateUserByLocalId(find(uid).localId, { customAttributes: JSON.stringify(claims) });
      await keep();
    },
    createCustomToken: (uid, claims) =>
      writeToken({
        uid,
        aud: customTokenAudience,
        exp: Math.floor(Date.now() / 1000) + hour,
        ...(claims && { claims }),
      }),
    // A token has to name this project as audience and issuer, and its user must exist, be enabled
    // and not have had the token ended since `iat`. The uid and address returned are those of the
    // user now, even where the token still holds an older address.
    verifyIdToken: async (token) => {
      const claims = readToken<IdTokenClaims & { iss: string; aud: string; iat: number; user_id: string }>(token);
      if (claims?.aud !== projectId || claims.iss !== `https://securetoken.google.com/${projectId}`) return undefined;
      const user = users.getUserByLocalId(claims.user_id);
      const isGood = user && !user.disabled && !users.isTokenOver(user.localId, claims.iat);
      return isGood ? { ...claims, uid: user.localId, email: user.email } : undefined;
    },
    createActionCode: async (mode, email, validFor = hour) => {
      const type = mode === "resetPassword" ? "PASSWORD_RESET" : "VERIFY_EMAIL";
      const { oobCode } = users.createOob(email.toLowerCase(), undefined, type, () => "");
      // With `validFor` 0 the code expires at the moment it is made.
      codeExpiry.set(oobCode, Date.now() + validFor * 1000);
      return oobCode;
    },
    // Valid for 30 days unless told otherwise, which is 2,592,000 seconds. `madeAt` is in
    // milliseconds, `exp` in seconds.
    createLeadToken: (uid, validFor = 30 * 24 * hour) =>
      writeToken({ uid, aud: "lead-link", madeAt: Date.now(), exp: Math.floor(Date.now() / 1000) + validFor }, key),
    readLeadToken: (token) => {
      const content = readToken<{ uid: string; aud: string; madeAt?: number }>(token, key);
      // The signature was checked by `readToken`; the audience makes sure that the token was meant
      // as a lead link. One without `madeAt` counts as made in 1970, older than any other.
      if (content?.aud !== "lead-link") return undefined;
      return { uid: content.uid, madeAt: new Date(content.madeAt ?? 0) };
    },
    pushClaimsSignal,
    // Returns the function that ends the subscription. Listeners sit in a set, so one added twice
    // is called once.
    onClaimsSignal: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    // Undefined until the first signal for this user.
    getClaimsSignal: (uid) => refreshTimes.get(uid),
    exportUsers: async () => save(),
    // Also brings back the key of that state, so links signed with a different one stop working.
    // Listeners and the port stay.
    reset: async (saved = initial) => {
      load(saved);
      codeExpiry.clear();
    },
    close: async () => {
      // The door closes first, so that requests start no more writes while the last one is
      // awaited.
      await door.close();
      await file?.close();
    },
  };
}

/**
 * What the door shares with `openSignIn`. `codeExpiry` is the same map on both sides, which is why
 * `reset` clears it instead of putting a new one in its place.
 */
interface SignInRules {
  users: SignInUsers;
  codeExpiry: Map<string, number>;
  isSessionOver: IsSessionOver;
  scramble: (password: string) => string;
  /** Nobody hears of an account that a sudden end could still undo. */
  keepBeforeAnswer: (response: ServerResponse) => void;
}

async function openSignInDoor(
  port: number,
  traffic: Traffic,
  { users, codeExpiry, isSessionOver, scramble, keepBeforeAnswer }: SignInRules,
): Promise<Door> {
  // The emulator gets our users as those of the project, in place of a store of its own.
  const answer = await createApp(projectId, undefined, new Map([[projectId, users]]));
  return openDoor("auth", port, traffic, async (call, request, response) => {
    if (call.path.endsWith("/v2/passwordPolicy")) return { body: passwordPolicy };
    const page = answerProviderPage(call);
    if (page) return page;
    const body = readRequest(call);
    // Has to come before the scrambling: a scrambled password has 43 characters whatever was
    // typed, so a rule about length could no longer tell.
    await refuseSignIn(call, body, users, codeExpiry, isSessionOver);
    for (const field of ["password", "newPassword"] as const) {
      if (body[field]) body[field] = scramble(String(body[field]));
    }
    // A plain sign-in with a password is not among these calls, so its answer doesn't wait for the
    // disk.
    if (accountChange.test(call.path)) keepBeforeAnswer(response);
    // The emulator leaves a body alone that it finds read already.
    answer(Object.assign(request, { body, _body: true }), response);
    // The emulator answers on `response` itself.
    return undefined;
  });
}

/** The emulator understands "idToken" and "id_token" alike, so its rules must. */
function readRequest(call: Call): SignInRequest {
  // Takes a form as well as JSON and turns names such as "refresh_token" into "refreshToken". If
  // both spellings are sent, the later field wins.
  const isForm = call.headers["content-type"]?.startsWith("application/x-www-form-urlencoded");
  const fields = isForm ? new URLSearchParams(call.body.toString("utf8")) : Object.entries(call.json());
  return Object.fromEntries(
    [...fields].map(([name, value]) => [name.replace(/_(\w)/g, (_, letter) => letter.toUpperCase()), value]),
  );
}

/** The emulator's own way of keeping a password, so that it accepts it at the next sign-in. */
function hashPassword(password: string) {
  const salt = `fakeSalt${randomBytes(10).toString("hex")}`;
  // `password` is the scrambled one here, never what a person typed.
  return { salt, passwordHash: `fakeHash:salt=${salt}:password=${password}`, passwordUpdatedAt: Date.now() };
}

function describeIfAny(user: StoredUser | undefined) {
  return user && describe(user);
}

function describe(user: StoredUser): SignInUser {
  // A visitor is a user with no provider, no custom sign-in and no address. Linking a password
  // adds an address, so the same uid then stops being anonymous.
  const providers = user.providerUserInfo?.map((provider) => provider.providerId) ?? [];
  return {
    uid: user.localId,
    email: user.email,
    emailVerified: user.emailVerified ?? false,
    isAnonymous: providers.length === 0 && !user.customAuth && !user.email,
    displayName: user.displayName,
    providers,
    passwordSetAt: user.passwordUpdatedAt ? new Date(user.passwordUpdatedAt) : undefined,
    claims: JSON.parse(user.customAttributes || "{}"),
  };
}
