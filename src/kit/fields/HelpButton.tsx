import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Popover } from "../modals/Popover";
import { joinClasses } from "../theme/joinClasses";
import styles from "./HelpButton.module.css";

interface HelpButtonProps {
  /** The label of the field that is explained. */
  about: string;
  text: ReactNode;
  className?: string;
  /** The field. */
  children: ReactNode;
}

/** Puts a "?" at the right end of a field's label; it opens an explanation below. */
export function HelpButton({ about, text, className, children }: HelpButtonProps) {
  const { t } = useTranslation("common");

  return (
    <div className={joinClasses(styles.field, className)}>
      {children}
      <Popover
        trigger={
          <button
            type="button"
            className={styles.button}
            aria-label={`${t("labelWithColon", { label: t("header.links.help") })} ${about}`}
          >
            <span aria-hidden>?</span>
          </button>
        }
        placement="bottom-end"
        aria-label={about}
        className={styles.help}
      >
        <h2 className={styles.title}>{about}</h2>
        {text}
      </Popover>
    </div>
  );
}
