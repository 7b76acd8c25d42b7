import { localStore } from "../storage/localStore";

/** A member of staff, and when they have signed in. */
export interface Staff {
  uid: string;
  authTime: number;
}

const entry = "last-activity";
const pauseBetweenNotes = 10_000;

/** Outlives the tabs: whoever opens the next one may be somebody else. */
export function noteActivity({ uid, authTime }: Staff) {
  const activities = readActivities();
  const { time = 0, authTime: latestAuthTime = 0 } = activities[uid] ?? {};
  if (authTime <= latestAuthTime && Math.abs(Date.now() - time) < pauseBetweenNotes) return;
  const activity = { time: Date.now(), authTime: Math.max(authTime, latestAuthTime) };
  localStore.write(entry, { ...activities, [uid]: activity });
}

/** Milliseconds since the member of staff last did something in this browser; none if they have signed in since. */
export function getAbsence({ uid, authTime }: Staff) {
  const last = readActivities()[uid];
  return last && last.authTime >= authTime ? Date.now() - last.time : 0;
}

function readActivities() {
  return localStore.read<Record<string, { time: number; authTime: number } | undefined>>(entry) ?? {};
}
