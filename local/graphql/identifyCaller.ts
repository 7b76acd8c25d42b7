/*
 * Turns the headers of a request into a Caller. Without a token the caller is anonymous; with one,
 * the session is verified, its claims must hold an entry for this tenant, and the role must be
 * among those the entry allows. A token that fails any step is refused and does not fall back to
 * anonymous.
 */
import type { BackEnd } from "../backEnd";
import { getTenantClaims, type Role } from "../firebase/tenantClaims";
import { verifySession } from "../verifySession";
import { OperationRefusal } from "./OperationRefusal";

/** Who asks, and as what. */
export interface Caller {
  role: Role;
  uid: string | null;
  /** The invoice that a token for printing opens. */
  invoiceId: string | null;
  isEmailVerified: boolean;
  /** The address that the caller signs in with. */
  email: string | null;
}

export async function identifyCaller(
  backEnd: Pick<BackEnd, "signIn" | "database">,
  headers: Record<string, string | string[] | undefined>,
): Promise<Caller> {
  const token = String(headers.authorization ?? headers.Authorization ?? "").replace(/^Bearer\s+/i, "");
  if (!token) return { role: "anonymous", uid: null, invoiceId: null, isEmailVerified: false, email: null };

  const claims = await verifySession(backEnd, token);
  if (!claims)
    throw new OperationRefusal("invalid-jwt", "Could not verify JWT: it is not valid, has expired or was withdrawn");
  const entry = getTenantClaims(claims);
  if (!entry) throw new OperationRefusal("access-denied", "The token gives no rights here");
  // The header can pick another role than the default, but only from the allowed ones.
  const asked = headers["x-hasura-role"] ?? entry["x-hasura-default-role"];
  if (!entry["x-hasura-allowed-roles"].includes(String(asked))) {
    throw new OperationRefusal("access-denied", `Your requested role is not in allowed roles: ${asked}`);
  }
  // An address counts as verified only if the claim is exactly true; a missing claim means no.
  return {
    role: asked as Role,
    uid: entry["x-hasura-user-id"],
    invoiceId: entry["x-hasura-invoice-id"] ?? null,
    isEmailVerified: claims.email_verified === true,
    email: claims.email ?? null,
  };
}
