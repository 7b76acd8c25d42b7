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
  "long overdue": "planned_arrival_date < current_date - 7 and cancelled_at is null and shipment_id is null",
};

test("the demo pharmacy opens quickly and has an order for every choice", async () => {
  const database = await openDatabase({});
  const start = process.cpuUsage();
  await seedDatabase(database);
  const { user, system } = process.cpuUsage(start);

  const [found] = await database.query<Record<string, number>>(
    `select ${Object.entries(choices).map(([name, where]) => `count(*) filter (where ${where}) as "${name}"`)} from orders_dashboard`,
  );
  const missing = Object.keys(choices).filter((name) => !found?.[name]);
  const [fresh] = await database.query(
    "select count(*) as count from service where created_at > now() - interval '15 minutes'",
  );
  await database.close();
  expect(missing).toEqual([]);
  // Workers act on what has just happened: nothing of the demo may look so.
  expect(fresh).toEqual({ count: 0 });
  // About 2 seconds of work, whatever else the machine does meanwhile.
  expect((user + system) / 1e6).toBeLessThan(8);
});
