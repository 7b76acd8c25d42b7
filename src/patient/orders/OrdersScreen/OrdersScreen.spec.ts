/*
 * Walks a patient through the list of orders while the test changes rows behind the open page, so
 * the early expectations also show that the list follows the data without a reload. The steps
 * build on one another: a medication is removed before sign-in, orders 4011, 4008 and 4012 then
 * change status, and the renewals page comes last because clearing the schedule takes that page
 * away.
 */
import { expect, test } from "~/tests/fixtures";

test("a patient finds each order in its section, and what comes by itself", async ({ openAs, backEnd, page }) => {
  const renewed = await backEnd.rows("medication", { patient_uid: "demo-patient", auto_renew: true });
  // Ids are compared as numbers, since as text "10" would come before "9".
  const removed = renewed.toSorted((one, other) => Number(one.id) - Number(other.id)).at(-1)!;
  await backEnd.update("medication", Number(removed.id), { deleted_at: new Date().toISOString() });
  await openAs("patient", "/orders");
  const row = (id: number) => page.locator("#orders").getByRole("link", { name: `#${id}` });
  const section = (title: string) =>
    page.locator("#orders section").filter({ has: page.getByText(title, { exact: true }) });
  await expect(section("In progress").getByRole("link", { name: "#4011" })).toContainText("Payment required");

  await backEnd.update("order", 4011, { status: "CLIENT_CANCELLED" });
  await expect(section("Cancelled").getByRole("link", { name: "#4011" })).not.toContainText("Payment required");
  await backEnd.update("order", 4008, { status: "ADMIN_CANCELLED" });
  // Unlike 4011, which the patient cancelled and which stays under "Cancelled", this one leaves
  // the list altogether.
  await expect(row(4008)).toHaveCount(0);
  // It still holds the patient's money.
  await backEnd.update("order", 4012, { status: "ADMIN_CANCELLED" });
  await section("Cancelled").getByRole("link", { name: "#4012" }).click();
  await expect(page.getByText("Total paid")).toBeVisible();
  await page.goBack();
  const [invoice] = await backEnd.rows("invoice", { order_id: 4012 });
  const [payment] = await backEnd.rows("transaction", { invoice_id: invoice!.id });
  // The refund covers the full amount of the payment, and with that 4012 has no reason left to be
  // listed.
  await backEnd.insert("refund", { transaction_id: payment!.id, amount: payment!.amount });
  await expect(row(4012)).toHaveCount(0);

  await page.getByRole("link", { name: /Automatic renewals/ }).click();
  await expect(page).toHaveURL("/orders/automatic-renewals");
  const renewals = page.locator("#automaticRenewals");
  await expect(renewals.getByText("Louise Lavallée")).toBeVisible();
  await expect(renewals.getByText("Amlodipine 10 mg")).toHaveCount(0);
  await renewals.getByRole("link", { name: "Lipanor 10 mg" }).click();
  await expect(page).toHaveURL(/\/medication\/\d+/);

  // Somebody has switched it off meanwhile: there is nothing left to show.
  await backEnd.update("patient", "demo-patient", { renewal_schedule: null });
  // Back leads to the renewals page, which without a schedule gives way to the list.
  await page.goBack();
  await expect(page).toHaveURL("/orders");
});
