import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import type { form_consultation_bool_exp } from "@/schema/generated/inputTypes";

export const patientsCareDefaultFilters: ColumnFilter[] = [
  { id: "survey_url", value: "completed" },
  { id: "consultation", value: "ongoing" },
];

/** What the address asks for, as the back end takes it. */
export function getPatientsCareVariables(filters: ColumnFilter[]) {
  const conditions: form_consultation_bool_exp[] = [
    { consultation_program: { program: { _eq: "RX_RENEWAL" } } },
    // A lead, who is no patient, isn't deleted.
    { _not: { account: { patient: { deleted_at: { _is_null: false } } } } },
  ];

  const [survey] = getChosenValues(filters, "survey_url", { completed: "completed", notCompleted: "notCompleted" });
  if (survey) conditions.push({ form_completed_at: { _is_null: survey === "notCompleted" } });

  const [state] = getChosenValues(filters, "consultation");
  if (state === "dropped") conditions.push({ patient_care: { consultation_status: { _eq: "DROP" } } });
  // No status is none of "not dropped" to a database.
  if (state === "ongoing") {
    conditions.push({
      patient_care: { _or: [{ consultation_status: { _neq: "DROP" } }, { consultation_status: { _is_null: true } }] },
    });
  }

  return { where: { _and: conditions } };
}
