/*
 * Seeds a database once and asks it whether the demo shows enough, looks settled and is made fast
 * enough. The keys of the two maps become column names of two queries, and their values the SQL
 * behind them, so a failure lists by name what the demo lacks. All answers are read before the
 * first expectation.
 */
import { expect, test } from "vitest";
import { openDatabase } from "../database/openDatabase";
import { seedDatabase } from "./seedDatabase";

/** What the lists of staff can be narrowed to: each choice must find something. */
const choices = {
  "profile incomplete": "not is_profile_complete and confirmed_at is null",
  "waits for confirmation": "status = 'PENDING' and is_profile_complete and flag is null",
  "waits for its fills": "confirmed_at is not null and renewed_at is null and flag is null",
  "in preparation": "renewed_at is not null and verified_at is null and flag is null",
  "waits for payment": "verified_at is not null and invoice_status = 'PENDING'",
  "waits for a shipment": "verified_at is not null and invoice_status = 'PAID' and shipment_id is null",
  "label printed": "shipment_status = 'PENDING' and shipment_label_printed_at is not null",
  delivered: "shipment_status = 'DELIVERED' and not shipment_is_lost",
  lost: "shipment_is_lost",
  overpaid: "invoice_status = 'OVERPAID'",
  "cancelled by staff": "status = 'ADMIN_CANCELLED' and cancelled_by_account_uid = 'demo-staff'",
  "long overdue": "planned_arrival_date < pharmacy_day() - 7 and cancelled_at is null and shipment_id is null",
};

/** What happens more rarely, and to whom README.md beside this file says that it did. */
const rarities = {
  "a saved card pays": `"order" where patient_uid = 'demo-paying-patient' and paysafe_card_payment_token like 'card.%'`,
  refunded: "refund",
  credited: "credit_note",
  "parcel on a manifest": "shipment where manifest_id is not null",
  "parcel cancelled": "shipment where status = 'CANCELLED'",
  "parcel unknown": "shipment where status = 'UNKNOWN'",
  "parcel in a locker": "locker_reservation r where locker_reservation_status(r) = 'DEPOSITED'",
  "parcel taken from a locker": "locker_reservation r where locker_reservation_status(r) = 'PICKED_UP'",
  "carrier OTHER": "orders_dashboard where carrier = 'OTHER' and shipment_id is null",
  "telemedicine lead to call":
    "patient_and_acquired_patient where channel = 'MAPLE' and origin = 'UNKNOWN' and not has_credentials",
  "patient PROSPECT": "patient where uid = 'demo-prospect' and status = 'PROSPECT'",
  "adult dependant to create": "patient where uid = 'demo-adult-dependent' and status = 'DEPENDENT'",
};

// A new entry in either map is tested without further code, but its name must not occur in both:
// an answer from one would then hide a gap in the other.
test("the demo pharmacy opens quickly and has an order for every choice", async () => {
  const database = await openDatabase({});
  // Taken after the database is open, so that only the seeding counts. The unit is microseconds,
  // hence the division by 1e6 below.
  const start = process.cpuUsage();
  await seedDatabase(database);
  const { user, system } = process.cpuUsage(start);

  // Counts all choices in one pass over the view. The array becomes a comma-separated list when it
  // is put into the template.
  const [found] = await database.query<Record<string, number>>(
    `select ${Object.entries(choices).map(([name, where]) => `count(*) filter (where ${where}) as "${name}"`)} from orders_dashboard`,
  );
  // Each value follows "from" directly, so it may be a bare table such as refund, or a table with
  // alias and condition.
  const [rare] = await database.query<Record<string, boolean>>(
    `select ${Object.entries(rarities).map(([name, from]) => `exists (select from ${from}) as "${name}"`)}`,
  );
  // A count of 0 and an answer of false both mean missing. Counts have to arrive as numbers, since
  // the text "0" would pass as found.
  const missing = Object.keys({ ...choices, ...rarities }).filter((name) => !found?.[name] && !rare?.[name]);
  const [fresh] = await database.query(
    "select count(*) as count from service where created_at > now() - interval '15 minutes'",
  );
  // Closed before the expectations, so that a failing one leaves no open database behind.
  await database.close();
  expect(missing).toEqual([]);
  // Workers act on what has just happened: nothing of the demo may look so.
  expect(fresh).toEqual({ count: 0 });
  // About 2 seconds of work, whatever else the machine does meanwhile.
  expect((user + system) / 1e6).toBeLessThan(8);
});
