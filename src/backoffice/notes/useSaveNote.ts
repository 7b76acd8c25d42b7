import { useRef } from "react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useReadNow } from "@/kit/data/useReadNow";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import type { note_insert_input } from "@/schema/generated/inputTypes";
import { FindNoteDocument } from "./Notes.generated";

/** Writes a note once, whatever it is about. Staff may well write the same words twice, so its id tells which it is. */
export function useSaveNote() {
  const findNote = useReadNow(FindNoteDocument, (data) => data.note[0]);
  const ownUid = useOwnUid();
  const sendOnce = useSendOnce();
  const lastId = useRef("");

  return (text: string, save: (note: note_insert_input) => Promise<unknown>) =>
    sendOnce(
      () => {
        lastId.current = crypto.randomUUID();
        return save({ id: lastId.current, note: text, author_uid: ownUid });
      },
      () => findNote({ id: lastId.current, text }),
    );
}
