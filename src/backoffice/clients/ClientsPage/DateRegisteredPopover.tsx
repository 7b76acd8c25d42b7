import { isToday } from "date-fns";
import { enCA } from "date-fns/locale/en-CA";
import { frCA } from "date-fns/locale/fr-CA";
import { DayPicker } from "react-day-picker";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { dayPickerMonthsFr, WEEKDAYS_SHORT } from "@/domain/delivery/calendarNames";
import { dayPickerStyles } from "@/kit/fields/dayPickerStyles";
import { FilterChoices } from "@/kit/table/FilterChoices";
import { type DateFilterOption, dateFilterOptions, dateFilterTexts } from "./clientFilters";
import styles from "./DateRegisteredPopover.module.css";

interface DateRegisteredPopoverProps {
  option: DateFilterOption | undefined;
  date: Date | undefined;
  onChange: (option: DateFilterOption, date: Date) => void;
}

/** How, and on which day. Either choice completes the other one. */
export function DateRegisteredPopover({ option, date, onChange }: DateRegisteredPopoverProps) {
  const { t } = useTranslation(["adminClients", "common"]);
  const language = useLanguage();

  const chooseOption = (newOption: DateFilterOption) =>
    onChange(newOption, newOption === "TODAY" || !date ? new Date() : date);
  const chooseDay = (day: Date) => {
    const kept = option && option !== "TODAY" ? option : "EXACT";
    onChange(isToday(day) ? "TODAY" : kept, day);
  };

  return (
    <div className={styles.columns}>
      <FilterChoices
        label={t("dateRegistered")}
        options={dateFilterOptions.map((value) => ({ value, label: t(dateFilterTexts[value]) }))}
        value={option}
        onChange={chooseOption}
      />
      <div {...dayPickerStyles(14)}>
        <DayPicker
          mode="single"
          required
          showOutsideDays
          locale={language === "fr" ? frCA : enCA}
          formatters={{
            formatWeekdayName: (day) => WEEKDAYS_SHORT[language][day.getDay()]!,
            ...(language === "fr" && {
              formatCaption: (month) => `${dayPickerMonthsFr[month.getMonth()]} ${month.getFullYear()}`,
            }),
          }}
          defaultMonth={date}
          selected={date}
          onSelect={chooseDay}
        />
      </div>
    </div>
  );
}
