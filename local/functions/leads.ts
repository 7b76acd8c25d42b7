/*
 * Takes people whom a partner referred from the link in their e-mail to an account of their own.
 * The link's token is exchanged for a sign-in token with the role of a lead; from there the lead
 * either keeps the address that the link went to, or signs in to an older account and has
 * everything merged into it. A merge runs in one transaction: it checks that both are the same
 * person, moves the files and then closes the referral, so that the old link stops working.
 * Changes to somebody's rights end with a claims signal.
 */
import { z } from "zod";
import { type Identity, isSomebodyElse } from "@/domain/clients/isSomebodyElse";
import { leadToPatient } from "@/domain/clients/leadToPatient";
import type { Database } from "../database/database";
import { Refusal } from "../door";
import { getRole } from "../firebase/tenantClaims";
import { verifySession } from "../verifySession";
import { keepConfirmedEmail } from "./emailVerification";
import { type Endpoint, readBody, unknown } from "./endpoint";
import { mergeFiles } from "./mergeFiles";
import { findLead, readSignUpLink, sendSignUpLink, wrongToken } from "./signUpLinks";
import { updateClaims } from "./updateClaims";

/** The link in a lead's e-mail works until it expires, or until the lead has a password. */
export const exchangeLeadToken: Endpoint = async ({ backEnd, call }) => {
  const { signIn } = backEnd;
  const uid = await readSignUpLink(backEnd, call.json().token);
  // The first opening of the link creates the sign-in user; later ones find it and go on.
  if (!(await signIn.getUser(uid))) await signIn.createUser({ uid });
  // The page reads the role from the very first token.
  const { entry } = await updateClaims(backEnd, uid);
  // Somebody who has meanwhile become a patient gets another role from updateClaims, and the link
  // is then refused like a wrong one.
  if (entry["x-hasura-default-role"] !== "acquisition-lead") throw wrongToken();
  return { token: signIn.createCustomToken(uid) };
};

/**
 * For leads without any way to sign in. As soon as the account has a provider the answer is 409,
 * since a link would be a second way in.
 */
export const emailSignUpLink: Endpoint = async ({ backEnd, call }) => {
  const lead = await findLead(backEnd.database.query, String(call.json().uid));
  if (!lead) throw unknown("There is no such lead");
  const user = await backEnd.signIn.getUser(lead.uid);
  if (user?.providers.length) throw new Refusal(409, "has-credentials", "This client can already sign in");
  if (!sendSignUpLink(backEnd, lead)) throw unknown("There is no e-mail address");
};

export const recordConsent: Endpoint = async ({ backEnd, call }) => {
  const uid = await readSignUpLink(backEnd, call.json().token);
  // The coalesce keeps the first time: consenting again doesn't move the date.
  await backEnd.database.transaction((query) =>
    query("update acquired_patient set consented_at = coalesce(consented_at, now()) where lead_uid = $1", [uid]),
  );
};

/** A lead who signs in with an account from before brings everything along. */
export const mergeLead: Endpoint = async ({ backEnd, caller, call }) => {
  const { originAccountToken } = readBody(call, z.object({ originAccountToken: z.string().min(1) }));
  const user = await backEnd.signIn.getUser(caller.uid);
  // The account that remains must have a way to sign in, otherwise everything would move to where
  // its owner can't get back in.
  if (!user?.providers.length) throw new Refusal(403, "no-credentials", "The account has no credentials");
  const origin = await verifySession(backEnd, originAccountToken);
  if (!origin) throw new Refusal(401, "bad-token", "The token of the lead is not valid");
  if (getRole(origin) !== "acquisition-lead" || origin.uid === caller.uid) {
    throw new Refusal(403, "no-lead", "The token belongs to no other lead");
  }

  // The call carries two sessions: the caller's, whose account remains, and the lead's, whose
  // account is emptied. All writes happen together or not at all.
  const isMerged = await backEnd.database.transaction(async (query) => {
    const pair = [origin.uid, caller.uid];
    // Finds nothing once the referral points to this account and has credentials, so a repeated
    // call ends here with false. "Is distinct from" also lets a null patient_uid through.
    const [lead] = await query<{ payload: unknown }>(
      `select payload from acquired_patient
       where lead_uid = $1 and (patient_uid is distinct from $2 or not has_credentials)`,
      pair,
    );
    if (!lead) return false;
    const people = await query<Identity & { uid: string }>("select * from patient where uid = any ($1)", [pair]);
    // A file that staff have made says more than the partner's payload, which serves when there is
    // none.
    const person = people.find(({ uid }) => uid === origin.uid) ?? leadToPatient(lead.payload, {});
    if (isSomebodyElse(person, people.find(({ uid }) => uid === caller.uid) ?? {})) {
      throw new Refusal(403, "somebody-else", "The account belongs to another person");
    }
    await query("insert into account (uid) values ($1) on conflict do nothing", [caller.uid]);
    // The files go first: mergeFiles may create the caller's file, and closeLead decides by
    // whether there is one.
    await mergeFiles(query, origin.uid, caller.uid);
    await closeLead(query, origin.uid, caller.uid);
    return true;
  }, caller.uid);
  // No signal for a repeated call, which has changed nothing.
  if (isMerged) backEnd.signIn.pushClaimsSignal(caller.uid);
};

/** No link that went to the lead opens anything any more, since nothing has their uid. */
async function closeLead(query: Database["query"], from: string, to: string) {
  const [account] = await query<{ hasFile: boolean; hasLead: boolean }>(
    `select exists (select from patient where uid = $1) as "hasFile",
       exists (select from acquired_patient where lead_uid = $1) as "hasLead"`,
    [to],
  );
  // Another referral speaks for the account already, and there is no file yet to add this one to.
  if (account?.hasLead && !account.hasFile) await query("delete from acquired_patient where lead_uid = $1", [from]);
  // With a file, patient_uid names it; with a referral there already, lead_uid becomes null and
  // not a second row for the same uid. For mia with a file and no referral this gives lead_uid
  // "mia" and patient_uid "mia"; her next referral gets null and "mia".
  await query(
    "update acquired_patient set has_credentials = true, patient_uid = $2, lead_uid = $3 where lead_uid = $1",
    [from, account?.hasFile ? to : null, account?.hasLead ? null : to],
  );
}

/** A lead who keeps the address that the link went to needs no code. */
export const acceptLeadEmail: Endpoint = async ({ backEnd, caller }) => {
  const user = await backEnd.signIn.getUser(caller.uid);
  const lead = await findLead(backEnd.database.query, caller.uid);
  // All must hold: the account's address equals the lead's, the lead didn't type it themselves,
  // and there is a way to sign in. An address that the lead typed proves nothing, as no link has
  // shown that it is theirs.
  if (!user?.email || user.email !== lead?.email || lead.typed_own_email || !user.providers.length) {
    throw new Refusal(403, "other-email", "The e-mail address is not the one that the link went to");
  }
  await backEnd.database.transaction((query) => keepConfirmedEmail(query, caller.uid, user.email), caller.uid);
  await backEnd.signIn.updateUser(caller.uid, { emailVerified: true });
  backEnd.signIn.pushClaimsSignal(caller.uid);
};
