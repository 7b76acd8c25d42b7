import { type Call, Refusal } from "../door";
import { readToken } from "./jsonWebToken";
import type { SignInUsers } from "./SignInUsers";

const minimumPasswordLength = 8;
const recentLogin = 5 * 60;

export const passwordPolicy = {
  customStrengthOptions: { minPasswordLength: minimumPasswordLength },
  enforcementState: "ENFORCE",
  schemaVersion: 1,
};

interface AccountRequest {
  idToken?: string;
  password?: string;
  newPassword?: string;
  email?: string;
  oobCode?: string;
}

/** The rules of the real sign-in service that its emulator leaves out. */
export function refuseSignIn(call: Call, users: SignInUsers, codeExpiry: Map<string, number>) {
  const action = call.path.match(/\/accounts:(signUp|update|delete|resetPassword)$/)?.[1];
  if (!action || call.headers.authorization) return;
  const { idToken, oobCode, email, ...body } = call.json<AccountRequest>();

  const password = body.password ?? body.newPassword;
  if (password && password.length < minimumPasswordLength) {
    refuse(`WEAK_PASSWORD : Password should be at least ${minimumPasswordLength} characters`);
  }
  if (oobCode && (codeExpiry.get(oobCode) ?? Number.POSITIVE_INFINITY) <= Date.now()) refuse("EXPIRED_OOB_CODE");

  const changesCredentials = action === "delete" || Boolean(password || email);
  if (idToken && changesCredentials && isOldLogin(idToken, users)) refuse("CREDENTIAL_TOO_OLD_LOGIN_AGAIN");
}

function isOldLogin(idToken: string, users: SignInUsers) {
  const claims = readToken<{ auth_time: number; user_id: string }>(idToken);
  if (!claims) return false;
  const user = users.getUserByLocalId(claims.user_id);
  // A visitor without credentials has nothing to sign in with again.
  const canSignInAgain = Boolean(user?.customAuth || user?.email);
  return canSignInAgain && Date.now() / 1000 - claims.auth_time > recentLogin;
}

function refuse(message: string): never {
  throw new Refusal(400, "400", message);
}
