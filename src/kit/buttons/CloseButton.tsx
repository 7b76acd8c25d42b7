import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { CloseIcon } from "@/kit/icons/pictures";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./CloseButton.module.css";

/** The cross of a window or a notice, in the colour of the text around it. */
export function CloseButton({ className, ...attributes }: ComponentProps<"button">) {
  const { t } = useTranslation("common");
  return (
    <button type="button" aria-label={t("close")} className={joinClasses(styles.button, className)} {...attributes}>
      <CloseIcon width={22} height={22} />
    </button>
  );
}
