import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { sessionStore } from "@/core/storage/sessionStore";

/** What this tab knows of a person whom a partner sent, and who came in by the link in an e-mail. */
export interface AcquisitionLeadData {
  /** The token in the link, as it came. */
  initialToken: string;
  /** An ID token of the lead's account: proves to the back end whose data may be moved. */
  token: string;
  /** The lead's account. */
  uid: string;
  email: string | null;
  programName: string | null;
  /** How the lead's address can sign in already; the lead form finds out. */
  signInMethods?: string[];
}

const key = "acquisition-lead-data";

export function readAcquisitionLeadData() {
  return sessionStore.read<AcquisitionLeadData>(key);
}

export function writeAcquisitionLeadData(data: AcquisitionLeadData) {
  sessionStore.write(key, data);
}

export function removeAcquisitionLeadData() {
  sessionStore.remove(key);
}

/** The token lasts an hour, and only the lead's own session can renew it: call this before somebody else signs in. */
export async function renewLeadToken() {
  const data = readAcquisitionLeadData();
  const { currentUser } = getFirebaseAuth();
  if (!data || currentUser?.uid !== data.uid) return;
  writeAcquisitionLeadData({ ...data, token: await currentUser.getIdToken(true) });
}

/** Whether the account that is signed in still has to take over what a lead's account holds. */
export function hasLeadToMerge(uid: string) {
  const data = readAcquisitionLeadData();
  return Boolean(data?.token) && data?.uid !== uid;
}
