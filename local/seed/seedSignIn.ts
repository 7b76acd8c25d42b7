import type { SignIn } from "../firebase/signIn";
import { createClaims } from "../firebase/tenantClaims";
import { type DemoPerson, demoPeople } from "./demoPeople";

const roles: Partial<Record<DemoPerson, "admin" | "acquisition-lead">> = {
  staff: "admin",
  microsoftStaff: "admin",
  lead: "acquisition-lead",
};

/** Lets the demo people sign in, and nobody else. Their claims say at once what they may do. */
export async function seedSignIn(signIn: SignIn) {
  await Promise.all(
    (Object.keys(demoPeople) as DemoPerson[]).map(async (person) => {
      const { uid, email, password } = { password: undefined, ...demoPeople[person] };
      // A lead has no credentials of its own yet: only a link lets it in.
      const isLead = roles[person] === "acquisition-lead";
      await signIn.createUser(isLead ? { uid } : { uid, email, password, emailVerified: person !== "newPatient" });
      await signIn.setClaims(uid, createClaims(uid, roles[person] ?? "patient"));
    }),
  );
}
