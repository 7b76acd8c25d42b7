/*
 * Plays the network of parcel lockers on top of the pharmacy's own tables. The doors are a
 * constant, and only reservations are stored, so a door is free when no open reservation names it.
 * Listing, reserving and counting share one condition for that, and cancelling frees a door by
 * setting a time that the condition looks at.
 */
import type { Database } from "../database/database";

type Query = Database["query"];

/** Every locker has the same three doors, the first of them the smallest. */
const doors = [
  { position: "1", size: "S" },
  { position: "2", size: "M" },
  { position: "3", size: "L" },
];

/**
 * Any one of these four times frees the door. The passing of deposit_expires_at alone does not. A
 * query that uses this must name the table "reservation".
 */
const isTaken = `reservation.cancelled_at is null and reservation.deleted_at is null
  and reservation.reservation_ended_at is null and reservation.picked_up_at is null`;

interface NetworkLocker {
  id: string;
  name: string;
  provider: string;
  address_line1: string;
  address_line2: string | null;
  locality: string;
  region: string;
  postcode: string;
  location: string;
  available_doors_count: number;
}

/**
 * Free doors are counted, not stored: with one open reservation, a locker shows 3 - 1 = 2.
 */
export async function listLockers(query: Query): Promise<NetworkLocker[]> {
  return query<NetworkLocker>(
    `select id, name, provider, address_line1, address_line2, locality, region, postcode, location::text,
       ${doors.length} - (select count(*) from locker_reservation reservation
         where reservation.locker_id = locker.id and ${isTaken})::int as available_doors_count
     from locker where deleted_at is null order by created_at, id`,
  );
}

/** None of a locker that was put away. */
export async function listFreeDoors(query: Query, lockerId: string): Promise<{ position: string }[]> {
  // The id is compared as text, so one that is not a valid id finds nothing instead of failing in
  // a cast.
  const [locker] = await query("select from locker where id::text = $1 and deleted_at is null", [lockerId]);
  if (!locker) return [];
  const taken = await query<{ door_position: string }>(
    `select door_position from locker_reservation reservation where locker_id = $1 and ${isTaken}`,
    [lockerId],
  );
  return doors
    .filter(({ position }) => !taken.some(({ door_position }) => door_position === position))
    .map(({ position }) => ({ position }));
}

/** Undefined when the door is taken. */
export async function reserveDoor(
  query: Query,
  { lockerId, patientUid, doorPosition }: { lockerId: string; patientUid: string; doorPosition: string },
) {
  const free = await listFreeDoors(query, lockerId);
  const door = doors.find(({ position }) => position === doorPosition);
  // An unknown position ends like a taken one, and so does a locker that was put away, as it has
  // no free doors.
  if (!door || !free.some(({ position }) => position === doorPosition)) return undefined;
  // Depositing, picking up and administration each get a code of their own, drawn separately.
  const [reservation] = await query<{ id: string } & Record<string, unknown>>(
    `insert into locker_reservation (locker_id, patient_uid, door_position, door_size, external_id,
       deposit_code, pickup_code, admin_pickup_code, deposit_expires_at)
     values ($1, $2, $3, $4, gen_random_uuid()::text, $5, $6, $7, now() + interval '3 days') returning *`,
    [lockerId, patientUid, door.position, door.size, ...[1, 2, 3].map(createCode)],
  );
  return reservation;
}

/**
 * False for an unknown id and for a second call: the first cancellation keeps its time.
 */
export async function cancelReservation(query: Query, id: string): Promise<boolean> {
  const cancelled = await query(
    "update locker_reservation set cancelled_at = now() where id::text = $1 and cancelled_at is null returning id",
    [id],
  );
  return cancelled.length > 0;
}

/**
 * From 100000 to 999999, so a code has six digits and no leading zero.
 */
function createCode() {
  return String(Math.floor(100_000 + Math.random() * 900_000));
}
