/*
 * Lets staff choose a property and a direction in one pill, and keeps both in a single filter such
 * as "created_at:DESC". The component has no state of its own: it reads the choice back from the
 * selected filters. Choosing only changes that selection, and closing the pill applies it.
 */
import { useTranslation } from "react-i18next";
import type { FilterBarProps } from "@/kit/table/FilterBarContext";
import { FilterChoices } from "@/kit/table/FilterChoices";
import { FilterPill } from "@/kit/table/FilterPill";
import styles from "./OrderSortControl.module.css";
import { orderSortProperties, readSort, sortDirections } from "./ordersDashboardFilters";

/**
 * Needs an entry for each of the orderSortProperties, since the pill and the choices take their
 * texts from here.
 */
const propertyTexts = {
  created_at: "orders.createdAt",
  planned_arrival_date: "orders.plannedArrivalDate",
} as const;
const arrows = { ASC: "↑", DESC: "↓" };

/** By what the list is ordered, and which way. */
export function OrderSortControl({ selectedFilters, ...filterBar }: Omit<FilterBarProps, "filters">) {
  const { t } = useTranslation("opsManager");
  const { property, direction } = readSort(selectedFilters);
  // The old sort is taken out first, so that there is one at most.
  const otherFilters = selectedFilters.filter(({ id }) => id !== "sort");

  // Changes one part and keeps the other: "created_at:ASC" becomes "created_at:DESC" when DESC is
  // chosen. With nothing chosen before, the value is ":DESC", which readSort takes as a direction
  // without a property.
  const choose = (sort: { property?: string; direction?: string }) => {
    const value = `${sort.property ?? property ?? ""}:${sort.direction ?? direction ?? ""}`;
    filterBar.onFilterChanged([...otherFilters, { id: "sort", value }]);
  };
  // Applies at once, without waiting for the pill to close.
  const clear = () => filterBar.handleFilterChangeAndApplyFilters(otherFilters);

  return (
    <FilterPill
      label={t("orders.orderBy")}
      value={property && direction && <strong>{`${t(propertyTexts[property])} ${arrows[direction]}`}</strong>}
      onClear={property && direction ? clear : undefined}
      onClose={filterBar.onApplyFilters}
      placement="bottom-end"
    >
      <div className={styles.columns}>
        <FilterChoices
          label={t("orders.orderBy")}
          options={orderSortProperties.map((value) => ({ value, label: t(propertyTexts[value]) }))}
          value={property}
          onChange={(chosen) => choose({ property: chosen })}
        />
        <FilterChoices
          label={t("orders.orderBy")}
          options={sortDirections.map((value) => ({ value, label: `${t(`orders.${value}`)} ${arrows[value]}` }))}
          value={direction}
          onChange={(chosen) => choose({ direction: chosen })}
        />
      </div>
    </FilterPill>
  );
}
