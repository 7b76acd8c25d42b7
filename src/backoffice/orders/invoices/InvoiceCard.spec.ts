import type { Page } from "@playwright/test";
import { expect, test } from "~/tests/fixtures";

// An order for Camille and her daughter Zoé, with its invoice.
const order = 4011;
const invoice = 3006;

function showsSum(page: Page, label: string, amount: string) {
  return expect(page.getByRole("row", { name: `${label} ${amount}`, exact: true })).toBeVisible();
}

test("an order is billed, adjusted and amended, and never loses what was paid", async ({ openAs, backEnd, page }) => {
  const fills = await backEnd.rows("invoice_line_item", { invoice_id: invoice });
  const today = new Date().toLocaleDateString("en-CA");
  for (const { service_id } of fills) await backEnd.update("service", String(service_id), { service_date: today });
  await backEnd.update("invoice", invoice, { deleted_at: today });
  await openAs("staff", `/admin/orders/O-${order}`);

  await page.getByRole("button", { name: "Preview services invoice" }).click();
  await showsSum(page, "Total to pay", "$40.80");
  await page.getByRole("button", { name: "Adjustment" }).click();
  await page.getByLabel("Adjustment amount").fill("-5.25");
  await page.getByRole("button", { name: "Confirm" }).click();
  await expect(page.getByText("Reason for adjustment is required")).toBeVisible();
  await page.getByLabel("Reason for adjustment").click();
  await page.getByRole("option", { name: "Accounting" }).click();
  await page.getByRole("button", { name: "Confirm" }).click();
  await page.getByRole("button", { name: "Publish" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await showsSum(page, "Adjustment - Accounting", "-$5.25");
  await showsSum(page, "Total to pay", "$35.55");

  const first = (await backEnd.rows("invoice", { order_id: order })).find(({ deleted_at }) => deleted_at === null)!;
  await backEnd.insert("transaction", { invoice_id: first.id, amount: 3555, transaction_status: "COMPLETED" });
  await showsSum(page, "Total paid", "$35.55");

  await page.getByRole("button", { name: "Amend invoice" }).click();
  await page.getByRole("tab", { name: "Zoé Bouchard" }).click();
  await page.getByRole("checkbox", { name: "Select all" }).click();
  backEnd.disturb({ match: "ReassignTransactions", fail: 500 });
  await page.getByRole("button", { name: "Publish" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(page.getByRole("button", { name: "Pay invoice" })).toHaveCount(0);
  await page.reload();
  await page.getByRole("button", { name: "Try again" }).click();
  await showsSum(page, "Client total", "$22.95");
  await showsSum(page, "Total refundable", "$12.60");
  expect(await backEnd.rows("invoice", { order_id: order })).toHaveLength(3);
});

test("staff give back a part of a card payment, and note what they gave back on PayPal", async ({
  openAs,
  backEnd,
  page,
}) => {
  const payment = { invoice_id: invoice, transaction_status: "COMPLETED", transaction_time: "2026-01-01" };
  const byCard = await backEnd.insert("transaction", {
    ...payment,
    amount: 3000,
    payment_method: "Cards",
    transaction_id: crypto.randomUUID(),
  });
  await backEnd.insert("transaction", { ...payment, amount: 1080, payment_method: "PayPal", transaction_id: "PP-1" });
  await openAs("staff", `/admin/orders/O-${order}`);
  await page.getByRole("button", { name: "View or refund transactions" }).click();
  const form = page.getByRole("row", { name: "Amount to refund" });
  const refund = form.getByRole("button", { name: "Refund", exact: true });

  await page.getByRole("row", { name: "Cards" }).getByRole("button").click();
  await page.getByLabel("Amount to refund").fill("30.01");
  await refund.click();
  await expect(page.getByText("Refund amount must be less than or equal to what was previously paid")).toBeVisible();
  await page.getByLabel("Amount to refund").fill("10.05");
  backEnd.disturb({ match: "POST /paysafe/refund", loseAnswer: true });
  await refund.click();
  await expect(page.getByRole("row", { name: "Cards" })).toContainText("$19.95");
  // Another press would give back the rest.
  await expect(form).toHaveCount(0);
  await expect(page.getByText("An unexpected error occurred!")).toHaveCount(0, { timeout: 2000 });
  expect(await backEnd.rows("refund", { transaction_id: byCard.id })).toMatchObject([{ amount: 1005 }]);

  await page.getByRole("row", { name: "PayPal" }).getByRole("button").click();
  await page.getByLabel("PayPal refund code").fill("4KT90217HX835604M");
  await refund.click();
  await expect(page.getByRole("row", { name: "4KT90217HX835604M" })).toContainText("$10.80");
});

test("a colleague's invoice doesn't take away the one that is being entered", async ({ openAs, backEnd, page }) => {
  await backEnd.update("invoice", invoice, { deleted_at: new Date() });
  await openAs("staff", `/admin/orders/O-${order}`);
  await page.getByRole("button", { name: "Add invoice" }).click();
  const amount = page.getByLabel("Amount", { exact: true });
  await amount.fill("12.30");
  await backEnd.update("invoice", invoice, { deleted_at: null });
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(amount).toHaveValue(/12\.30/);
  await expect(page.getByRole("button", { name: "Create invoice" })).toBeDisabled();
});
