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
