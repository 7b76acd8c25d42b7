import type { BackEnd } from "./backEnd";
import type { Database } from "./database/database";
import type { RenewedSession } from "./firebase/SignInUsers";
import type { IdTokenClaims } from "./firebase/signIn";
import { getRole } from "./firebase/tenantClaims";

interface SessionFacts {
  /** The person was signed out everywhere since the session's token was made. Staff who act as them stay. */
  isWithdrawn: boolean;
  isStaff: boolean;
}

/** `madeAt` is in seconds. */
async function readFacts({ query }: Pick<Database, "query">, uid: string, madeAt: unknown, staffUid: string | null) {
  const [facts] = await query<SessionFacts>(
    `select
       exists (select from patient where uid = $1 and auth_tokens_invalidated_at > to_timestamp($2)) as "isWithdrawn",
       exists (select from admin where uid = $3 and deleted_at is null) as "isStaff"`,
    [uid, madeAt, staffUid],
  );
  return facts!;
}

/** Whether a session may renew itself no more. */
export async function isSessionOver(database: Pick<Database, "query">, { uid, madeAt, parentUid }: RenewedSession) {
  const { isWithdrawn, isStaff } = await readFacts(database, uid, madeAt / 1000, parentUid ?? null);
  return parentUid === undefined ? isWithdrawn : !isStaff;
}

/**
 * What an ID token still gives its bearer. A token outlives the facts it was made from, so every door asks here:
 * withdrawn ones and those of staff who were dismissed while acting as a patient count no more, and a member of staff
 * who was dismissed is somebody without a role.
 */
export async function verifySession(
  { signIn, database }: Pick<BackEnd, "signIn" | "database">,
  token: string,
): Promise<IdTokenClaims | undefined> {
  const claims = await signIn.verifyIdToken(token);
  if (!claims) return undefined;
  const staffUid = claims.parentAdmin ? (claims.parentUid ?? null) : claims.uid;
  const { isWithdrawn, isStaff } = await readFacts(database, claims.uid, claims.iat, staffUid);
  if (claims.parentAdmin ? !isStaff : isWithdrawn) return undefined;
  return getRole(claims) === "admin" && !isStaff ? { ...claims, hasura: undefined } : claims;
}
