/*
 * Translates the filters chosen for the consultations list into the where clause of its query. Two
 * fixed conditions hold for every request; each filter with a usable value adds one more, and all
 * must be met together. Within one filter, several values are alternatives.
 */
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import {
  config_contact_status_enum,
  config_form_consultation_prescription_status_enum as PrescriptionStatus,
} from "@/schema/generated/enumerations";
import type { form_consultation_and_follow_up_bool_exp } from "@/schema/generated/inputTypes";

type Where = form_consultation_and_follow_up_bool_exp;

/**
 * An empty value adds no condition, so at first just the survey filter narrows the list, to forms
 * that have been completed.
 */
export const consultationDefaultFilters: ColumnFilter[] = [
  { id: "consultation", value: [] },
  { id: "origin", value: [] },
  { id: "survey_url", value: "completed" },
  { id: "contact_status", value: [] },
  { id: "prescription_status", value: [] },
];

/** Partners whose patients staff look for. */
export const filteredOrigins = { ORPIX: "ORPIX", TOOTELO: "TOOTELO", MDHUB: "MDHUB", FPHQ: "FPHQ" } as const;

/**
 * Stands for rows without a status. It is no value of the database's enumerations, so hasStatus
 * takes it out and tests for null instead.
 */
const none = { none: "none" } as const;

/** What the address asks for, as the back end takes it. */
export function getConsultationsVariables(filters: ColumnFilter[]) {
  // Each _not wraps the whole path: where the program or patient is missing, the inner condition
  // fails and the row stays.
  const conditions: Where[] = [
    // Neither condition may lose what has no program, or a lead, who is no patient.
    { _not: { consultation_program: { program: { _eq: "RX_RENEWAL" } } } },
    { _not: { account: { patient: { deleted_at: { _is_null: false } } } } },
  ];

  // One value counts here: "completed" gives _is_null false, "notCompleted" gives _is_null true,
  // and no value leaves both kinds in.
  const [survey] = getChosenValues(filters, "survey_url", { completed: "completed", notCompleted: "notCompleted" });
  if (survey) conditions.push({ form_completed_at: { _is_null: survey === "notCompleted" } });

  // The length check matters, here and below: an _in with an empty list would match no row at all.
  const calls = getChosenValues(filters, "contact_status", { ...config_contact_status_enum, ...none });
  if (calls.length > 0) conditions.push(hasStatus("contact_status", calls));

  const prescriptions = getChosenValues(filters, "prescription_status", { ...PrescriptionStatus, ...none });
  if (prescriptions.length > 0) conditions.push(hasStatus("prescription_status", prescriptions));

  const programs = getChosenValues(filters, "consultation");
  if (programs.length > 0) conditions.push({ consultation_program: { program: { _in: programs } } });

  const origins = getChosenValues(filters, "origin", filteredOrigins);
  if (origins.length > 0) conditions.push({ account: comesFrom(origins) });

  const [appointment] = getChosenValues(filters, "appointment");
  if (appointment === "has_booked_calendly") conditions.push({ booking_event_id: { _is_null: false } });
  if (appointment === "synchronous" || appointment === "asynchronous") {
    conditions.push({ consultation_program: { program: { _eq: "BIRTH_CONTROL" } } });
  }

  return { where: { _and: conditions } };
}

/**
 * For "DONE" and "none" this gives: status is null, or in ["DONE"]. For "none" alone the _in list
 * is empty and matches nothing, so the null test decides. Without "none", rows lacking a status
 * drop out.
 */
function hasStatus(field: "contact_status" | "prescription_status", chosen: string[]): Where {
  const isOneOfThem = { [field]: { _in: chosen.filter((value) => value !== "none") } };
  return chosen.includes("none") ? { _or: [{ [field]: { _is_null: true } }, isOneOfThem] } : isOneOfThem;
}

/** A patient whom nobody sent found the pharmacy alone. */
function comesFrom(origins: (keyof typeof filteredOrigins)[]): NonNullable<Where["account"]> {
  const isOneOfThem = { origin: { _in: origins } };
  // Needs a patient whose origin is null. A lead has no patient, so it can match just through
  // acquired_patient.
  const isOwnPatient = { patient: { origin: { _is_null: true } } };
  return {
    _or: [
      { acquired_patient: isOneOfThem },
      { patient: isOneOfThem },
      ...(origins.includes("ORPIX") ? [isOwnPatient] : []),
    ],
  };
}
