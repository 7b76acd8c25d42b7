import type { Role } from "../../firebase/tenantClaims";
import { anonymousRights, invoicingRights, leadRights } from "./otherRights";
import { patientRights } from "./patientRights";
import type { RoleRights } from "./rights";

/** Staff read and write everything, so they have no list. */
export const rightsByRole: Record<Exclude<Role, "admin">, RoleRights> = {
  patient: patientRights,
  "acquisition-lead": leadRights,
  anonymous: anonymousRights,
  invoicing: invoicingRights,
};
