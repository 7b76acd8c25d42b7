import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import styles from "./DatesWarning.module.css";

/** Under the calendar, so that the days come first. */
export function DatesWarning() {
  const { t } = useTranslation("orders");
  return (
    <Notice type="warning" icon="warning" className={styles.notice}>
      {t("delivery.date.warning.message")}
    </Notice>
  );
}
