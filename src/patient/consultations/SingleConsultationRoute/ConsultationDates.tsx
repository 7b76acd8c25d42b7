/*
 * Shows a calendar icon beside two lines about a consultation: the day it started, written as a
 * full date, and how long ago it last changed. Both times arrive as strings and are put into words
 * in the current language before the translated sentences take them in.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatTimeAgo } from "@/core/utilities/formatTimeAgo";
import { CalendarIcon } from "@/kit/icons/pictures";
import styles from "./ConsultationDates.module.css";

interface ConsultationDatesProps {
  startedOn: string;
  updated: string;
}

export function ConsultationDates({ startedOn, updated }: ConsultationDatesProps) {
  const { t } = useTranslation("consultations");
  const language = useLanguage();
  return (
    <div className={styles.dates}>
      <CalendarIcon width={28} height={28} />
      <div>
        <p className={styles.start}>
          {t("yourConsultation.startedOn", { date: formatDate(startedOn, language, "full") })}
        </p>
        <p className={styles.update}>{t("yourConsultation.updated", { date: formatTimeAgo(updated, language) })}</p>
      </div>
    </div>
  );
}
