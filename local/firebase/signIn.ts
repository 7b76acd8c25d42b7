/** The sign-in service as the rest of the local back end uses it. */
export interface SignIn {
  createUser: (user: {
    uid?: string;
    email?: string;
    password?: string;
    emailVerified?: boolean;
    displayName?: string;
  }) => Promise<SignInUser>;
  getUser: (uid: string) => Promise<SignInUser | undefined>;
  getUserByEmail: (email: string) => Promise<SignInUser | undefined>;
  updateUser: (uid: string, changes: { email?: string; password?: string; emailVerified?: boolean }) => Promise<void>;
  deleteUser: (uid: string) => Promise<void>;
  /** Replaces the custom claims of a user; they are in the next ID token. */
  setClaims: (uid: string, claims: Record<string, unknown>) => Promise<void>;
  createCustomToken: (uid: string, claims?: Record<string, unknown>) => string;
  /** The claims of a valid ID token, else undefined. */
  verifyIdToken: (token: string) => Promise<IdTokenClaims | undefined>;
  /** A one-time code for a link to the e-mail action page. */
  createActionCode: (mode: "resetPassword" | "verifyEmail", email: string) => Promise<string>;
  /** Writes a new `metadata/<uid>/refreshTime`, so that open pages fetch their claims again. */
  pushClaimsSignal: (uid: string) => void;
  /** Forgets all users but those given, for a fresh test. */
  reset: () => Promise<void>;
}

export interface SignInUser {
  uid: string;
  email?: string;
  emailVerified: boolean;
  isAnonymous: boolean;
  displayName?: string;
  /** Provider ids such as "password" or "google.com". */
  providers: string[];
  claims: Record<string, unknown>;
}

export interface IdTokenClaims {
  uid: string;
  email?: string;
  email_verified?: boolean;
  parentAdmin?: boolean;
  parentUid?: string;
  /** By tenant: what the GraphQL engine of that tenant reads. */
  hasura?: Record<string, HasuraClaims>;
  firebase?: { sign_in_provider?: string };
  [claim: string]: unknown;
}

export interface HasuraClaims {
  "x-hasura-allowed-roles": string[];
  "x-hasura-default-role": string;
  "x-hasura-user-id": string;
  "x-hasura-invoice-id"?: string;
}
