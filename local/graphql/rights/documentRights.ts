import { mine, ofFamily } from "./ownRows";
import type { RoleRights } from "./rights";

/** Policies with a live link to the family. */
const coveringFamily = `(
  select private_insurance_id from patient_private_insurance where patient_uid = any (@family) and deleted_at is null
)`;

const familyUpload = { upload_id: "t.upload_id in (select id from upload where patient_uid = any (@family))" };

/** What patients may do with the photos that they send, and with the cards and policies on them. */
export const documentRights: RoleRights = {
  upload: {
    read: { rows: ofFamily, columns: "*" },
    insert: {
      rows: "may_name_file(@me, t.front_image_url, t.id) and may_name_file(@me, t.back_image_url, t.id)",
      columns: "patient_uid front_image_url back_image_url type",
    },
    update: [
      {
        rows: `${ofFamily} and t.status = 'PENDING'`,
        columns: "status",
        values: { status: ["CLIENT_CANCELLED"] },
      },
    ],
  },
  prescription_upload: {
    read: { rows: "t.upload_id in (select id from upload where patient_uid = any (@family))", columns: "*" },
  },
  public_insurance: {
    read: { rows: ofFamily, columns: "*" },
    insert: {
      rows: ofFamily,
      columns: "patient_uid status health_insurance_number expiration_date ai_extraction upload_id",
      values: { status: ["PENDING"] },
    },
    update: [{ rows: ofFamily, columns: "deleted_at" }],
    references: familyUpload,
  },
  private_insurance: {
    read: { rows: `t.id in ${coveringFamily}`, columns: "*" },
    insert: { rows: "true", columns: "policy_name upload_id" },
    references: familyUpload,
    update: [{ rows: `t.id in ${coveringFamily}`, columns: "policy_name deleted_at" }],
  },
  patient_private_insurance: {
    read: { rows: `t.deleted_at is null and t.private_insurance_id in ${coveringFamily}`, columns: "*" },
    insert: {
      // Nobody joins the policy of another family: it is new, or covered this family until this very change.
      rows: `${ofFamily} and (
        not exists (
          select from patient_private_insurance l
          where l.private_insurance_id = t.private_insurance_id and l.patient_uid <> all (@family)
        )
        or exists (
          select from patient_private_insurance l
          where l.private_insurance_id = t.private_insurance_id and l.patient_uid = any (@family)
            and l.row_key <> t.row_key and coalesce(l.deleted_at = now(), true)
        )
      )`,
      columns: "patient_uid private_insurance_id status",
      ignored: "status",
    },
    update: [{ rows: `${ofFamily} and t.deleted_at is null`, columns: "deleted_at" }],
  },
  identity_verification: {
    read: { rows: mine, columns: "*" },
    insert: { rows: mine, columns: "patient_uid method upload_id" },
    references: familyUpload,
    update: [{ rows: mine, columns: "deleted_at" }],
  },
};
