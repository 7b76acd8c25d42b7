import { tenantKey } from "./localProject";
import type { HasuraClaims, IdTokenClaims } from "./signIn";

export type Role = "anonymous" | "acquisition-lead" | "patient" | "admin" | "invoicing";

/** What a token says about the local tenant; a token without that entry has no rights here. */
export function getTenantClaims(claims: IdTokenClaims | undefined): HasuraClaims | undefined {
  return claims?.hasura?.[tenantKey];
}

export function getRole(claims: IdTokenClaims | undefined) {
  return getTenantClaims(claims)?.["x-hasura-default-role"] as Role | undefined;
}

export function createTenantClaims(uid: string, role: Role): HasuraClaims {
  return { "x-hasura-allowed-roles": [role], "x-hasura-default-role": role, "x-hasura-user-id": uid };
}

/** All claims of somebody who is known to the local tenant alone. */
export function createClaims(uid: string, role: Role) {
  return { hasura: { [tenantKey]: createTenantClaims(uid, role) } };
}
