/*
 * Shows the notes on one renewal request and lets staff add to them. A live query supplies the
 * list and a mutation saves a new note; submitting puts nothing into the list by hand.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { Loader } from "@/kit/feedback/Loader";
import type { note_insert_input } from "@/schema/generated/inputTypes";
import { NotesPanel } from "../../../notes/NotesPanel";
import {
  AddPrescriptionRenewalRequestNoteDocument,
  PrescriptionRenewalRequestNotesDocument,
} from "./SingleRenewalRequestScreen.generated";
import styles from "./SingleRenewalRequestScreen.module.css";

/** What staff tell each other about the request. */
export function RenewalRequestNotes({ renewalRequest }: { renewalRequest: { id: string } }) {
  const { t } = useTranslation("adminPrescriptionRenewals");
  const [addNote] = useMutation(AddPrescriptionRenewalRequestNoteDocument);
  const { data, error } = useLiveQuery(PrescriptionRenewalRequestNotesDocument, {
    variables: { prescriptionRenewalRequestId: renewalRequest.id },
  });

  // An error is thrown only while there is nothing to show. If it comes along with data, the notes
  // stay on the page.
  if (!data && error) throw error;
  if (!data) return <Loader />;

  const submit = async (note: note_insert_input) => {
    // The outer note is the row that ties a note to the request, the inner one the note itself, so
    // a single nested insert creates both.
    const variables = { note: { prescription_renewal_request_id: renewalRequest.id, note: { data: note } } };
    const { data: added } = await addNote({ variables });
    // An answer without the inserted row counts as a failure, so NotesPanel gets a rejected
    // promise.
    if (!added?.insert_prescription_renewal_request_note_one) fail("The note wasn't saved");
  };

  return (
    <NotesPanel
      className={styles.notes}
      about={`renewal-request-${renewalRequest.id}`}
      notes={data.prescription_renewal_request_notes}
      onSubmit={submit}
      placeholder={t("addNote")}
      fromAccount
    />
  );
}
