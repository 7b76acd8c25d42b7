/*
 * Shows a picture in a fullscreen modal and switches between two sizes on each press. The press is
 * measured against the old size, the new size is drawn at once, and the frame then scrolls to the
 * same spot.
 */
import { type MouseEvent, type ReactNode, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { useTranslation } from "react-i18next";
import { Modal } from "@/kit/modals/Modal";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./PictureWindow.module.css";

interface PictureWindowProps {
  url?: string;
  /** Stands over the picture. */
  caption?: ReactNode;
  onClose: () => void;
}

/** A picture over the whole window. A press brings that place closer, since phones can't zoom into the page. */
export function PictureWindow({ url, caption, onClose }: PictureWindowProps) {
  const { t } = useTranslation("common");
  const frame = useRef<HTMLDivElement>(null);
  const [isClose, setIsClose] = useState(false);

  const zoom = ({ clientX, clientY, currentTarget }: MouseEvent) => {
    const { left, top, width, height } = currentTarget.getBoundingClientRect();
    // Without the flush the sizes read below would still be those from before the press.
    flushSync(() => setIsClose(!isClose));
    const { scrollWidth, scrollHeight, clientWidth, clientHeight } = frame.current!;
    // Puts the pressed spot in the middle: pressed at 300 of 400, in content now 1200 wide, it
    // scrolls to 0.75 * 1200 - 200 = 700. The browser clamps what lies beyond the edges.
    frame.current!.scrollTo(
      ((clientX - left) / width) * scrollWidth - clientWidth / 2,
      ((clientY - top) / height) * scrollHeight - clientHeight / 2,
    );
  };

  return (
    <Modal open size="fullscreen" title={t("picture")} className={styles.window} onClose={onClose}>
      {caption && <div className={styles.caption}>{caption}</div>}
      <div ref={frame} className={styles.frame}>
        <button
          type="button"
          aria-label={t("enlargePicture")}
          aria-pressed={isClose}
          className={joinClasses(styles.picture, isClose && styles.close)}
          onClick={zoom}
        >
          <img src={url} alt={t("picture")} />
        </button>
      </div>
    </Modal>
  );
}
