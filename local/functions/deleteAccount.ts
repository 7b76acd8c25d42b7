import { Refusal } from "../door";
import type { Endpoint } from "./endpoint";

/**
 * Closes the account and those of dependents who cannot sign in themselves; orders and invoices stay. Names, telephone and
 * default address go with the last order that is under way (`forget_closed_accounts`).
 */
export const deleteAccount: Endpoint = async ({ backEnd: { database, signIn }, caller }) => {
  if (caller.claims.parentAdmin) throw new Refusal(403, "staff", "Staff cannot close the account of a patient");
  const family = await database.query<{ uid: string }>("select unnest(family($1)) as uid", [caller.uid]);
  const closing = [caller.uid];
  for (const { uid } of family) {
    const user = uid === caller.uid ? undefined : await signIn.getUser(uid);
    if (uid !== caller.uid && !user?.providers.length) closing.push(uid);
  }
  await database.transaction(async (query) => {
    // While the schedule still tells what came to them by itself.
    await query(
      `delete from patient_group_dependent using patient_group own
       where own.id = patient_group_id and owner_uid = $1 and dependent_uid <> all ($2)`,
      [caller.uid, closing],
    );
    // Staff still have to reach whoever waits for an order; of the relatives in it only the names are needed.
    await query(
      `update patient set deleted_at = now(), dropped = false, is_reachable_until_delivery = true,
         phone_number = case when uid = $2 then phone_number end,
         default_address_id = case when uid = $2 then default_address_id end,
         ${emptied.map((column) => `${column} = null`).join(", ")}
       where uid = any ($1)`,
      [closing, caller.uid],
    );
    await query(
      `update address a set deleted_at = now()
       where patient_uid = any ($1) and deleted_at is null
         and not exists (select from patient where default_address_id = a.id and uid = $2)`,
      [closing, caller.uid],
    );
    await query("select forget_closed_accounts()");
    await query("update patient_group set deleted_at = now() where owner_uid = $1 and deleted_at is null", [
      caller.uid,
    ]);
  }, caller.uid);
  for (const uid of closing) if (await signIn.getUser(uid)) await signIn.deleteUser(uid);
};

/** At once, orders or not. */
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
  "health_insurance_number",
  "confirmed_insurance_number",
  "heard_about",
  "intro_call_note",
  "marketing_data",
  "natal_sex",
  "phone_type",
  "private_insurance_company_name",
  "pronouns",
  "referral_sources",
  "renewal_schedule",
  "auto_renew_start_date",
];
