import type { Database } from "../database/database";

/** Puts somebody into the owner's family account, which begins with its first dependent. */
export async function joinFamily(
  query: Database["query"],
  ownerUid: string,
  uid: string,
  relationship: string,
  hasGivenAccess: boolean,
) {
  await query(
    `with own as (
       insert into patient_group (owner_uid) values ($1)
       on conflict (owner_uid) do update set deleted_at = null returning id)
     insert into patient_group_dependent (patient_group_id, dependent_uid, relationship, has_given_access_to_group_owner)
     select id, $2, $3, $4 from own`,
    [ownerUid, uid, relationship, hasGivenAccess],
  );
}
