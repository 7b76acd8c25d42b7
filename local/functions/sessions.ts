import { Refusal } from "../door";
import { createClaims, getTenantClaims } from "../firebase/tenantClaims";
import { type Endpoint, unknown } from "./endpoint";
import { isSameEntry, isStaff, updateClaims } from "./updateClaims";

/** Called at the start of every session and after each claims signal, so it never writes that signal itself. */
export const setCustomClaims: Endpoint = async ({ backEnd, caller }) => {
  // These sessions carry claims of their own, which the user's facts would not give.
  if (caller.claims.parentAdmin || caller.role === "invoicing") return { status: "unchanged" };
  if (caller.claims.email_verified) {
    const { query, transaction } = backEnd.database;
    // Looked at first: a session that changes nothing can also begin while the disk is full.
    const unmarked = await query("select from patient where uid = $1 and not signed_up", [caller.uid]);
    if (unmarked.length > 0) {
      await transaction((write) => write("update patient set signed_up = true where uid = $1", [caller.uid]));
    }
  }
  const { entry, isNew } = await updateClaims(backEnd, caller.uid);
  // Another page of the same user may have heard the news first: this one still holds an old token.
  const isOldToken = !isSameEntry(getTenantClaims({ uid: caller.uid, ...caller.claims }), entry);
  return { status: isNew || isOldToken ? "updated" : "unchanged" };
};

export const createSignInAccount: Endpoint = async ({ backEnd }) => {
  const { uid } = await backEnd.signIn.createUser({});
  return { userRecord: { uid } };
};

/** Staff open the application as a patient sees it. */
export const actAsPatient: Endpoint = async ({ backEnd, caller, parts: [uid = ""] }) => {
  if (await isStaff(backEnd, uid)) throw new Refusal(403, "is-staff", "Nobody acts as a member of staff");
  const patients = await backEnd.database.query("select 1 from patient where uid = $1", [uid]);
  if (patients.length === 0) throw unknown("There is no such patient");
  return backEnd.signIn.createCustomToken(uid, {
    parentAdmin: true,
    parentUid: caller.uid,
    ...createClaims(uid, "patient"),
  });
};

export const returnToStaffSession: Endpoint = async ({ backEnd, caller }) => {
  const { parentAdmin, parentUid } = caller.claims;
  if (!parentAdmin || !parentUid || !(await isStaff(backEnd, parentUid))) {
    throw new Refusal(403, "no-parent", "This session was not opened by staff");
  }
  return backEnd.signIn.createCustomToken(parentUid);
};
