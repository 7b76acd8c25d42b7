/*
 * Holds the filter sets behind the daily rounds and recognises a round again from the filters in
 * use. A name picks its preset, to which the default filters are added; the way back builds the
 * full preset of one name after another and compares it with the current filters as text. Which
 * round is shown is therefore not stored here, but follows from the filters.
 */
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import { ORDERS_DASHBOARD_DEFAULT_FILTERS } from "./ordersDashboardFilters";

export const ordersQuickFilters = [
  "inProgress",
  "toContactForConfirmation",
  "toContactForPayment",
  "toRenew",
  "toCancel",
] as const;

type OrdersQuickFilter = (typeof ordersQuickFilters)[number];

/**
 * The filter ids that count in the comparison. A filter with another id makes no difference to it,
 * so an id that is new in a preset has to be added here as well.
 */
const keys = ["progression", "payment", "carrier", "shipping_date", "sort"];

const presets: Record<OrdersQuickFilter, ColumnFilter[]> = {
  inProgress: [
    { id: "progression", value: ["PREPARATION_IN_PROGRESS", "DELIVERY_IN_PROGRESS"] },
    { id: "payment", value: ["PAID", "OVERPAID"] },
  ],
  // Without an address or a telephone number, the first order of somebody waits for a call as well.
  toContactForConfirmation: [{ id: "progression", value: ["PENDING_CONFIRMATION", "INCOMPLETE_PROFILE"] }],
  toContactForPayment: [
    { id: "progression", value: ["milestone:RENEWED", "milestone:VERIFIED"] },
    { id: "payment", value: ["ON_HOLD", "OVERPAID", "PAYMENT_ERROR", "PENDING"] },
  ],
  toRenew: [{ id: "progression", value: ["milestone:CONFIRMED"] }],
  toCancel: [
    { id: "shipping_date", value: "more_than_7_days_ago" },
    {
      id: "progression",
      value: [
        "PENDING_CONFIRMATION",
        "INCOMPLETE_PROFILE",
        "flag:CONTACTED_FOR_CONFIRMATION",
        "milestone:CONFIRMED",
        "RENEWAL_IN_PROGRESS",
        "flag:WAITING_ON_CLIENT",
        "flag:WAITING_ON_PHARMACIST",
        "flag:WAITING_ON_PRESCRIPTION",
        "flag:RENEWAL_TOO_EARLY",
        "milestone:RENEWED",
        "PREPARATION_IN_PROGRESS",
        "flag:MISSING_PRODUCT",
        "flag:EVALUATION_REQUIRED",
        "milestone:VERIFIED",
      ],
    },
    { id: "payment", value: ["PENDING", "ON_HOLD", "PAYMENT_ERROR", "NOT_INVOICED"] },
  ],
};

/** Takes the place of all filters: one of the daily rounds. */
export function ordersQuickFilterPreset(quickFilter: OrdersQuickFilter): ColumnFilter[] {
  // The array is new on each call, but its filter objects are the shared ones, so callers mustn't
  // change them in place.
  return [...presets[quickFilter], ...ORDERS_DASHBOARD_DEFAULT_FILTERS];
}

/** Which round the list shows, whatever led to it. */
export function findQuickFilter(filters: ColumnFilter[]) {
  // The first match in the order of the names wins; undefined when the filters fit no round.
  return ordersQuickFilters.find((name) => describe(ordersQuickFilterPreset(name)) === describe(filters));
}

/**
 * Makes the order of filters and of values irrelevant: PAID, OVERPAID and OVERPAID, PAID give the
 * same text.
 */
function describe(filters: ColumnFilter[]) {
  return JSON.stringify(keys.map((key) => getChosenValues(filters, key).toSorted()));
}
