/*
 * Derives a user's role from the database and the sign-in record and keeps the claims in step with
 * it. Claims are written only when the user id or the default role differs, so repeated calls
 * without a change write nothing.
 */
import type { BackEnd } from "../backEnd";
import { tenantKey } from "../firebase/localProject";
import type { HasuraClaims, SignInUser } from "../firebase/signIn";
import { createTenantClaims, type Role } from "../firebase/tenantClaims";

type Facts = Pick<BackEnd, "database" | "signIn">;

/** Works out from the facts what a user may be, and writes it into the claims; tells whether that was news. */
export async function updateClaims(backEnd: Facts, uid: string): Promise<{ entry: HasuraClaims; isNew: boolean }> {
  const user = await backEnd.signIn.getUser(uid);
  if (!user) throw new Error(`No sign-in user ${uid}`);
  const entry = createTenantClaims(uid, await findRole(backEnd, user));
  const hasura = user.claims.hasura as Record<string, HasuraClaims> | undefined;
  const isNew = !isSameEntry(hasura?.[tenantKey], entry);
  // The spreads carry over the user's other claims and the entries under other tenant keys, which
  // would be missing from the new object otherwise.
  if (isNew) await backEnd.signIn.setClaims(uid, { ...user.claims, hasura: { ...hasura, [tenantKey]: entry } });
  return { entry, isNew };
}

export function isSameEntry(one: HasuraClaims | undefined, other: HasuraClaims) {
  return (
    one?.["x-hasura-user-id"] === other["x-hasura-user-id"] &&
    one["x-hasura-default-role"] === other["x-hasura-default-role"]
  );
}

export async function isStaff({ database }: Pick<BackEnd, "database">, uid: string) {
  const rows = await database.query("select 1 from admin where uid = $1 and deleted_at is null", [uid]);
  return rows.length > 0;
}

/**
 * The first match wins: staff who also have a sign-in provider stay "admin", and a lead with a
 * provider becomes "patient".
 */
async function findRole(backEnd: Facts, user: SignInUser): Promise<Role> {
  if (await isStaff(backEnd, user.uid)) return "admin";
  if (user.providers.length > 0) return "patient";
  const leads = await backEnd.database.query("select 1 from acquired_patient where lead_uid = $1", [user.uid]);
  return leads.length > 0 ? "acquisition-lead" : "anonymous";
}
