/*
 * Plays the payment dialog in a browser against a test back end, mostly where something changes
 * between seeing a sum and paying it. The tests alter orders and invoices behind the open page, or
 * disturb the payment request, and then check both what the patient reads and which transactions
 * were stored. Small helpers choose a way to pay and count the payment requests.
 */
import type { Page } from "@playwright/test";
import { expect, type TestBackEnd, test } from "~/tests/fixtures";
import { typeCard } from "~/tests/typeCard";

const checkout = (page: Page) => page.locator("#hosted-checkout");

/**
 * Goes as far as the "Pay" of the dialog. With PayPal that just opens the checkout, whose own
 * button has the same name and still has to be pressed.
 */
async function payWith(page: Page, way: RegExp) {
  await page.getByRole("button", { name: "Pay now" }).click();
  await page.getByRole("button", { name: way }).click();
  await page.getByRole("button", { name: "Pay", exact: true }).click();
}

/**
 * Counts requests and not rows, so that an attempt which stored nothing would be noticed too.
 */
const countPayments = (backEnd: TestBackEnd) =>
  backEnd.requests().filter(({ path }) => path === "/paysafe/transaction").length;

test("an order that the pharmacy cancels while PayPal stands open is not paid", async ({ openAs, backEnd, page }) => {
  await openAs("patient", "/orders/4011");
  await payWith(page, /PayPal/);
  const pay = checkout(page).getByRole("button", { name: "Pay", exact: true });
  await pay.waitFor();
  await backEnd.update("order", 4011, { status: "ADMIN_CANCELLED", cancelled_at: new Date() });
  // The cancellation has to reach the page before the click, because the check before charging
  // reads the order that the page holds.
  await expect(page.getByText("Order cancelled")).toBeVisible();
  await pay.click();
  await expect(page.getByText("Nothing was charged")).toBeVisible();
  await expect(checkout(page)).toBeHidden();
  expect(countPayments(backEnd)).toBe(0);
});

test("who types a first card pays the sum that they have seen, also where the pharmacy would charge by itself", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Consent is already given, so the pharmacy could charge by itself, and without a profile there
  // is no saved card to choose.
  await backEnd.update("patient", "demo-patient", {
    has_consented_to_automatic_payments: true,
    paysafe_profile_id: null,
  });
  await openAs("patient", "/orders/4011");
  await page.getByRole("button", { name: "Pay now" }).click();
  await page.getByRole("button", { name: "Add a credit card" }).click();
  await expect(page.locator("ion-modal").getByText("$40.80")).toBeVisible();
  await page.getByRole("button", { name: "Continue" }).click();
  await typeCard(page, "4111 1111 1111 1111");
  // The sum was fixed at 4080 by the click on "Continue". The check before charging compares that
  // with 6080 and refuses.
  await backEnd.update("invoice", 3006, { amount: 6080 });
  await expect(page.getByText("$60.80").first()).toBeAttached();
  const pay = page.getByRole("button", { name: "Pay", exact: true });
  await pay.click();
  await expect(page.getByText("Nothing was charged, because the order has changed meanwhile.")).toBeVisible();
  // A changed sum leads back to the first step, where the patient sees the new one before deciding
  // again.
  await expect(page.locator("ion-modal").getByText("$60.80")).toBeVisible();
  expect(countPayments(backEnd)).toBe(0);
  // The card was saved before the payment was refused, so it can now be picked from the list
  // without typing it again.
  await page.getByRole("button", { name: /Visa \*1111/ }).click();
  await pay.click();
  await expect(page.getByText("Total paid")).toBeVisible();
  expect(await backEnd.rows("transaction", { invoice_id: 3006 })).toMatchObject([{ amount: 6080 }]);
});

test("a payment without an answer is in doubt until the order tells what became of it", async ({
  openAs,
  backEnd,
  page,
}) => {
  const pay = () => checkout(page).getByRole("button", { name: "Pay", exact: true }).click();
  await openAs("patient", "/orders/4011");
  // A second page of the same session gets as far as a chosen card before anything is paid, and so
  // stands for a patient with two tabs open.
  const slower = await page.context().newPage();
  await slower.goto("/orders/4011");
  await slower.getByRole("button", { name: "Pay now" }).click();
  await slower.getByRole("button", { name: /Visa/ }).click();

  backEnd.disturb({ match: "POST /paysafe/transaction", fail: 502 });
  await payWith(page, /PayPal/);
  await pay();
  const footer = page.locator("#order-footer-portal");
  await expect(footer.getByText("We don't know yet whether the payment went through.")).toBeVisible();
  // While the outcome is unknown, no further payment can be started from the page.
  await expect(page.getByRole("button", { name: "Pay now" })).toBeDisabled();
  await expect(page.getByText("The transaction was not successful.")).toBeVisible();

  // This time the payment itself goes through and its answer is lost, so the success has to be
  // learned from the order.
  backEnd.disturb({ match: "POST /paysafe/transaction", loseAnswer: true });
  await payWith(page, /PayPal/);
  await pay();
  // In the checkout, or on the page once that takes more than a moment.
  await expect(page.getByText("Thank you for your payment!")).toBeVisible();
  await slower.getByRole("button", { name: "Pay", exact: true }).click();
  await expect(slower.getByText("Nothing was charged")).toBeVisible();
  // Two attempts were made with PayPal, and exactly one payment of 4080 may be stored.
  expect(await backEnd.rows("transaction", { amount: 4080, payment_method: "PayPal" })).toHaveLength(1);
});

test("a payment that is still under way isn't made twice, also on a page that knows nothing of it", async ({
  openAs,
  backEnd,
  pharmacy,
  page,
}) => {
  // The payment request gets no answer for the rest of this test, which keeps the payment under
  // way.
  backEnd.behaviour.delay = Number.POSITIVE_INFINITY;
  // The digits let the test find the card in the list and later pick out its own transactions.
  await pharmacy.database.transaction((query) =>
    query(`update payment.card set content = content || '{"lastDigits": "0010"}'`),
  );
  await openAs("patient", "/orders/4011");
  await payWith(page, /Visa \*0010/);
  const doubt = page.locator("ion-modal").getByText("We don't know yet whether the payment went through.");
  await expect(doubt).toBeVisible();
  // Staff amend the bill meanwhile.
  await backEnd.update("invoice", 3006, { deleted_at: new Date() });
  await backEnd.insert("invoice", { order_id: 4011, type: "MANUAL", status: "PENDING", amount: 3080 });
  await expect(page.locator("ion-modal").getByText("$30.80")).toBeVisible();
  // The notice now gets the id of another invoice, and the doubt about the earlier payment must
  // outlast that change.
  await expect(doubt).toBeVisible();
  // Reloading drops what the page remembered of the payment, so the second attempt has to be
  // stopped by what is stored elsewhere.
  await page.reload();
  await payWith(page, /Visa \*0010/);
  await expect(page.getByText("An earlier payment is still being processed. Nothing more was charged.")).toBeVisible();
  // A payment under way leaves the patient nothing to decide, so the dialog closes instead of
  // starting over.
  await expect(page.locator("ion-modal")).toHaveCount(0);
  const payments = await backEnd.rows("transaction", { last_four_digits: "0010" });
  // One row with the old sum of 4080 and no status yet: the new invoice of 3080 was not charged on
  // top.
  expect(payments).toMatchObject([{ amount: 4080, transaction_status: null }]);
  await backEnd.update("transaction", Number(payments[0]!.id), { transaction_status: "COMPLETED" });
  await expect(page.getByText("Total refundable")).toBeVisible();
});

test("a saved card pays without the script of the checkout, also after an automatic payment has failed", async ({
  openAs,
  backEnd,
  page,
}) => {
  const unpaid = await backEnd.rows("invoice", { status: "PENDING" });
  const orders = await backEnd.rows("order", { patient_uid: "demo-paying-patient" });
  // Picks an unpaid invoice of this patient from the data, as pending ones of other patients are
  // in the list as well.
  const { id, order_id } = unpaid.find((invoice) => orders.some((order) => order.id === invoice.order_id))!;
  // Set before the page opens, so that the script fails from the first load.
  await page.route("**/payment/checkout.js", (route) => route.abort());
  await openAs("payingPatient", "/orders");
  const row = page.getByRole("link", { name: `#${order_id}` });
  await expect(row).toContainText("In validation");
  await backEnd.update("invoice", Number(id), { status: "PAYMENT_ERROR" });
  await expect(row).toContainText("Payment required");
  await row.click();
  await page.getByRole("button", { name: "Pay now" }).click();
  const visa = page.getByRole("button", { name: /Visa/ });
  await visa.waitFor();
  // Checked once the Visa card is drawn, since a count of zero would also hold on a page that is
  // still empty.
  await expect(page.getByRole("button", { name: "PayPal" })).toHaveCount(0);
  await visa.click();
  await page.getByRole("button", { name: "Pay", exact: true }).click();
  await expect(page.getByText("Total paid")).toBeVisible();
  expect(await backEnd.row("invoice", Number(id))).toMatchObject({ status: "PAID" });
});
