import type { BackEnd } from "../backEnd";
import type { Database } from "../database/database";
import { Refusal } from "../door";
import { sendEmail } from "./sendEmail";

/** Somebody whom the pharmacy knows and who may have no way to sign in yet. */
interface Lead {
  uid: string;
  /** Where the link goes: to the address in the file, since what the partner told may be wrong. */
  email: string | null;
  /** They have written it into their file themselves. */
  typed_own_email: boolean | null;
  language: string | null;
  program: string | null;
  /** What was sent before opens nothing any more: it went to an address that was corrected. */
  links_ended_at: Date | null;
}

export async function findLead(query: Database["query"], uid: string): Promise<Lead | undefined> {
  const [lead] = await query<Lead>(
    `select lead_uid as uid, program, typed_own_email, auth_tokens_invalidated_at as links_ended_at,
       coalesce(preferred_language, payload ->> 'preferred_language') as language,
       nullif(lower(trim(coalesce(patient.email, payload ->> 'email'))), '') as email
     from acquired_patient left join patient on patient.uid = lead_uid
     where lead_uid = $1
       and not exists (select from patient closed where closed.uid in (lead_uid, patient_uid) and closed.deleted_at is not null)`,
    [uid],
  );
  return lead;
}

/** E-mails the link that lets a lead in, to choose a password. Answers whether there is an address. */
export function sendSignUpLink(backEnd: Pick<BackEnd, "signIn" | "outbox">, lead: Lead) {
  if (!lead.email) return false;
  const query = new URLSearchParams({ token: backEnd.signIn.createLeadToken(lead.uid), email: lead.email });
  if (lead.program) query.set("programName", lead.program);
  const language = lead.language === "en" ? "en" : "fr";
  const path = language === "en" ? "/sign-up" : "/fr/inscription";
  sendEmail(backEnd, "signUp", language, lead.email, `${path}?${query}`);
  return true;
}

/** Whose link it is, as long as it is good. */
export async function readSignUpLink({ signIn, database }: Pick<BackEnd, "signIn" | "database">, token: unknown) {
  const link = signIn.readLeadToken(String(token));
  const lead = link && (await findLead(database.query, link.uid));
  if (!lead || (lead.links_ended_at && lead.links_ended_at > link.madeAt)) throw wrongToken();
  return lead.uid;
}

export const wrongToken = () => new Refusal(401, "bad-token", "The link is not valid or has expired");
