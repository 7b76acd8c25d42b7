/** The parts of the official sign-in emulator that run inside our own process; it ships without types. */
declare module "firebase-tools/lib/emulator/auth/server.js" {
  import type { IncomingMessage, ServerResponse } from "node:http";
  import type { AgentProjectState } from "firebase-tools/lib/emulator/auth/state.js";

  // The promise resolves to a bare request handler and not to a listening server, so whoever calls
  // this has to put the handler behind an HTTP server of their own.
  export function createApp(
    projectId: string,
    singleProjectMode?: number,
    projectStateForId?: Map<string, AgentProjectState>,
  ): Promise<(request: IncomingMessage, response: ServerResponse) => void>;
}

declare module "firebase-tools/lib/emulator/auth/state.js" {
  export interface StoredUser {
    localId: string;
    email?: string;
    emailVerified?: boolean;
    displayName?: string;
    disabled?: boolean;
    passwordHash?: string;
    salt?: string;
    /**
     * A number, while the other times of a user are texts: convert those before comparing them
     * with this one.
     */
    passwordUpdatedAt?: number;
    /** Seconds since 1970, as a text. */
    validSince?: string;
    /** Milliseconds since 1970, as a text. */
    lastLoginAt?: string;
    createdAt?: string;
    customAuth?: boolean;
    /** The custom claims as JSON. */
    customAttributes?: string;
    providerUserInfo?: { providerId: string; rawId: string; email?: string }[];
  }

  export interface ActionCode {
    oobCode: string;
    email: string;
    requestType: string;
  }

  export class AgentProjectState {
    constructor(projectId: string);
    users: Map<string, StoredUser>;
    oobs: Map<string, ActionCode>;
    generateLocalId(): string;
    /**
     * The answer may be undefined, unlike that of `overwriteUserWithLocalId`, so a caller has to
     * check it before using the user.
     */
    createUserWithLocalId(localId: string, user: Partial<StoredUser>): StoredUser | undefined;
    overwriteUserWithLocalId(localId: string, user: Partial<StoredUser>): StoredUser;
    updateUserByLocalId(localId: string, changes: Partial<StoredUser>, options?: object): StoredUser;
    /**
     * What is given as `extraClaims` is part of the token's record: `validateRefreshToken` hands
     * such claims back for a token.
     */
    createRefreshTokenFor(user: StoredUser, provider: string, options?: { extraClaims?: object }): string;
    validateRefreshToken(token: string): { extraClaims: object };
    deleteUser(user: StoredUser): void;
    deleteAllAccounts(): void;
    getUserByLocalId(localId: string): StoredUser | undefined;
    getUserByEmail(email: string): StoredUser | undefined;
    /**
     * The link is made by a callback because it has to contain the code, which does not exist
     * before this call.
     */
    createOob(
      email: string,
      newEmail: string | undefined,
      requestType: string,
      generateLink: (code: string) => string,
    ): ActionCode;
  }
}
