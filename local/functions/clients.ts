/*
 * Lets a caller move clients into and out of family accounts and gives them identifiers for the
 * questionnaire and follow-up services. Database changes run in a transaction that is given the
 * caller's uid, and a refusal thrown inside it undoes what was written before. Sign-in users are
 * kept apart from the patient table, so leaving a family first commits the database part and then
 * adjusts the sign-in and sends the link. The identifiers are made on first request and stay the
 * same afterwards.
 */
import { randomUUID } from "node:crypto";
import { z } from "zod";
import type { Database } from "../database/database";
import { Refusal } from "../door";
import { publicAddress } from "../ports";
import { correctEmail, sendFirstPasswordLink } from "./emailVerification";
import { badInput, type Endpoint, readBody, readEmail, unknown } from "./endpoint";
import { joinFamily } from "./joinFamily";

/** A client joins another one's family account. From 14 years on they keep the file to themselves. */
export const makeDependent: Endpoint = async ({ backEnd, caller, call }) => {
  // Neither id is checked here: a missing one becomes an empty text below, finds no patient and
  // ends as bad input.
  const { patientUid, newOwnerUid } = call.json<{ patientUid?: string; newOwnerUid?: string }>();
  await backEnd.database.transaction(async (query) => {
    const [owner] = await query<{ email: string | null; status: string }>(
      "select email, status from patient where uid = $1",
      [newOwnerUid ?? ""],
    );
    if (!owner?.email || patientUid === newOwnerUid) throw badInput("The owner must be another client with an e-mail");
    // A dependent cannot own a group, which keeps families one level deep.
    if (["DEPENDENT", "DROP", "DELETED"].includes(owner.status))
      throw badInput("This client cannot own a family account");
    const [client] = await query<{ family: string[]; is_child: boolean }>(
      "select family(uid) as family, is_child(birthday) as is_child from patient where uid = $1",
      [patientUid ?? ""],
    );
    if (!client) throw badInput("There is no such client");
    // `family` includes the client, so a list of one means nobody depends on them, while two or
    // more entries would leave dependents below a dependent.
    if (client.family.length > 1) throw badInput("The client has dependents");
    // Nobody depends on two people.
    await query("delete from patient_group_dependent where dependent_uid = $1", [patientUid]);
    await joinFamily(query, newOwnerUid ?? "", patientUid ?? "", "OTHER", client.is_child);
    await addNote(query, patientUid ?? "", "DEPENDENT_REASON");
  }, caller.uid);
};

/** A dependent leaves the family account with a sign-in of their own. */
export const makeAutonomous: Endpoint = async ({ backEnd, caller, call }) => {
  const { dependentUid, email: typed } = readBody(call, z.object({ email: z.string(), dependentUid: z.string() }));
  const email = readEmail(typed);
  const { signIn, database } = backEnd;
  const holder = await signIn.getUserByEmail(email);
  // Only the stored side is put into lower case, so the address from `readEmail` must already be
  // in lower case to match.
  const patients = await database.query("select 1 from patient where lower(email) = $1 and uid <> $2", [
    email,
    dependentUid,
  ]);
  // An address can be taken in the patient table or among the sign-in users, so both are asked. A
  // match with the dependent's own uid does not count.
  if (patients.length > 0 || (holder && holder.uid !== dependentUid)) {
    throw new Refusal(409, "email-taken", "Another account has this e-mail address");
  }
  const patient = await database.transaction(async (query) => {
    const removed = await query("delete from patient_group_dependent where dependent_uid = $1 returning id", [
      dependentUid,
    ]);
    // The deleted rows show whether there was a tie at all. A repeated call for somebody who has
    // already left ends here, before the record is touched or a link is sent.
    if (removed.length === 0) throw badInput("This client depends on nobody");
    const [independent] = await query<{ language: string }>(
      `update patient set email = $2, onboarded = true, status_mode = 'AUTO' where uid = $1
       returning preferred_language as language`,
      [dependentUid, email],
    );
    await addNote(query, dependentUid, "AUTONOMOUS_REASON");
    return independent;
  }, caller.uid);

  // Staff may have looked at the application as this person, which leaves a user without credentials.
  const user = await signIn.getUser(dependentUid);
  // The user gets the patient's own uid, which ties the sign-in to the existing record. This waits
  // until the transaction has committed, so that a refusal in there leaves the sign-in as it was.
  if (!user) await signIn.createUser({ uid: dependentUid, email });
  else if (user.email !== email) await correctEmail(backEnd, dependentUid, email);
  await sendFirstPasswordLink(backEnd, email, patient?.language);
};

/**
 * The note's author comes from the database setting `orpix.uid` and not from an argument, so pass
 * the `query` of a transaction that was opened with the caller's uid. One statement writes both
 * rows, because the second needs the id of the first.
 */
async function addNote(query: Database["query"], uid: string, type: "DEPENDENT_REASON" | "AUTONOMOUS_REASON") {
  await query(
    `with made as (insert into note (note, author_uid) values ('', current_setting('orpix.uid')) returning id)
     insert into patient_note (account_uid, note_id, type) select $1, id, $2 from made`,
    [uid, type],
  );
}

export const createQuestionnaireSubject: Endpoint = async ({ backEnd, caller, call }) => {
  const { patientUid } = call.json<{ patientUid?: string }>();
  // Selecting from `account` inserts nothing for an unknown uid. On a conflict the old id is set
  // to itself: `do nothing` would return no row, and a client who already has an id would look
  // unknown. The new random id is then dropped.
  const made = await backEnd.database.transaction(
    (query) =>
      query(
        `insert into leomed_account (account_uid, leomed_subject_id) select uid, $2 from account where uid = $1
         on conflict (account_uid) do update set leomed_subject_id = leomed_account.leomed_subject_id returning 1`,
        [patientUid ?? "", randomUUID()],
      ),
    caller.uid,
  );
  if (made.length === 0) throw unknown("There is no such client");
};

const followUpAddress = (id: string) => `${publicAddress("services")}/follow-ups/patients/${id}`;

export const createFollowUpPatient: Endpoint = async ({ backEnd, caller, call }) => {
  const { patientUid } = call.json<{ patientUid?: string }>();
  const [account] = await backEnd.database.transaction(
    (query) =>
      query<{ id: string }>(
        `insert into empego_account (account_uid, empego_patient_id) select uid, $2 from account where uid = $1
         on conflict (account_uid) do update set empego_patient_id = empego_account.empego_patient_id
         returning empego_patient_id as id`,
        [patientUid ?? "", randomUUID()],
      ),
    caller.uid,
  );
  if (!account) throw unknown("There is no such client");
  // The id comes from the returned row, because on a repeated call it is the stored one and not
  // the one just generated.
  return followUpAddress(account.id);
};

/**
 * Only formats the address from the id in the path; the database is not asked whether such a
 * patient exists.
 */
export const getFollowUpAddress: Endpoint = async ({ parts: [id = ""] }) => followUpAddress(id);
