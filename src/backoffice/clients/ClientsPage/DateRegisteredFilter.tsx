/*
 * Shows the chosen registration day as a pill and turns a choice in its popover into the text that
 * readDateFilter parses. That text is the value of a single date_filter entry among the selected
 * filters. A choice replaces the entry through onFilterChanged, closing the pill calls
 * onApplyFilters, and clearing it drops the entry and applies the rest in one call.
 */
import { format, isToday } from "date-fns";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { getChosenValues } from "@/kit/data/ColumnFilter";
import { lazyPart } from "@/kit/late/lazyPart";
import type { FilterBarProps } from "@/kit/table/FilterBarContext";
import { FilterPill } from "@/kit/table/FilterPill";
import { type DateFilterOption, dateFilterTexts, readDateFilter } from "./clientFilters";

/** Few open it, and the calendar is big. */
const DateRegisteredPopover = lazyPart(async () => (await import("./DateRegisteredPopover")).DateRegisteredPopover);

type DateRegisteredFilterProps = Omit<FilterBarProps, "filters">;

/** The pill of the day on which clients came: on it, before or after it. */
export function DateRegisteredFilter({ selectedFilters, ...filterBar }: DateRegisteredFilterProps) {
  const { t } = useTranslation(["adminClients", "common"]);
  const language = useLanguage();
  const [chosen] = getChosenValues(selectedFilters, "date_filter");
  // Either is undefined if the text is malformed. The pill then shows no value, but can still be
  // cleared.
  const { option, date } = readDateFilter(chosen);
  // A tab or a bookmark keeps the "Today" of another day.
  const isPast = option === "TODAY" && date && !isToday(date);
  // The callbacks take the whole list of filters, so the others must be handed back with each
  // change.
  const otherFilters = selectedFilters.filter(({ id }) => id !== "date_filter");

  const handleChange = (newOption: DateFilterOption, newDate: Date) => {
    // The day is written in local time, as parseISO reads it back: BEFORE with 5 January 2024
    // gives "created_at|BEFORE|2024-01-05".
    const value = `created_at|${newOption}|${format(newDate, "yyyy-MM-dd")}`;
    filterBar.onFilterChanged([...otherFilters, { id: "date_filter", value }]);
  };

  return (
    <FilterPill
      label={t("dateRegistered")}
      value={
        option &&
        date && <strong>{`${isPast ? "" : t(dateFilterTexts[option])} ${formatDate(date, language)}`.trim()}</strong>
      }
      onClear={chosen ? () => filterBar.handleFilterChangeAndApplyFilters(otherFilters) : undefined}
      onClose={filterBar.onApplyFilters}
      placement="bottom-end"
    >
      <DateRegisteredPopover option={isPast ? "EXACT" : option} date={date} onChange={handleChange} />
    </FilterPill>
  );
}
