import { type Identity, isSomebodyElse } from "@/domain/clients/isSomebodyElse";
import { leadToPatient } from "@/domain/clients/leadToPatient";
import type { Database } from "../database/database";
import type { SignIn } from "../firebase/signIn";
import { findLead, sendSignUpLink } from "../functions/signUpLinks";
import { type Worker, workForEach } from "./worker";

interface Referral {
  id: number;
  origin: string | null;
  program: string | null;
  email: string | null;
  payload: unknown;
}

/**
 * Partners refer people without an account: each one is tied to the patient meant, else gets an account and a link to it. So
 * does who has left: what came for them would lie in a closed file, and signing in joins the two.
 */
export const referrals: Worker = {
  follows: ["acquired_patient"],
  work: async (query, { signIn, outbox }) => {
    const waiting = await query<Referral>(
      `select id, origin, program, payload, payload ->> 'email' as email
       from acquired_patient where lead_uid is null and patient_uid is null`,
    );
    await workForEach(query, waiting, async (referral) => {
      const patientUid = await findPatient(query, signIn, referral);
      if (patientUid) {
        await query("update acquired_patient set patient_uid = $2 where id = $1", [referral.id, patientUid]);
        return;
      }
      const uid = crypto.randomUUID().replaceAll("-", "");
      await query("insert into account (uid) values ($1)", [uid]);
      await query("insert into attribution (account_uid, source, channel, program) values ($1, $2, 'PARTNER', $3)", [
        uid,
        referral.origin,
        referral.program,
      ]);
      await query("update acquired_patient set lead_uid = $2 where id = $1", [referral.id, uid]);
      sendSignUpLink({ signIn, outbox }, (await findLead(query, uid))!);
    });
  },
};

/**
 * A referral shows who somebody is: it goes to nobody who has only typed the same number or address, and to nobody else who
 * shares them. Numbers count once the pharmacy's system has confirmed them, addresses once their owner has opened the link
 * or code sent there.
 */
async function findPatient(query: Database["query"], signIn: SignIn, { email, payload }: Referral) {
  const person = leadToPatient(payload, {});
  const user = email ? await signIn.getUserByEmail(email.trim()) : undefined;
  const patients = await query<Identity & { uid: string }>(
    `select uid, health_insurance_number, birthday, first_name from patient
     where deleted_at is null and not dropped
       and (uid = $2
         or health_insurance_number = confirmed_insurance_number and upper(health_insurance_number) = upper($1))
     order by uid is distinct from $2, id`,
    [person.health_insurance_number, user?.emailVerified ? user.uid : null],
  );
  return patients.find((patient) => !isSomebodyElse(patient, person))?.uid;
}
