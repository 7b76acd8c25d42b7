/*
 * Merges two accounts of one person inside the caller's transaction. Duplicates are put away
 * first, then consent is copied, rows change their owner, the empty fields of the remaining file
 * are filled and relatives follow; at last each file gets a note that names the other. The order
 * matters, since each step finds its rows by the old or the new uid. Which tables to move is read
 * from the dictionary, so a table that it knows by patient_uid or account_uid comes along without
 * being named here.
 */
import { dictionary } from "@/schema/dictionary/dictionary";
import type { Database } from "../database/database";
import { moveCards } from "../services/paymentService";

type Query = Database["query"];

/**
 * Brings all that hangs on one account to another account of the same person, who keeps using that one. What both have stays
 * as it is there. The file from which all was moved is deleted.
 */
export async function mergeFiles(query: Query, from: string, to: string) {
  // Selects no columns: just the number of rows counts. Without a live file there is nothing to
  // merge but rows that hang on the account, so the other steps are left out.
  const files = await query("select from patient where uid = $1 and deleted_at is null", [from]);
  if (files.length === 0) return moveRows(query, from, to);

  // The file must exist before rows are given to it.
  await query("insert into patient (uid) values ($1) on conflict do nothing", [to]);
  // Who was somebody's dependent isn't, in an account of their own.
  await query("delete from patient_group_dependent where dependent_uid = $1", [from]);
  // Has to come before moveRows: afterwards both sets of rows have the same patient_uid, and
  // nothing tells a twin from the one that stays.
  await putTwinsAway(query, from, to);
  await copyConsent(query, from, to);
  await moveRows(query, from, to);
  // After moveRows, because the flags for allergies and conditions are worked out from the rows
  // that have arrived.
  await fillIn(query, from, to);
  await moveRelatives(query, from, to);
  await tellStaff(query, from, to);
}

/**
 * SQL for an address reduced to letters and digits, so that punctuation and spaces don't count:
 * "12, rue Roy" with "H2X1Y4" matches "12 rue Roy" with "h2x 1y4".
 */
const place = (row: string) =>
  `regexp_replace(plain(concat(${row}.address_line1, ${row}.address_line2, ${row}.postcode)), '[^a-z0-9]', '', 'g')`;

/** Rows of a list that say the same, and who else may name them. */
const twins: Record<string, { same: string; users: string[] }> = {
  medication: {
    same: "(own.drug_id, own.drug_equivalence_id) is not distinct from (t.drug_id, t.drug_equivalence_id)",
    users: [
      "medication_modification_request set medication_id = $2 where medication_id = $1",
      "order_line_item set medication_id = $2 where medication_id = $1",
      "prescription set medication_id = $2 where medication_id = $1",
      "prescription_renewal_request_item set medication_id = $2 where medication_id = $1",
      "service_request set medication_id = $2 where medication_id = $1",
    ],
  },
  address: {
    same: `own.address_line1 <> '' and ${place("own")} = ${place("t")}`,
    users: [
      "patient set default_address_id = $2 where default_address_id = $1",
      `"order" set address_id = $2 where address_id = $1 and not is_live_shipment_of(id)`,
    ],
  },
  transfer_request: {
    same: "own.pharmacy_id = t.pharmacy_id and own.status = 'PENDING' and t.status = 'PENDING'",
    users: [],
  },
};

/**
 * A twin is a row of the old account that says the same as a live one of the account that stays.
 * It is marked as deleted, and what pointed to it is pointed to the other row.
 */
async function putTwinsAway(query: Query, from: string, to: string) {
  for (const [table, { same, users }] of Object.entries(twins)) {
    // The coalesce is null only if neither row is deleted, so a deleted row neither hides a live
    // one nor is hidden.
    const pairs = await query<{ twin: number; own: number }>(
      `update ${table} t set deleted_at = now() from ${table} own
       where t.patient_uid = $1 and own.patient_uid = $2 and coalesce(t.deleted_at, own.deleted_at) is null and ${same}
       returning t.id as twin, own.id as own`,
      [from, to],
    );
    // Each entry of users is an update without its first word, with $1 for the twin and $2 for the
    // row that stays. A table with an empty list needs no second step.
    for (const { twin, own } of pairs) for (const user of users) await query(`update ${user}`, [twin, own]);
  }
  // Whoever types a word of their own makes a new row for it.
  for (const [table, term] of Object.entries({
    patient_allergies: "allergy",
    patient_health_conditions: "health_condition",
  })) {
    // One equal name is enough, French or English: "Nuts" goes if the other account has "nuts",
    // though they are two rows of the term table.
    await query(
      `delete from ${table} t using ${term} told
       where t.patient_uid = $1 and told.id = t.${term}_id and exists (
         select from ${table} own join ${term} known on known.id = own.${term}_id
         where own.patient_uid = $2
           and (plain(known.name_en) = plain(told.name_en) or plain(known.name_fr) = plain(told.name_fr)))`,
      [from, to],
    );
    // Terms that the old account made itself belong to the new one from now on.
    await query(`update ${term} set created_by = $2 where created_by = $1`, [from, to]);
  }
}

/** The newest row tells what holds: it keeps its time, and none comes after an answer that was given here. */
async function copyConsent(query: Query, from: string, to: string) {
  // The old record is the base, and the JSON replaces just its id and patient_uid; everything
  // else, updated_at included, is taken as it was. The originals stay with the old account.
  await query(
    `insert into consent
     select (jsonb_populate_record(told, jsonb_build_object('id', gen_random_uuid(), 'patient_uid', $2::text))).*
     from consent told where patient_uid = $1 and not exists (select from consent where patient_uid = $2)`,
    [from, to],
  );
}

/** They haven't left their family: `leave_family` knows the account that the former one was merged into. */
async function moveRelatives(query: Query, from: string, to: string) {
  const [family] = await query("select id from patient_group where owner_uid = $1 and deleted_at is null", [from]);
  if (!family) return;
  // The update on conflict brings a deleted family back and also makes "returning" give its id,
  // which "do nothing" would not. Whoever owns the family now is left out of its dependents.
  await query(
    `with own as (
       insert into patient_group (owner_uid) values ($2)
       on conflict (owner_uid) do update set deleted_at = null returning id)
     update patient_group_dependent set patient_group_id = own.id from own where patient_group_id = $1 and dependent_uid <> $2`,
    [family.id, to],
  );
}

/** Beside what is unique anyway: a live card or proof is the one that counts, and a policy covers nobody twice. */
const unique: Record<string, string[]> = {
  public_insurance: ["own.deleted_at is null"],
  identity_verification: ["own.deleted_at is null"],
  patient_private_insurance: ["own.deleted_at is null", "own.private_insurance_id = t.private_insurance_id"],
};
/**
 * Consent has been copied by a step of its own. The hash of a code contains the uid, so a code
 * could not match under another one.
 */
const stays = ["consent", "otp_request"];

/**
 * Gives each row its new owner unless the account that stays has one that would clash with it;
 * such a row remains with the old account.
 */
async function moveRows(query: Query, from: string, to: string) {
  for (const { name, kind, columns, constraints } of dictionary.tables.values()) {
    const owner = columns.find((column) => column.name === "patient_uid" || column.name === "account_uid")?.name;
    // Skips what has no owner column and what isn't a plain table.
    if (!owner || kind !== "table" || stays.includes(name)) continue;
    const known = constraints
      .filter((constraint) => constraint.columns.includes(owner))
      .map((constraint) => {
        // The owner is compared with the new uid further down, so just the other columns are
        // compared between the two rows. For a constraint over account_uid and program this gives
        // "own.program is not distinct from t.program"; with no other column, any row of the new
        // owner is a clash.
        const others = constraint.columns.filter((column) => column !== owner);
        return [constraint.where, ...others.map((column) => `own.${column} is not distinct from t.${column}`)];
      });
    if (unique[name]) known.push(unique[name]);
    // One "not exists" for each rule, and a row must pass all of them. The filter drops the
    // condition of constraints that have none.
    const conditions = known.map(
      (same) =>
        `not exists (select from "${name}" own where ${[`own.${owner} = $2`, ...same.filter(Boolean)].join(" and ")})`,
    );
    await query(`update "${name}" t set ${owner} = $2 where ${[`${owner} = $1`, ...conditions].join(" and ")}`, [
      from,
      to,
    ]);
  }
}

/** About the account, not the person. */
const ofAccount = ["deleted_at", "status_mode", "auth_tokens_invalidated_at"];
/** What a column holds that nobody has filled in. */
const blanks: Record<string, string> = {
  communication_preferences: `{"methods": [], "periods": []}`,
  marketing_data: "{}",
  referral_sources: "[]",
};

/**
 * What the remaining file already says wins; the old file fills the gaps. Its contents are read
 * first, because the next statement empties the columns that can't be in two files at once.
 */
async function fillIn(query: Query, from: string, to: string) {
  const [{ file, profile }] = (await query(
    "select to_jsonb(p)::text as file, paysafe_profile_id as profile from patient p where uid = $1",
    [from],
  )) as [{ file: string; profile: string | null }];
  // Of these there is only one each.
  await query(
    `update patient set deleted_at = now(), merged_into = $2, email = null, calendly_id = null, paysafe_profile_id = null,
       pms_external_id = case when (select pms_external_id is not null from patient where uid = $2) then pms_external_id end
     where uid = $1`,
    [from, to],
  );
  // Nullable columns show by null that nobody filled them in. The others have a blank value in
  // place of null, and the table of blanks lists those to fill.
  const columns = await query<{ name: string }>(
    `select column_name as name from information_schema.columns
     where table_schema = 'public' and table_name = 'patient' and is_nullable = 'YES' and column_name <> all ($1)`,
    [ofAccount],
  );
  // With a phone number in both files the own one stays; without a birthday the old file's is
  // taken. For blanks, nullif first turns a value such as "[]" into null, so that coalesce goes on
  // to the other.
  const fills = [
    ...columns.map(({ name }) => `${name} = coalesce(own.${name}, told.${name})`),
    ...Object.entries(blanks).map(
      ([name, blank]) => `${name} = coalesce(nullif(own.${name}, '${blank}'), told.${name})`,
    ),
  ];
  await query(
    `update patient own set ${fills.join(", ")} from jsonb_populate_record(null::patient, $2::text::jsonb) told where own.uid = $1`,
    [to, file],
  );
  // A false that was given here survives the filling above, but may be wrong once allergies have
  // moved in. Unknown stays unknown if there are no rows, since null or false is null.
  await query(
    `update patient set
       has_allergies = has_allergies or exists (select from patient_allergies where patient_uid = uid),
       has_health_conditions = has_health_conditions or exists (select from patient_health_conditions where patient_uid = uid)
     where uid = $1`,
    [to],
  );
  const [own] = await query<{ profile: string | null }>(
    "select paysafe_profile_id as profile from patient where uid = $1",
    [to],
  );
  if (profile && own?.profile) await moveCards(query, profile, own.profile);
}

/**
 * Writes a pinned note to the account "about", naming the file of "other" by its id. Without a
 * file for "other" the select is empty, and no note is made.
 */
async function tellStaff(query: Query, from: string, to: string) {
  const tell = (about: string, other: string, words: string) =>
    query(
      `with made as (
         insert into note (note, pinned_at) select format($3, 'U-' || id), now() from patient where uid = $2 returning id)
       insert into patient_note (account_uid, note_id, type) select $1, id, 'NOTE' from made`,
      [about, other, words],
    );
  await tell(to, from, "Has everything that was in the file %s of the same person.");
  await tell(from, to, "Everything that was here is in the file %s of the same person.");
}
