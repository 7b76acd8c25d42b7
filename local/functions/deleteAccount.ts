import { Refusal } from "../door";
import type { Endpoint } from "./endpoint";

/** Closes the account and those of dependents who cannot sign in themselves; orders and invoices stay. */
export const deleteAccount: Endpoint = async ({ backEnd: { database, signIn }, caller }) => {
  if (caller.claims.parentAdmin) throw new Refusal(403, "staff", "Staff cannot close the account of a patient");
  const family = await database.query<{ uid: string }>("select unnest(family($1)) as uid", [caller.uid]);
  const closing = [caller.uid];
  for (const { uid } of family) {
    const user = uid === caller.uid ? undefined : await signIn.getUser(uid);
    if (uid !== caller.uid && !user?.providers.length) closing.push(uid);
  }
  await database.transaction(async (query) => {
    await query(
      `update patient set deleted_at = now(), dropped = false, ${emptied.map((column) => `${column} = null`).join(", ")}
       where uid = any ($1)`,
      [closing],
    );
    await query("update address set deleted_at = now() where patient_uid = any ($1) and deleted_at is null", [closing]);
    await query("update patient_group set deleted_at = now() where owner_uid = $1 and deleted_at is null", [
      caller.uid,
    ]);
  }, caller.uid);
  for (const uid of closing) if (await signIn.getUser(uid)) await signIn.deleteUser(uid);
};

const emptied = [
  "birthday",
  "clinic_id",
  "clinic_name",
  "close_person_first_name",
  "close_person_last_name",
  "close_person_relationship_type",
  "communication_preferences",
  "company",
  "doctor_name",
  "email",
  "first_name",
  "health_insurance_number",
  "confirmed_insurance_number",
  "heard_about",
  "intro_call_note",
  "last_name",
  "marketing_data",
  "natal_sex",
  "phone_number",
  "phone_type",
  "private_insurance_company_name",
  "pronouns",
  "referral_sources",
  "renewal_schedule",
  "auto_renew_start_date",
  "default_address_id",
];
