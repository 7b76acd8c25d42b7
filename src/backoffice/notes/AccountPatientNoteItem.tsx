import { z } from "zod";
import { fail } from "@/core/utilities/fail";
import { config_note_type_enum, config_patient_status_enum } from "@/schema/generated/enumerations";
import { PatientStatusBadge } from "../clients/PatientStatusBadge";
import type { PatientNote } from "./BackOfficeNote";
import { DeleteNoteButton } from "./DeleteNoteButton";
import { dropReasonLabels } from "./dropReasonLabels";
import { NoteAuthorLine } from "./NoteAuthorLine";
import { NoteItem } from "./NoteItem";
import { TaggedText } from "./TaggedText";

/** What is written down when a client is dropped. */
const dropReasonDetailSchema = z.object({ reasons: z.array(z.string()), initialStatus: z.string() });

const { Dependent, Complete, Drop } = config_patient_status_enum;

/** A note on a client's account; changes of the client's status stand among them for good. */
export function AccountPatientNoteItem({ patientNote }: { patientNote: PatientNote }) {
  const { note_id, note, type } = patientNote;
  const isTyped = type === null || type === config_note_type_enum.Note;
  return (
    <NoteItem
      content={<AccountNoteContent patientNote={patientNote} />}
      metadataContent={<NoteAuthorLine note={note} />}
      rightContent={isTyped && <DeleteNoteButton noteId={note_id} />}
    />
  );
}

function AccountNoteContent({ patientNote: { type, detail, note } }: { patientNote: PatientNote }) {
  const dropDetail = dropReasonDetailSchema.nullish().parse(detail);
  switch (type) {
    case config_note_type_enum.DropReason: {
      const reasons = (dropDetail ?? fail("no details to note")).reasons;
      return (
        <>
          <PatientStatusBadge status={Drop} /> →{" "}
          {reasons.map((reason) => dropReasonLabels[reason as keyof typeof dropReasonLabels] ?? reason).join(", ")}
          <div>
            <TaggedText>{note.note}</TaggedText>
          </div>
        </>
      );
    }
    case config_note_type_enum.DependentReason:
      return <StatusChange from={Complete} to={Dependent} />;
    case config_note_type_enum.AutonomousReason:
      return <StatusChange from={Dependent} to={Complete} />;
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
