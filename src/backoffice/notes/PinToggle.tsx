import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { IconButton } from "@/kit/buttons/IconButton";
import { PinFilledIcon, PinOutlineIcon } from "@/kit/icons/pictures";
import { UpdateNoteDocument } from "./Notes.generated";
import styles from "./PinToggle.module.css";

export function PinToggle({ noteId, pinned }: { noteId: string; pinned: boolean }) {
  const { t } = useTranslation("adminClients");
  const { runAction, isRunning } = useRunningAction();
  const [updateNote] = useMutation(UpdateNoteDocument);

  const toggle = () =>
    runAction(() => updateNote({ variables: { note_id: noteId, note: { pinned_at: pinned ? null : "now()" } } }));

  return (
    <IconButton
      compact
      className={pinned ? styles.pinned : styles.loose}
      label={t(pinned ? "notes.unpin" : "notes.pin")}
      aria-pressed={pinned}
      icon={pinned ? <PinFilledIcon width={16} height={16} /> : <PinOutlineIcon width={16} height={16} />}
      disabled={isRunning}
      onClick={toggle}
    />
  );
}
