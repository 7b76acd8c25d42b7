import "react-day-picker/style.css";
import { getMonth, startOfDay } from "date-fns";
import type { ComponentProps, CSSProperties } from "react";
import { DayPicker } from "react-day-picker";
import { frCA } from "react-day-picker/locale/fr-CA";
import { useLanguage } from "@/core/translation/useLanguage";
import { dayPickerMonthsFr, WEEKDAYS_SHORT } from "./calendarNames";
import styles from "./DayCalendar.module.css";

type CalendarProps = ComponentProps<typeof DayPicker>;

interface DayCalendarProps
  extends Pick<CalendarProps, "disabled" | "defaultMonth" | "startMonth" | "endMonth" | "showOutsideDays"> {
  selected?: Date;
  /** Given the day's first moment, so that it can be compared with other days. */
  onSelect: (day: Date) => void;
  /** In pixels. */
  fontSize?: number;
}

/** A month of days, of which one is chosen. Every month is as high as the highest. */
export function DayCalendar({ selected, onSelect, fontSize = 18, ...props }: DayCalendarProps) {
  const language = useLanguage();
  const isFrench = language === "fr";

  return (
    <div className={styles.calendar} style={{ "--calendar-font-size": `${fontSize}px` } as CSSProperties}>
      <DayPicker
        mode="single"
        required
        fixedWeeks
        locale={isFrench ? frCA : undefined}
        formatters={{
          formatWeekdayName: (day) => WEEKDAYS_SHORT[language][day.getDay()]!,
          ...(isFrench && {
            formatCaption: (month) => `${dayPickerMonthsFr[getMonth(month)]} ${month.getFullYear()}`,
          }),
        }}
        selected={selected}
        onSelect={(day) => onSelect(startOfDay(day))}
        {...props}
      />
    </div>
  );
}
