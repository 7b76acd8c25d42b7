/*
 * Judges from a medication's prescriptions and fills whether it can be renewed. One prescription
 * is chosen first, then it is refused if ceased, expired or used up, in that order. What passes
 * gets a date for the next fill, a count of what is left and a state. The count is made in the
 * unit that suits the prescription: time, treatments, fills or tablets. Callers tell the two kinds
 * of result apart by `validity.isValid` or by the presence of `remainingServices`.
 */
import { addDays, addYears, differenceInCalendarDays, startOfToday } from "date-fns";
import type { RuntimeConfig } from "@/core/config/runtimeConfig";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { config_shipment_status_enum, config_treatment_type_enum } from "@/schema/generated/enumerations";
import { isOnAutomaticRenewal, type RenewedMedication } from "./isOnAutomaticRenewal";
import { tabletOrCapsuleForms } from "./tabletOrCapsuleForms";

/** One time that a prescription was filled. */
interface Fill {
  service_date: string | null;
  quantity: number;
  /**
   * What has been handed out up to and including this fill; it is taken from the authorized total
   * to get the rest.
   */
  cumulative: number;
  /** Days that it lasts. */
  duration: number | null;
  /**
   * Only the first entry is read. An empty list means that the fill is on no invoice that can be
   * seen.
   */
  latest_invoice_line_item: readonly {
    invoice?: { order?: { shipments: readonly { status: config_shipment_status_enum }[] } | null } | null;
  }[];
}

interface RenewedPrescription {
  prescribed_date: string;
  /** Two years after it was prescribed when nothing is said. */
  expiration_date: string | null;
  ceased_at: string | null;
  prescribed_quantity: number;
  /**
   * Fills that may follow the first one, so 2 allows three fills in all. A negative number counts
   * as 0 in the authorized total.
   */
  renewals: number;
  treatment_type: config_treatment_type_enum | null;
  /**
   * Its quantity shows whether the prescription allowed more than was handed out the first time.
   */
  first_service: readonly Pick<Fill, "quantity">[];
  latest_service: readonly Fill[];
  /** Newest first. */
  services: readonly Pick<Fill, "service_date" | "duration">[];
}

export interface RenewableMedication extends RenewedMedication {
  is_non_prescription_drug: boolean | null;
  drug: { form: string | null } | null;
  /** Newest first. */
  prescriptions: readonly RenewedPrescription[];
  order_line_items_active_order: readonly unknown[];
  prescription_renewal_active_request: readonly unknown[];
}

/** The values end the keys of their texts. */
export const RenewabilityInvalidReason = {
  Ceased: "ceased",
  Exhausted: "exhausted",
  Expired: "expired",
  NotApplicable: "not_applicable",
} as const;
export type RenewabilityInvalidReason = (typeof RenewabilityInvalidReason)[keyof typeof RenewabilityInvalidReason];

export const RemainingServicesType = {
  /** Only the expiration ends it. */
  Date: "date",
  /** Treatments of 30 days at the present rate. */
  FromAmountPerPeriod: "from_amount_per_period",
  /** Fills of the prescribed quantity. */
  FromPrescribedQuantity: "from_prescribed_quantity",
  /** Tablets or capsules. */
  Quantity: "quantity",
} as const;

export type RemainingServices =
  | { type: typeof RemainingServicesType.Date; expiration: Date }
  | {
      type: typeof RemainingServicesType.FromAmountPerPeriod | typeof RemainingServicesType.FromPrescribedQuantity;
      renewals: number;
    }
  | { type: typeof RemainingServicesType.Quantity; quantity: number };

export const RenewabilityState = {
  ReadyToRenew: "ready_to_renew",
  /** The last fill has not reached the patient yet. */
  InProgress: "in_progress",
  WaitingForDueDate: "waiting_for_due_date",
} as const;
export type RenewabilityState = (typeof RenewabilityState)[keyof typeof RenewabilityState];

interface RenewabilityFlags {
  isInActiveOrder: boolean;
  isInActivePrescriptionRenewalRequest: boolean;
  /** Whether the pharmacy may ask the prescriber for more. */
  isEligibleForRenewalRequest: boolean;
}

export interface InvalidRenewability extends RenewabilityFlags {
  validity: { isValid: false; reason: RenewabilityInvalidReason; expiration?: Date };
  /**
   * Declared so that a plain check of this field narrows the union.
   */
  remainingServices?: undefined;
}

export interface ValidRenewability extends RenewabilityFlags {
  validity: { isValid: true; expiration: Date };
  additionalInfo: { isAutoRenew: true } | { isAutoRenew: false; state: RenewabilityState };
  nextServiceDate: Date;
  remainingServices: RemainingServices;
}

export type Renewability = InvalidRenewability | ValidRenewability;

/** Prescriptions with so many renewals can be filled until they expire. */
const unlimitedRenewals = 99;

/** Whether a medication can be renewed, until when, and why not. Days are those of the device. */
export function getRenewability(
  medication: RenewableMedication,
  featureFlags: Pick<RuntimeConfig["featureFlags"], "automaticRenewal">,
): Renewability {
  // Midnight rather than the present moment, so that a prescription expiring today is still valid
  // all day.
  const today = startOfToday();
  const flags = {
    isInActiveOrder: medication.order_line_items_active_order.length > 0,
    isInActivePrescriptionRenewalRequest: medication.prescription_renewal_active_request.length > 0,
  };
  // Eligibility for a request is off unless the caller passes it, which only the exhausted case
  // does.
  const refuse = (reason: RenewabilityInvalidReason, expiration?: Date, isEligibleForRenewalRequest = false) => ({
    ...flags,
    validity: { isValid: false as const, reason, expiration },
    isEligibleForRenewalRequest,
  });

  const prescription = findCurrentPrescription(medication, today);
  if (!prescription) return refuse(RenewabilityInvalidReason.NotApplicable);

  const expiration = getExpiration(prescription);
  // Checked before the expiration: a prescription that is both ceased and expired is reported as
  // ceased.
  if (prescription.ceased_at) return refuse(RenewabilityInvalidReason.Ceased, expiration);
  if (expiration < today) return refuse(RenewabilityInvalidReason.Expired, expiration);

  const [firstFill] = prescription.first_service;
  const [latestFill] = prescription.latest_service;
  // With 30 prescribed and 2 renewals, 30 × 3 = 90 are authorized. After a cumulative 60, 30
  // remain.
  const authorized = prescription.prescribed_quantity * (Math.max(0, prescription.renewals) + 1);
  const remaining = authorized - (latestFill?.cumulative ?? 0);
  // A null counts as a prescription drug.
  const isOverTheCounter = medication.is_non_prescription_drug === true;
  // Chronic treatment continues by nature. Otherwise the total must exceed the first fill: 90
  // against 30 continues, 30 against 30 was meant for one time.
  const isMeantToContinue =
    !isOverTheCounter &&
    (prescription.treatment_type === "CHRONIC" || (firstFill !== undefined && authorized > firstFill.quantity));
  // Over-the-counter medication is not bound by the authorized quantity, so it goes on until it
  // expires.
  if (remaining <= 0 && !isOverTheCounter) {
    return refuse(RenewabilityInvalidReason.Exhausted, expiration, isMeantToContinue);
  }

  const isAutoRenew = isOnAutomaticRenewal(medication, featureFlags);
  // Automatic renewal holds only when the patient has a next date, so the empty fallback is not
  // reached on that branch.
  const nextServiceDate = isAutoRenew
    ? parseServerDate(medication.patient?.next_renewal_date ?? "")
    : getNextFillDate(latestFill, today);
  const remainingServices: RemainingServices =
    isOverTheCounter || prescription.renewals === unlimitedRenewals
      ? { type: RemainingServicesType.Date, expiration }
      : countRemainingServices(prescription, remaining, medication.drug?.form);
  // A request to the prescriber becomes possible at one renewal or none. Results counted in time
  // or in tablets carry no `renewals` and so do not qualify.
  return {
    ...flags,
    validity: { isValid: true, expiration },
    additionalInfo: isAutoRenew
      ? { isAutoRenew }
      : { isAutoRenew, state: getState(today >= nextServiceDate, latestFill, flags.isInActiveOrder) },
    nextServiceDate,
    remainingServices,
    isEligibleForRenewalRequest:
      isMeantToContinue && "renewals" in remainingServices && remainingServices.renewals <= 1,
  };
}

type DatedPrescription = Pick<RenewedPrescription, "ceased_at" | "expiration_date" | "prescribed_date">;

/** The newest prescription that still holds, or else the last one there was. They come newest first. */
export function findCurrentPrescription<Prescription extends DatedPrescription>(
  { prescriptions }: { prescriptions: readonly Prescription[] },
  today = startOfToday(),
): Prescription | undefined {
  // Without a valid one the first of the list is returned, even if ceased or expired, so that
  // callers can tell why. An empty list gives undefined.
  return (
    prescriptions.find((candidate) => !candidate.ceased_at && getExpiration(candidate) >= today) ?? prescriptions[0]
  );
}

/** Whether the doctor has stopped it. */
export function isCeased(medication: Parameters<typeof findCurrentPrescription<DatedPrescription>>[0]) {
  return Boolean(findCurrentPrescription(medication)?.ceased_at);
}

function getExpiration({ expiration_date, prescribed_date }: DatedPrescription) {
  return expiration_date ? parseServerDate(expiration_date) : addYears(parseServerDate(prescribed_date), 2);
}

function getNextFillDate(latestFill: Fill | undefined, today: Date) {
  // A fill of 26 March that lasts 30 days puts the next one on 25 April. A missing duration counts
  // as 0 days, and a prescription without fills is due today.
  return latestFill ? addDays(parseServerDate(latestFill.service_date ?? ""), latestFill.duration ?? 0) : today;
}

function getState(isDue: boolean, latestFill: Fill | undefined, isInActiveOrder: boolean): RenewabilityState {
  // A due date outranks delivery: the medication is ready to renew even if the last shipment has
  // not arrived.
  if (isDue) return RenewabilityState.ReadyToRenew;
  const [billed] = latestFill?.latest_invoice_line_item ?? [];
  // One delivered shipment is enough. An invoice without an order has none, which reads as in
  // progress.
  const shipments = billed?.invoice?.order?.shipments ?? [];
  // On no invoice that the patient may read: it came with the order of somebody else, as in a former family.
  const isDelivered = billed ? shipments.some(({ status }) => status === "DELIVERED") : !isInActiveOrder;
  return isDelivered ? RenewabilityState.WaitingForDueDate : RenewabilityState.InProgress;
}

function countRemainingServices(
  prescription: RenewedPrescription,
  remaining: number,
  form?: string | null,
): RemainingServices {
  const { FromAmountPerPeriod, FromPrescribedQuantity, Quantity } = RemainingServicesType;
  const [latestFill] = prescription.latest_service;
  // Nothing was handed out yet, so the first fill counts too: 3 renewals give 4.
  if (!latestFill) return { type: FromPrescribedQuantity, renewals: prescription.renewals + 1 };

  // With 75 left and 30 tablets per 30 days, 75 / 30 = 2.5 treatments, floored to 2 below. A
  // duration of null or 0 makes the divisor infinite and the result 0, so the count falls through
  // to whole fills.
  const treatmentsOf30Days = remaining / ((latestFill.quantity / (latestFill.duration ?? 0)) * 30);
  const isChronic = prescription.treatment_type === "CHRONIC";
  if (isChronic && treatmentsOf30Days >= 1 && isFilledRegularly(prescription)) {
    return { type: FromAmountPerPeriod, renewals: Math.floor(treatmentsOf30Days) };
  }
  // 75 left of a prescribed 50 is 1.5, given as 1 fill.
  const fills = remaining / prescription.prescribed_quantity;
  if (fills >= 1) return { type: FromPrescribedQuantity, renewals: Math.floor(fills) };
  // Less than one fill is left. Tablets and capsules can still be counted, 1.5 becoming 1, while
  // other forms report 0 renewals.
  if (tabletOrCapsuleForms.has(form ?? "")) return { type: Quantity, quantity: Math.floor(remaining) };
  return { type: FromPrescribedQuantity, renewals: 0 };
}

/** Whether the second to last fill lasted about as long as it was meant to. */
function isFilledRegularly({ services: [latest, previous] }: RenewedPrescription) {
  if (!latest || !previous) return false;
  const interval = differenceInCalendarDays(
    parseServerDate(latest.service_date ?? ""),
    parseServerDate(previous.service_date ?? ""),
  );
  // The leeway is a week plus a tenth of the interval. A 30-day fill followed after 28 days is off
  // by 2, within 9.8; after 60 days it is off by 30, beyond 13. Two fills on the same day tell
  // nothing about the rhythm.
  return interval !== 0 && Math.abs((previous.duration ?? 0) - interval) <= 7 + 0.1 * interval;
}
