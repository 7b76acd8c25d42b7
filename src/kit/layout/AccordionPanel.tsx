import { Activity, type ReactNode, useId, useState } from "react";
import { ChevronDownIcon } from "@/kit/icons/pictures";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./AccordionPanel.module.css";

interface AccordionPanelProps {
  title: ReactNode;
  /** Stands at the right end of the title, and doesn't fold the panel: buttons, a menu. */
  rightContent?: ReactNode;
  /** How it begins. */
  defaultOpen?: boolean;
  /** Given together with `onOpenChange` by whoever keeps it, in the address for instance. */
  open?: boolean;
  onOpenChange?: (isOpen: boolean) => void;
  className?: string;
  children: ReactNode;
}

/** A block that folds under its title. Several in a row make an accordion; each folds by itself and keeps what it holds. */
export function AccordionPanel({
  title,
  rightContent,
  defaultOpen = false,
  open,
  onOpenChange,
  className,
  children,
}: AccordionPanelProps) {
  const [isOpenHere, setIsOpenHere] = useState(defaultOpen);
  const isOpen = open ?? isOpenHere;
  const [wasOpened, setWasOpened] = useState(isOpen);
  const contentId = useId();
  if (isOpen && !wasOpened) setWasOpened(true);

  const toggle = () => {
    setIsOpenHere(!isOpen);
    onOpenChange?.(!isOpen);
  };

  return (
    <section className={joinClasses(styles.panel, className)}>
      <header className={styles.header}>
        <h2 className={styles.heading}>
          <button
            type="button"
            className={styles.title}
            aria-expanded={isOpen}
            aria-controls={contentId}
            onClick={toggle}
          >
            <ChevronDownIcon className={styles.arrow} />
            <span>{title}</span>
          </button>
        </h2>
        {rightContent && <div className={styles.rightContent}>{rightContent}</div>}
      </header>
      {wasOpened && (
        <Activity mode={isOpen ? "visible" : "hidden"}>
          <div id={contentId} className={styles.content}>
            {children}
          </div>
        </Activity>
      )}
    </section>
  );
}
