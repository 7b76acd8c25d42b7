import { localStore } from "../storage/localStore";

/** A member of staff, and when they have signed in. */
export interface Staff {
  uid: string;
  authTime: number;
}

/** How long somebody can still turn back once they have been warned. */
export const timeToReturn = 5_000;

const entry = "last-activity";
const pauseBetweenNotes = 10_000;
/** Whom this page belongs to. */
let owner: Staff | undefined;

/** Outlives the tabs: whoever opens the next one may be somebody else. */
export function noteActivity(staff: Staff) {
  owner = staff;
  const { uid, authTime } = staff;
  const activities = readActivities();
  const { time = 0, authTime: latestAuthTime = 0 } = activities[uid] ?? {};
  if (authTime <= latestAuthTime && Math.abs(Date.now() - time) < pauseBetweenNotes) return;
  const activity = { time: Date.now(), authTime: Math.max(authTime, latestAuthTime) };
  localStore.write(entry, { ...activities, [uid]: activity });
}

/** Whether this person was away for longer than they may, as far as any tab knows. Not if they have signed in since. */
export function isLongGone({ uid, authTime }: Staff, delay: number) {
  const last = readActivities()[uid];
  return last !== undefined && last.authTime >= authTime && Date.now() - last.time > delay + timeToReturn;
}

/** When this person last did something in any tab. Not later than ten seconds ago if they are at work. */
export function readLastActivity(uid: string) {
  return readActivities()[uid]?.time ?? 0;
}

export function isOwnerLongGone(delay: number) {
  return owner !== undefined && isLongGone(owner, delay);
}

function readActivities() {
  return localStore.read<Record<string, { time: number; authTime: number } | undefined>>(entry) ?? {};
}
