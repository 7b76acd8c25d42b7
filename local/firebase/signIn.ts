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
  /** Open sessions of the user stay signed in, also after a change of the e-mail. */
  updateUser: (
    uid: string,
    changes: { email?: string; password?: string; emailVerified?: boolean; disabled?: boolean },
  ) => Promise<void>;
  /** Leaves the user with an address, and no way to sign in but a link that goes there. */
  dropCredentials: (uid: string, email: string) => Promise<void>;
  deleteUser: (uid: string) => Promise<void>;
  /** Replaces the custom claims of a user; they are in the next ID token. */
  setClaims: (uid: string, claims: Record<string, unknown>) => Promise<void>;
  createCustomToken: (uid: string, claims?: Record<string, unknown>) => string;
  /** The claims of a valid ID token, else undefined. */
  verifyIdToken: (token: string) => Promise<IdTokenClaims | undefined>;
  /** A one-time code for a link to the e-mail action page, good for an hour or the seconds given. */
  createActionCode: (mode: "resetPassword" | "verifyEmail", email: string, validFor?: number) => Promise<string>;
  /** The lasting token in a link that the pharmacy e-mails to a lead; it works until it expires. */
  createLeadToken: (uid: string, validFor?: number) => string;
  /** The lead's uid from such a token and when it was made, if it is genuine and has not expired. */
  readLeadToken: (token: string) => { uid: string; madeAt: Date } | undefined;
  /** Writes a new `metadata/<uid>/refreshTime`, so that open pages fetch their claims again. */
  pushClaimsSignal: (uid: string) => void;
  /** Tells of each such signal; the answer stops it. */
  onClaimsSignal: (listener: (uid: string, refreshTime: number) => void) => () => void;
  /** The last signal written for a user. */
  getClaimsSignal: (uid: string) => number | undefined;
  /** All users, to open another sign-in service with. */
  exportUsers: () => Promise<SavedSignIn>;
  /** Goes back to the given users, else to those it was opened with. */
  reset: (saved?: SavedSignIn) => Promise<void>;
}

/** What `exportUsers` gives: plain JSON. */
export interface SavedSignIn {
  users: unknown[];
  refreshTimes: Record<string, number>;
  /** Signs the tokens of lead links. */
  key: string;
}

export interface SignInUser {
  uid: string;
  email?: string;
  emailVerified: boolean;
  isAnonymous: boolean;
  displayName?: string;
  /** Provider ids such as "password" or "google.com". */
  providers: string[];
  passwordSetAt?: Date;
  claims: Record<string, unknown>;
}

export interface IdTokenClaims {
  uid: string;
  /** The one of today, which may have changed since the token was made. */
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
