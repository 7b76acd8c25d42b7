import type { IdTokenResult, User } from "firebase/auth";
import type { SignedInState } from "./AuthContext";

interface HasuraClaims {
  "x-hasura-allowed-roles"?: string[];
}

/** The claims that the data interface of a tenant reads from a token. */
export function getHasuraClaims({ claims }: Pick<IdTokenResult, "claims">, tenant: string): HasuraClaims | undefined {
  return (claims.hasura as Record<string, HasuraClaims> | undefined)?.[tenant];
}

/** Who somebody is in one tenant; without an entry for it they hold no role. */
export function readSignedInState(user: User, result: IdTokenResult, tenant: string): SignedInState {
  const roles = getHasuraClaims(result, tenant)?.["x-hasura-allowed-roles"] ?? [];
  const isAdmin = roles.includes("admin");
  const isPatient = roles.includes("patient");
  const isAcquisitionLead = roles.includes("acquisition-lead");
  const isParentSession = Boolean(result.claims.parentAdmin && result.claims.parentUid);
  const staffUid = isParentSession ? String(result.claims.parentUid) : isAdmin && user.uid;
  return {
    status: "in",
    token: result.token,
    user,
    isAdmin,
    isPatient,
    isAcquisitionLead,
    isWithoutRole: roles.length === 0,
    isLinkGuest: roles.length > 0 && !user.isAnonymous && !isAdmin && !isPatient && !isAcquisitionLead,
    isParentSession,
    staff: staffUid ? { uid: staffUid, authTime: Date.parse(result.authTime) } : undefined,
  };
}
