/*
 * Gives the entries of a notes feed their common frame: content with its metadata below, and room
 * for a control at the right. It holds no state and knows nothing of where a note was written.
 */
import type { ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./NoteItem.module.css";
import { PinToggle } from "./PinToggle";

interface NoteItemProps {
  status?: "danger" | "info" | "default";
  noteId?: string;
  /** Left out for an entry that cannot be pinned. */
  pinned?: boolean;
  content: ReactNode;
  metadataContent?: ReactNode;
  rightContent?: ReactNode;
}

/**
 * The pin needs both an id and a `pinned` value. False still shows it, as a note that can be
 * pinned; undefined leaves it out.
 */
export function NoteItem({
  status = "default",
  noteId,
  pinned,
  content,
  metadataContent,
  rightContent,
}: NoteItemProps) {
  return (
    <div className={joinClasses(styles.note, styles[status])}>
      <div className={styles.text}>
        <div className={styles.content}>
          {noteId && pinned !== undefined && <PinToggle noteId={noteId} pinned={pinned} />}
          {content}
        </div>
        <div className={styles.metadata}>{metadataContent}</div>
      </div>
      {rightContent}
    </div>
  );
}
