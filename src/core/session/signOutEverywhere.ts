import { signOut, type User } from "firebase/auth";
import { getFirebaseAuth } from "../firebase/getFirebaseAuth";
import { localStore } from "../storage/localStore";
import { readAuthTime } from "./readAuthTime";

interface EndedSignIn {
  authTime: number;
  reason?: string;
}

/** Of each person the latest sign-in that was ended in this browser. */
const entry = "ended-sign-ins";

/**
 * Signs the person out in every tab, also in one that is just starting or asleep. Each of them tells the `reason`, if somebody
 * else has decided it: the code of a refused sign-in.
 */
export async function signOutEverywhere(reason?: string) {
  const auth = getFirebaseAuth();
  const { currentUser } = auth;
  if (currentUser && !findEndedSignIn(currentUser)) {
    const ended: EndedSignIn = { authTime: readAuthTime(currentUser), reason };
    localStore.write(entry, { ...readEndedSignIns(), [currentUser.uid]: ended });
  }
  await signOut(auth);
}

/**
 * Tells a sign-in that is over. A tab that was asking about the person when it ended writes them back, and the others follow
 * it; one that was asleep still has them.
 */
export function findEndedSignIn(user: User) {
  const ended = readEndedSignIns()[user.uid];
  return ended && readAuthTime(user) <= ended.authTime ? ended : undefined;
}

function readEndedSignIns() {
  return localStore.read<Record<string, EndedSignIn | undefined>>(entry) ?? {};
}
