import { deleteUser, type User } from "firebase/auth";
import { reportError } from "@/core/errorReporting/reportError";
import type { SignInError } from "@/core/session/AuthContext";
import { signOutEverywhere } from "@/core/session/signOutEverywhere";

/**
 * Signs out somebody who signed in at a provider without having an account with us, and returns what to tell them. A
 * user that this very attempt created goes with it: it would hold the address back from the sign-up.
 */
export async function refuseStranger(user: User, isCreatedByAttempt: boolean): Promise<SignInError> {
  if (isCreatedByAttempt) await deleteUser(user).catch(reportError);
  await signOutEverywhere();
  return Object.assign(new Error("Email does not exist"), { code: "auth/email-does-not-exist" });
}
