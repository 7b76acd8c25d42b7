/*
 * Derives the one state that a patient sees from an order's status, parcels, invoices and saved
 * cards. The checks run from the end of an order's life to its start, and the first that fits
 * wins, so their order matters: a delivered parcel makes the order completed even while money is
 * owed. The payment helpers decide whether an open invoice waits for the patient or for the
 * pharmacy.
 */
import { endOfToday, getDay } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { getPickupAndArrival } from "@/domain/delivery/getPickupAndArrival";
import { isOrderCancelled } from "@/domain/delivery/isOrderCancelled";
import { getOrderRate } from "@/domain/delivery/orderPlace";
import { findCardToCharge } from "@/domain/payment/findCardToCharge";
import { isSettled } from "@/domain/payment/getInvoicePayment";
import { isCardExpired } from "../account/payment/isCardExpired";
import type { GetKnownCardsQuery } from "../account/payment/PaymentInformation.generated";
import { getClosedWeekdays } from "../delivery/closedWeekdays";
import type { order_fieldsFragment } from "./Orders.generated";

/** What an order waits for, as its patient sees it. */
export type PatientOrderState =
  | { status: "confirmation"; blockingErrors: { deliveryNotPossible?: true } }
  | { status: "validation"; automaticPaymentsActive: boolean }
  | { status: "payment" | "production" | "delivery" | "completed" | "cancelled" };

type StatedOrder = Pick<
  order_fieldsFragment,
  | "status"
  | "planned_arrival_date"
  | "paysafe_card_payment_token"
  | "shipment_rate_v3"
  | "shipments"
  | "invoices"
  | "delivery_type"
  | "locker"
  | "address"
  | "patient"
>;

type SavedCards = GetKnownCardsQuery["get_paysafe_cards_for_patient"];

/** `cards` are the patient's saved ones, once they are known. */
export function getPatientOrderState(order: StatedOrder, cards?: SavedCards): PatientOrderState {
  // A lost parcel counts as if it had not been sent, so an order with no other one falls back to
  // its invoices or status.
  const shipmentStatuses = order.shipments.flatMap(({ lost, status }) => (lost ? [] : [status]));
  const automaticPaymentsActive = isOnAutomaticPayments(order);

  if (isOrderCancelled(order)) return { status: "cancelled" };
  if (shipmentStatuses.includes("DELIVERED")) return { status: "completed" };
  if (shipmentStatuses.some((status) => status !== "CANCELLED" && status !== "LOST")) return { status: "delivery" };
  // `every` is true for an empty list, so without this check an order with no invoice would be in
  // production.
  if (order.invoices.length > 0) {
    if (order.invoices.every(isSettled)) return { status: "production" };
    return isPaidByItself(order, cards) ? { status: "validation", automaticPaymentsActive } : { status: "payment" };
  }
  if (order.status !== "PENDING") return { status: "validation", automaticPaymentsActive };
  return { status: "confirmation", blockingErrors: isDeliveryPossible(order) ? {} : { deliveryNotPossible: true } };
}

/** Whether the pharmacy charges the invoice. Where it can't, the patient has to pay, whatever was agreed. */
export function isPaidByItself(
  order: Pick<StatedOrder, "invoices" | "patient" | "paysafe_card_payment_token">,
  cards?: SavedCards,
) {
  // One failed invoice is enough to hand the payment back to the patient.
  const hasFailed = order.invoices.some(({ status }) => status === "PAYMENT_ERROR");
  if (!isOnAutomaticPayments(order) || hasFailed || !order.patient.paysafe_profile_id) return false;
  // Unknown cards get the benefit of the doubt; an empty list is known, and leaves nothing to
  // charge.
  if (!cards) return true;
  const card = findCardToCharge(order.paysafe_card_payment_token, cards);
  return card !== undefined && !isCardExpired(card);
}

/** Only a plain yes counts: many have never been asked. */
export function isOnAutomaticPayments({
  patient,
}: {
  patient?: { has_consented_to_automatic_payments?: boolean | null } | null;
}) {
  return patient?.has_consented_to_automatic_payments === true;
}

function isDeliveryPossible(order: StatedOrder) {
  const rate = getOrderRate(order);
  // Without a rate there is nothing to measure the day against, so the order isn't blocked.
  if (!rate) return true;
  // `getDay` counts from Sunday as 0: Saturday 2025-03-15 gives 6, which is refused where the
  // rate's closed weekdays include 6.
  if (getClosedWeekdays(rate).includes(getDay(parseServerDate(order.planned_arrival_date ?? "")))) return false;
  // What would have had to leave the pharmacy today or earlier comes too late.
  return getPickupAndArrival(order).pickup >= endOfToday();
}
