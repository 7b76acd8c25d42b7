/*
 * Deletes one note after a confirmation, with a loader on the button meanwhile. It doesn't touch
 * the list around it, which has to learn of the change through its own query.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { IconButton } from "@/kit/buttons/IconButton";
import { TrashIcon } from "@/kit/icons/pictures";
import { SoftDeleteNoteDocument } from "./Notes.generated";

export function DeleteNoteButton({ noteId }: { noteId: string }) {
  const { t } = useTranslation("adminClients");
  const { runAction, isRunning } = useRunningAction();
  const [deleteNote] = useMutation(SoftDeleteNoteDocument);

  const handleClick = () => {
    if (!window.confirm(t("notes.confirmNoteDeletion"))) return;
    runAction(async () => {
      const { data } = await deleteNote({ variables: { id: noteId } });
      // The mutation can succeed without finding a row, and then answers null. Throwing turns that
      // into a failed action instead of a silent one.
      if (!data?.update_note_by_pk) fail("The note wasn't deleted");
    });
  };

  return (
    <IconButton
      compact
      label={t("notes.delete")}
      icon={<TrashIcon width={16} height={16} />}
      loading={isRunning}
      onClick={handleClick}
    />
  );
}
