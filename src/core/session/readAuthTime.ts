import type { User } from "firebase/auth";
import type { StoredSignIn } from "../firebase/storedSignIn";

/** When somebody has signed in, in seconds. Without asking for a new token: whoever signs out may have no network. */
export function readAuthTime(user: User): number {
  const { stsTokenManager } = user.toJSON() as StoredSignIn;
  const claims = stsTokenManager.accessToken.split(".")[1]!.replaceAll("-", "+").replaceAll("_", "/");
  return JSON.parse(atob(claims)).auth_time;
}
