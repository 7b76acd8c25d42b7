import { expect, test } from "~/tests/fixtures";

test("a new order takes over what the client still takes of the last one", async ({ openAs, backEnd, page }) => {
  const uid = "demo-paying-patient";
  const readOrders = () => backEnd.rows("order", { patient_uid: uid });
  const readMedication = async (order_id: unknown) =>
    (await backEnd.rows("order_line_item", { order_id })).map(({ medication_id }) => medication_id).toSorted();
  const before = await readOrders();
  const shipments = (await backEnd.rows("shipment")).filter(
    ({ order_id, deleted_at }) => !deleted_at && before.some(({ id }) => id === order_id),
  );
  const last = shipments.toSorted((one, other) => Number(other.created_at) - Number(one.created_at))[0];
  const [removed, ...kept] = await readMedication(last?.order_id);
  await backEnd.update("medication", removed as number, { deleted_at: "2026-01-01" });

  await openAs("staff", `/admin/clients/${uid}/orders?lang=en`);
  await page.getByRole("button", { name: "New order" }).click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("textbox").fill("2031-01-15");
  await dialog.getByRole("button", { name: "Create order" }).click();
  await expect(page.getByRole("row", { name: "2031-01-15" })).toBeVisible();

  const created = (await readOrders()).find(({ id }) => !before.some((order) => order.id === id));
  expect(await readMedication(created?.id)).toEqual(kept);
});
