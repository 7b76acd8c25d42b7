import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import { config_patient_status_enum } from "@/schema/generated/enumerations";
import type { patient_and_acquired_patient_bool_exp } from "@/schema/generated/inputTypes";
import { getEighteenYearsAgo } from "../getEighteenYearsAgo";

/** Whom to telephone. What isn't known of somebody excludes them from nothing: a lead has no status, a relative may have no relationship. */
export function getPatientsToCallVariables(filters: ColumnFilter[]) {
  const adultDependents: patient_and_acquired_patient_bool_exp = {
    status: { _eq: "DEPENDENT" },
    introduction_call_completed_at: { _is_null: true },
    birthday: { _lt: getEighteenYearsAgo() },
    patient_group_dependencies: {
      _or: [{ relationship: { _neq: "BUSINESS_CLIENT" } }, { relationship: { _is_null: true } }],
    },
    // Who has given access on the phone still waits for the end of the call, until the pharmacy's system knows them.
    _or: [
      { pms_external_id: { _is_null: true } },
      { patient_group_dependencies: { has_given_access_to_group_owner: { _eq: false } } },
      { patient_group_dependencies: { has_given_access_to_group_owner: { _is_null: true } } },
    ],
  };
  const referrals: patient_and_acquired_patient_bool_exp = {
    origin: { _in: ["VIDUZERI_DIROROZAR"] },
    pms_external_id: { _is_null: true },
    _or: [{ status: { _neq: "DROP" } }, { status: { _is_null: true } }],
  };
  // Whoever has come by a fax or a telephone call stays until the call is done, with a password or without.
  const unknownLeads: patient_and_acquired_patient_bool_exp = {
    origin: { _eq: "UNKNOWN" },
    _or: [
      { status: { _is_null: true } },
      { status: { _in: ["ONBOARDING", "PROSPECT", "REGISTRATION"] } },
      {
        status: { _eq: "COMPLETE" },
        introduction_call_completed_at: { _is_null: true },
        pms_external_id: { _is_null: true },
      },
      // With a birthday the first rule has them, or they are children, whose accounts are made without a call.
      { status: { _eq: "DEPENDENT" }, birthday: { _is_null: true } },
    ],
  };
  const statuses = getChosenValues(filters, "status", config_patient_status_enum);
  return {
    where: {
      deleted_at: { _is_null: true },
      _or: [adultDependents, referrals, unknownLeads],
      ...(statuses.length > 0 && { status: { _in: statuses } }),
    },
  };
}
