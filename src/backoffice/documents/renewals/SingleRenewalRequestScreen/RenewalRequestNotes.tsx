import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { Loader } from "@/kit/feedback/Loader";
import { NotesPanel } from "../../../notes/NotesPanel";
import {
  AddPrescriptionRenewalRequestNoteDocument,
  PrescriptionRenewalRequestNotesDocument,
} from "./SingleRenewalRequestScreen.generated";
import styles from "./SingleRenewalRequestScreen.module.css";

/** What staff tell each other about the request. */
export function RenewalRequestNotes({ renewalRequest }: { renewalRequest: { id: string } }) {
  const { t } = useTranslation("adminPrescriptionRenewals");
  const ownUid = useOwnUid();
  const [addNote] = useMutation(AddPrescriptionRenewalRequestNoteDocument);
  const { data, error } = useLiveQuery(PrescriptionRenewalRequestNotesDocument, {
    variables: { prescriptionRenewalRequestId: renewalRequest.id },
  });

  if (!data && error) throw error;
  if (!data) return <Loader />;

  const submit = async (text: string) => {
    const note = {
      prescription_renewal_request_id: renewalRequest.id,
      note: { data: { note: text, author_uid: ownUid } },
    };
    const { data: added } = await addNote({ variables: { note } });
    if (!added?.insert_prescription_renewal_request_note_one) fail("The note wasn't saved");
  };

  return (
    <NotesPanel
      className={styles.notes}
      notes={data.prescription_renewal_request_notes}
      onSubmit={submit}
      placeholder={t("addNote")}
      fromAccount
    />
  );
}
