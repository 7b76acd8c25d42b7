/*
 * Feeds the notes panel with the notes of one client's account and saves new ones to it. The live
 * query supplies the list, and the note from the introduction call is put before it as an entry of
 * its own. A new note isn't added to the list by hand: it appears when the query brings it.
 */
import { useMutation } from "@apollo/client/react";
import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { Loader } from "@/kit/feedback/Loader";
import type { note_insert_input } from "@/schema/generated/inputTypes";
import { AccountNotesDocument, AddAccountNoteDocument } from "./AccountNotesPanel.generated";
import type { BackOfficeNote } from "./BackOfficeNote";
import { NotesPanel } from "./NotesPanel";
import { sortAccountNotes } from "./sortAccountNotes";

interface AccountNotesPanelProps
  extends Omit<ComponentProps<typeof NotesPanel>, "notes" | "onSubmit" | "fromAccount" | "about"> {
  /**
   * Selects the notes, goes into each new one, and is part of the name under which an unsent text
   * is kept.
   */
  accountUid: string;
  /** What was written down during the introduction call stands above all others. */
  introCallNote?: string | null;
}

/** What staff noted about a client, as it is written by whoever works on their file. */
export function AccountNotesPanel({ accountUid, introCallNote, ...panelProps }: AccountNotesPanelProps) {
  const { t } = useTranslation("adminClients");
  const { data, error } = useLiveQuery(AccountNotesDocument, { variables: { accountUid } });
  const [addNote] = useMutation(AddAccountNoteDocument);

  // An error counts as long as there is nothing to show. Once notes were read, a later failure
  // leaves them on screen.
  if (!data && error) throw error;
  if (!data) return <Loader />;

  const introCallNotes: BackOfficeNote[] = introCallNote
    ? [{ __typename: "intro_call_note", note: introCallNote }]
    : [];

  const submit = async (note: note_insert_input) => {
    // The note is inserted together with the row that ties it to the account, in one mutation.
    const variables = { note: { account_uid: accountUid, note: { data: note } } };
    const { data: added } = await addNote({ variables });
    // Throwing is what tells the composer to give the text back; an answer without a row would
    // otherwise pass for a saved note.
    if (!added?.insert_patient_note_one) fail("The note wasn't saved");
  };

  return (
    <NotesPanel
      {...panelProps}
      about={`account-${accountUid}`}
      notes={[...introCallNotes, ...sortAccountNotes(data.patient_notes)]}
      onSubmit={submit}
      placeholder={t("notes.add")}
      fromAccount
    />
  );
}
