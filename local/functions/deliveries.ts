/*
 * Answers questions about shipping: which rates serve a postal code and can still be booked, which
 * locker doors are free, and what a shipment and its label look like. Rates are ranked in the
 * database, and the cutoff is worked out here from the planned arrival and the pharmacy's clock.
 * Doors are reserved and released in transactions that carry the caller's uid, and an empty answer
 * from the locker functions becomes a refusal.
 */
import { format, subBusinessDays, subDays } from "date-fns";
import { Refusal } from "../door";
import { pharmacyTime } from "../pharmacyDay";
import { createShippingLabel } from "../services/createPdf";
import { cancelReservation, listFreeDoors, listLockers, reserveDoor } from "../services/lockerNetwork";
import { badInput, type Endpoint, unknown } from "./endpoint";

interface ShipmentRate {
  code: string;
  delay: number;
  delay_type: string;
  booking_cutoff: string | null;
}

/** The rates that serve a postal code, the best one first. */
export const getShipmentRates: Endpoint = async ({ backEnd, call }) => {
  const { deliveryPostalCode, plannedArrivalDate } = call.json<{
    deliveryPostalCode?: string;
    plannedArrivalDate?: string;
  }>();
  // Region codes are prefixes of the postal code, which is first stripped of blanks and put into
  // upper case: "h2x 1y4" becomes "H2X1Y4" and matches both "H" and "H2X". For each rate only its
  // longest match counts, then its priority, and rates with longer matches come first.
  const rates = await backEnd.database.query<ShipmentRate>(
    `select rate.booking_cutoff, rate.carrier, rate.code, rate.delay, rate.delay_type, rate.handoff_strategy,
       rate.integration, rate.name_en, rate.name_fr
     from config_shipment_rate rate join (
       select distinct on (rate) rate, length(region_code) as length, priority from config_region_shipment_rate
       where deleted_at is null and starts_with(upper(regexp_replace($1, '\\s', '', 'g')), region_code)
       order by rate, length(region_code) desc, priority
     ) region on region.rate = rate.code
     order by region.length desc, region.priority, rate.code`,
    [deliveryPostalCode ?? ""],
  );
  return rates.map((rate) => ({ ...rate, isAfterCutoff: isAfterCutoff(rate, plannedArrivalDate) }));
};

/** Whether it is too late for the pick-up that brings the parcel on the planned day. */
export function isAfterCutoff(rate: ShipmentRate, arrival: string | undefined, now = new Date()) {
  if (!arrival) return false;
  // The date is built from its parts because `new Date("2026-03-16")` means midnight UTC, which is
  // still the day before in zones west of it.
  const [year = 0, month = 1, day = 1] = arrival.slice(0, 10).split("-").map(Number);
  const subtract = rate.delay_type === "BUSINESS_DAYS" ? subBusinessDays : subDays;
  // One day before Monday 2026-03-16 is Friday the 13th in business days and Sunday the 15th in
  // calendar days.
  const pickUp = format(subtract(new Date(year, month - 1, day), rate.delay), "yyyy-MM-dd");
  const here = pharmacyTime(now);
  const today = format(here, "yyyy-MM-dd");
  // Comparing texts works because dates and times are padded with zeros. A rate without a cutoff
  // gets "24:00", which no time of day reaches, so it can be booked until the pick-up day ends.
  return pickUp < today || (pickUp === today && format(here, "HH:mm") >= (rate.booking_cutoff ?? "24:00"));
}

export const getAvailableLockers: Endpoint = async ({ backEnd }) => listLockers(backEnd.database.query);

export const getAvailableDoors: Endpoint = async ({ backEnd, parts: [lockerId = ""] }) =>
  listFreeDoors(backEnd.database.query, lockerId);

export const reserveLockerDoor: Endpoint = async ({ backEnd, caller, call }) => {
  const { locker_id, patient_uid, door_position } = call.json<Record<string, string | undefined>>();
  if (!locker_id || !patient_uid || !door_position) throw badInput("Locker, patient and door are needed");
  const reservation = await backEnd.database.transaction(
    (query) => reserveDoor(query, { lockerId: locker_id, patientUid: patient_uid, doorPosition: door_position }),
    caller.uid,
  );
  // No reservation means that the door could not be had, which is answered as a conflict so that
  // another one can be chosen.
  if (!reservation) throw new Refusal(409, "door-taken", "The door is taken");
  return reservation;
};

export const cancelLockerReservation: Endpoint = async ({ backEnd, caller, parts: [id = ""] }) => {
  const isCancelled = await backEnd.database.transaction((query) => cancelReservation(query, id), caller.uid);
  if (!isCancelled) throw unknown("There is no such reservation");
};

async function readLabel({ backEnd }: Parameters<Endpoint>[0], shipmentId: unknown) {
  // A missing or unreadable id becomes 0 instead of NaN, so the lookup gets a number in either
  // case.
  const pdf = await createShippingLabel(backEnd.database.query, Number(shipmentId) || 0);
  if (!pdf) throw unknown("There is no such shipment");
  return `data:application/pdf;base64,${pdf.toString("base64")}`;
}

export const getLabel: Endpoint = async (request) => readLabel(request, request.call.query.get("shipment_id"));

export const getShipment: Endpoint = async (request) => {
  const [id] = request.parts;
  // The label is made even when it is not asked for, because this call is what refuses an unknown
  // shipment before the row is read.
  const label = await readLabel(request, id);
  const [shipment] = await request.backEnd.database.query("select * from shipment where id = $1", [Number(id)]);
  // Without `with_label=1` the spread gets `false`, which adds no field.
  return { ...shipment, ...(request.call.query.get("with_label") === "1" && { label }) };
};

/** The carriers of this machine send no events, so there is nothing to end. */
export const stopTracking: Endpoint = async () => undefined;
