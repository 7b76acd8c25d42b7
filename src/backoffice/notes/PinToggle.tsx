/*
 * Draws the button that pins or unpins a note; its look follows the pinned prop alone, so it turns
 * only when the parent passes a new value.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { IconButton } from "@/kit/buttons/IconButton";
import { onFirstClick } from "@/kit/buttons/onFirstClick";
import { PushPinFilledIcon, PushPinIcon } from "@/kit/icons/pictures";
import { UpdateNoteDocument } from "./Notes.generated";
import styles from "./PinToggle.module.css";

export function PinToggle({ noteId, pinned }: { noteId: string; pinned: boolean }) {
  const { t } = useTranslation("adminClients");
  const { runAction, isRunning } = useRunningAction();
  const [updateNote] = useMutation(UpdateNoteDocument);

  const toggle = () =>
    runAction(async () => {
      // No time is taken from the browser's clock: the text "now()" goes out as it stands, and
      // null takes the pin away.
      const variables = { note_id: noteId, note: { pinned_at: pinned ? null : "now()" } };
      const { data } = await updateNote({ variables });
      // An update by primary key that finds no row answers null without an error, so a note that
      // is gone has to be made a failure here.
      if (!data?.update_note_by_pk) fail("The note wasn't changed");
    });

  return (
    <IconButton
      compact
      className={pinned ? styles.pinned : styles.loose}
      label={t(pinned ? "notes.unpin" : "notes.pin")}
      aria-pressed={pinned}
      icon={pinned ? <PushPinFilledIcon width={16} height={16} /> : <PushPinIcon width={16} height={16} />}
      disabled={isRunning}
      onClick={onFirstClick(toggle)}
    />
  );
}
