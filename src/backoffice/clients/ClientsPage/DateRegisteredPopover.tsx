/*
 * Offers the kinds of date filter beside a calendar and reports a full pair of option and day,
 * whichever of the two is used. It keeps no state: the choice comes in as props and goes out
 * through onChange.
 */
import { isToday } from "date-fns";
import { useTranslation } from "react-i18next";
import { DayCalendar } from "@/kit/fields/DayCalendar";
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

  // TODAY brings the present day, and so does any option while no day is chosen; otherwise the day
  // stays.
  const chooseOption = (newOption: DateFilterOption) =>
    onChange(newOption, newOption === "TODAY" || !date ? new Date() : date);
  const chooseDay = (day: Date) => {
    // TODAY can't go with another day, so after TODAY a click on yesterday gives EXACT, while
    // BEFORE stays BEFORE.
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
      <DayCalendar fontSize={14} showOutsideDays defaultMonth={date} selected={date} onSelect={chooseDay} />
    </div>
  );
}
