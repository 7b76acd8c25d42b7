import { Refusal } from "../door";
import { createClaims, getTenantClaims } from "../firebase/tenantClaims";
import { keepConfirmedEmail } from "./emailVerification";
import { type Endpoint, type EndpointRequest, unknown } from "./endpoint";
import { isSameEntry, isStaff, updateClaims } from "./updateClaims";

/** Called at the start of every session and after each claims signal, so it never writes that signal itself. */
export const setCustomClaims: Endpoint = async ({ backEnd, caller }) => {
  // These sessions carry claims of their own, which the user's facts would not give.
  if (caller.claims.parentAdmin || caller.role === "invoicing") return { status: "unchanged" };
  if (caller.claims.email_verified) await takeVerifiedEmail(backEnd, caller.uid);
  const { entry, isNew } = await updateClaims(backEnd, caller.uid);
  // Another page of the same user may have heard the news first: this one still holds an old token.
  const isOldToken = !isSameEntry(getTenantClaims({ uid: caller.uid, ...caller.claims }), entry);
  return { status: isNew || isOldToken ? "updated" : "unchanged" };
};

async function takeVerifiedEmail({ database, signIn }: EndpointRequest["backEnd"], uid: string) {
  const user = await signIn.getUser(uid);
  const email = user?.emailVerified ? user.email : undefined;
  // Looked at first: a session that changes nothing can also begin while the disk is full.
  const [patient] = await database.query<{ lacks_email: boolean }>(
    `select lacks_email from (
       select signed_up, email is null and not exists (
         select from patient other where lower(trim(other.email)) = $2 and not has_only_typed(other, $2)
       ) as lacks_email
       from patient where uid = $1 and deleted_at is null
     ) file where lacks_email or not signed_up`,
    [uid, email],
  );
  if (!patient) return;
  await database.transaction(async (query) => {
    if (patient.lacks_email && email) await keepConfirmedEmail(query, uid, email);
    else await query("update patient set signed_up = true where uid = $1", [uid]);
  }, uid);
}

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
