import { Refusal } from "../door";
import { getRole } from "../firebase/tenantClaims";
import { verifySession } from "../verifySession";
import { badInput, type Endpoint, type EndpointRequest, unknown } from "./endpoint";
import { sendEmail } from "./sendEmail";
import { updateClaims } from "./updateClaims";

interface Lead {
  id: number;
  email: string | null;
  language: string | null;
  program: string | null;
}

async function findLead({ backEnd }: EndpointRequest, uid: string): Promise<Lead | undefined> {
  const [lead] = await backEnd.database.query<Lead>(
    `select id, lower(trim(payload ->> 'email')) as email, payload ->> 'preferred_language' as language, program
     from acquired_patient where lead_uid = $1`,
    [uid],
  );
  return lead;
}

/** The link in a lead's e-mail works until it expires, or until the lead has a password. */
export const exchangeLeadToken: Endpoint = async (request) => {
  const { signIn } = request.backEnd;
  const uid = signIn.readLeadToken(String(request.call.json().token));
  if (!uid || !(await findLead(request, uid))) throw wrongToken();
  if (!(await signIn.getUser(uid))) await signIn.createUser({ uid });
  // The page reads the role from the very first token.
  const { entry } = await updateClaims(request.backEnd, uid);
  if (entry["x-hasura-default-role"] !== "acquisition-lead") throw wrongToken();
  return { token: signIn.createCustomToken(uid) };
};

const wrongToken = () => new Refusal(401, "bad-token", "The link is not valid or has expired");

export const sendSignUpLink: Endpoint = async (request) => {
  const { signIn } = request.backEnd;
  const uid = String(request.call.json().uid);
  const lead = await findLead(request, uid);
  if (!lead?.email) throw unknown("There is no such lead with an e-mail address");
  const user = await signIn.getUser(uid);
  if (user?.providers.length) throw new Refusal(409, "has-credentials", "This client can already sign in");
  const query = new URLSearchParams({ token: signIn.createLeadToken(uid), email: lead.email });
  if (lead.program) query.set("programName", lead.program);
  const language = lead.language === "en" ? "en" : "fr";
  const path = language === "en" ? "/sign-up" : "/fr/inscription";
  sendEmail(request.backEnd, "signUp", language, lead.email, `${path}?${query}`);
};

export const recordConsent: Endpoint = async ({ backEnd, call }) => {
  const uid = backEnd.signIn.readLeadToken(String(call.json().token));
  if (!uid) throw wrongToken();
  await backEnd.database.transaction((query) =>
    query("update acquired_patient set consented_at = coalesce(consented_at, now()) where lead_uid = $1", [uid]),
  );
};

/** A lead who signs in with an account from before brings everything along. */
export const mergeLead: Endpoint = async ({ backEnd, caller, call }) => {
  const { originAccountToken } = call.json<{ originAccountToken?: string }>();
  if (!originAccountToken) throw badInput("The token of the lead is missing");
  const user = await backEnd.signIn.getUser(caller.uid);
  if (!user?.providers.length) throw new Refusal(403, "no-credentials", "The account has no credentials");
  const origin = await verifySession(backEnd, originAccountToken);
  if (!origin) throw new Refusal(401, "bad-token", "The token of the lead is not valid");
  if (getRole(origin) !== "acquisition-lead" || origin.uid === caller.uid) {
    throw new Refusal(403, "no-lead", "The token belongs to no other lead");
  }

  const isMerged = await backEnd.database.transaction(async (query) => {
    const pair = [origin.uid, caller.uid];
    const [lead] = await query("select 1 from acquired_patient where lead_uid = $1", [origin.uid]);
    if (!lead) return false;
    await query("insert into account (uid) values ($1) on conflict do nothing", [caller.uid]);
    for (const table of ["form_consultation", "follow_up", "fax", "patient_note"]) {
      await query(`update ${table} set account_uid = $2 where account_uid = $1`, pair);
    }
    // The account may be in one of the lead's programs already.
    await query(
      `update program_enrollment enrollment set account_uid = $2 where account_uid = $1 and not exists (
         select from program_enrollment own where own.account_uid = $2
           and (own.program, own.source) is not distinct from (enrollment.program, enrollment.source))`,
      pair,
    );
    await query(
      `update attribution set account_uid = $2 where account_uid = $1
         and not exists (select from attribution where account_uid = $2)`,
      pair,
    );
    const changed = await query(
      `update acquired_patient set has_credentials = true,
         patient_uid = case when exists (select from patient where uid = $2) then $2 else patient_uid end,
         lead_uid = case when exists (select from acquired_patient where lead_uid = $2) then lead_uid else $2 end
       where lead_uid = $1 and (patient_uid is distinct from $2 or not has_credentials) returning id`,
      pair,
    );
    return changed.length > 0;
  }, caller.uid);
  if (isMerged) backEnd.signIn.pushClaimsSignal(caller.uid);
};

/** A lead who keeps the address that the partner gave needs no code: the link reached it. */
export const acceptLeadEmail: Endpoint = async (request) => {
  const { backEnd, caller } = request;
  const user = await backEnd.signIn.getUser(caller.uid);
  const lead = await findLead(request, caller.uid);
  if (!lead || !user?.email || user.email !== lead.email || !user.providers.length) {
    throw new Refusal(403, "other-email", "The e-mail address is not the one the lead came with");
  }
  await backEnd.signIn.updateUser(caller.uid, { emailVerified: true });
  backEnd.signIn.pushClaimsSignal(caller.uid);
};
