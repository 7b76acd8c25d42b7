/*
 * Drives the order page in a browser against a test back end whose rows the tests write and read
 * directly. A test sets up rows, opens the page as one patient, acts through the page, and then
 * checks both what the page says and what is stored. Held, failed or slowed requests open a gap
 * between a press and its answer, in which a test can change the data. Several tests change the
 * same orders, 4008 above all, so each counts on finding them in their starting state.
 */
import type { Page } from "@playwright/test";
import { addDays, format, isMonday, isWeekend } from "date-fns";
import { expect, type TestBackEnd, test } from "~/tests/fixtures";
import { replaceAddress } from "~/tests/replaceAddress";
import { typeCard } from "~/tests/typeCard";

/**
 * A function of the page, because the button is looked up in each test's own page. The name is
 * English, so the patient's language has to be English as well.
 */
const confirmButton = (page: Page) => page.getByRole("button", { name: "Confirm my order" });

/** Far enough for any carrier, which all bring parcels on it. */
function findDeliveryDay() {
  // Starts twelve days ahead and moves on past Saturday, Sunday and Monday, so the result is a
  // Tuesday to Friday. If the twelfth day is a Saturday, the loop runs three times and ends on the
  // Tuesday, fifteen days ahead.
  let day = addDays(new Date(), 12);
  while (isWeekend(day) || isMonday(day)) day = addDays(day, 1);
  return format(day, "yyyy-MM-dd");
}

/**
 * The bodies of the payments that the page has sent so far. Requests that a disturbance answered
 * count too, which the test with the refused card needs in order to compare their keys.
 */
const readPayments = (backEnd: TestBackEnd) =>
  backEnd
    .requests()
    .filter(({ path }) => path === "/paysafe/transaction")
    .map(({ body }) => JSON.parse(body));

test("somebody new confirms an order once nothing is missing", async ({ openAs, backEnd, page }) => {
  const patient_uid = "demo-empty-patient";
  // The texts looked for below are English, so the language is set before the page opens.
  await backEnd.update("patient", patient_uid, { preferred_language: "en" });
  // Two different drugs, so that each line added later can be told from the other. The order
  // itself starts without a line.
  const [drug, other] = await backEnd.rows("drug");
  const medication = await backEnd.insert("medication", { patient_uid, drug_id: drug!.id });
  const added = await backEnd.insert("medication", { patient_uid, drug_id: other!.id });
  const { id } = await backEnd.insert("order", { patient_uid, planned_arrival_date: findDeliveryDay() });
  await openAs("emptyPatient", `/orders/${id}`);
  await expect(page.getByText("Add an address, then confirm your order.")).toBeVisible();
  await expect(confirmButton(page)).toBeDisabled();

  // The address goes to the patient as default and not to the order. That the order row holds its
  // id at the end shows that confirming wrote it there.
  const address = await backEnd.insert("address", { patient_uid, address_line1: "1 Rue Rachel", postcode: "H2J 2J3" });
  await backEnd.update("patient", patient_uid, { default_address_id: address.id });
  await page.getByRole("textbox", { name: "Note for the pharmacy team" }).fill("Vitamin C");
  await confirmButton(page).click();

  // The first press leads to a proof of identity, as this patient has none yet.
  await page.getByRole("button", { name: "Passport" }).click();
  await page.locator("input[type=file]").setInputFiles("public/orpix.png");
  await page.getByTitle("clear").waitFor();
  // A line arrives while the identity window is open. Waiting for the empty-order text to go makes
  // sure that the page has received the line before Send is pressed, so the refusal is about what
  // changed since the confirmation began.
  await backEnd.insert("order_line_item", { order_id: id, medication_id: medication.id });
  await expect(page.getByText("You have no item in this order.")).toHaveCount(0);
  await page.getByRole("button", { name: "Send" }).click();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  // The second attempt goes straight to Continue: the passport sent before is not asked for again.
  // Another line then arrives at this later step and has to stop the confirmation just the same.
  await confirmButton(page).click();
  await page.getByRole("button", { name: "Continue" }).waitFor();
  await backEnd.insert("order_line_item", { order_id: id, medication_id: added.id });
  // Being in the document is enough here: the wait is for the page to learn of the line, wherever
  // it shows it.
  await expect(page.getByText(String(other!.name_en))).toBeAttached();
  await page.getByRole("button", { name: "Continue" }).click();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  // Nothing changes during the third attempt, so it goes through.
  await confirmButton(page).click();
  await page.getByRole("button", { name: "Continue" }).click();
  await expect(page.getByText("In validation")).toBeVisible();
  expect(await backEnd.row("order", Number(id))).toMatchObject({
    status: "CONFIRMED",
    address_id: address.id,
    patient_note: "Vitamin C",
  });
  // Matching against an array also checks its length: three presses leave exactly one confirmation
  // and one identity verification.
  expect(await backEnd.rows("order_confirmation", { order_id: id })).toMatchObject([{ confirmed_via: "SELF_SERVE" }]);
  expect(await backEnd.rows("identity_verification", { patient_uid })).toMatchObject([{ method: "PASSPORT" }]);
});

test("an order is confirmed as its page shows it: to that address, and with that content", async ({
  openAs,
  backEnd,
  page,
}) => {
  await backEnd.update("order", 4009, { planned_arrival_date: findDeliveryDay(), address_id: 1 });
  await openAs("patient", "/orders/4009");
  // Runs a change in the middle of a confirmation. The query is held before the press, or it could
  // slip through, and the disabled button shows that the press has taken effect. Only then is the
  // change made and the query released, so the answer that the page gets already contains the
  // change.
  const confirmDuring = async <Change>(change: () => Promise<Change>) => {
    const release = backEnd.hold("query SingleOrder(");
    await confirmButton(page).click();
    await expect(confirmButton(page)).toBeDisabled();
    const changed = await change();
    release();
    return changed;
  };
  // The first press meets a replaced address and the second an added line. Both are turned down
  // with a message of their own, and the order stays PENDING.
  const address_id = await confirmDuring(() => replaceAddress(backEnd, 1, "85 Rue Saint-Paul"));
  await expect(page.getByText("It is now 85 Rue Saint-Paul")).toBeVisible();
  await confirmDuring(() => backEnd.insert("order_line_item", { order_id: 4009, medication_id: 6 }));
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  expect(await backEnd.row("order", 4009)).toMatchObject({ status: "PENDING" });
  // With no change in between, the same press confirms, and the order holds the id of the new
  // address, not the one it started with.
  await confirmButton(page).click();
  await expect(page.getByText("In validation")).toBeVisible();
  expect(await backEnd.row("order", 4009)).toMatchObject({ status: "CONFIRMED", address_id });
});

test("an order is confirmed with the card that its page shows", async ({ openAs, backEnd, pharmacy, page }) => {
  const patient_uid = "demo-paying-patient";
  // Insurance is put on file so that its absence cannot be what stops the confirmation.
  await backEnd.insert("public_insurance", { patient_uid });
  const [order] = await backEnd.rows("order", { patient_uid, status: "PENDING" });
  await openAs("payingPatient", `/orders/${order!.id}`);
  await expect(page.getByRole("link", { name: /Visa/ })).toBeVisible();
  // Both statements run in one transaction, so the page cannot see the moment at which no card is
  // the default. The update has no condition and takes in all the cards that are left.
  await pharmacy.database.transaction(async (query) => {
    await query("delete from payment.card where is_default");
    await query("update payment.card set is_default = true");
  });
  // The page still showed the Visa card when the button was pressed, so this press only reports
  // the card now on file and leaves the order PENDING. The second press is made with the new card
  // known and goes through.
  await confirmButton(page).click();
  await expect(page.getByText("On file now: *4444")).toBeVisible();
  expect(await backEnd.row("order", Number(order!.id))).toMatchObject({ status: "PENDING" });
  await confirmButton(page).click();
  await expect(page.getByText("In validation")).toBeVisible();
  await expect(page.getByRole("link", { name: /Mastercard/ })).toBeVisible();
});

test("a note reaches the pharmacy before the order is confirmed, however slow the line", async ({
  openAs,
  backEnd,
  page,
}) => {
  // A locator is resolved anew at each use, so this one also finds the note field of the other
  // order that is opened further down.
  const note = page.getByRole("textbox", { name: "Note for the pharmacy team" });
  await backEnd.update("order", 4009, { planned_arrival_date: findDeliveryDay() });
  await openAs("patient", "/orders/4009");
  // By the press, or by the pause before it.
  const refuse = backEnd.hold("mutation UpdateOrder", { fail: 500 });
  await note.fill("No penicillin please, I am allergic");
  await confirmButton(page).click();
  // The button stays disabled while the note is on hold, as the confirmation waits for the note to
  // be saved.
  await expect(confirmButton(page)).toBeDisabled();
  // Releasing the request lets it fail with 500. The failed note takes the confirmation down with
  // it: the order stays PENDING, the note stays null, and the button can be pressed again.
  refuse();
  await expect(page.getByText("There was an error saving your note")).toBeVisible();
  await expect(confirmButton(page)).toBeEnabled();
  expect(await backEnd.row("order", 4009)).toMatchObject({ status: "PENDING", patient_note: null });

  // Now the save takes three seconds but succeeds. The text typed before is still there to be
  // saved, and the stored row has both the status and the note, so the confirmation did not
  // overtake it.
  backEnd.disturb({ match: "mutation UpdateOrder", wait: 3_000 });
  await confirmButton(page).click();
  await expect(page.getByText("In validation")).toBeVisible();
  expect(await backEnd.row("order", 4009)).toMatchObject({
    status: "CONFIRMED",
    patient_note: "No penicillin please, I am allergic",
  });

  await page.goto("/orders/4008");
  // Cancelling is the opposite case: a note that cannot be saved must not stop it. The failure is
  // repeated up to nine times so that another try at saving does not get through.
  backEnd.disturb({ match: "mutation UpdateOrder", fail: 500, times: 9 });
  await note.fill("Too late");
  await page.getByRole("button", { name: "Cancel my order" }).click();
  await page.getByRole("button", { name: "Yes, cancel" }).click();
  // The field goes back to the note that was stored before, as the new one never arrived.
  await expect(note).toHaveValue("Please ring twice.");
  expect(await backEnd.row("order", 4008)).toMatchObject({ status: "CLIENT_CANCELLED" });
});

test("an order goes to another locker without any address, and each person can say that they have no insurance", async ({
  openAs,
  backEnd,
  page,
}) => {
  // The line belongs to a second person, so the order concerns two people and the insurance
  // question can be about one of them alone.
  const [medication] = await backEnd.rows("medication", { patient_uid: "demo-parent" });
  const [locker] = await backEnd.rows("locker", { name: "Casier Papineau" });
  const [nextLocker] = await backEnd.rows("locker", { name: "Casier Jean-Talon" });
  await backEnd.insert("order_line_item", { order_id: 4008, medication_id: medication!.id });
  // The order goes to a locker and has no address, and the patient's default address is cleared as
  // well. Nothing is left from which an address could be filled in, so a confirmation that still
  // needed one would fail.
  await backEnd.update("order", 4008, { delivery_type: "PICK_UP", locker_id: locker!.id, address_id: null });
  await backEnd.update("patient", "demo-patient", { default_address_id: null });
  await openAs("patient", "/orders/4008");
  await expect(page.getByText("Add your insurance information, then confirm your order.")).toBeVisible();

  const destination = page.locator("#choose-pick-up-or-delivery");
  await page.getByRole("button", { name: "Edit" }).first().click();
  // The lockers are chosen in a second window on top of the first. Select takes the choice back to
  // the first, whose own Save stores it.
  await destination.getByRole("button", { name: "Edit" }).click();
  await page.getByRole("button", { name: "Casier Jean-Talon" }).click();
  await page.getByRole("button", { name: "Select" }).click();
  await destination.getByRole("button", { name: "Save" }).click();
  // The window has to be gone before the next press, so that it does not catch it.
  await expect(destination).toHaveCount(0);

  // An exact name, as button names are otherwise matched by any part of them.
  await page.getByRole("button", { name: "Add", exact: true }).click();
  await page.getByRole("button", { name: "I don’t have insurance" }).click();
  await expect(page.getByText("No insurance on account")).toBeVisible();
  // The answer is stored for the person it was given for, and the patient who gave it keeps their
  // own value.
  expect(await backEnd.row("patient", "demo-parent")).toMatchObject({ has_insurance: false });
  expect(await backEnd.row("patient", "demo-patient")).toMatchObject({ has_insurance: true });

  await confirmButton(page).click();
  await page.getByRole("button", { name: "Continue" }).click();
  await expect(page.getByText("In validation")).toBeVisible();
  expect(await backEnd.row("order", 4008)).toMatchObject({
    status: "CONFIRMED",
    address_id: null,
    locker_id: nextLocker!.id,
  });
});

test("after a refused card another one pays, and a payment whose answer got lost is not made twice", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Goes through the whole payment with a chosen card. The exact name matters for the last press,
  // because "Pay" is also part of "Pay now".
  const payWith = async (card: RegExp) => {
    await page.getByRole("button", { name: "Pay now" }).click();
    await page.getByRole("button", { name: card }).click();
    await page.getByRole("button", { name: "Pay", exact: true }).click();
  };
  // A refusal is a proper answer: it comes with HTTP 200 and carries the error in its body. The
  // 502 further down is different, as it leaves open whether the payment was made.
  const refusal = { transaction_status: "ERROR", error_code: "3022" };
  backEnd.disturb({ match: "POST /paysafe/transaction", fail: 200, body: refusal });
  await openAs("patient", "/orders/4011");
  await payWith(/Visa/);
  await expect(page.getByText("Payment failed")).toBeVisible();

  backEnd.disturb({ match: "POST /paysafe/transaction", fail: 502 });
  await payWith(/Mastercard/);
  // The second request must have been sent before the third attempt starts, or there would be
  // nothing to repeat.
  await expect.poll(() => readPayments(backEnd).length).toBe(2);
  await payWith(/Mastercard/);
  await expect(page.getByText("In production")).toBeVisible();
  await expect(page.getByText("Total paid")).toBeVisible();

  const [refused, lost, repeated] = readPayments(backEnd);
  // A refused payment is settled, so the next one is new and gets a key of its own. After the lost
  // answer the whole body is sent again unchanged, key included, by which the receiver can tell
  // that both mean one payment.
  expect(lost.idempotency_key).not.toBe(refused.idempotency_key);
  expect(repeated).toEqual(lost);
});

test("PayPal can be closed half-way and used after all", async ({ openAs, backEnd, page }) => {
  // Runs up to the point where PayPal's checkout would open, and is called three times: for a
  // failure, for a checkout closed early and for one that is paid.
  const openPaypal = async () => {
    await page.getByRole("button", { name: "Pay now" }).click();
    await page.getByRole("button", { name: "PayPal" }).click();
    await page.getByRole("button", { name: "Pay", exact: true }).click();
  };
  const checkout = page.locator("#hosted-checkout");
  await openAs("patient", "/orders/4011");
  // The first attempt fails before the checkout opens, and the page must allow another one after
  // its error.
  backEnd.disturb({ match: "POST /paysafe/single-use-profile-token", fail: 500 });
  await openPaypal();
  await expect(page.getByText(/unexpected error/i)).toBeVisible();
  await openPaypal();
  // Closing without paying leaves the order unpaid, so the payment can be started again from the
  // beginning.
  await checkout.getByRole("button", { name: "Close" }).click();
  await openPaypal();
  await checkout.getByRole("button", { name: "Pay", exact: true }).click();
  await expect(checkout.getByText("Thank you for your payment!")).toBeVisible();
  await checkout.getByRole("button", { name: "Close" }).click();
  await expect(page.getByText("In production")).toBeVisible();

  // Three starts lead to one payment, as the list must have exactly one entry. The attempt that
  // failed and the one that was closed sent none.
  expect(readPayments(backEnd)).toMatchObject([{ payment_method: "PayPal", amount: 4080 }]);
  // The payment is also reported once to the page's data layer, with the same figure of 4080 as
  // its revenue.
  const events = await page.evaluate(() => window.dataLayer?.filter(({ event }) => event === "payment"));
  expect(events).toMatchObject([{ revenue: 4080, platform: "web", eventAction: "payment" }]);
});

test("somebody undecided pays with a new card, and is then asked about automatic payments", async ({
  openAs,
  backEnd,
  page,
}) => {
  const invoices = await backEnd.rows("invoice", { status: "PENDING" });
  const orders = await backEnd.rows("order", { patient_uid: "demo-business" });
  // The order is found by its pending invoice and not by a fixed id: of the patient's orders, the
  // one whose id such an invoice refers to.
  const unpaid = orders.find(({ id }) => invoices.some(({ order_id }) => order_id === id));
  await backEnd.update("patient", "demo-business", { preferred_language: "en" });
  await openAs("businessPatient", `/orders/${unpaid!.id}`);
  await page.getByRole("button", { name: "Pay now" }).click();
  await page.getByRole("button", { name: "Add a credit card" }).click();
  await page.getByRole("button", { name: "Continue" }).click();
  await typeCard(page, "4111 1111 1111 1111");
  await page.getByRole("button", { name: "Pay", exact: true }).click();

  await expect(page.getByRole("heading", { name: "Enable automatic payments" })).toBeVisible();
  // Escape is no answer: the button that declines has to be there to press afterwards.
  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: "Do not activate" }).click();
  await expect(page.getByRole("heading", { name: "Enable automatic payments" })).toBeHidden();
  await expect(page.getByText("In production")).toBeVisible();
  // Declining is stored as false, which makes it a decision and no longer an open question.
  expect(await backEnd.row("patient", "demo-business")).toMatchObject({ has_consented_to_automatic_payments: false });
});

test("a patient changes what an order holds, and leaves alone what is private or what staff add meanwhile", async ({
  openAs,
  backEnd,
  page,
}) => {
  const [hidden] = await backEnd.rows("medication", { patient_uid: "demo-adult" });
  // A line with medicine of another adult, whose name this patient may not see. The page lists it
  // as private, and the changes below must leave it alone.
  const privateLine = await backEnd.insert("order_line_item", { order_id: 4008, medication_id: hidden!.id });
  await openAs("patient", "/orders/4008");
  const content = page.locator("section", { hasText: "Order content" });
  // An array of texts checks number and order too, so there are exactly these two lines.
  await expect(content.getByRole("listitem")).toHaveText([/Rosuvastatin/, "Private medication"]);

  await content.getByRole("button", { name: "Edit" }).click();
  await expect(page.getByRole("button", { name: /Gabapentin/ })).toContainText("Ceased");
  await page.getByRole("checkbox", { name: "Rosuvastatin 20 mg" }).uncheck();
  await page.getByRole("checkbox", { name: "Pantoprazole 40 mg" }).check();
  // The ids of the two medications, as the rows are written and read by id.
  const [lipanor, pantoprazole] = [4, 6];
  // Staff add a line while the window is open and holds changes not yet saved. Its box must become
  // ticked by itself, or saving would take the line out again.
  await backEnd.insert("order_line_item", { order_id: 4008, medication_id: lipanor });
  await expect(page.getByRole("checkbox", { name: "Lipanor 10 mg" })).toBeChecked();
  await page.getByRole("button", { name: /Pantoprazole/ }).click();
  const preferences = page.locator("#order-item-preferences-modal");
  await preferences.getByRole("combobox", { name: "Packaging" }).click();
  await page.getByRole("option", { name: "Packs" }).click();
  await preferences.getByRole("button", { name: "Evening" }).click();
  // Reads the lines with this medication in all orders, not only in 4008.
  const readLines = () => backEnd.rows("order_line_item", { medication_id: pantoprazole });
  const delivered = await readLines();
  // If there were no earlier lines, the comparison with them at the end would hold for any result
  // and prove nothing.
  expect(delivered).not.toHaveLength(0);
  // The quantity changes while the preferences are open. Only packaging and times were edited
  // there, so saving them must leave the 45 tablets in place.
  await backEnd.update("medication", pantoprazole, { requested_quantity: "45 tablets" });
  await preferences.getByRole("button", { name: "Save changes" }).click();
  await expect(preferences).toHaveCount(0);
  // The option shown as Packs is stored as DOSE, the packaging for which intake times are kept.
  expect(await backEnd.row("medication", pantoprazole)).toMatchObject({
    packaging: "DOSE",
    schedule: ["EVENING"],
    requested_quantity: "45 tablets",
  });
  // Changed once more before the order is saved. The new line has 60 tablets below, so it takes
  // the quantity that the medication has by then, not the 45 seen a moment ago.
  await backEnd.update("medication", pantoprazole, { requested_quantity: "60 tablets" });
  // The answer to this save never reaches the page. It must still end up showing the new content,
  // and the order must hold one Pantoprazole line and not two.
  backEnd.disturb({ match: "mutation UpdateOrderLineItems", loseAnswer: true });
  await page.getByRole("button", { name: "Save changes" }).click();

  // Rosuvastatin is gone because it was unticked, Lipanor stays although the patient never ticked
  // it, and the private line is still last.
  await expect(content.getByRole("listitem")).toHaveText([
    /Lipanor/,
    /Pantoprazole.*Packs • evening/,
    "Private medication",
  ]);
  expect(await backEnd.row("order_line_item", String(privateLine.id))).toMatchObject({ deleted_at: null });
  const lines = await readLines();
  // The lines that existed before are found again unchanged: new preferences do not alter what
  // other orders hold.
  expect(lines).toEqual(expect.arrayContaining(delivered));
  expect(lines.filter(({ order_id }) => order_id === 4008)).toMatchObject([
    { packaging: "DOSE", schedule: ["EVENING"], requested_quantity: "60 tablets", deleted_at: null },
  ]);
});

test("a patient sends an order to another address on another day, and then cancels it", async ({
  openAs,
  backEnd,
  page,
}) => {
  const order = 4008;
  const { default_address_id } = (await backEnd.row("patient", "demo-patient"))!;
  const addresses = await backEnd.rows("address", { patient_uid: "demo-patient" });
  // An address other than the default, so that the id stored at the end can only come from the
  // choice made here.
  const office = addresses.find(({ id }) => id !== default_address_id)!;
  await openAs("patient", `/orders/${order}`);
  // The section is found by its exact heading. It has two edit buttons, the first for the place
  // and the last for the day, hence first and last below.
  const delivery = page.locator("section", { has: page.getByRole("heading", { name: "Delivery", exact: true }) });
  await delivery.getByRole("button", { name: "Edit" }).first().click();
  const destination = page.locator("#choose-pick-up-or-delivery");
  await destination.getByRole("button", { name: "Edit" }).click();
  const places = page.locator("#choose-delivery-address");
  await places.getByText(String(office.address_line1)).click();
  await places.getByRole("button", { name: "Save" }).click();
  // No order to an address waits for a locker.
  for (const { id } of await backEnd.rows("locker")) {
    await backEnd.update("locker", String(id), { deleted_at: new Date() });
  }
  await destination.getByRole("button", { name: "Save" }).click();
  await expect(delivery).toContainText(String(office.address_line1));

  await delivery.getByRole("button", { name: "Edit" }).last().click();
  const calendar = page.locator("#order-delivery-date");
  // The first day that can be chosen and is not chosen yet. Cells without a button and the
  // selected day are left out, so the press is sure to change something.
  const soonest = calendar.locator("td:not(.rdp-disabled, .rdp-selected):has(button)").first();
  await soonest.getByRole("button").click();
  // The window stands open until that day has come.
  await page.clock.setSystemTime(new Date(`${await soonest.getAttribute("data-day")}T09:00`));
  // The clock now stands at nine in the morning of the chosen day. The calendar offered that day
  // when it was opened, so the check has to be made again on saving.
  await calendar.getByRole("button", { name: "Save" }).click();
  await expect(calendar.getByText("This date is too early.")).toBeVisible();
  // The clock goes back before another day is picked, as the later choice must be judged by the
  // real date.
  await page.clock.setSystemTime(new Date());
  const day = calendar.locator("td:not(.rdp-disabled, .rdp-selected):has(button)").last();
  const chosen = await day.getAttribute("data-day");
  await day.getByRole("button").click();
  await calendar.getByRole("button", { name: "Save" }).click();
  await expect(calendar).toHaveCount(0);
  expect(await backEnd.row("order", order)).toMatchObject({
    address_id: office.id,
    delivery_type: "STANDARD",
    planned_arrival_date: chosen,
  });

  await page.getByRole("button", { name: "Cancel my order" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Yes, cancel" }).click();
  await expect(page.getByText("Order cancelled")).toBeVisible();
  // Cancelling records who did it and when, besides the status. The time is checked only for being
  // a date, since its value differs with each run.
  expect(await backEnd.row("order", order)).toMatchObject({
    status: "CLIENT_CANCELLED",
    cancelled_by_account_uid: "demo-patient",
    cancelled_at: expect.any(Date),
  });
});

test("a window that stood open while staff confirmed the order changes nothing, and says so", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Takes the order and its lines together, so that one comparison shows whether a save changed
  // either.
  const readOrder = async () => [
    await backEnd.row("order", 4008),
    await backEnd.rows("order_line_item", { order_id: 4008 }),
  ];
  const calendar = page.locator("#order-delivery-date");
  const place = page.locator("#choose-pick-up-or-delivery");
  const content = page.locator("#order-items-modal");
  // Each window is paired with a change that gives its Save something to store. The names of the
  // buttons that open them are matched by position, so both lists must keep the same order.
  const windows = [
    [calendar, () => calendar.locator("td:not(.rdp-disabled, .rdp-selected) button").last().click()],
    [place, () => place.getByRole("radio", { name: "Pick-up point" }).click()],
    [content, () => content.getByRole("checkbox", { checked: false }).first().check()],
  ] as const;
  const openers = ["Edit: Delivery date", "Edit: Delivery address", "Edit: Order content"];

  await openAs("patient", "/orders/4008");
  for (const [index, [window, change]] of windows.entries()) {
    await page.getByRole("button", { name: openers[index] }).click();
    await change();
    // Staff confirm after the window has been opened and changed but before Save. The snapshot is
    // taken after that, so any difference found later comes from the save alone.
    await backEnd.update("order", 4008, { status: "CONFIRMED" });
    const confirmed = await readOrder();
    await window.getByRole("button", { name: /^Save/ }).click();
    await expect(page.getByText("Your order is already confirmed.")).toBeVisible();
    await expect(window).toHaveCount(0);
    expect(await readOrder()).toEqual(confirmed);
    // Puts the order back and loads the page afresh, so that the next window can be opened on an
    // order that is still PENDING.
    await backEnd.update("order", 4008, { status: "PENDING" });
    await page.reload();
  }
});

test("medicine that was taken out is out, also when its owner closes their file before the save", async ({
  openAs,
  backEnd,
  page,
}) => {
  const [marc] = await backEnd.rows("patient_group_dependent", { dependent_uid: "demo-adult" });
  // Opens or closes this person's file to the patient who owns the group.
  const open = (has_given_access_to_group_owner: boolean) =>
    backEnd.update("patient_group_dependent", Number(marc!.id), { has_given_access_to_group_owner });
  await open(true);
  const [medication] = await backEnd.rows("medication", { patient_uid: "demo-adult" });
  const line = await backEnd.insert("order_line_item", { order_id: 4008, medication_id: medication!.id });
  await openAs("patient", "/orders/4008");
  await page.getByRole("button", { name: "Edit: Order content" }).click();
  await page.getByRole("checkbox", { name: /^Sertraline/ }).uncheck();
  // The name stands in two places while the file is open. Waiting for one of them to go shows that
  // the page has learned of the closed file before Save is pressed.
  await expect(page.getByText(/^Sertraline/)).toHaveCount(2);
  await open(false);
  await expect(page.getByText(/^Sertraline/)).toHaveCount(1);
  await page.getByRole("button", { name: "Save changes" }).click();
  await expect(page.locator("#order-items-modal")).toHaveCount(0);
  // The line is marked as deleted although its medicine can no longer be seen in full: what was
  // unticked before still counts.
  expect(await backEnd.row("order_line_item", String(line.id))).toMatchObject({ deleted_at: expect.any(Date) });
});

test("what staff do shows at once, also while a modal is open", async ({ openAs, backEnd, page }) => {
  await openAs("patient", "/orders/4010");
  await expect(page.getByText("In validation")).toBeVisible();
  // The invoice comes after the page has been shown, and its payment button must appear without a
  // reload.
  await backEnd.insert("invoice", { order_id: 4010, type: "MANUAL", amount: 1500, document_url: "x.pdf" });
  await page.getByRole("button", { name: "Pay now" }).click();
  await expect(page.getByRole("button", { name: /Visa/ })).toBeVisible();
  // The payment window is already open when the amount drops. 1500 less 500 is 1000, which the
  // page shows as $10.00, so amounts are in cents.
  await backEnd.insert("invoice_adjustment", {
    invoice_id: (await backEnd.rows("invoice", { order_id: 4010 }))[0]!.id,
    adjustment_code: "ACCOUNTING",
    amount: -500,
    performed_by: "demo-staff",
  });
  await expect(page.locator("[id^=pay-now]").getByText("$10.00")).toBeVisible();
});

test("an order that isn't there leads to those that are", async ({ openAs, page }) => {
  // The id is well formed but has no record, so the page answers with a message and leads to the
  // list.
  await openAs("patient", "/orders/9999");
  await expect(page.getByText("We could not find order 9999.")).toBeVisible();
  await expect(page).toHaveURL("/orders");
});

test("medicine that another order holds joins this one only if the patient wants both, and says when it was stopped", async ({
  openAs,
  backEnd,
  page,
}) => {
  // The medicine is taken from an order that holds it already, so ticking it in 4008 must raise
  // the question of a double.
  const [elsewhere] = await backEnd.rows("order_line_item", { order_id: 4010 });
  const medication_id = elsewhere!.medication_id;
  // Nor does it leave a planned order that it was added to by hand.
  await backEnd.insert("order_line_item", { order_id: 4017, medication_id });
  const readLines = () => backEnd.rows("order_line_item", { order_id: 4008, medication_id });
  await openAs("patient", "/orders/4008");
  await page.getByRole("button", { name: "Edit: Order content" }).click();
  const content = page.locator("#order-items-modal");
  await content.getByRole("checkbox", { name: /^Ozelia/ }).check();
  // Save does not store at once but asks first. The pattern expects both other orders in the
  // question, 4010 before 4017.
  const save = async () => {
    await content.getByRole("button", { name: "Save changes" }).click();
    await expect(page.getByRole("dialog").getByText(/\(#4010\).*\(#4017\)/)).toBeVisible();
  };
  await save();
  // Cancel answers for this attempt only: nothing is stored, the ticked box remains, and the next
  // save asks again.
  await page.getByRole("dialog").getByRole("button", { name: "Cancel" }).click();
  expect(await readLines()).toEqual([]);
  await save();
  // Agreeing in the dialog stores exactly one line. The search is limited to the dialog because
  // the window behind it has a button of the same name.
  await page.getByRole("dialog").getByRole("button", { name: "Save changes" }).click();
  await expect(content).toBeHidden();
  expect(await readLines()).toMatchObject([{ deleted_at: null }]);

  const line = page.getByRole("listitem").filter({ hasText: "Ozelia" });
  // Checked before the prescription is ceased, so that the tag seen afterwards can only come from
  // that change, which arrives without a reload.
  await expect(line).not.toContainText("Ceased");
  const [prescription] = await backEnd.rows("prescription", { medication_id });
  await backEnd.update("prescription", Number(prescription!.id), { ceased_at: new Date() });
  await expect(line).toContainText("Ceased");
});
