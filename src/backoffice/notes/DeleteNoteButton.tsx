import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { IconButton } from "@/kit/buttons/IconButton";
import { TrashIcon } from "@/kit/icons/pictures";
import { SoftDeleteNoteDocument } from "./Notes.generated";

export function DeleteNoteButton({ noteId }: { noteId: string }) {
  const { t } = useTranslation("adminClients");
  const { runAction, isRunning } = useRunningAction();
  const [deleteNote] = useMutation(SoftDeleteNoteDocument);

  const handleClick = () => {
    if (window.confirm(t("notes.confirmNoteDeletion"))) runAction(() => deleteNote({ variables: { id: noteId } }));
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
