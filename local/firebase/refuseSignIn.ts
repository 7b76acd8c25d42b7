import { type Call, Refusal } from "../door";
import { readToken } from "./jsonWebToken";
import type { RenewedSession, SignInUsers } from "./SignInUsers";

const minimumPasswordLength = 8;
const recentLogin = 5 * 60;

export const passwordPolicy = {
  customStrengthOptions: { minPasswordLength: minimumPasswordLength },
  enforcementState: "ENFORCE",
  schemaVersion: 1,
};

export interface SignInRequest {
  idToken?: string;
  refreshToken?: string;
  password?: string;
  newPassword?: string;
  email?: string;
  oobCode?: string;
}

export type IsSessionOver = (session: RenewedSession) => Promise<boolean>;

interface Session {
  auth_time: number;
  iat: number;
  user_id: string;
  parentAdmin?: boolean;
}

/** The rules of the real sign-in service that its emulator leaves out. */
export async function refuseSignIn(
  call: Call,
  { idToken, refreshToken, oobCode, email, ...request }: SignInRequest,
  users: SignInUsers,
  codeExpiry: Map<string, number>,
  isSessionOver: IsSessionOver,
) {
  if (call.headers.authorization) return;
  const action = call.path.match(/\/accounts:(\w+)$/)?.[1];

  const password = request.password ?? request.newPassword;
  if (action === "signInWithPassword") {
    if (!users.passwordAttempts.allows(String(email).toLowerCase())) refuse("TOO_MANY_ATTEMPTS_TRY_LATER");
  } else if (password && password.length < minimumPasswordLength) {
    refuse(`WEAK_PASSWORD : Password should be at least ${minimumPasswordLength} characters`);
  }
  if (oobCode && (codeExpiry.get(oobCode) ?? Number.POSITIVE_INFINITY) <= Date.now()) refuse("EXPIRED_OOB_CODE");

  const renewed = refreshToken && users.readRefreshToken(refreshToken);
  if (renewed && !users.getUserByLocalId(renewed.uid)) refuse("USER_NOT_FOUND");
  if (renewed && (users.isFromBefore(renewed) || (await isSessionOver(renewed)))) refuse("TOKEN_EXPIRED");
  if (!idToken || action === "lookup") return;
  const session = readToken<Session>(idToken);
  if (!session) return refuse("INVALID_ID_TOKEN");
  // A password or a provider that staff add while they act as a patient would outlast their time at the pharmacy.
  if (session.parentAdmin) refuse("ADMIN_ONLY_OPERATION");
  // Whoever was signed out everywhere must not come back by a password of their own.
  if (await isSessionOver({ uid: session.user_id, madeAt: session.iat * 1000 })) refuse("TOKEN_EXPIRED");
  const changesCredentials = action === "delete" || Boolean(password || email);
  if (changesCredentials && isOldLogin(session, users)) refuse("CREDENTIAL_TOO_OLD_LOGIN_AGAIN");
}

function isOldLogin({ user_id, auth_time }: Session, users: SignInUsers) {
  const user = users.getUserByLocalId(user_id);
  // A visitor without credentials has nothing to sign in with again.
  const canSignInAgain = Boolean(user?.customAuth || user?.email);
  return canSignInAgain && Date.now() / 1000 - auth_time > recentLogin;
}

function refuse(message: string): never {
  throw new Refusal(400, "400", message);
}
