/*
 * Wraps a form field and adds a button that toggles an explanation. One piece of state decides
 * whether the explanation is rendered, and the button, a click elsewhere and the Escape key all
 * act on it.
 */
import { type ReactNode, useEffect, useId, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useClickOutside } from "@/kit/modals/useClickOutside";
import { joinClasses } from "@/kit/theme/joinClasses";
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
  const [isOpen, setIsOpen] = useState(false);
  // Links the button to the section through aria-controls, which is set only while the section
  // exists.
  const id = useId();
  // Covers the button as well as the explanation. Were the button outside, pressing it while open
  // could close the section and then open it again.
  const root = useRef<HTMLDivElement>(null);
  useClickOutside(root, () => setIsOpen(false));

  // The key is listened for on the document, so it works wherever the focus is. The listener
  // exists only while the explanation is open, and the cleanup also removes it on unmounting.
  useEffect(() => {
    if (!isOpen) return;
    const closeOnEscape = (event: KeyboardEvent) => event.key === "Escape" && setIsOpen(false);
    document.addEventListener("keydown", closeOnEscape);
    return () => document.removeEventListener("keydown", closeOnEscape);
  }, [isOpen]);

  return (
    <div className={joinClasses(styles.field, className)}>
      {children}
      <div ref={root}>
        <button
          type="button"
          className={styles.button}
          aria-label={`${t("header.links.help")}: ${about}`}
          aria-expanded={isOpen}
          aria-controls={isOpen ? id : undefined}
          onClick={() => setIsOpen(!isOpen)}
        >
          <span aria-hidden>?</span>
        </button>
        {isOpen && (
          <section id={id} className={styles.help} aria-label={about}>
            <h2 className={styles.title}>{about}</h2>
            {text}
          </section>
        )}
      </div>
    </div>
  );
}
