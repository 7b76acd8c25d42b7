/*
 * Starts a test pharmacy, grows its database, prints its size and runs three benches on it one
 * after another before closing it.
 */
import { growPharmacy } from "~/local/seed/growPharmacy";
import { benchCrowd } from "./benchCrowd";
import { benchLists } from "./benchLists";
import { benchPresses } from "./benchPresses";
import { startTestPharmacy } from "./startTestPharmacy";

/** Prints how long people wait in a pharmacy as large as a real one. */
export async function benchLargePharmacy() {
  const pharmacy = await startTestPharmacy();
  await growPharmacy(pharmacy.database);
  const [size] = await pharmacy.database.query<{ patients: number; orders: number }>(
    `select (select count(*) from patient) as patients, (select count(*) from "order") as orders`,
  );
  console.log(`\n\nA pharmacy with ${size!.patients} patients and ${size!.orders} orders`);
  // The order matters: the presses add medication to demo-patient and the crowd moves orders, so
  // the lists are timed before either.
  await benchLists(pharmacy);
  await benchPresses(pharmacy);
  await benchCrowd(pharmacy);
  await pharmacy.close();
}
