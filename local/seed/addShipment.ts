/*
 * Adds the parcel of an order, preceded by a locker reservation if the order names a locker and
 * followed by the history of its states. The sequence is fixed by the ids: the shipment carries
 * the reservation's, and each line of the history the shipment's. The stage decides the status and
 * whether there is a label, while the caller's `step` supplies the times.
 */
import { day, moment } from "./days";
import { demoPeople } from "./demoPeople";
import type { OrderStage, Step } from "./orderStages";
import type { Seeds } from "./Seeds";

/**
 * The carrier is drawn from these keys, so a new entry here joins the draw and changes which
 * carrier a given parcel gets.
 */
const rates = {
  INTELCOM: "INTELCOM_NEXT_DAY_NO_SIGNATURE",
  PUROLATOR: "PUROLATOR_EXPRESS_NO_SIGNATURE",
  CANADA_POST: "CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE",
  XPEDIGO: "XPEDIGO_NEXT_DAY_NO_SIGNATURE",
  VAISTAT: "VAISTAT_MANUAL_NEXT_DAY_NO_SIGNATURE",
};

/** A parcel that is packed leaves today; each state it has passed has a line in its history. */
export function addShipment(
  seeds: Seeds,
  order: { id: number; patient_uid: string; locker_id?: unknown },
  stage: OrderStage,
  end: number,
  step: Step,
) {
  const provider = seeds.random.pick(Object.keys(rates) as (keyof typeof rates)[]);
  const isWaiting = stage.shipment === "PENDING";
  const reservation = order.locker_id
    ? seeds.add("locker_reservation", {
        locker_id: order.locker_id,
        patient_uid: order.patient_uid,
        external_id: `door-${order.id}`,
        door_position: "2",
        door_size: "M",
        deposit_code: "482913",
        pickup_code: "730156",
        admin_pickup_code: "905527",
        deposit_expires_at: moment(3),
        reserved_at: step(2, "17:00"),
      })
    : undefined;
  // A waiting parcel ships on day `end`, any other on the day before: an `end` of 5 gives 5 or 4.
  const shipment = seeds.add("shipment", {
    order_id: order.id,
    locker_reservation_id: reservation?.id ?? null,
    provider,
    shipment_rate_code: rates[provider],
    shipping_date: day(isWaiting ? end : end - 1),
    status: stage.shipment,
    lost: stage.shipment === "LOST",
    tracking_number: `${provider.slice(0, 3)}${7_000_000 + order.id}`,
    external_id: `se-${400_000 + order.id}`,
    provider_data: { Hub: seeds.random.pick(["MTL", "QUE"]) },
    length_in_cm: 25,
    width_in_cm: 20,
    height_in_cm: 10,
    weight_in_g: 400,
    label_printed_at: stage.isLabelPrinted ? step(1, "13:20") : null,
    label_printed_by_uid: stage.isLabelPrinted ? demoPeople.staff.uid : null,
    created_at: step(2, "17:00"),
  });
  // The history runs up to and including the present state: OUT_FOR_DELIVERY gives two lines,
  // DELIVERED or LOST three. A status that is not on this road is found at -1, which cuts the list
  // to nothing.
  const road = ["SHIPPED", "OUT_FOR_DELIVERY", stage.shipment === "LOST" ? "LOST" : "DELIVERED"];
  const passed = isWaiting ? [] : road.slice(0, road.indexOf(stage.shipment!) + 1);
  passed.forEach((status, index) => {
    // The last two states share a step, so their hours, 00:30 and 01:10, keep them in order.
    const occurred_at = index === 0 ? step(1, "20:00") : step(0, index === 1 ? "00:30" : "01:10");
    seeds.add("shipment_status_update", { shipment_id: shipment.id, status, occurred_at, created_at: occurred_at });
  });
}
