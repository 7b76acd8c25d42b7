/*
 * Translates the dashboard's filters into the condition and the sorting of its query. Each filter
 * has a function that answers a list of conditions, empty when nothing is chosen, and
 * buildOrdersDashboardVariables joins them all with "and". Within a filter the chosen values are
 * alternatives. The progression is worked out from the order's dates, its flag and its shipment,
 * so its cases have to agree with what getProgressionSteps shows.
 */
import { format, startOfDay, subDays, subMonths } from "date-fns";
import { fail } from "@/core/utilities/fail";
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import {
  config_invoice_status_enum,
  type config_order_flag_enum,
  config_shipment_provider_enum,
} from "@/schema/generated/enumerations";
import type { orders_dashboard_bool_exp, orders_dashboard_order_by } from "@/schema/generated/inputTypes";
import { CONFIRMATION_FLAGS, PREPARATION_FLAGS, RENEWAL_FLAGS } from "../lifecycle/orderFlags";

type Where = orders_dashboard_bool_exp;

/**
 * The soonest arrival comes first.
 */
export const ORDERS_DASHBOARD_DEFAULT_FILTERS: ColumnFilter[] = [{ id: "sort", value: "planned_arrival_date:ASC" }];

/** Carriers with a filter of their own; the last one stands for all others as well. */
export const ORDERS_DASHBOARD_CARRIERS = [
  "PUROLATOR",
  "VAISTAT",
  "INTELCOM",
  "CANADA_POST",
  "XPEDIGO",
  "OTHER",
] as const satisfies config_shipment_provider_enum[];

/**
 * These names go into the query as they are, so each must be a column that it can sort by.
 */
export const orderSortProperties = ["created_at", "planned_arrival_date"] as const;
export const sortDirections = ["ASC", "DESC"] as const;

/** An error of the insurance has no filter: such an order counts as being renewed. */
export const filteredRenewalFlags = RENEWAL_FLAGS.filter((flag) => flag !== "INSURANCE_ERROR");

const isNull = { _is_null: true };
const isSet = { _is_null: false };

/**
 * Asks for all three dates, which keeps orders of an earlier stage out even if they have a parcel.
 */
const isVerified: Where = { confirmed_at: isSet, renewed_at: isSet, verified_at: isSet };
/** A parcel that doesn't exist has no status, and so none that differs. */
const isOnItsWay: Where = { shipment_status: { _neq: "DELIVERED" }, shipment_is_lost: { _eq: false } };

/** What the address asks for, as the back end takes it. Orders that should have arrived long ago are left out. */
export function buildOrdersDashboardVariables(filters: ColumnFilter[]) {
  // An order has to meet every filter: "PAID" and "PUROLATOR" together find only paid orders that
  // go with that carrier.
  const conditions = [
    ...getProgressionConditions(getChosenValues(filters, "progression")),
    ...getPaymentConditions(getChosenValues(filters, "payment")),
    ...getCarrierConditions(getChosenValues(filters, "carrier", config_shipment_provider_enum)),
    ...getShippingDateConditions(getChosenValues(filters, "shipping_date")),
  ];
  // These limits hold whatever is chosen. On 15 June the list goes back to 15 March, and an order
  // without a planned day isn't found, as null is never at or after a date.
  const where: Where = {
    planned_arrival_date: { _gte: formatDay(subMonths(startOfDay(new Date()), 3)) },
    deleted_at: isNull,
    patient: { deleted_at: isNull },
    ...(conditions.length > 0 && { _and: conditions }),
  };
  return { where, orderBy: getOrder(readSort(filters)) };
}

/** Reads "planned_arrival_date:ASC", of which either part may be missing. */
export function readSort(filters: ColumnFilter[]) {
  // Unknown names become undefined, so text from the address can't reach the sorting.
  // "created_at:" gives the property and no direction.
  const [property, direction] = (getChosenValues(filters, "sort")[0] ?? "").split(":");
  return {
    property: orderSortProperties.find((known) => known === property),
    direction: sortDirections.find((known) => known === direction),
  };
}

/** Among equals, what presses most comes first. */
function getOrder({ property, direction }: ReturnType<typeof readSort>): orders_dashboard_order_by[] | undefined {
  // Half a choice leaves the sequence to the back end.
  if (!property || !direction) return undefined;
  // "planned_arrival_date:DESC" sorts by the latest day and then by the highest score, with orders
  // that have no score at the end of their day.
  return [{ [property]: direction === "ASC" ? "asc" : "desc" }, { score: "desc_nulls_last" }];
}

function getProgressionConditions(values: string[]): Where[] {
  // No choice must add no condition at all, since an "or" without alternatives matches nothing.
  if (values.length === 0) return [];
  // "flag:MISSING_PRODUCT" becomes "MISSING_PRODUCT". Flags are gathered apart from the other
  // values, because those of one stage share a condition.
  const flags = values.flatMap((value) => (value.startsWith("flag:") ? value.slice("flag:".length) : []));
  const alternatives = [
    ...values.flatMap((value) => (value.startsWith("flag:") ? [] : getAlternatives(value))),
    ...getFlagAlternatives(flags),
  ];
  // Cancelled orders stay out until they are asked for. Then the exclusion has to go, as no order
  // could be cancelled and not cancelled at once.
  const isCancelledWanted = values.some((value) => value.startsWith("cancelled:"));
  const isNotCancelled: Where = { status: { _nin: ["ADMIN_CANCELLED", "CLIENT_CANCELLED"] }, cancelled_at: isNull };
  return isCancelledWanted ? [{ _or: alternatives }] : [isNotCancelled, { _or: alternatives }];
}

function getAlternatives(value: string): Where[] {
  switch (value) {
    case "cancelled:admin":
      // Either sign is enough: the status, or an admin recorded as the one who cancelled. The
      // empty object sets no demands on that admin beyond being there.
      return [{ status: { _eq: "ADMIN_CANCELLED" } }, { cancelled_by: { admin: {} } }];
    case "cancelled:patient":
      return [{ status: { _eq: "CLIENT_CANCELLED" } }, { cancelled_by: { patient: {} } }];

    case "milestone:CONFIRMED":
      // A milestone means this far and no further, so the later dates and the shipment must be
      // missing.
      return [{ confirmed_at: isSet, renewed_at: isNull, verified_at: isNull, shipment_status: isNull }];
    case "milestone:RENEWED":
      return [{ renewed_at: isSet, verified_at: isNull, shipment_status: isNull }];
    case "milestone:VERIFIED":
      return [{ verified_at: isSet, shipment_status: isNull }];
    case "milestone:DELIVERED":
      // A lost parcel counts as lost, whatever its status says.
      return [{ shipment_status: { _eq: "DELIVERED" }, shipment_is_lost: { _eq: false } }];

    case "INCOMPLETE_PROFILE":
      return [{ confirmed_at: isNull, is_profile_complete: { _eq: false } }];
    case "PENDING_CONFIRMATION":
      // The spread brings in an "_or" of its own, so a second one in the same object would
      // overwrite it.
      return [{ confirmed_at: isNull, is_profile_complete: { _eq: true }, ...hasNoFlagAmong(CONFIRMATION_FLAGS) }];
    case "RENEWAL_IN_PROGRESS":
      // Uses the list without "INSURANCE_ERROR", so orders with that flag are found here.
      return [{ confirmed_at: isSet, renewed_at: isNull, ...hasNoFlagAmong(filteredRenewalFlags) }];
    case "PREPARATION_IN_PROGRESS":
      return [{ confirmed_at: isSet, renewed_at: isSet, verified_at: isNull, ...hasNoFlagAmong(PREPARATION_FLAGS) }];
    case "DELIVERY_IN_PROGRESS":
      // Two alternatives, because an order without a parcel has no status and fails the conditions
      // of isOnItsWay.
      return [
        { ...isVerified, shipment_status: isNull },
        { ...isVerified, ...isOnItsWay, shipment_label_printed_at: isNull },
      ];
    case "SHIPPING_LABEL_PRINTED":
      return [{ ...isVerified, ...isOnItsWay, shipment_label_printed_at: isSet }];
    case "PACKAGE_LOST":
      return [{ shipment_is_lost: { _eq: true } }];
    case "NO_SHIPMENT":
      return [{ shipment_status: isNull }];
    default:
      // Each value that the progression filter offers needs a case above, apart from those that
      // start with "flag:".
      return fail(`${value} is not implemented`);
  }
}

function hasNoFlagAmong(flags: readonly config_order_flag_enum[]): Where {
  // A missing flag has to be named separately: "not in" doesn't hold for null, and orders without
  // a flag would be lost.
  return { _or: [{ flag: isNull }, { flag: { _nin: [...flags] } }] };
}

/** A flag counts in its own stage only. */
function getFlagAlternatives(chosen: string[]): Where[] {
  // The dates pin down the stage, so a flag left over from an earlier one no longer counts.
  const stages: [readonly config_order_flag_enum[], Where][] = [
    [CONFIRMATION_FLAGS, { confirmed_at: isNull }],
    [filteredRenewalFlags, { confirmed_at: isSet, renewed_at: isNull }],
    [PREPARATION_FLAGS, { confirmed_at: isSet, renewed_at: isSet, verified_at: isNull }],
  ];
  return stages.flatMap(([flags, stage]) => {
    // A stage with none of the chosen flags adds no alternative, and one with several takes them
    // in a single condition.
    const wanted = flags.filter((flag) => chosen.includes(flag));
    return wanted.length > 0 ? { flag: { _in: wanted }, ...stage } : [];
  });
}

function getPaymentConditions(values: string[]): Where[] {
  const isNotInvoiced: Where = { invoice_status: isNull };
  // "NOT_INVOICED" stands for a missing status and is looked up separately below. With "PAID"
  // beside it, the result is one condition that allows either.
  const statuses = Object.values(config_invoice_status_enum).filter((status) => values.includes(status));
  if (statuses.length === 0) return values.includes("NOT_INVOICED") ? [isNotInvoiced] : [];
  const hasStatus: Where = { invoice_status: { _in: statuses } };
  return [values.includes("NOT_INVOICED") ? { _or: [hasStatus, isNotInvoiced] } : hasStatus];
}

function getCarrierConditions(carriers: config_shipment_provider_enum[]): Where[] {
  if (carriers.length === 0) return [];
  const named: readonly string[] = ORDERS_DASHBOARD_CARRIERS;
  // Carriers without a filter of their own. They join the search only when "OTHER" is chosen,
  // which doesn't find orders that have no carrier yet.
  const others = Object.values(config_shipment_provider_enum).filter((carrier) => !named.includes(carrier));
  return [{ carrier: { _in: carriers.includes("OTHER") ? [...carriers, ...others] : carriers } }];
}

function getShippingDateConditions([value]: string[]): Where[] {
  // Any other value adds no condition. On the 20th this finds the 12th and earlier; the 13th,
  // exactly seven days ago, isn't included.
  return value === "more_than_7_days_ago" ? [{ planned_arrival_date: { _lt: formatDay(subDays(new Date(), 7)) } }] : [];
}

/**
 * The day in local time, in the form that the planned arrival dates are compared in.
 */
function formatDay(date: Date) {
  return format(date, "yyyy-MM-dd");
}
