/*
 * Renders one entry of a client's account: a note in words, or a change of status drawn with
 * badges. The type decides both what is shown and whether the entry can be deleted. The `detail`
 * column is untyped, so it is checked against a schema before use.
 */
import { z } from "zod";
import { fail } from "@/core/utilities/fail";
import type { config_patient_status_enum } from "@/schema/generated/enumerations";
import { PatientStatusBadge } from "../clients/PatientStatusBadge";
import type { PatientNote } from "./BackOfficeNote";
import { DeleteNoteButton } from "./DeleteNoteButton";
import { dropReasonLabels } from "./dropReasonLabels";
import { NoteAuthorLine } from "./NoteAuthorLine";
import { NoteItem } from "./NoteItem";
import { TaggedText } from "./TaggedText";

/** What is written down when a client is dropped. */
const dropReasonDetailSchema = z.object({ reasons: z.array(z.string()), initialStatus: z.string() });

/** A note on a client's account; changes of the client's status stand among them for good. */
export function AccountPatientNoteItem({ patientNote }: { patientNote: PatientNote }) {
  const { note_id, note, type } = patientNote;
  // A note without a type counts as one that was typed. Entries of other types get no delete
  // button, which keeps the record of status changes whole.
  const isTyped = type === null || type === "NOTE";
  return (
    <NoteItem
      content={<AccountNoteContent patientNote={patientNote} />}
      metadataContent={<NoteAuthorLine note={note} />}
      rightContent={isTyped && <DeleteNoteButton noteId={note_id} />}
    />
  );
}

function AccountNoteContent({ patientNote: { type, detail, note } }: { patientNote: PatientNote }) {
  // Checked before the type is looked at: null and undefined pass, but a detail of another shape
  // throws for an entry of any type.
  const dropDetail = dropReasonDetailSchema.nullish().parse(detail);
  switch (type) {
    case "DROP_REASON": {
      // A dropped client's entry must have its details; without them rendering throws. A reason
      // that has no label is shown as it is stored.
      const reasons = (dropDetail ?? fail("no details to note")).reasons;
      return (
        <>
          <PatientStatusBadge status="DROP" /> →{" "}
          {reasons.map((reason) => dropReasonLabels[reason as keyof typeof dropReasonLabels] ?? reason).join(", ")}
          <div>
            <TaggedText>{note.note}</TaggedText>
          </div>
        </>
      );
    }
    // For the two changes below, the statuses follow from the type alone. The text of the note
    // isn't shown.
    case "DEPENDENT_REASON":
      return <StatusChange from="COMPLETE" to="DEPENDENT" />;
    case "AUTONOMOUS_REASON":
      return <StatusChange from="DEPENDENT" to="COMPLETE" />;
    default:
      return <TaggedText>{note.note}</TaggedText>;
  }
}

function StatusChange({ from, to }: { from: config_patient_status_enum; to: config_patient_status_enum }) {
  return (
    <>
      <PatientStatusBadge status={from} /> → <PatientStatusBadge status={to} />
    </>
  );
}
