import type { BackEnd } from "./backEnd";
import type { Database } from "./database/database";
import type { IdTokenClaims } from "./firebase/signIn";
import { getRole } from "./firebase/tenantClaims";

const isWithdrawn = "exists (select from patient where uid = $1 and auth_tokens_invalidated_at > to_timestamp($2))";

/** Whether the person was signed out everywhere after that time, in milliseconds. */
export async function isSessionOver({ query }: Pick<Database, "query">, uid: string, madeAt: number) {
  const [answer] = await query<{ yes: boolean }>(`select ${isWithdrawn} as yes`, [uid, madeAt / 1000]);
  return Boolean(answer?.yes);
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
  const [facts] = await database.query<{ isWithdrawn: boolean; isStaff: boolean }>(
    `select
       ${isWithdrawn} as "isWithdrawn",
       exists (select from admin where uid = $3 and deleted_at is null) as "isStaff"`,
    [claims.uid, claims.iat, claims.parentAdmin ? (claims.parentUid ?? null) : claims.uid],
  );
  if (facts?.isWithdrawn || (claims.parentAdmin && !facts?.isStaff)) return undefined;
  return getRole(claims) === "admin" && !facts?.isStaff ? { ...claims, hasura: undefined } : claims;
}
