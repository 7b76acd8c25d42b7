/*
 * Drives the admin page of an order in a browser and compares what it shows with the rows in the
 * back end. The tests open the page as staff, let a colleague's change or a disturbed request come
 * in between, act through the controls and then wait for the page or the row. A disturbance has to
 * be set before the click whose request it matches. The tests lean on certain orders, such as 4008
 * and 4010, being there at the start.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "~/tests/fixtures";

/**
 * Takes the page as an argument because the first test watches two of them. Without exact,
 * Playwright would also accept a longer name that contains "status".
 */
const status = (page: Page) => page.getByRole("combobox", { name: "Status", exact: true });

/**
 * Returns after the second click without waiting for an answer, so a test can go on to expect
 * either a failure or a success.
 */
async function confirmByPhone(page: Page) {
  await page.getByRole("button", { name: "Confirm the order" }).click();
  await page.getByRole("menuitem", { name: "Phone" }).click();
}

test("two people bring an order forward and see each other's steps", async ({ openAs, backEnd, page }) => {
  await openAs("staff", "/admin/orders/O-4010?lang=en");
  await expect(status(page)).toContainText("Renewal in progress");
  // A second page in the same browser context shares cookies and local storage with the first, so
  // the colleague needs no openAs.
  const colleague = await page.context().newPage();
  // The number without its "O-" leads to the same order.
  await colleague.goto("/admin/orders/4010?lang=en");
  await expect(status(colleague)).toContainText("Renewal in progress");

  await status(page).click();
  await page.getByRole("option", { name: "Waiting on client" }).click();
  await expect(status(colleague)).toContainText("Waiting on client");
  await status(colleague).click();
  await colleague.getByRole("option", { name: "Renewal in progress" }).click();
  await expect(status(page)).toContainText("Renewal in progress");

  // An answer that comes after the next change tells what was true before.
  let answer = () => {};
  // The promise's resolve is carried out of its callback, so that the test decides by calling
  // answer() when the held answer arrives.
  const answerAfter = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Only the answer waits. The change itself is stored, as the colleague's page shows "Waiting on
  // client" before answer() is called.
  backEnd.disturb({ match: "mutation UpdateOrder", answerAfter });
  await status(page).click();
  await page.getByRole("option", { name: "Waiting on client" }).click();
  await expect(status(colleague)).toContainText("Waiting on client");
  // A later change clears the flag while the older answer is still held. The new date in the
  // heading proves that the page has received it before the old answer is let go.
  await backEnd.update("order", 4010, { flag: null, planned_arrival_date: "2031-03-04" });
  await expect(page.getByRole("heading", { level: 1 })).toContainText("March 4, 2031");
  answer();
  // The order of these two matters: the page may still show the own choice at first, but it has to
  // settle on the later flag, null, which reads "Renewal in progress".
  await expect(status(page)).toContainText("Waiting on client");
  await expect(status(page)).toContainText("Renewal in progress");

  // A locator looks for its element anew at each use, so it can be set up before the note exists.
  const note = page.getByRole("listitem").filter({ hasText: "Called twice" });
  await colleague.getByRole("textbox", { name: "Add a new note for this order" }).fill(" Called twice ");
  // The note gets stored but its answer is lost, and both attempts to look it up fail. The page
  // can't know the outcome, so it shows an alert, and staff press Send again.
  backEnd.disturb({ match: "mutation AddOrderNote", loseAnswer: true });
  backEnd.disturb({ match: "query FindNote", fail: 500, times: 2 });
  await colleague.getByRole("button", { name: "Send" }).click();
  await expect(colleague.getByRole("alert")).toBeVisible();
  await colleague.getByRole("button", { name: "Send" }).click();
  await expect(colleague.getByRole("textbox", { name: "Add a new note for this order" })).toHaveValue("");
  // This click also proves that the second Send wrote no second note: with two matching list items
  // the locator would find two buttons, and Playwright refuses to click when it isn't clear which
  // is meant.
  await note.getByRole("button", { name: "Pin" }).click();
  await expect(colleague.getByRole("button", { name: "Unpin" })).toBeVisible();
  // Without a listener Playwright dismisses dialogs. This one stays for the rest of the test and
  // answers whatever page asks later, but not what the colleague's page asks.
  page.on("dialog", (dialog) => dialog.accept());
  await note.getByRole("button", { name: "Delete this note" }).click();
  await expect(colleague.getByText("Called twice")).toHaveCount(0);

  // The cancellation is carried out though its answer never arrives, so the colleague's page and
  // the row are what tell of it.
  backEnd.disturb({ match: "mutation AdminCancelOrder", loseAnswer: true });
  await page.getByRole("button", { name: "Cancel the order" }).click();
  await expect(colleague.getByText("Cancelled by admin")).toBeVisible();
  expect(await backEnd.row("order", 4010)).toMatchObject({
    status: "ADMIN_CANCELLED",
    cancelled_by_account_uid: "demo-staff",
  });
  await colleague.getByRole("button", { name: "Restore the order" }).click();
  // The click doesn't wait for the write, so the row is read again until it fits.
  await expect.poll(() => backEnd.row("order", 4010)).toMatchObject({ status: "CONFIRMED", cancelled_at: null });
  await expect(status(page)).toContainText("Renewal in progress");

  // Gathers the ids of the invoices that aren't deleted. As a Set they compare equal whatever
  // order the rows come in.
  const listInvoices = async () => {
    const invoices = await backEnd.rows("invoice");
    return new Set(invoices.filter(({ deleted_at }) => !deleted_at).map(({ id }) => id));
  };
  // Taken before the insert below: if the list holds a and b, it becomes a, b and the new one, and
  // deleting the order has to bring it back to exactly a and b.
  const others = await listInvoices();
  await backEnd.insert("invoice", { order_id: 4010, type: "MANUAL", status: "PENDING", amount: 908 });
  // The parenthesis belongs to the match: without it the text would also be the beginning of
  // "mutation DeleteOrderLineItem".
  backEnd.disturb({ match: "mutation DeleteOrder(", loseAnswer: true });
  await page.getByRole("button", { name: "More actions" }).click();
  await page.getByRole("menuitem", { name: "Delete permanently" }).click();
  await expect(colleague.getByText("Deleted", { exact: true })).toBeVisible();
  // An absence passes as soon as it is true, so this stands after the line that has waited for the
  // deletion to show.
  await expect(page.getByRole("alert")).toHaveCount(0, { timeout: 2000 });
  expect(await listInvoices()).toEqual(others);
});

test("who cancels an order reads what becomes of its money and its parcel", async ({
  openAs,
  backEnd,
  pharmacy,
  page,
}) => {
  // Choosing the parcel and preparing all shipments happen in one transaction, so the page never
  // meets a half-prepared state.
  const parcel = await pharmacy.database.transaction(async (query) => {
    // Finds an order to which both warnings apply: its parcel is pending, neither lost nor
    // deleted, the order isn't cancelled, and a live invoice has money paid on it. Sorting by id
    // makes the choice the same for the same data.
    const [packed] = await query<{ id: number; order_id: number; paid: number }>(
      `select s.id, s.order_id, invoice_paid(i) as paid
       from shipment s join invoice i on i.order_id = s.order_id join "order" o on o.id = s.order_id
       where s.status = 'PENDING' and not s.lost and s.deleted_at is null and not is_cancelled(o.status)
         and i.status = 'PAID' and invoice_paid(i) > 0 and i.deleted_at is null order by s.id`,
    );
    // There is no where clause, so all shipments change. The comparison cast to int is 0 for the
    // chosen parcel and 1 for the others: if 7 was chosen, 7 ships on the pharmacy's present day
    // and 8 the day before.
    await query("update shipment set label_printed_at = now(), shipping_date = pharmacy_day() - (id <> $1)::int", [
      packed!.id,
    ]);
    return packed!;
  });
  const { order_id, paid } = parcel;
  // The amount is in cents, so 4550 becomes "$45.50".
  const money = `Paid and not given back: $${(paid / 100).toFixed(2)}`;
  await openAs("staff", `/admin/orders/O-${order_id}?lang=en`);
  // Waiting has to begin before the click, because the dialog opens during it and the click can't
  // finish until the dialog is answered. The promise is awaited only afterwards, when it yields
  // the message.
  const question = page.waitForEvent("dialog").then(async (dialog) => {
    await dialog.accept();
    return dialog.message();
  });
  await page.getByRole("button", { name: "Cancel the order" }).click();
  // The first line of the question is left out. The rest must be these two lines in this order and
  // nothing else.
  expect((await question).split("\n").slice(1)).toEqual([money, "Its parcel is packed: take it out of the pile."]);
  await expect(page.getByText(money)).toBeVisible();

  await page.getByRole("button", { name: "View or refund transactions" }).click();
  await page.getByRole("button", { name: "Refund", exact: true }).click();
  await page.getByRole("button", { name: "Refund", exact: true }).click();
  await expect(page.getByText("Refunded", { exact: true })).toBeVisible();
  // Once everything is refunded nothing is kept, for example 4550 - 4550 = 0 cents, so the
  // sentence about money has to go.
  await expect(page.getByText(money)).toHaveCount(0);
  // A cancelled order stays in both reports, marked as such, since its packed parcel still has to
  // be found.
  for (const list of ["daily-shipments", "shipments"]) {
    await page.goto(`/admin/reports/${list}`);
    const order = page.getByRole("row").filter({ hasText: `O-${order_id}` });
    await expect(order.getByRole("cell").first()).toHaveText(`O-${order_id} Cancelled`);
  }
  // Cancelling and refunding leave the shipment as it was. An array given to toMatchObject must
  // also match in length, so no second shipment may have appeared.
  expect(await backEnd.rows("shipment", { order_id })).toMatchObject([{ status: "PENDING", deleted_at: null }]);
});

test("an order's status that stood open overrules no colleague", async ({ openAs, backEnd, page }) => {
  await openAs("staff", "/admin/orders/O-4010?lang=en");
  await status(page).click();
  // The flag changes while the list of options is open, and the next line waits until the page
  // knows of it. The choice was still begun under the former status, so it has to be refused even
  // though the page's data is up to date.
  await backEnd.update("order", 4010, { flag: "WAITING_ON_CLIENT" });
  await expect(status(page)).toContainText("Waiting on client");
  const choose = () => page.getByRole("option", { name: "Waiting on pharmacist" }).click();
  await choose();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(status(page)).toContainText("Waiting on client");
  // Opening the list again means that staff have now seen the colleague's status, so the same
  // choice is accepted. The lost answer on top of it must not be taken for another conflict.
  await status(page).click();
  backEnd.disturb({ match: "mutation UpdateOrder", loseAnswer: true });
  await choose();
  await expect(status(page)).toContainText("Waiting on pharmacist");
  await expect(page.getByRole("alert")).toHaveCount(0);
  expect(await backEnd.row("order", 4010)).toMatchObject({ flag: "WAITING_ON_PHARMACIST" });
});

test("a confirmation that fails says so, and the next one is taken", async ({ openAs, backEnd, page }) => {
  // Not where its patient lives.
  await backEnd.update("order", 4009, { address_id: 2 });
  await openAs("staff", "/admin/orders/O-4009?lang=en");
  // This attempt is refused outright, unlike the next one, which is stored and merely loses its
  // answer. The page must report the first and stay quiet about the second.
  backEnd.disturb({ match: "mutation InsertOrderConfirmation", fail: 500 });
  await confirmByPhone(page);
  await expect(page.getByText("The order could not be confirmed")).toBeVisible();

  backEnd.disturb({ match: "mutation InsertOrderConfirmation", loseAnswer: true });
  await confirmByPhone(page);
  await expect(page.getByText("Confirmed", { exact: true })).toBeVisible();
  await expect(page.getByRole("alert")).toHaveCount(0, { timeout: 2000 });
  await expect(page.getByText(/Sophie Tremblay on .+ via Phone/)).toBeVisible();
  // The lengths have to agree, so exactly one confirmation exists: the failed attempt left none,
  // and the lost answer didn't lead to a double.
  expect(await backEnd.rows("order_confirmation", { order_id: 4009 })).toMatchObject([
    { confirmed_via: "PHONE", confirmed_by_uid: "demo-staff" },
  ]);
  // Confirming keeps the address that was set on the order, and doesn't put the patient's own in
  // its place.
  expect(await backEnd.row("order", 4009)).toMatchObject({ status: "CONFIRMED", address_id: 2 });
});

test("staff change what an order holds, and how, and print its number", async ({ openAs, backEnd, page }) => {
  // These are the preferences on file for the medicine that gets added below. Ticking it has to
  // copy all three into the new order line.
  const wish = { requested_quantity: "84_DAYS", packaging: "DOSE", schedule: ["LUNCH"] };
  // The schedule is written as JSON text but read back as an array, which is why wish itself keeps
  // the array for the comparison.
  await backEnd.update("medication", 18, { ...wish, schedule: JSON.stringify(wish.schedule) });
  const [ordered] = await backEnd.rows("order_line_item", { order_id: 4008 });
  // The line that is already there gets other values than its medicine's file might hold, so the
  // page must show the line's own: 56 days read as 8 weeks.
  await backEnd.update("order_line_item", String(ordered?.id), {
    requested_quantity: "56_DAYS",
    packaging: "DISPILL",
  });
  await openAs("staff", "/admin/orders/O-4008?lang=en");
  const row = (name: string) => page.getByRole("row").filter({ hasText: name });
  await expect(row("Rosuvastatin")).toContainText("8 weeks");
  await expect(row("Rosuvastatin")).toContainText("Dispill");
  // Finds the line that was added, by its medicine being another than the first line's. Deleted
  // lines aren't filtered out, because the test later waits for deleted_at on this one. Before the
  // line exists the result is undefined, and a poll simply tries again.
  const findLine = async () => {
    const lines = await backEnd.rows("order_line_item", { order_id: 4008 });
    return lines.find(({ medication_id }) => medication_id !== ordered?.medication_id);
  };

  const added = row("Bisoprolol");
  await added.getByRole("checkbox").check();
  // Shown at once, stored a moment later.
  await expect(added.getByRole("checkbox")).toBeEnabled();
  const quantity = added.getByRole("textbox", { name: "Quantity served" });
  await quantity.fill("0.5");
  await quantity.press("Enter");
  await expect.poll(findLine).toMatchObject({ ...wish, deleted_at: null, quantity_served: 0.5 });

  // A colleague has counted as well.
  await quantity.fill("30");
  // The colleague's 28 is stored after 30 was typed but before Enter, so saving would overwrite a
  // count that staff haven't seen.
  await backEnd.update("order_line_item", String((await findLine())?.id), { quantity_served: 28 });
  await quantity.press("Enter");
  await expect(added.getByText("On file now: 28 Yours isn't saved: type it again to keep it.")).toBeVisible();
  // Passing through the field without typing must not send the refused 30 after all.
  await quantity.focus();
  await quantity.blur();
  expect(await findLine()).toMatchObject({ quantity_served: 28 });
  await quantity.selectText();
  // The keys are pressed one by one over the selected text, so the field receives real typing even
  // where the same number is entered again.
  await quantity.pressSequentially("30");
  await quantity.blur();
  await expect.poll(findLine).toMatchObject({ quantity_served: 30 });

  await added.getByRole("combobox", { name: "Quantity", exact: true }).press("ArrowDown");
  await page.getByRole("option", { name: "Other" }).click();
  await added.getByRole("textbox", { name: "Please enter details…" }).fill("2 bottles");
  // A click elsewhere takes the focus from the field, and that is what sends the typed details
  // off.
  await page.getByRole("heading", { name: "O-4008" }).click();
  await expect.poll(findLine).toMatchObject({ requested_quantity: "2 bottles" });

  // The line comes back as it was.
  await added.getByRole("checkbox").uncheck();
  // Unticking keeps the row and sets its deleted_at. That is how the served quantity of 30 can
  // return with the next tick.
  await expect.poll(async () => (await findLine())?.deleted_at).toBeTruthy();
  await added.getByRole("checkbox").check();
  await expect(quantity).toHaveValue("30");

  // The sheet stands there until it is printed.
  await page.evaluate(() => Object.assign(window, { print: () => {} }));
  await page.getByRole("button", { name: "Print the barcode" }).click();
  // The sheet only needs to be in the document: toBeAttached doesn't ask whether it is visible on
  // the screen.
  await expect(page.locator("svg text", { hasText: "O-4008" })).toBeAttached();
});

test("a tick whose answer gets lost counts once, and the list stays though no answer comes at all", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("staff", "/admin/orders/O-4008?lang=en");
  const tick = page.getByRole("row", { name: "Bisoprolol" }).getByRole("checkbox");
  // Counts only live lines, since an unticked line stays in the table with its deleted_at set.
  const countLines = async () => {
    const lines = await backEnd.rows("order_line_item", { order_id: 4008 });
    return lines.filter(({ deleted_at }) => deleted_at === null).length;
  };
  const before = await countLines();
  backEnd.disturb({ match: "mutation UpsertOrderLineItem", loseAnswer: true });
  await tick.check();
  // The box is disabled while saving, so its being enabled marks the end of the attempt, and the
  // count can then be read once.
  await expect(tick).toBeEnabled();
  await expect(page.getByText("Check your internet connection")).toBeHidden();
  expect(await countLines()).toBe(before + 1);

  // One lost answer was overcome without a word; three in a row bring up the message. The deletion
  // has reached the database all the same, so the box stays unticked and the count falls back to
  // where it began.
  backEnd.disturb({ match: "mutation DeleteOrderLineItem", loseAnswer: true, times: 3 });
  await tick.uncheck();
  await expect(page.getByText("Check your internet connection")).toBeVisible();
  await expect(tick).toBeEnabled();
  await expect(tick).not.toBeChecked();
  expect(await countLines()).toBe(before);
});

test("the last choice counts in the file and in the order, however slow the line is", async ({
  openAs,
  backEnd,
  page,
}) => {
  await backEnd.update("medication", 17, { packaging: "DOSE", schedule: JSON.stringify(["BREAKFAST"]) });
  // A parcel that was taken back is packed anew.
  await backEnd.insert("shipment", { order_id: 4008, provider: "CANADA_POST", deleted_at: new Date() });
  await openAs("staff", "/admin/orders/O-4008?lang=en");
  const row = page.getByRole("row").filter({ hasText: "Rosuvastatin" });
  const time = (name: string) => row.getByRole("button", { name });
  // Matches the times that are switched on. The texts come in the order in which the buttons stand
  // on the page, not in which they were pressed.
  const chosen = row.getByRole("button", { pressed: true });
  const choose = async (quantity: string) => {
    await row.getByRole("combobox", { name: "Quantity", exact: true }).press("ArrowDown");
    await page.getByRole("option", { name: quantity }).click();
  };
  // Polls the order's line, then reads the medicine's file just once, so the file must have been
  // written by the time the line is. The array also demands that the order has a single line.
  const expectStored = async (schedule: string[], requested_quantity: string) => {
    const stored = { schedule, requested_quantity };
    await expect.poll(() => backEnd.rows("order_line_item", { order_id: 4008 })).toMatchObject([stored]);
    expect(await backEnd.row("medication", 17)).toMatchObject(stored);
  };
  const save = "mutation UpdateMedicationPreferences";

  // The first save is held while three more choices follow. Breakfast becomes Breakfast and
  // Dinner, then Dinner alone; 8 weeks gives way to 12, which is 84 days. The page shows the
  // choice of times before any answer.
  const letGo = backEnd.hold(save);
  await time("Dinner").click();
  await time("Breakfast").click();
  await expect(chosen).toHaveText(["Dinner"]);
  await choose("8 weeks");
  await choose("12 weeks");
  letGo();
  await expectStored(["DINNER"], "84_DAYS");

  // Before the page has shown the first one.
  await row.evaluate((element) => {
    const buttons = [...element.querySelectorAll("button")];
    for (const name of ["Lunch", "Evening"]) buttons.find(({ textContent }) => textContent === name)?.click();
  });
  // The second click must build on the first, or Lunch would be missing. Storage keeps the times
  // in the order they were chosen, so Dinner stands first here and after Lunch on the page.
  await expectStored(["DINNER", "LUNCH", "EVENING"], "84_DAYS");

  // What stands behind one that fails isn't sent.
  const refuse = backEnd.hold(save, { fail: 500 });
  await time("Dinner").click();
  await time("Evening").click();
  await choose("4 weeks");
  await expect(chosen).toHaveText(["Lunch"]);
  refuse();
  await expect(page.getByRole("alert")).toHaveCount(1);
  await expect(chosen).toHaveText(["Lunch", "Dinner", "Evening"]);
  await expectStored(["DINNER", "LUNCH", "EVENING"], "84_DAYS");
});

test("staff move the arrival of an order, but not to a day gone by", async ({ openAs, backEnd, page }) => {
  await openAs("staff", "/admin/orders/O-4008?lang=en");
  // The pointer has to be over the arrival before the button for editing is used.
  await page.getByText("Arrival at").hover();
  await page.getByRole("button", { name: "Edit", exact: true }).click();
  const field = page.getByRole("textbox", { name: "Arrival date" });
  // A day gone by, a wrong format and an empty field all get the same message, and what was typed
  // stays in the field to be corrected.
  for (const text of ["2001-01-02", "20/01/2040", ""]) {
    await field.fill(text);
    await page.getByRole("button", { name: "Save order" }).click();
    await expect(page.getByText("Arrival date is required")).toBeVisible();
    await expect(field).toHaveValue(text);
  }

  // A holiday.
  page.on("dialog", (dialog) => dialog.accept());
  await field.fill("2040-12-25");
  // Another date is stored after the field was filled. The first save is therefore refused and
  // names the date on file; the second is made in knowledge of it and goes through.
  await backEnd.update("order", 4008, { planned_arrival_date: "2040-12-20" });
  await page.getByRole("button", { name: "Save order" }).click();
  await expect(page.getByText("changed this meanwhile. On file now: Dec 20, 2040")).toBeVisible();
  await page.getByRole("button", { name: "Save order" }).click();
  await expect(page.getByRole("heading", { name: "O-4008 / December 25, 2040" })).toBeVisible();
  expect(await backEnd.row("order", 4008)).toMatchObject({ planned_arrival_date: "2040-12-25" });
});

test("an order goes where its patient has moved it while staff were looking at its addresses", async ({
  openAs,
  backEnd,
  page,
}) => {
  const read = () => backEnd.row("order", 4008);
  // Inside this test window means the dialog for the address, not the browser's global object.
  const window = page.getByRole("dialog", { name: "Change the shipping address" });
  const open = () => page.getByRole("button", { name: "Modify" }).click();
  const save = () => window.getByRole("button", { name: "Save" }).click();

  await openAs("staff", "/admin/orders/O-4008?lang=en");
  await open();
  // The address changes while the dialog is open and staff choose nothing, so saving must not
  // write the former address back.
  await backEnd.update("order", 4008, { address_id: 2 });
  await save();
  await expect(window).toHaveCount(0);
  expect(await read()).toMatchObject({ address_id: 2 });
  await expect(page.getByRole("row", { name: "Address ID 2" })).toBeVisible();

  await open();
  await window.getByText("1200 Avenue Papineau").click();
  const [locker] = await backEnd.rows("locker", { name: "Casier Papineau" });
  // This time staff have picked an address when the order moves to a locker. The first save is
  // refused and shows what is on file; the second one wins and also has to clear locker_id.
  await backEnd.update("order", 4008, { delivery_type: "PICK_UP", locker_id: locker!.id });
  await save();
  await expect(page.getByText(/Somebody else has changed this meanwhile. On file now: 1310 Avenue/)).toBeVisible();
  expect(await read()).toMatchObject({ delivery_type: "PICK_UP" });
  await save();
  await expect(window).toHaveCount(0);
  expect(await read()).toMatchObject({ delivery_type: "STANDARD", address_id: 1, locker_id: null });

  // A parcel on its way holds the address, until it is lost.
  const parcel = await backEnd.insert("shipment", { order_id: 4008, provider: "CANADA_POST" });
  await expect(page.getByRole("button", { name: "Modify" })).toBeDisabled();
  // A lost parcel no longer holds the address. No wait is needed here, since the click in open()
  // waits until the button is enabled.
  await backEnd.update("shipment", Number(parcel.id), { lost: true });
  await open();
  await window.getByText("800 Boulevard").click();
  await save();
  await expect(window).toHaveCount(0);
  expect(await read()).toMatchObject({ address_id: 2 });
});

test("staff read which medicine holds an order up, and what was ordered anew before they restore one", async ({
  openAs,
  backEnd,
  page,
}) => {
  const [line] = await backEnd.rows("order_line_item", { order_id: 4010 });
  const medication_id = Number(line!.medication_id);
  await openAs("staff", "/admin/orders/O-4010?lang=en");
  const row = page.getByRole("row", { name: /Ozelia/ });
  await expect(row).not.toContainText("Renewal refused");
  // The refusal is inserted while the page is open, and has to appear in the medicine's row and
  // vanish again without a reload.
  const request = await backEnd.insert("prescription_renewal_request", { patient_uid: "demo-patient" });
  const { id } = await backEnd.insert("prescription_renewal_request_item", {
    prescription_renewal_request_id: request.id,
    medication_id,
    status: "REFUSED",
  });
  await expect(row).toContainText("Renewal refused");
  await backEnd.update("prescription_renewal_request_item", String(id), { status: "IN_PROGRESS" });
  await expect(row).not.toContainText("Renewal refused");

  await backEnd.update("order", 4010, { status: "CLIENT_CANCELLED", cancelled_at: new Date() });
  // The cancelled order's medicine is now in another order as well, which is what the question
  // before restoring has to mention.
  await backEnd.insert("order_line_item", { order_id: 4008, medication_id });
  // Expects the question to name O-4008, then answers it as told. The listener is set before the
  // click, and awaiting isAsked makes a wrong message, or none, fail the test.
  const restore = async (isWanted: boolean) => {
    const isAsked = page.waitForEvent("dialog").then(async (dialog) => {
      expect(dialog.message()).toContain("(O-4008)");
      await (isWanted ? dialog.accept() : dialog.dismiss());
    });
    await page.getByRole("button", { name: "Restore the order" }).click();
    await isAsked;
  };
  // Dismissing comes first: the order has to stay cancelled, so that the same button can ask once
  // more.
  await restore(false);
  await restore(true);
  await expect.poll(() => backEnd.row("order", 4010)).toMatchObject({ status: "CONFIRMED" });

  // What was added to a planned order by hand doesn't leave it.
  await backEnd.insert("order_line_item", { order_id: 4017, medication_id });
  await backEnd.update("order", 4017, { status: "CLIENT_CANCELLED", cancelled_at: new Date() });
  await page.goto("/admin/orders/O-4017?lang=en");
  // The question is only read and dismissed. That it names O-4008 shows that the medicine added by
  // hand still counts as part of this order.
  await restore(false);
});
