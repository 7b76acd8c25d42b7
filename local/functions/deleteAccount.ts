import type { Database } from "../database/database";
import { Refusal } from "../door";
import type { Endpoint } from "./endpoint";

/**
 * Closes the account and those of dependents who cannot sign in themselves. What the pharmacist must keep stays: medication,
 * prescriptions with their photos, orders and invoices. Names, telephone, addresses and cards go with the last order that needs
 * them (`forget_closed_accounts`).
 */
export const deleteAccount: Endpoint = async ({ backEnd: { database, signIn, files }, caller }) => {
  if (caller.claims.parentAdmin) throw new Refusal(403, "staff", "Staff cannot close the account of a patient");
  const family = await database.query<{ uid: string }>("select unnest(family($1)) as uid", [caller.uid]);
  const closing = [caller.uid];
  for (const { uid } of family) {
    const user = uid === caller.uid ? undefined : await signIn.getUser(uid);
    if (uid !== caller.uid && !user?.providers.length) closing.push(uid);
  }
  const merged = await database.query<{ uid: string }>("select uid from patient where merged_into = any ($1)", [
    closing,
  ]);
  closing.push(...merged.map(({ uid }) => uid));
  const photos = await database.transaction(async (query) => {
    // While the schedule still tells what came to them by itself.
    await query(
      `delete from patient_group_dependent using patient_group own
       where own.id = patient_group_id and owner_uid = $1 and dependent_uid <> all ($2)`,
      [caller.uid, closing],
    );
    // Staff still have to reach whoever waits for an order; of the relatives in it only the names are needed.
    await query(
      `update patient set deleted_at = now(), dropped = false, is_reachable_until_delivery = true,
         has_card_until_paid = paysafe_profile_id is not null,
         phone_number = case when uid = $2 then phone_number end,
         default_address_id = case when uid = $2 then default_address_id end,
         ${emptied.map((column) => `${column} = null`).join(", ")}
       where uid = any ($1)`,
      [closing, caller.uid],
    );
    const emptiedPhotos = await emptyDocuments(query, closing);
    // They keep both accounts: else the referral would begin anew.
    await query(
      "update acquired_patient set payload = null, raw_body = null where lead_uid = any ($1) or patient_uid = any ($1)",
      [closing],
    );
    await query("delete from otp_request where account_uid = any ($1)", [closing]);
    await query("select forget_closed_accounts()");
    await query("update patient_group set deleted_at = now() where owner_uid = $1 and deleted_at is null", [
      caller.uid,
    ]);
    return emptiedPhotos;
  }, caller.uid);
  for (const uid of closing) {
    if (!(await signIn.getUser(uid))) continue;
    await signIn.deleteUser(uid);
    // Their other devices hear of it.
    signIn.pushClaimsSignal(uid);
  }
  // With what was sent and never came on record. A photo may be of somebody else, too.
  for (const path of [...photos, ...closing.flatMap((uid) => files.listFolder(uid))]) {
    const [kept] = await database.query("select where is_on_record($1)", [path]);
    const file = files.find(path);
    if (file && !kept) await files.remove(file);
  }
};

/** Health cards, policies and proofs of identity. Answers where their photos lie. */
async function emptyDocuments(query: Database["query"], closing: string[]) {
  await query(
    `update public_insurance set deleted_at = coalesce(deleted_at, now()), health_insurance_number = null,
       expiration_date = null, ai_extraction = null
     where patient_uid = any ($1)`,
    [closing],
  );
  await query(
    "update identity_verification set deleted_at = coalesce(deleted_at, now()) where patient_uid = any ($1)",
    [closing],
  );
  await query(
    `update private_insurance i set deleted_at = coalesce(deleted_at, now()), policy_name = null
     where id in (select private_insurance_id from patient_private_insurance where patient_uid = any ($1))
       and not exists (
         select from patient_private_insurance other
         where private_insurance_id = i.id and patient_uid <> all ($1)
           and (other.deleted_at is null or i.deleted_at is not null))`,
    [closing],
  );
  await query(
    "update patient_private_insurance set deleted_at = now() where patient_uid = any ($1) and deleted_at is null",
    [closing],
  );
  // What goes on for a relative keeps its photos.
  await query(
    `update upload set patient_uid = other.patient_uid
     from private_insurance i join patient_private_insurance other on other.private_insurance_id = i.id
     where upload.id = i.upload_id and upload.patient_uid = any ($1) and i.deleted_at is null and other.deleted_at is null`,
    [closing],
  );
  const photos = await query<{ id: number; paths: (string | null)[] }>(
    `select id, array[front_image_url, back_image_url] as paths from upload
     where patient_uid = any ($1) and id not in (select upload_id from prescription_upload)`,
    [closing],
  );
  await query("update upload set front_image_url = null, back_image_url = null where id = any ($1)", [
    photos.map(({ id }) => id),
  ]);
  return photos.flatMap(({ paths }) => paths.filter((path) => path !== null));
}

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
