/*
 * Turns the shipment form's values and its plan into one pending shipment for an order. The order
 * of the steps matters: the place is read again, then a locker's door is reserved, then the
 * shipment is inserted or one that exists is found, then a door that this shipment doesn't hold is
 * freed, and the page's query is fetched again last. Failures are thrown to the caller, while a
 * shipment that differs from the wanted one is only answered with false.
 */
import { useMutation } from "@apollo/client/react";
import { format } from "date-fns";
import { reportError } from "@/core/errorReporting/reportError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { getOrderAddress, getOrderLocker } from "@/domain/delivery/orderPlace";
import { useReadNow } from "@/kit/data/useReadNow";
import { useRefetch } from "@/kit/data/useRefetch";
import { formatAddress } from "@/kit/places/formatAddress";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import type { BackOfficeQuery } from "@/schema/generated/queryNames";
import type { AdminOrder } from "../AdminOrder";
import { CreateShipmentDocument, FindShipmentOfOrderDocument, OrderPlaceNowDocument } from "./Shipment.generated";
import type { ShipmentFormValues, ShipmentPlan } from "./useShipmentPlan";

/** Returns the function that makes an order's parcel, and takes a locker's door for it. */
export function useCreateShipment(order: AdminOrder) {
  const admin_uid = useOwnUid();
  const { functionsApiClient } = useFunctionsApi();
  const refetch = useRefetch<BackOfficeQuery>();
  const findShipment = useReadNow(FindShipmentOfOrderDocument, (data) => data.shipment[0]);
  const readOrder = useReadNow(OrderPlaceNowDocument, (data) => data.order_by_pk);
  const [createShipment] = useMutation(CreateShipmentDocument);
  const locker = getOrderLocker(order);

  /** Rates and door are those of the place that the page shows. */
  const checkPlace = async () => {
    const now = await readOrder({ id: order.id });
    // Both readings go through the same choice, a locker before an address, so that like is
    // compared with like.
    const [shown, place] = [order, now].map((each) => each && (getOrderLocker(each) ?? getOrderAddress(each)));
    // The id alone isn't enough: an address corrected in place keeps its id, but its text changes.
    if (shown?.id === place?.id && describePlace(shown) === describePlace(place)) return;
    throw new ChangedMeanwhile(now, describePlace(place));
  };

  const reserveDoor = async (door_position: string | undefined) => {
    if (!locker || !door_position) return null;
    const reservation = { locker_id: locker.id, patient_uid: order.patient.uid, door_position };
    const { data } = await functionsApiClient.post<{ id: string }>("/adminHttp/expedibox/reservations", reservation);
    return data.id;
  };

  const freeDoor = (id: string) =>
    functionsApiClient.delete(`/adminHttp/expedibox/reservations/${id}`).catch(reportError);

  /** Answers whether the parcel is as it was wanted: somebody else may have been faster. */
  return async (values: ShipmentFormValues, plan: ShipmentPlan, door?: string) => {
    // Both are required before the first request, so an incomplete plan leaves no reservation
    // behind.
    const { chosenRate = fail("No rate was chosen"), pickUp = fail("No pick-up date") } = plan;
    // This has to come before the reservation: nothing frees a door when the place turns out to
    // have changed.
    await checkPlace();
    const locker_reservation_id = await reserveDoor(door);
    const parcel = {
      shipment_rate_code: chosenRate.code,
      length_in_cm: Number.parseInt(values.length_in_cm, 10),
      width_in_cm: Number.parseInt(values.width_in_cm, 10),
      height_in_cm: Number.parseInt(values.height_in_cm, 10),
      weight_in_g: Number.parseInt(values.weight_in_g, 10),
      locker_reservation_id,
    };
    // Gives back the wanted parcel itself, so the comparison at the end can only find differences
    // in a shipment that `findShipment` supplied.
    const insert = async () => {
      const { data } = await createShipment({
        variables: {
          orderId: order.id,
          shipment: {
            ...parcel,
            order_id: order.id,
            status: "PENDING",
            provider: chosenRate.carrier,
            shipping_date: toDay(pickUp),
            shipment_carrier_changes: {
              data: plan.needsReason ? [{ ...describeChange(values, plan), admin_uid }] : [],
            },
          },
        },
      });
      if (!data?.insert_shipment_one) fail("The shipment wasn't made");
      return parcel;
    };

    // The error is kept as a value for now, because the door has to be freed before it is thrown.
    const made = await sendOrFind(insert, () => findShipment({ orderId: order.id })).catch((error) => error as Error);
    // A door without its parcel could be used by nobody else.
    const isDoorUsed = !(made instanceof Error) && made.locker_reservation_id === locker_reservation_id;
    // With reservation "a" of our own and a found shipment that holds "b", "a" is freed and "b"
    // stays.
    if (locker_reservation_id && !isDoorUsed) await freeDoor(locker_reservation_id);
    if (made instanceof Error) throw made;
    // The page must know of it before anybody could make a second one.
    await refetch("SingleOrder");
    // Only the rate, the measures and the reservation count: a found shipment with another pick-up
    // date still answers true.
    return (Object.keys(parcel) as (keyof typeof parcel)[]).every((name) => made[name] === parcel[name]);
  };
}

/**
 * No place gives an empty text, so an order that had none and still has none counts as unchanged.
 */
function describePlace(place?: Parameters<typeof formatAddress>[0] | null) {
  return place ? formatAddress(place, true) : "";
}

/** Why staff left the carrier that was suggested. */
function describeChange(
  { carrier_change_reason, carrier_change_reason_detail }: ShipmentFormValues,
  { arrival, suggestedRate, chosenRate }: ShipmentPlan,
) {
  const reason = carrier_change_reason?.value;
  return {
    planned_arrival_date: arrival && toDay(arrival),
    suggested_rate_code: suggestedRate?.code,
    selected_rate_code: chosenRate?.code,
    reason: reason === "OTHER" ? carrier_change_reason_detail : reason,
  };
}

/**
 * Formats the local day: 5 March 2024 becomes "2024-03-05", whatever the hour.
 */
function toDay(date: Date) {
  return format(date, "yyyy-MM-dd");
}
