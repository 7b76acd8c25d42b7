/*
 * Draws a call to action as one wide button, with the title and children as its text and a picture
 * looked up by name at its end. Remaining attributes, the click handler among them, go to that
 * button. A second button for dismissing follows it when the caller gives `onDismiss` and the
 * session isn't a parent's.
 */
import type { ComponentProps, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "@/core/session/useAuth";
import { ChevronRightIcon } from "@/kit/icons/pictures";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Banner.module.css";
import { bannerPictures } from "./bannerPictures";
import { TextButton } from "./TextButton";

interface BannerProps extends Omit<ComponentProps<"button">, "type" | "title"> {
  type: "danger" | "success" | "warning" | "info" | "turquoise";
  title?: ReactNode;
  backgroundIcon?: string;
  onDismiss?: () => void;
}

/** A call to action of the home screen, pressed as a whole. */
export function Banner({
  type,
  title,
  backgroundIcon = "",
  onDismiss,
  className,
  children,
  ...attributes
}: BannerProps) {
  const { t } = useTranslation("common");
  const { isParentSession } = useAuth();
  // A name without an entry gives undefined; the picture's span is then drawn empty.
  const Picture = bannerPictures[backgroundIcon];

  // The dismiss button is a sibling: a button may not contain another, and its click must not
  // press the banner.
  return (
    <>
      <button type="button" className={joinClasses(styles.banner, styles[type], className)} {...attributes}>
        <span className={styles.text}>
          <span className={styles.title}>{title}</span>
          <span>{children}</span>
        </span>
        <ChevronRightIcon className={styles.chevron} />
        <span className={styles.picture}>{Picture && <Picture />}</span>
      </button>
      {onDismiss && !isParentSession && (
        <TextButton color="secondary" className={styles.dismiss} onClick={onDismiss}>
          {t("stopShowing")}
        </TextButton>
      )}
    </>
  );
}
