import type { config_note_type_enum } from "@/schema/generated/enumerations";
import type { staff_noteFragment } from "./Notes.generated";

/** An entry of a feed of notes, wherever it was written. */
export type BackOfficeNote =
  | { __typename: "order_note"; note_id: string; note: staff_noteFragment }
  | PatientNote
  | { __typename: "prescription_renewal_request_note"; note_id: string; note: staff_noteFragment }
  /** What the patient wrote on the order. */
  | { __typename: "order_patient_note"; note: string }
  | { __typename: "intro_call_note"; note: string };

export interface PatientNote {
  __typename: "patient_note";
  note_id: string;
  type: config_note_type_enum | null;
  detail: unknown;
  note: staff_noteFragment;
}
