import { AgentProjectState, type StoredUser } from "firebase-tools/lib/emulator/auth/state.js";
import { AttemptLimit } from "../AttemptLimit";
import { projectId } from "./localProject";
import { createClaims } from "./tenantClaims";

export interface RenewedSession {
  uid: string;
  /** When somebody signed in, in milliseconds. */
  madeAt: number;
  /** Who of the staff acts as this person. */
  parentUid?: string;
}

/** Milliseconds in which all tabs of the session that has changed the password hear of its new tokens. */
const grace = 2_000;

/** The emulator's own store of users, which also tells of every change and gives visitors their rights. */
export class SignInUsers extends AgentProjectState {
  onChange: () => void = () => {};
  /** Sessions from before a new password have just ended. */
  onSessionsEnd: (uid: string) => void = () => {};
  /** By address. Whoever gets in, or has a new password, may err as often again. */
  readonly passwordAttempts = new AttemptLimit();
  /** When the sessions that renew themselves were made, by the claims that they hand on. */
  private renewed = new WeakMap<object, number>();

  constructor() {
    super(projectId);
  }

  /** An anonymous visitor's first ID token already carries the entry of the tenant: the page asks only once. */
  override createUserWithLocalId(localId: string, user: Partial<StoredUser>) {
    const isAnonymous = !user.email && !user.customAuth && !user.providerUserInfo && !user.customAttributes;
    const created = super.createUserWithLocalId(
      localId,
      isAnonymous ? { ...user, customAttributes: JSON.stringify(createClaims(localId, "anonymous")) } : user,
    );
    this.onChange();
    return created;
  }

  /** The emulator's tokens for renewing a session don't say since when it lasts. */
  override createRefreshTokenFor(...parameters: Parameters<AgentProjectState["createRefreshTokenFor"]>) {
    const content = readBase64(super.createRefreshTokenFor(...parameters));
    const madeAt = this.renewed.get(parameters[2]?.extraClaims ?? {}) ?? Date.now();
    return Buffer.from(JSON.stringify({ ...content, madeAt })).toString("base64");
  }

  override validateRefreshToken(token: string) {
    const session = super.validateRefreshToken(token);
    this.renewed.set(session.extraClaims, this.readRefreshToken(token).madeAt);
    return session;
  }

  readRefreshToken(token: string): RenewedSession {
    const { localId, madeAt, extraClaims } = readBase64(token);
    const { parentUid } = (extraClaims ?? {}) as Pick<RenewedSession, "parentUid">;
    return { uid: String(localId), madeAt: Number(madeAt) || 0, parentUid };
  }

  /**
   * A new password ends every session from before. By the second: within one, the library takes the new tokens for those
   * that it has, and keeps them.
   */
  isFromBefore({ uid, madeAt }: Pick<RenewedSession, "uid" | "madeAt">) {
    const changedAt = this.getUserByLocalId(uid)?.passwordUpdatedAt ?? 0;
    return Math.floor(madeAt / 1000) < Math.floor(changedAt / 1000);
  }

  /** `issuedAt` is in seconds. */
  isTokenOver(uid: string, issuedAt: number) {
    const changedAt = this.getUserByLocalId(uid)?.passwordUpdatedAt ?? 0;
    return Date.now() > changedAt + grace && this.isFromBefore({ uid, madeAt: issuedAt * 1000 });
  }

  override updateUserByLocalId(localId: string, changes: Partial<StoredUser>, options?: object) {
    // Somebody new has no session that a first password could end.
    const { createdAt, email } = this.getUserByLocalId(localId) ?? {};
    const isNew = !createdAt;
    const user = super.updateUserByLocalId(localId, changes, options);
    if (changes.passwordHash || user.email !== email) this.endPasswordLinks([email, user.email]);
    if (changes.passwordHash && !isNew) setTimeout(() => this.onSessionsEnd(localId), grace + 1).unref();
    if (user.email && (changes.lastLoginAt || changes.passwordHash)) this.passwordAttempts.forget(user.email);
    this.onChange();
    return user;
  }

  /** Whoever has found an old link to choose a password gets in by none. */
  private endPasswordLinks(emails: (string | undefined)[]) {
    for (const { oobCode, email, requestType } of [...this.oobs.values()]) {
      if (requestType === "PASSWORD_RESET" && emails.includes(email)) this.oobs.delete(oobCode);
    }
  }

  override deleteUser(user: StoredUser) {
    super.deleteUser(user);
    this.onChange();
  }

  replaceAll(users: StoredUser[]) {
    this.passwordAttempts.clear();
    this.deleteAllAccounts();
    this.oobs.clear();
    for (const { localId, providerUserInfo, ...user } of structuredClone(users)) {
      // The store adds the entry of a password by itself.
      const providers = providerUserInfo?.filter(({ providerId }) => providerId !== "password");
      this.overwriteUserWithLocalId(localId, { ...user, providerUserInfo: providers });
    }
  }
}

function readBase64(text: string): Record<string, unknown> {
  try {
    return JSON.parse(Buffer.from(text, "base64").toString("utf8")) ?? {};
  } catch {
    return {};
  }
}
