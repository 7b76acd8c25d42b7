/*
 * Shows in one table cell how a consultation takes place. The first check that fits decides: a
 * follow-up leaves the cell empty even if it has a booking, a booking goes before the asynchronous
 * flag, and the flag counts last. A booking carries untyped data, which BookedCall examines when
 * it fills the popover.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { Tag } from "@/kit/feedback/Tag";
import { CalendarIcon, PhoneIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import styles from "./consultationCells.module.css";
import type { ConsultationRow } from "./useUpdateConsultation";

/** How the pharmacist and the patient speak to each other. */
export function AppointmentCell({ consultation }: { consultation: ConsultationRow }) {
  const { t } = useTranslation("adminConsultations");
  const { type, booking_event, asynchronous } = consultation;
  if (type === "FOLLOW_UP") return null;
  if (booking_event) {
    return (
      <Popover
        opensOn="hover"
        trigger={
          <Tag type="info" className={styles.iconTag}>
            <CalendarIcon width={14} height={14} /> Calendly
          </Tag>
        }
      >
        <BookedCall data={booking_event.data} />
      </Popover>
    );
  }
  // Null leaves the cell empty, while false goes on to the phone tag at the end; a plain falsy
  // check would merge the two.
  if (asynchronous === null) return null;
  if (asynchronous) return <Tag type="default">{t("columns.asynchronous")}</Tag>;
  return (
    <Tag type="info" className={styles.iconTag}>
      <PhoneIcon width={14} height={14} /> {t("columns.synchronous")}
    </Tag>
  );
}

function BookedCall({ data }: { data: unknown }) {
  const language = useLanguage();
  // Null data or a missing resource ends in the empty object, so all three values are undefined
  // and the next line answers "N/A".
  const { name, start_time, end_time } = (data as { resource?: Record<string, unknown> } | null)?.resource ?? {};
  if (typeof name !== "string" || typeof start_time !== "string" || typeof end_time !== "string") return "N/A";
  return (
    <>
      <strong className={styles.callName}>{name}</strong>
      <div>
        {formatDate(start_time, language, "withTime")} - {formatDate(end_time, language, "time")}
      </div>
    </>
  );
}
