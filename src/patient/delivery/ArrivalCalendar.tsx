import type { ComponentProps, ReactNode } from "react";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { DayCalendar } from "@/kit/fields/DayCalendar";
import { FieldError } from "@/kit/fields/FieldError";
import { CalendarIcon } from "@/kit/icons/pictures";
import { scrollIntoSight } from "@/kit/layout/scrollIntoSight";
import styles from "./ArrivalCalendar.module.css";

interface ArrivalCalendarProps extends ComponentProps<typeof DayCalendar> {
  /** What is wrong with the chosen day. */
  error?: string;
  /** What to know about the days. */
  children?: ReactNode;
}

/** The day on which medication arrives: where there is room, also in words beside the calendar. */
export function ArrivalCalendar({ error, children, ...calendar }: ArrivalCalendarProps) {
  const language = useLanguage();
  const { selected } = calendar;
  return (
    <div className={styles.columns}>
      <div>
        <DayCalendar {...calendar} />
        {error && (
          <FieldError ref={scrollIntoSight} role="alert">
            {error}
          </FieldError>
        )}
      </div>
      <div className={styles.words}>
        {selected && (
          <p className={styles.day}>
            <CalendarIcon aria-hidden />
            {formatDate(selected, language, "withWeekday")}
          </p>
        )}
        {children}
      </div>
    </div>
  );
}
