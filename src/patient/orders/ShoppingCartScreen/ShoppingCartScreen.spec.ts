/*
 * Drives the checkout from the cart to the stored order, mostly while something goes wrong:
 * answers get lost, requests fail, a second window takes part, or somebody else changes the same
 * rows. The tests act through the page and then read the rows through `backEnd`, because what the
 * screen says does not prove what was written. Disturbances and holds must be in place before the
 * press they are meant for. Many of them turn on "query Medication(", the reading of the file that
 * a press on "Confirm my order" sets off.
 */
import type { Page } from "@playwright/test";
import { expect, type TestBackEnd, test } from "~/tests/fixtures";
import { rememberUser } from "~/tests/rememberUser";
import { replaceAddress } from "~/tests/replaceAddress";

/**
 * These are ids of the patient's medications, not of products. A product id is read from the
 * `drug_id` of such a row.
 */
const pantoprazole = 6;
const levothyroxine = 3;

const goOn = (page: Page) => page.getByRole("button", { name: "Next", exact: true }).click();
/**
 * Takes the first day that is not disabled, so the tests do not depend on the date they run on.
 */
const chooseDay = (page: Page) => page.locator("td:not(.rdp-disabled) button").first().click();
/**
 * The cart lists the same medicine names, so texts that belong to the checkout are looked up
 * inside the wizard.
 */
const wizard = (page: Page) => page.locator("[id^=multi-step-modal]");
/** The list of orders, or the word that another window has placed this one. */
const ordered = (page: Page) =>
  page.getByRole("heading", { name: "Orders", exact: true }).or(page.getByText("This has been ordered"));
const confirm = (page: Page) => page.getByRole("button", { name: "Confirm my order" });

/**
 * Leaves the page at the question whether to create a new order or continue with an open one. The
 * caller has to answer it.
 */
async function fillCart(page: Page) {
  await page.getByRole("button", { name: "Add to cart: Pantoprazole 40 mg" }).click();
  await page.getByRole("button", { name: /^1 / }).click();
}

/** Presses "Confirm my order", and answers what that asks of the file only once something else has happened. */
async function confirmDuring(page: Page, backEnd: TestBackEnd, change: () => Promise<unknown>) {
  // The hold comes before the press, or the file could be read before `change` has run. The
  // disabled button shows that the press was taken up. After `release` the application reads the
  // file as `change` left it.
  const release = backEnd.hold("query Medication(");
  await confirm(page).click();
  await expect(confirm(page)).toBeDisabled();
  await change();
  release();
}

async function findNewestOrder(backEnd: TestBackEnd, patient_uid: string) {
  // Newest means the highest id, compared as a number. The patient must have at least one order,
  // otherwise reading its id throws.
  const order = (await backEnd.rows("order", { patient_uid })).sort(
    (one, other) => Number(other.id) - Number(one.id),
  )[0]!;
  return { ...order, id: Number(order.id), lines: await backEnd.rows("order_line_item", { order_id: order.id }) };
}

test("whoever has nothing on file is asked for it on the way to the first order", async ({ openAs, backEnd, page }) => {
  await backEnd.update("patient", "demo-empty-patient", { preferred_language: "en" });
  const medication = await backEnd.insert("medication", {
    patient_uid: "demo-empty-patient",
    drug_id: (await backEnd.rows("drug"))[0]!.id,
    auto_renew: false,
  });
  await openAs("emptyPatient", "/medication");
  await page.getByRole("button", { name: /^Add to cart/ }).click();
  await page.getByRole("button", { name: "1 Cart" }).click();
  await page.getByRole("button", { name: "Proceed to checkout" }).click();

  await page.getByLabel("Name of recipient").fill("Léa Morin");
  await page.getByRole("button", { name: "Home", exact: true }).click();
  await page.getByRole("combobox", { name: "Address" }).fill("1200 Papineau");
  await page.getByRole("option").first().click();
  await expect(page.getByLabel("City")).toHaveValue("Montréal");
  await page.getByLabel("Phone number").fill("514 555 0199");
  // The address is written but the page never hears of it. The wizard must still move on to the
  // delivery dates, and the order must carry the address that is found on file at the end.
  backEnd.disturb({ match: "mutation CreateAddress", loseAnswer: true });
  await goOn(page);
  await expect(page.getByText("Available delivery dates")).toBeVisible();
  // Without a day this press stays on the same step and shows the message. The next one, after a
  // day was chosen, goes on.
  await goOn(page);
  await expect(page.getByText("Please select a delivery date.")).toBeVisible();
  await chooseDay(page);
  await goOn(page);
  await page.getByRole("button", { name: "Skip" }).click();
  await confirm(page).click();
  await page.getByRole("dialog").getByRole("button", { name: "Continue" }).click();
  await page.getByRole("button", { name: "Do not activate" }).click();
  await expect(page).toHaveURL("/orders");

  const [address] = await backEnd.rows("address", { patient_uid: "demo-empty-patient" });
  const order = await findNewestOrder(backEnd, "demo-empty-patient");
  expect(order).toMatchObject({
    status: "CONFIRMED",
    address_id: address!.id,
    locker_id: null,
    lines: [{ medication_id: medication.id }],
  });
  expect(await backEnd.rows("order_confirmation", { order_id: order.id })).toMatchObject([
    { confirmed_via: "AUTONOMOUS" },
  ]);
  // "Do not activate" has to leave this at false, although the order itself went through as
  // confirmed.
  expect(await backEnd.row("patient", "demo-empty-patient")).toMatchObject({
    has_consented_to_automatic_payments: false,
  });
});

test("what was renewed by itself can be ordered again, and what staff remove or change meanwhile is not ordered unsaid", async ({
  openAs,
  backEnd,
  page,
}) => {
  await backEnd.update("patient", "demo-patient", { renewal_schedule: null, auto_renew_start_date: null });
  await openAs("patient", "/medication");
  await page.getByRole("button", { name: "Add to cart: Levothyroxine 75 mcg" }).click();
  await page.getByRole("button", { name: "Add to cart: Pantoprazole 40 mg" }).click();
  await page.getByRole("button", { name: /^2 / }).click();
  // The second click is not meant for the list behind the question.
  await page.getByRole("button", { name: "Create new order" }).dblclick();
  await expect(page.getByRole("button", { name: /^Remove from cart/ })).toHaveCount(2);
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  await page.getByRole("button", { name: "Edit" }).click();
  const places = page.locator("#choose-delivery-address");
  await places.getByText("800 Boulevard").click();
  await places.getByRole("button", { name: "Save" }).click();
  await expect(wizard(page).getByText("800 Boulevard")).toBeVisible();
  // Read from the same first open cell that `chooseDay` presses below. Its `data-day` is the date
  // as text, which the stored order is compared with at the end.
  const planned_arrival_date = await page.locator("td:not(.rdp-disabled)").first().getAttribute("data-day");
  const product_id = (await backEnd.row("medication", levothyroxine))?.drug_id;
  await chooseDay(page);
  await goOn(page);
  await page.getByRole("button", { name: "Skip" }).click();
  await expect(wizard(page).getByText("Pantoprazole 40 mg")).toBeVisible();
  await wizard(page).getByRole("textbox").fill("We leave for a month");

  // The medication is marked as deleted once the wizard already shows it, so the wizard can learn
  // of it no sooner than at the next press.
  await backEnd.update("medication", pantoprazole, { deleted_at: new Date() });
  const order = async () => {
    await confirm(page).click();
    await page.getByRole("dialog").getByRole("button", { name: "Continue" }).click();
  };
  // Four presses follow, and three of them end in a notice. The first finds Pantoprazole gone, the
  // second finds a new quantity (56 days, shown as 8 weeks), and the third finds the prescription
  // ceased. The patient sees each change before the fourth press places the order.
  await order();
  await expect(page.getByText("no longer in your file: Pantoprazole 40 mg")).toBeVisible();
  await expect(wizard(page).getByText("Pantoprazole 40 mg")).toBeHidden();
  await backEnd.update("medication", levothyroxine, { requested_quantity: "56_DAYS" });
  await order();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(wizard(page).getByText("8 weeks")).toBeVisible();
  const [prescription] = await backEnd.rows("prescription", { medication_id: levothyroxine });
  await backEnd.update("prescription", Number(prescription!.id), { ceased_at: new Date() });
  await order();
  await expect(wizard(page).getByText("Ceased")).toBeVisible();
  await order();
  await expect(page).toHaveURL("/orders");
  // `toMatchObject` also compares the length of an array, so a leftover line for Pantoprazole
  // would make this fail.
  expect(await findNewestOrder(backEnd, "demo-patient")).toMatchObject({
    planned_arrival_date,
    address_id: 2,
    delivery_type: "STANDARD",
    patient_note: "We leave for a month",
    lines: [
      {
        medication_id: levothyroxine,
        product_id,
        packaging: "DOSE",
        schedule: ["BREAKFAST"],
        requested_quantity: "56_DAYS",
      },
    ],
  });
});

test("an order to a locker is there once though its answer got lost and it was not confirmed, and a second window knows", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/medication");
  await fillCart(page);
  await page.getByRole("button", { name: "Create new order" }).click();
  // A page of the same context shares the browser's storage, which is how the second window comes
  // to show the cart filled in the first.
  const otherWindow = await page.context().newPage();
  await otherWindow.goto("/shopping-cart");
  await expect(otherWindow.getByText("Pantoprazole 40 mg")).toBeVisible();

  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  await page.getByRole("radio", { name: "Pick-up point" }).click();
  await page.getByRole("button", { name: "Edit" }).click();
  await page.getByRole("button", { name: "Casier Jean-Talon" }).click();
  await page.getByRole("button", { name: "Select" }).click();
  await expect(wizard(page).getByText("7150 Rue Berri")).toBeVisible();
  await chooseDay(page);
  await goOn(page);
  await page.getByLabel("Note for the pharmacy team").fill("Ring twice");
  const ordersBefore = await backEnd.rows("order", { patient_uid: "demo-patient" });
  await otherWindow.getByRole("button", { name: "Proceed to checkout" }).click();
  // The order is written, but its answer is lost, and the two failing searches keep the page from
  // finding out that it exists. It can then do no more than report an error, and the next attempt
  // has to discover the order.
  backEnd.disturb({ match: "mutation CreateOrder", loseAnswer: true });
  backEnd.disturb({ match: "query FindOrderOfLine", fail: 500, times: 2 });
  await confirm(page).click();
  await expect(page.getByText("There was an error confirming your order")).toBeVisible();
  await page.reload();
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  // No day is chosen again after the reload. Going on works because the earlier choice was kept.
  await goOn(page);
  // This time the order is found but confirming it fails, which is why it ends as PENDING on its
  // own page. The double click must not lead to a second order either.
  backEnd.disturb({ match: "ConfirmAutonomousOrder", fail: 500 });
  await confirm(page).dblclick();

  await expect(page.getByText("could not be confirmed")).toBeVisible();
  const order = await findNewestOrder(backEnd, "demo-patient");
  await expect(page).toHaveURL(`/orders/${order.id}`);
  // Two attempts, a reload and a double click add up to exactly one more order than before.
  expect(await backEnd.rows("order", { patient_uid: "demo-patient" })).toHaveLength(ordersBefore.length + 1);
  const [locker] = await backEnd.rows("locker", { name: "Casier Jean-Talon" });
  expect(order).toMatchObject({
    status: "PENDING",
    address_id: null,
    locker_id: locker!.id,
    patient_note: "Ring twice",
  });
  await expect(otherWindow.getByText("This has been ordered")).toBeVisible();
  await otherWindow.getByRole("button", { name: "See my orders" }).click();
  await expect(otherWindow).toHaveURL("/orders");

  // The next cart is another one.
  await page.goto("/medication");
  await page
    .getByRole("button", { name: /^Add to cart/ })
    .first()
    .click();
  // This window moves on by its link and is not reloaded. That its cart button then starts with 1
  // shows that it has let go of the ordered cart and picked up the new one.
  await otherWindow.getByRole("link", { name: "Medication" }).first().click();
  await otherWindow.getByRole("button", { name: /^1 / }).click();
  await otherWindow.getByRole("button", { name: "Create new order" }).click();
  await otherWindow.getByRole("button", { name: "Proceed to checkout" }).click();
  await expect(otherWindow.getByText("Available delivery dates")).toBeVisible();
});

test("the same cart makes a new order once the first one was cancelled, and two windows make one", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Collects the ids of orders that have a line for this medication. They become numbers so that
  // `includes` can compare them below.
  const findOrders = async () =>
    (await backEnd.rows("order_line_item", { medication_id: pantoprazole })).map(({ order_id }) => Number(order_id));
  await openAs("patient", "/medication");
  await fillCart(page);
  await page.getByRole("button", { name: "Create new order" }).click();
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  await chooseDay(page);
  await goOn(page);
  const before = await findOrders();
  backEnd.disturb({ match: "mutation CreateOrder", loseAnswer: true });
  backEnd.disturb({ match: "query FindOrderOfLine", fail: 500, times: 2 });
  await confirm(page).click();
  await expect(page.getByText("There was an error confirming your order")).toBeVisible();
  // Whatever was not there before the press is the order whose answer got lost. The page itself
  // does not know its id.
  const [cancelled] = (await findOrders()).filter((id) => !before.includes(id));
  // Once cancelled, it must no longer pass for the order that this cart has already made.
  await backEnd.update("order", cancelled!, { status: "CLIENT_CANCELLED" });

  const otherWindow = await page.context().newPage();
  await otherWindow.goto("/shopping-cart");
  await otherWindow.getByRole("button", { name: "Proceed to checkout" }).click();
  await goOn(otherWindow);
  // Neither reads the file before both have pressed.
  const release = backEnd.hold("query Medication(");
  // Both presses end up waiting at the hold, so after `release` the two windows go on from the
  // same state of the file. Without it the first could be done before the second begins.
  for (const window of [page, otherWindow]) await confirm(window).click();
  release();
  // Which window places the order is left open, so either outcome is accepted in both.
  for (const window of [page, otherWindow]) await expect(ordered(window)).toBeVisible();
  // Leaving out the earlier orders and the cancelled one, a single id must remain, however the two
  // windows raced.
  const made = (await findOrders()).filter((id) => ![...before, cancelled].includes(id));
  expect(made).toHaveLength(1);
  expect(await backEnd.row("order", made[0]!)).toMatchObject({ status: "CONFIRMED" });
});

test("two people in one browser order side by side, each what they chose", async ({
  backEnd,
  pharmacy,
  context,
  page,
}) => {
  // She is signed in in this tab alone, he in the whole browser.
  await rememberUser(page, pharmacy, "patient", "sessionStorage");
  const hisPage = await context.newPage();
  await rememberUser(hisPage, pharmacy, "payingPatient");
  // Both go through the same steps in one browser. The note is what later tells whose choices went
  // into which order.
  const begin = async (window: Page, note: string) => {
    await window.goto("/medication");
    await window
      .getByRole("button", { name: /^Add to cart/ })
      .first()
      .click();
    await window.goto("/shopping-cart");
    await window.getByRole("button", { name: "Proceed to checkout" }).click();
    await chooseDay(window);
    await goOn(window);
    await window.getByLabel("Note for the pharmacy team").fill(note);
  };
  await begin(page, "Hers");
  await begin(hisPage, "His");
  await confirm(hisPage).click();
  await expect(hisPage).toHaveURL("/orders");
  // He signs out while her checkout is unfinished. Her reload and order below show that her
  // session, cart, day and note outlive that.
  await hisPage.goto("/logout");
  await expect(hisPage.getByLabel("Password")).toBeVisible();

  await page.reload();
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  await goOn(page);
  await confirm(page).click();
  await expect(page).toHaveURL("/orders");
  for (const [uid, patient_note] of [
    ["demo-patient", "Hers"],
    ["demo-paying-patient", "His"],
  ] as const) {
    const order = await findNewestOrder(backEnd, uid);
    // Neither of them chose an address, so each order must go to that patient's own default.
    const address_id = (await backEnd.row("patient", uid))?.default_address_id;
    expect(order).toMatchObject({ status: "CONFIRMED", patient_note, address_id, lines: [{}] });
    // The medication on the line must belong to whoever ordered it, which would fail if the two
    // carts were mixed up.
    expect(await backEnd.row("medication", Number(order.lines[0]!.medication_id))).toMatchObject({ patient_uid: uid });
  }
});

test("an order that is changed after its answer got lost takes the place of the first", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/medication");
  await fillCart(page);
  await page.getByRole("button", { name: "Create new order" }).click();
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  await chooseDay(page);
  await goOn(page);
  const before = await backEnd.rows("order", { patient_uid: "demo-patient" });
  backEnd.disturb({ match: "mutation CreateOrder", loseAnswer: true });
  backEnd.disturb({ match: "query FindOrderOfLine", fail: 500, times: 2 });
  await confirm(page).click();
  await expect(page.getByText("There was an error confirming your order")).toBeVisible();
  // The new note makes this attempt differ from the order that was already written, so that one
  // cannot simply be confirmed as it stands.
  await page.getByLabel("Note for the pharmacy team").fill("Ring twice");
  await confirm(page).click();
  await expect(page).toHaveURL("/orders");
  // Cutting off as many rows as there were before relies on new orders coming last. Two are left:
  // the first attempt, now cancelled, and the one that replaced it.
  const made = (await backEnd.rows("order", { patient_uid: "demo-patient" })).slice(before.length);
  expect(made).toMatchObject([{ status: "CLIENT_CANCELLED" }, { status: "CONFIRMED", patient_note: "Ring twice" }]);
});

test("a slow press in one window orders nothing that another window has ordered meanwhile", async ({
  openAs,
  backEnd,
  page,
}) => {
  const findOrders = () => backEnd.rows("order", { patient_uid: "demo-patient" });
  await openAs("patient", "/medication");
  await fillCart(page);
  await page.getByRole("button", { name: "Create new order" }).click();
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  await chooseDay(page);
  await goOn(page);
  const otherWindow = await page.context().newPage();
  await otherWindow.goto("/shopping-cart");
  await otherWindow.getByRole("button", { name: "Proceed to checkout" }).click();
  await goOn(otherWindow);
  await otherWindow.getByLabel("Note for the pharmacy team").fill("Ring twice");

  const before = await findOrders();
  // Deliberately not awaited here. The wait starts now, and the route below holds the other window
  // until this page has reached its orders.
  const isOrdered = page.waitForURL("/orders");
  await otherWindow.route("**/v1/graphql", async (route) => {
    // Of this window's requests, just the reading of the file is held back. The rest pass at once,
    // and `page` is not affected because the route belongs to `otherWindow`.
    if (route.request().postData()?.includes("query Medication(")) await isOrdered;
    await route.continue();
  });
  // The order of these presses makes the case: this window has been pressed first, and is seen to
  // be busy, before the other one orders. When its reading goes through at last, the cart has
  // already been ordered.
  await confirm(otherWindow).click();
  await expect(confirm(otherWindow)).toBeDisabled();
  await confirm(page).click();
  await expect(page).toHaveURL("/orders");
  await otherWindow.getByRole("button", { name: "See my orders" }).click();
  await expect(otherWindow).toHaveURL("/orders");
  expect(await findOrders()).toHaveLength(before.length + 1);
});

test("what changes on another device is read before anything is ordered: the address, and the same medicine", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/medication");
  await page.getByRole("button", { name: /^Add to cart: Betaderme/ }).click();
  await page.getByRole("button", { name: "Add to cart: Pantoprazole 40 mg" }).click();
  await page.getByRole("button", { name: /^2 / }).click();
  await page.getByRole("button", { name: "Create new order" }).click();
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  await chooseDay(page);
  await goOn(page);

  // The order is created empty and gets its line during the press. Its id has to be known
  // beforehand, for the line as well as for the expected message.
  const other = await backEnd.insert("order", { patient_uid: "demo-patient", status: "CONFIRMED" });
  await confirmDuring(page, backEnd, () =>
    backEnd.insert("order_line_item", { order_id: other.id, medication_id: pantoprazole }),
  );
  await expect(page.getByText(`already in an order: Pantoprazole 40 mg (#${other.id})`)).toBeVisible();
  await expect(wizard(page).getByText("Pantoprazole 40 mg")).toBeHidden();

  let address: number | undefined;
  // The address changes after the press but before the file is read. The id that comes back is the
  // one the finished order must carry.
  await confirmDuring(page, backEnd, async () => {
    address = await replaceAddress(backEnd, 1, "85 Rue Saint-Paul");
  });
  await expect(wizard(page).getByText("It is now 85 Rue Saint-Paul").last()).toBeVisible();
  // The press was stopped by the notice, so the button has to come back before the patient can
  // agree to the new address.
  await expect(confirm(page)).toBeEnabled();
  await confirm(page).click();
  await expect(page).toHaveURL("/orders");
  // Two medicines were in the cart. One line is left, since Pantoprazole is already in the other
  // order.
  expect(await findNewestOrder(backEnd, "demo-patient")).toMatchObject({
    address_id: address,
    lines: [{}],
  });
});

test("an open order takes back what was once taken out of it, until it is closed", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/medication");
  await fillCart(page);
  await page.getByRole("button", { name: "Continue" }).click();
  await expect(page.getByText("To be added to your order")).toBeVisible();
  // The address of the cart names the open order that the items are to join.
  const id = Number(new URL(page.url()).searchParams.get("orderId"));
  const { status } = (await backEnd.row("order", id))!;
  const [locker] = await backEnd.rows("locker", { name: "Casier Jean-Talon" });
  const place = { delivery_type: "PICK_UP", locker_id: locker!.id };
  // Closes the order and gives it a place and a note. Together with the deleted line below, this
  // is an order that once held the same medicine. The wizard must refuse it while it is closed and
  // take it up again after its former status is restored.
  await backEnd.update("order", id, { ...place, status: "ADMIN_CANCELLED", patient_note: "Ring twice" });
  await backEnd.insert("order_line_item", { order_id: id, medication_id: pantoprazole, deleted_at: new Date() });

  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  await expect(wizard(page).getByText("can no longer be changed")).toBeVisible();
  await expect(confirm(page)).toBeDisabled();

  await backEnd.update("order", id, { status });
  await page.reload();
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  await expect(page.getByLabel("Note for the pharmacy team")).toHaveValue("Ring twice");
  await expect(wizard(page).getByText("7150 Rue Berri")).toBeVisible();
  // The order's own page asks for another place.
  await backEnd.update("locker", String(locker!.id), { deleted_at: new Date() });
  // The note changes on file while the wizard still shows "Ring twice". The patient has not
  // touched it, so confirming must not write the old text back, as the last expectations check.
  await backEnd.update("order", id, { patient_note: "No penicillin" });
  // The update first fails outright, then goes through with its answer lost. The first case must
  // show an error, the second must be recognised as done.
  backEnd.disturb({ match: "mutation UpdateOrder", fail: 500 });
  await confirm(page).click();
  await expect(page.getByText("There was an error confirming your order")).toBeVisible();
  backEnd.disturb({ match: "mutation UpdateOrder", loseAnswer: true });
  await confirm(page).click();
  await expect(page.getByText("Your items were added to your order.")).toBeVisible();
  expect(await backEnd.row("order", id)).toMatchObject({ status, patient_note: "No penicillin" });
  // One row that is no longer deleted: the former line was revived, and no second one was added
  // beside it.
  expect(await backEnd.rows("order_line_item", { order_id: id, medication_id: pantoprazole })).toMatchObject([
    { deleted_at: null },
  ]);
});

test("a note for an open order stays with that order, and can be emptied; nothing joins one that goes elsewhere unsaid", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/medication");
  await fillCart(page);
  await page.getByRole("button", { name: "Continue" }).click();
  await expect(page.getByText("To be added to your order")).toBeVisible();
  const order = page.url();
  const id = Number(new URL(order).searchParams.get("orderId"));
  await backEnd.update("order", id, { patient_note: "Ring twice" });
  const note = page.getByLabel("Note for the pharmacy team");
  const checkOut = page.getByRole("button", { name: "Proceed to checkout" });
  await checkOut.click();
  await expect(note).toHaveValue("Ring twice");
  await note.fill("Leave it at the door");

  // Without an `orderId` this is the checkout of a new order. It asks for a day, and the note
  // written for the open order must not show up in it.
  await page.goto("/shopping-cart");
  await checkOut.click();
  await chooseDay(page);
  await goOn(page);
  await expect(note).toHaveValue("");

  await page.goto(order);
  await checkOut.click();
  await expect(note).toHaveValue("Leave it at the door");
  // What the order's own page was told since is newer.
  await backEnd.update("order", id, { patient_note: "The bell is broken" });
  await page.goto(order);
  await checkOut.click();
  await expect(note).toHaveValue("The bell is broken");
  // The order gets another address between the press and the reading, so the press stops and shows
  // the new place instead of adding the items unsaid.
  await confirmDuring(page, backEnd, () => backEnd.update("order", id, { address_id: 2 }));
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(wizard(page).getByText("800 Boulevard")).toBeVisible();
  // An emptied note is a change like any other. As the note on file has changed too, the first
  // press shows what stands there now, and the second one empties it.
  await note.fill("");
  await backEnd.update("order", id, { patient_note: "No penicillin" });
  await confirm(page).click();
  await expect(page.getByText("On file now: No penicillin")).toBeVisible();
  await confirm(page).click();
  await expect(page.getByText("Your items were added to your order.")).toBeVisible();
  // The emptied note is stored as null, not as an empty text.
  expect(await backEnd.row("order", id)).toMatchObject({ patient_note: null });
});

test("an order that arrives by now takes no more: what was written for it goes into a new one", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/medication");
  await fillCart(page);
  await page.getByRole("button", { name: "Continue" }).click();
  await expect(page.getByText("To be added to your order")).toBeVisible();
  const id = Number(new URL(page.url()).searchParams.get("orderId"));
  const { planned_arrival_date } = (await backEnd.row("order", id))!;
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  await page.getByLabel("Note for the pharmacy team").fill("No penicillin");

  // While the reading is held, the browser's clock moves to nine in the morning of the arrival
  // day. The order could be changed when the button was pressed and no longer can when the answer
  // comes.
  await confirmDuring(page, backEnd, () => page.clock.setSystemTime(new Date(`${planned_arrival_date}T09:00`)));
  await expect(wizard(page).getByText("can no longer be changed")).toBeVisible();
  await expect(confirm(page)).toBeDisabled();
  expect(await backEnd.rows("order_line_item", { order_id: id, medication_id: pantoprazole })).toHaveLength(0);

  await page.getByRole("button", { name: "Back" }).click();
  await page.getByRole("button", { name: "Create new order" }).click();
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  // Goes on without choosing, to show that the day already set is refused by now and has to be
  // replaced.
  await goOn(page);
  await expect(page.getByText("This date is too early.")).toBeVisible();
  await chooseDay(page);
  await goOn(page);
  // The note was written for the order that closed. It moves to the new one, so what the pharmacy
  // should know is not lost.
  await expect(page.getByLabel("Note for the pharmacy team")).toHaveValue("No penicillin");
});

test("the day that was chosen in Montréal is ordered in Vancouver", async ({ openAs, backEnd, browser, page }) => {
  await openAs("patient", "/medication");
  await fillCart(page);
  await page.getByRole("button", { name: "Create new order" }).click();
  await page.getByRole("button", { name: "Proceed to checkout" }).click();
  // Takes the second open day, so that another open day lies before it. A date that slipped back
  // might then be accepted by the wizard, but it would fail the comparison at the end.
  const planned_arrival_date = await page.locator("td:not(.rdp-disabled)").nth(1).getAttribute("data-day");
  await page.locator("td:not(.rdp-disabled) button").nth(1).click();
  await goOn(page);
  await expect(confirm(page)).toBeEnabled();

  // Playwright leaves IndexedDB out of the stored state unless asked, and whatever the checkout
  // keeps there would not reach the new context.
  const storageState = await page.context().storageState({ indexedDB: true });
  // Vancouver is three hours behind Montréal: midnight on the 12th in Montréal is still 21:00 on
  // the 11th there. A day kept as a point in time would turn into the one before.
  const west = await (await browser.newContext({ storageState, timezoneId: "America/Vancouver" })).newPage();
  await west.goto("/shopping-cart");
  await west.getByRole("button", { name: "Proceed to checkout" }).click();
  await goOn(west);
  await confirm(west).click();
  await expect(west).toHaveURL("/orders");
  expect(await findNewestOrder(backEnd, "demo-patient")).toMatchObject({ planned_arrival_date });
});
