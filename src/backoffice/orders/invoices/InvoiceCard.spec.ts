/*
 * Plays through billing in the browser: invoices are published, amended, adjusted, paid and
 * refunded, while the database is changed behind the page's back. The back end fixture prepares
 * rows, delays or breaks chosen requests and reads what was stored in the end. Many tests let a
 * colleague act at a precise moment, so the order of their steps is part of what they check.
 * Amounts are cents in the database and dollars on the page.
 */
import type { Locator, Page } from "@playwright/test";
import { sleep } from "@/core/utilities/sleep";
import { demoPeople, expect, test } from "~/tests/fixtures";
import { rememberUser } from "~/tests/rememberUser";

// An order for Camille and her daughter Zoé, with its invoice.
const order = 4011;
const invoice = 3006;
/**
 * Little more than a PDF header, enough for the tests that attach a document.
 */
const pdf = { name: "bill.pdf", mimeType: "application/pdf", buffer: Buffer.from("%PDF-1.4") };

/**
 * The name has to match as a whole, so "$5.25" isn't taken for "-$5.25". The expectation waits,
 * which lets live updates arrive without a reload.
 */
function showsSum(page: Page | Locator, label: string, amount: string) {
  return expect(page.getByRole("row", { name: `${label} ${amount}`, exact: true })).toBeVisible();
}

test("an order is billed, adjusted and amended, and never loses what was paid", async ({ openAs, backEnd, page }) => {
  const fills = await backEnd.rows("invoice_line_item", { invoice_id: invoice });
  // The en-CA locale writes dates as YYYY-MM-DD.
  const today = new Date().toLocaleDateString("en-CA");
  for (const { service_id } of fills) await backEnd.update("service", String(service_id), { service_date: today });
  // With its invoice deleted, the order can be billed from the start.
  await backEnd.update("invoice", invoice, { deleted_at: today });
  await openAs("staff", `/admin/orders/O-${order}`);

  await page.getByRole("button", { name: "Preview services invoice" }).click();
  await showsSum(page, "Total to pay", "$40.80");
  await page.getByRole("button", { name: "Adjustment" }).click();
  await page.getByLabel("Adjustment amount").fill("-5.25");
  // Tried without a reason first. The refusal must keep the amount, since the second try doesn't
  // fill it in again.
  await page.getByRole("button", { name: "Confirm" }).click();
  await expect(page.getByText("Reason for adjustment is required")).toBeVisible();
  await page.getByLabel("Reason for adjustment").click();
  await page.getByRole("option", { name: "Accounting" }).click();
  await page.getByRole("button", { name: "Confirm" }).click();
  await page.getByRole("button", { name: "Publish" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await showsSum(page, "Adjustment - Accounting", "-$5.25");
  // 40.80 less 5.25.
  await showsSum(page, "Total to pay", "$35.55");
  await page.getByRole("button", { name: "View invoice" }).click();
  await expect(page.getByRole("dialog")).toContainText(/Adjustment - Accounting-\$5\.25Total to pay\$35\.55/);
  await page.getByRole("tab", { name: "Camille Bouchard" }).click();
  // The adjustment belongs to the whole bill and so is missing on the tab of a single person.
  await expect(page.getByRole("dialog")).not.toContainText("Adjustment");
  await page.keyboard.press("Escape");

  // The earlier invoice is deleted, which leaves the one just published.
  const first = (await backEnd.rows("invoice", { order_id: order })).find(({ deleted_at }) => deleted_at === null)!;
  const payment = { invoice_id: first.id, amount: 3555, payment_method: "PayPal", transaction_id: "PP-1" };
  const { id: transaction_id } = await backEnd.insert("transaction", { ...payment, transaction_status: "COMPLETED" });
  await showsSum(page, "Total paid", "$35.55");

  await page.getByRole("button", { name: "Amend invoice" }).click();
  await page.getByRole("tab", { name: "Zoé Bouchard" }).click();
  // Everything was ticked, so this takes the daughter's fills off the bill.
  await page.getByRole("checkbox", { name: "Select all" }).click();
  // The invoice is stored but the page doesn't hear of it. The dialog still has to close, and the
  // count at the end shows that nothing was published twice.
  backEnd.disturb({ match: "AmendInvoice", loseAnswer: true });
  await page.getByRole("button", { name: "Publish" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await showsSum(page, "Client total", "$22.95");
  await showsSum(page, "Adjustment - Accounting", "-$5.25");
  // 22.95 less 5.25 leaves 17.70 to pay; of the 35.55 already paid, 17.85 is too much.
  await showsSum(page, "Total refundable", "$17.85");
  await page.getByRole("button", { name: "View or refund transactions" }).click();
  await page.getByRole("row", { name: "PP-1" }).getByRole("button").click();
  const refund = page.getByLabel("Amount to refund");
  await expect(refund).toHaveValue("$17.85");
  // A colleague has just given it back.
  await backEnd.insert("refund", { transaction_id, amount: 1785, status: "COMPLETED", external_id: "4KT9" });
  // With the refund from elsewhere nothing is left to give back, so the field disappears.
  await expect(refund).toHaveCount(0);
  // The deleted one from the start, the first one published and its amendment.
  expect(await backEnd.rows("invoice", { order_id: order })).toHaveLength(3);
});

test("each order is billed for its own fills, and says where one of them went", async ({ openAs, backEnd, page }) => {
  const confirmed_by_uid = demoPeople.staff.uid;
  for (const order_id of [4008, 4009]) {
    await backEnd.insert("order_confirmation", { order_id, confirmed_by_uid, confirmed_via: "PHONE" });
  }
  await openAs("staff", "/admin/orders/O-4009");
  // A second page of the same context shares the login.
  const colleague = await page.context().newPage();
  await colleague.goto("/admin/orders/O-4008");
  // Both previews are open before either is published, so that they compete for the same fill.
  for (const person of [page, colleague]) {
    await person.getByRole("button", { name: "Preview services invoice" }).click();
  }
  const preview = page.getByRole("dialog");
  await expect(preview.getByRole("row", { name: "Ordered" }).getByRole("checkbox")).toBeChecked();
  // Adds a fill to the bill of 4009 that the preview of 4008 counts on too.
  await preview.getByRole("row").getByRole("checkbox", { checked: false }).last().check();
  await expect(colleague.getByRole("row", { name: "Ordered" }).getByRole("checkbox")).toBeChecked();
  await page.getByRole("button", { name: "Publish" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await colleague.getByRole("button", { name: "Publish" }).click();
  await expect(colleague.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  // The refused bill must leave nothing behind, not even an invoice without lines.
  expect(await backEnd.rows("invoice", { order_id: 4008 })).toHaveLength(0);

  // Opened afresh, the order that lost the fill names the one that was billed for it.
  await page.goto("/admin/orders/O-4008");
  await page
    .getByText(/was billed with the order/)
    .getByRole("link", { name: "O-4009" })
    .click();
  await expect(page).toHaveURL("/admin/orders/O-4009");
});

test("what another order was billed for by hand isn't billed again", async ({ openAs, backEnd, page }) => {
  const confirmed_by_uid = demoPeople.staff.uid;
  for (const order_id of [4008, 4009]) {
    await backEnd.insert("order_confirmation", { order_id, confirmed_by_uid, confirmed_via: "PHONE" });
  }
  // A manual invoice has an amount but no line items here, so nothing links it to particular
  // fills.
  await backEnd.insert("invoice", { order_id: 4008, type: "MANUAL", status: "PENDING", amount: 908 });
  await backEnd.update("order", 4008, { status: "PREPARED" });
  await openAs("staff", "/admin/orders/O-4009");
  await page.getByRole("button", { name: "Preview services invoice" }).click();
  const preview = page.getByRole("dialog");
  await expect(preview.getByRole("row", { name: "Ordered" }).getByRole("checkbox")).toBeChecked();
  // The other order's fill is still listed, but has to be ticked by hand to be billed.
  await expect(preview.getByRole("row", { name: "Rosuvastatin" }).getByRole("checkbox")).not.toBeChecked();
});

test("a bill for what another order was billed for since says so, and is taken back whole", async ({
  openAs,
  backEnd,
  page,
}) => {
  const fills = await backEnd.rows("invoice_line_item", { invoice_id: invoice });
  // While this order is cancelled, an invoice of another order takes the same fills. Confirmed
  // again, it shares all of them with that order.
  await backEnd.update("order", order, { status: "ADMIN_CANCELLED" });
  const other = await backEnd.insert("invoice", { order_id: 4010, type: "SERVICES", amount: 4080 });
  for (const { service_id } of fills) await backEnd.insert("invoice_line_item", { invoice_id: other.id, service_id });
  await backEnd.update("order", order, { status: "CONFIRMED" });
  await openAs("staff", `/admin/orders/O-${order}`);
  // One notice per fill.
  await expect(page.getByText(/was billed with the order O-4010/)).toHaveCount(fills.length);
  await page.getByRole("button", { name: "Amend invoice" }).click();
  // Published without ticking anything: the fills billed elsewhere have dropped out, which leaves
  // a bill of nothing.
  await page.getByRole("button", { name: "Publish" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await showsSum(page, "Total paid", "$0.00");

  const bill = (await backEnd.rows("invoice", { order_id: order })).find(({ deleted_at }) => deleted_at === null)!;
  // A positive adjustment adds to the bill, so one without any fills comes to $15.00, both on the
  // page and in the dialog.
  const fee = { amount: 1500, adjustment_code: "ACCOUNTING", performed_by: demoPeople.staff.uid };
  await backEnd.insert("invoice_adjustment", { invoice_id: bill.id, ...fee });
  await showsSum(page, "Total to pay", "$15.00");
  await page.getByRole("button", { name: "View invoice" }).click();
  await showsSum(page.getByRole("dialog"), "Total to pay", "$15.00");
});

test("what a spouse keeps private is billed when staff say so, and reads as nothing but its price", async ({
  openAs,
  backEnd,
  pharmacy,
  browser,
  page,
}) => {
  const [prescription] = await backEnd.rows("prescription", { patient_uid: "demo-adult" });
  const service_date = new Date().toLocaleDateString("en-CA");
  // Costs 30.00, of which the patient is charged 12.34.
  const fill = {
    prescription_id: prescription!.id,
    drug_id: 1,
    quantity: 30,
    price: 3000,
    charged: 1234,
    service_date,
  };
  await backEnd.insert("service", fill);
  await openAs("staff", `/admin/orders/O-${order}`);
  await page.getByRole("button", { name: "Amend invoice" }).click();
  // The private fill isn't counted until staff tick it on the spouse's tab.
  await showsSum(page.getByRole("dialog"), "Total to pay", "$40.80");
  await page.getByRole("tab", { name: "Marc Bouchard" }).click();
  await page.getByRole("checkbox", { name: "Select all" }).click();
  await page.getByRole("button", { name: "Publish" }).click();
  // 40.80 plus 12.34.
  await showsSum(page, "Client total", "$53.14");

  // A context of its own keeps the patient's login apart from that of staff.
  const camille = await (await browser.newContext()).newPage();
  await rememberUser(camille, pharmacy, "patient");
  await camille.goto(`/orders/${order}`);
  await camille.getByRole("button", { name: "View detailed invoice" }).click();
  await camille.getByRole("tab", { name: "Marc Bouchard" }).click();
  // The name of the drug is replaced, while the sums stay: 30.00 less 17.66 is 12.34.
  await expect(camille.getByRole("row", { name: "Private medication" })).toHaveText(
    "Private medication$30.00$17.66$0.00$0.00$0.00$12.34",
  );
});

test("an old invoice is amended with all its lines and today's prices", async ({ openAs, backEnd, page }) => {
  const [line] = await backEnd.rows("invoice_line_item", { invoice_id: 3005 });
  const service = await backEnd.row("service", String(line!.service_id));
  // Raises the charge of one line by 100 cents after the invoice was made, to tell today's price
  // from the stored one.
  await backEnd.update("service", String(line!.service_id), { charged: Number(service!.charged) + 100 });
  await openAs("staff", "/admin/orders/O-4005");
  await page.getByRole("button", { name: "Amend invoice" }).click();
  await expect(page.getByRole("checkbox", { checked: true })).toHaveCount(3);
  await page.getByRole("button", { name: "Publish" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await showsSum(page, "Client total", "$32.59");
  // The total rises from 31.59 to 32.59, and as the old sum is paid, just the difference is open.
  await showsSum(page, "Total to pay", "$1.00");
});

test("a colleague's invoice is replaced only by somebody who has seen it", async ({ openAs, backEnd, page }) => {
  await openAs("staff", "/admin/orders/O-4005");
  const colleague = await page.context().newPage();
  await colleague.goto("/admin/orders/O-4005");
  // Both start from the same invoice, and the colleague publishes first.
  for (const person of [page, colleague]) await person.getByRole("button", { name: "Amend invoice" }).click();
  await colleague.getByRole("button", { name: "Adjustment" }).click();
  // More than the whole bill of 31.59, so it is refused; the 20 tried next fits.
  await colleague.getByLabel("Adjustment amount").fill("-50");
  await colleague.getByLabel("Reason for adjustment").click();
  await colleague.getByRole("option", { name: "Accounting" }).click();
  await colleague.getByRole("button", { name: "Confirm" }).click();
  await expect(colleague.getByText("An adjustment can’t take off more than the bill")).toBeVisible();
  await colleague.getByLabel("Adjustment amount").fill("-20");
  await colleague.getByRole("button", { name: "Confirm" }).click();
  await colleague.getByRole("button", { name: "Publish" }).click();
  await expect(colleague.getByRole("dialog")).toHaveCount(0);

  // The dialog that is still open takes over the colleague's adjustment by itself.
  await showsSum(page.getByRole("dialog"), "Adjustment - Accounting", "-$20.00");
  const publish = page.getByRole("button", { name: "Publish" });
  // Publishing stays blocked until the user has agreed to replace the new invoice.
  await expect(publish).toBeDisabled();
  await page.getByRole("button", { name: "Replace this invoice" }).click();
  await page.getByRole("button", { name: "Adjustment" }).click();
  await expect(page.getByLabel("Adjustment amount")).toHaveValue("-$20");
  // An amount of 0 undoes the colleague's reduction, which brings the total back to 31.59.
  await page.getByLabel("Adjustment amount").fill("0");
  await page.getByRole("button", { name: "Confirm" }).click();
  await publish.click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await showsSum(page, "Total paid", "$31.59");
  const invoices = await backEnd.rows("invoice", { order_id: 4005 });
  // The replaced invoices are marked as deleted, and a single one is in force.
  expect(invoices.filter(({ deleted_at }) => deleted_at === null)).toHaveLength(1);
});

test("two people correct one manual invoice", async ({ openAs, backEnd, page }) => {
  // Turns the seeded invoice into one entered by hand, with a document in place of details.
  await backEnd.update("invoice", invoice, { type: "MANUAL", details: null, document_url: "a/invoices/b/c.pdf" });
  await openAs("staff", `/admin/orders/O-${order}`);
  await page.getByRole("button", { name: "Edit", exact: true }).last().click();
  const amount = page.getByLabel("Amount", { exact: true });
  await expect(amount).toHaveValue("$40.8");
  await page.getByLabel("Total RX amount").fill("61");
  // A colleague changes the amount while another field is being edited. The untouched field
  // follows, the typed one stays, and saving must keep both changes.
  await backEnd.update("invoice", invoice, { amount: 2000 });
  await expect(amount).toHaveValue("$20");
  await expect(page.getByLabel("Total RX amount")).toHaveValue("$61");
  await page.getByRole("button", { name: "Save invoice" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  expect(await backEnd.row("invoice", invoice)).toMatchObject({ amount: 2000, total_rx_amount: 6100 });

  await page.getByRole("button", { name: "Adjustment" }).click();
  await page.getByLabel("Adjustment amount").fill("-5");
  await page.getByLabel("Reason for adjustment").click();
  await page.getByRole("option", { name: "Accounting" }).click();
  const colleagues = { invoice_id: invoice, amount: -1000, adjustment_code: "ACCOUNTING", performed_by: "x" };
  const match = "mutation CreateInvoiceAdjustment";
  // Has to listen before the click, or the request could go out unnoticed.
  const sent = page.waitForRequest((request) => !!request.postData()?.includes(match));
  // Holds the request back until the colleague's adjustment is stored, so the colleague is faster
  // on every run.
  backEnd.disturb({ match, wait: sent.then(() => backEnd.insert("invoice_adjustment", colleagues)) });
  await page.getByRole("button", { name: "Confirm" }).click();
  // The refusal names what is stored, so that the user can decide on the next try.
  await expect(page.getByText("On file now: Accounting, -$10.00")).toBeVisible();
  // The list has to match in length too: the refused -5.00 was not added.
  expect(await backEnd.rows("invoice_adjustment", { invoice_id: invoice })).toMatchObject([colleagues]);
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
  const byPaypal = await backEnd.insert("transaction", {
    ...payment,
    amount: 1080,
    payment_method: "PayPal",
    transaction_id: "PP-1",
  });
  // The payments add up to 4080, so the invoice now owes 80 back.
  await backEnd.update("invoice", invoice, { amount: 4000 });
  await openAs("staff", `/admin/orders/O-${order}`);
  await page.getByRole("button", { name: "View or refund transactions" }).click();
  const form = page.getByRole("row", { name: "Amount to refund" });
  // Looked for inside the form's row, since other buttons on the page speak of refunds too.
  const refund = form.getByRole("button", { name: "Refund", exact: true });

  await page.getByRole("row", { name: "Cards" }).getByRole("button").click();
  // One cent more than the card payment of 30.00.
  await page.getByLabel("Amount to refund").fill("30.01");
  await refund.click();
  await expect(page.getByText("Refund amount must be less than or equal to what was previously paid")).toBeVisible();
  await page.getByLabel("Amount to refund").fill("10.05");
  // Each of two colleagues could give back what the invoice owes, from another payment.
  const asked = page.waitForRequest((request) => !!request.postData()?.includes("mutation UpdateInvoice"));
  const colleagues = { transaction_id: byPaypal.id, status: "COMPLETED", transaction_time: "2026-01-02" };
  // The invoice changes while the request that updates it is held back, so the refund rests on an
  // outdated state.
  const faster = asked.then(() => backEnd.update("invoice", invoice, { updated_at: new Date() }));
  backEnd.disturb({ match: "mutation UpdateInvoice", wait: faster });
  await refund.click();
  await faster;
  // The payment service takes its time, and nobody presses again meanwhile.
  const news = page.getByText("Somebody else has changed this meanwhile", { exact: true });
  // A fixed wait followed by a single look: an expectation that retries would pass at once and
  // wouldn't show that the message stays away.
  await sleep(1500);
  expect(await news.count()).toBe(0);
  // The colleague's refund uses up the 80 that the invoice owed, and now the page may say so.
  await backEnd.insert("refund", { ...colleagues, amount: 80, external_id: "FASTER" });
  // What could still be given back of this payment is not what the invoice owes.
  await expect(news).toBeVisible();
  expect(await form.count()).toBe(0);
  await page.getByRole("row", { name: "Cards" }).getByRole("button").click();
  await page.getByLabel("Amount to refund").fill("10.05");
  // The money is given back, but the answer gets lost. The page has to find that out by itself:
  // 30.00 less 10.05 leaves 19.95.
  backEnd.disturb({ match: "POST /paysafe/refund", loseAnswer: true });
  await refund.click();
  await expect(page.getByRole("row", { name: "Cards" })).toContainText("$19.95");
  // Another press would give back the rest.
  await expect(form).toHaveCount(0);
  await expect(page.getByText("An unexpected error occurred!")).toHaveCount(0, { timeout: 2000 });
  await page.getByRole("row", { name: "Cards" }).getByRole("button").click();
  await page.getByLabel("Amount to refund").fill("10.05");
  // The same amount once more within a minute is stopped, as it could be a repetition by mistake.
  await refund.click();
  await expect(page.getByText("The same amount was given back less than a minute ago.")).toBeVisible();
  await page.getByRole("button", { name: "Cancel", exact: true }).click();
  // Of all these tries, one refund was made.
  expect(await backEnd.rows("refund", { transaction_id: byCard.id })).toMatchObject([{ amount: 1005 }]);

  await page.getByRole("row", { name: "PayPal" }).getByRole("button").click();
  await page.getByLabel("Amount to refund").fill("5");
  // The spaces around the code must not be stored, as the search for the bare code below shows.
  await page.getByLabel("PayPal refund code").fill(" 4KT90217HX835604M ");
  // In the moment in which this one gets lost, a colleague notes another one of the same amount.
  const other = { ...colleagues, amount: 500, external_id: "OTHER" };
  const sent = page.waitForRequest((request) => !!request.postData()?.includes("mutation InsertManualRefund"));
  // Fails after the colleague's refund is stored. With the same amount but another code, that one
  // must not pass for the user's own.
  backEnd.disturb({
    match: "mutation InsertManualRefund",
    wait: sent.then(() => backEnd.insert("refund", other)),
    fail: 500,
  });
  await refund.click();
  await expect(page.getByText("An unexpected error occurred!")).toBeVisible();
  // The form is still filled in, so pressing again is enough.
  await refund.click();
  await expect(page.getByRole("row", { name: "4KT90217HX835604M" })).toContainText("$5.00");
  expect(await backEnd.rows("refund", { external_id: "4KT90217HX835604M" })).toHaveLength(1);
});

test("an invoice being entered outlives a colleague's, takes its place, and gets what is paid of that one", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Without an invoice in force, the page offers to add one.
  await backEnd.update("invoice", invoice, { deleted_at: new Date() });
  await openAs("staff", `/admin/orders/O-${order}`);
  await page.getByRole("button", { name: "Add invoice" }).click();
  const amount = page.getByLabel("Amount", { exact: true });
  await amount.fill("12.30");
  // Brings the old invoice back, as if a colleague had just published it while this one is being
  // typed.
  await backEnd.update("invoice", invoice, { deleted_at: null });
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(amount).toHaveValue(/12\.30/);
  const create = page.getByRole("button", { name: "Create invoice" });
  // As with amending, the user first has to agree to replace what has appeared.
  await expect(create).toBeDisabled();
  await page.getByRole("button", { name: "Replace this invoice" }).click();
  await page.locator("input[type=file]").setInputFiles(pdf);
  await create.click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await showsSum(page, "Total to pay", "$12.30");
  const [taken] = await backEnd.rows("invoice", { order_id: order, amount: 1230 });
  // What is stored tells nothing: the back end sets a wrong status right.
  const sent = backEnd.requests().find(({ body }) => body.includes("mutation AmendInvoice"));
  // Looks at what the page sent: a total that was left empty goes out as 0.
  const { variables } = JSON.parse(sent!.body);
  expect(variables.invoice).toMatchObject({ status: "PENDING", amount: 1230, total_rx_amount: 0 });

  // A payment that still arrives for the replaced invoice.
  const late = await backEnd.insert("transaction", {
    invoice_id: invoice,
    amount: 500,
    transaction_status: "COMPLETED",
  });
  await page.getByRole("alert").filter({ hasText: "Earlier payments" }).getByRole("button").click();
  // Moved to the new invoice, the 5.00 count against the 12.30.
  await showsSum(page, "Total to pay", "$7.30");
  expect(await backEnd.row("transaction", String(late.id))).toMatchObject({ invoice_id: taken!.id });
});

test("a bill made by hand is adjusted, and after a part payment only the rest is asked for", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("staff", "/admin/orders/O-4010");
  await page.getByRole("button", { name: "Add invoice" }).click();
  await page.locator("input[type=file]").setInputFiles(pdf);
  const price = page.getByLabel("Total RX amount");
  // Typed key by key, so that the field formats along the way: the third decimal is dropped.
  await price.pressSequentially("1,060.505");
  await expect(price).toHaveValue("$1,060.50");
  await page.getByLabel("Amount", { exact: true }).fill("12");
  // Filling the other field moves the focus away, after which the thousands separator is gone.
  await expect(price).toHaveValue("$1060.50");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await showsSum(page, "Total to pay", "$12.00");
  await page.getByRole("button", { name: "Adjustment" }).click();
  // Typing the beginning of the reason is enough; it needn't be picked from the list.
  await page.getByLabel("Reason for adjustment").fill("acc");
  await page.getByLabel("Adjustment amount").fill("-2");
  // The answer is lost after saving. The dialog must close all the same, and the adjustment be
  // stored once.
  backEnd.disturb({ match: "mutation CreateInvoiceAdjustment", loseAnswer: true });
  await page.keyboard.press("Enter");
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await showsSum(page, "Total to pay", "$10.00");
  const [bill] = await backEnd.rows("invoice", { order_id: 4010 });
  // The adjustment lives in a row of its own: the amount is still 1200, though 1000 is to be paid.
  expect(bill).toMatchObject({ type: "MANUAL", status: "PENDING", total_rx_amount: 106_050, amount: 1200 });
  expect(await backEnd.rows("invoice_adjustment", { invoice_id: bill!.id })).toMatchObject([
    { amount: -200, adjustment_code: "ACCOUNTING", performed_by: demoPeople.staff.uid },
  ]);

  await backEnd.insert("transaction", { invoice_id: bill!.id, amount: 400, transaction_status: "COMPLETED" });
  // 12.00 less 2.00 adjusted and 4.00 paid.
  await showsSum(page, "Total to pay", "$6.00");
  await page.getByRole("button", { name: "Pay invoice" }).click();
  await page.getByRole("button", { name: "Regular payment" }).click();
  const pay = page.locator("#hosted-checkout").getByRole("button", { name: "Pay", exact: true });
  // The card form has to be open before the order is cancelled, as this is about a payment already
  // begun.
  await pay.waitFor();
  // A colleague cancels the order while the card is being typed.
  await backEnd.update("order", 4010, { status: "ADMIN_CANCELLED", cancelled_at: new Date() });
  // Waits until the page knows of the cancellation, and then presses the button of the open form.
  await expect(page.getByRole("button", { name: "Restore" })).toBeVisible();
  await pay.click();
  await expect(page.getByText("Nothing was charged")).toBeVisible();
  await page.reload();
  // Who knows that still takes what is owed.
  await page.getByRole("button", { name: "Pay invoice" }).click();
  await page.getByRole("button", { name: "Regular payment" }).click();
  await pay.click();
  await showsSum(page, "Total paid", "$10.00");
  // The attempt that was stopped left no transaction, and the second one took the 600 that were
  // open.
  expect(await backEnd.rows("transaction", { invoice_id: bill!.id })).toMatchObject([{ amount: 400 }, { amount: 600 }]);
  expect(await backEnd.row("invoice", Number(bill!.id))).toMatchObject({ status: "PAID" });
});

test("staff hold reminders back, then charge the card that they have chosen for the order", async ({
  openAs,
  backEnd,
  pharmacy,
  page,
}) => {
  const orders = await backEnd.rows("order", { patient_uid: demoPeople.payingPatient.uid });
  const pending = await backEnd.rows("invoice", { status: "PENDING" });
  // Finds the open invoice of the patient who pays by card, whichever order it belongs to.
  const bill = pending.find(({ order_id }) => orders.some(({ id }) => id === order_id))!;
  const readStatus = async () => (await backEnd.row("invoice", Number(bill.id)))?.status;
  // Without a card of its own, the order is charged to the patient's default card.
  await backEnd.update("order", Number(bill.order_id), { paysafe_card_payment_token: null });
  backEnd.disturb({ match: "GET /paysafe/cards", fail: 500 });
  await openAs("staff", `/admin/orders/O-${bill.order_id}`);
  await page.getByRole("button", { name: "Try again" }).click();
  await page.getByRole("button", { name: "Pause payments alerts" }).click();
  // The status is read from the database, which may lag behind the click, hence the polling.
  await expect.poll(readStatus).toBe("ON_HOLD");
  await page.getByRole("button", { name: "Resume payments alerts" }).click();
  await expect.poll(readStatus).toBe("PENDING");

  const pay = async () => {
    await page.getByRole("button", { name: "Pay invoice" }).click();
    await page.getByRole("button", { name: "Automatic payment" }).click();
  };
  let mayCharge = true;
  // Sets the patient's consent directly, as if the patient had changed it elsewhere.
  const agree = (has_consented_to_automatic_payments: boolean) =>
    backEnd.update("patient", demoPeople.payingPatient.uid, { has_consented_to_automatic_payments });
  // Consent is set while the browser's question is open and before it is accepted, so it can
  // change between asking and charging. Without a listener, Playwright would dismiss the question.
  page.on("dialog", async (dialog) => {
    await agree(mayCharge);
    await dialog.accept();
  });
  const card = page.getByRole("combobox", { name: "Selected card" });
  await expect(page.getByText("*** 1111")).toBeVisible();
  // The order follows the default card, and the patient has just made another one that.
  await pharmacy.database.transaction((query) =>
    query("update payment.card set is_default = not is_default where profile_id = 'demo-paying-profile'"),
  );
  // The page still counts on the old default card. The charge has to stop, and the new card be
  // shown before another try.
  await pay();
  await expect(page.getByText("Nothing was charged")).toBeVisible();
  await expect(page.getByText("*** 4444")).toBeVisible();
  // They can't be asked for in this moment, and are there all the same.
  backEnd.disturb({ match: "GET /paysafe/cards", fail: 500 });
  // A failed request for the cards must not look like a patient who has none.
  await pay();
  await expect(page.getByText("The patient's cards can't be had")).toBeVisible();
  await expect(page.getByText("*** 4444")).toBeVisible();
  // The patient agrees no longer while staff are asked whether they are sure, then removes the card that is being charged.
  mayCharge = false;
  await pay();
  await expect(page.getByText("Nothing was charged")).toBeVisible();
  // Without consent there is no card to choose.
  await expect(card).toHaveCount(0);
  mayCharge = true;
  await agree(true);
  // Deletes the card once the charge is on its way. The charge waits for that, so it meets a card
  // that is gone.
  const removal = page
    .waitForRequest(/paysafe\/transaction/)
    .then(() =>
      pharmacy.database.transaction((query) =>
        query("delete from payment.card where is_default and profile_id = 'demo-paying-profile'"),
      ),
    );
  backEnd.disturb({ match: "POST /paysafe/transaction", wait: removal });
  await pay();
  await expect(page.getByText("This card was removed meanwhile")).toBeVisible();
  await expect(page.getByText("*** 4444")).toHaveCount(0);
  // Its patient chooses a card for this order meanwhile, and staff take it off again.
  const { paysafe_card_payment_token } = orders.find(({ id }) => id === bill.order_id)!;
  // Puts back the card that the order had at the start.
  await backEnd.update("order", Number(bill.order_id), { paysafe_card_payment_token });
  // Repeated as a whole, because the page may not have received the patient's choice when the key
  // is first pressed.
  await expect(async () => {
    await card.press("Backspace");
    const order = await backEnd.row("order", Number(bill.order_id));
    expect(order?.paysafe_card_payment_token).toBeNull();
  }).toPass();
  await card.press("ArrowDown");
  await page.getByRole("option", { name: "1111" }).click();
  // Waits for the field to be usable again after the choice, before the payment begins.
  await expect(card).toBeEnabled();
  await pay();
  await expect.poll(readStatus).toBe("PAID");
  const payment = { amount: bill.amount, last_four_digits: "1111", transaction_status: "COMPLETED" };
  // A single transaction for the full amount: none of the attempts that were stopped left one
  // behind.
  expect(await backEnd.rows("transaction", { invoice_id: bill.id })).toMatchObject([payment]);
});
