/*
 * Plays through the life of a shipment in a real browser: creating it, printing its label, taking
 * a locker door, changing the destination and deleting it. The tests set up rows directly in the
 * back end, act through the page as staff, and compare what the page shows or what was stored.
 * With disturb a matching request is made to fail, to wait or to lose its answer, so it has to be
 * called before the click that sends the request. Apart from the last test, they start from an
 * order picked by findReadyOrder.
 */
import { addBusinessDays, format, startOfToday } from "date-fns";
import { expect, type TestBackEnd, test } from "~/tests/fixtures";
import { watchPrints } from "~/tests/watchPrints";

test("staff make a parcel, print its label and take it back", async ({ openAs, backEnd, page }) => {
  const order = await findReadyOrder(backEnd);
  // Makes it a home delivery whatever the order was before, so that the address and its preferred
  // carrier count.
  await backEnd.update("order", order.id as number, { delivery_type: "STANDARD", locker_id: null });
  // The form has to show this note to whoever makes the parcel, which is checked once it is open.
  const { id: note_id } = await backEnd.insert("note", { note: "Never leave it outside: insulin #Shipping" });
  await backEnd.insert("patient_note", { account_uid: order.patient_uid, note_id, type: "NOTE" });
  const [line] = await backEnd.rows("order_line_item", { order_id: order.id });
  const drug = await backEnd.row("drug", Number(line?.product_id));
  // One refrigerated drug among the lines is enough to make the whole parcel refrigerated in the
  // request for rates.
  await backEnd.insert("drug_properties", { drug_number: drug?.number, drug_property: "REFRIGERATED" });
  const patient = await backEnd.row("patient", order.patient_uid as string);
  // An order without an address of its own goes to the default one of the patient, so the
  // preference has to be set on that row.
  const addressId = (order.address_id ?? patient?.default_address_id) as number;
  // This preference can't be met for a cold parcel. The form says so and leaves the rate unchosen,
  // which leads to the message that a rate is required.
  await backEnd.update("address", addressId, { preferred_carrier: "TECOR" });
  const dialogs: string[] = [];
  // With a listener in place Playwright no longer closes dialogs by itself, so each has to be
  // accepted here or the page would hang. The messages are kept to be compared at the end.
  page.on("dialog", (dialog) => {
    dialogs.push(dialog.message());
    void dialog.accept();
  });
  const prints = await watchPrints(page);
  // Set before the page opens, because the rates are asked for on the order page already, before
  // the form is opened.
  backEnd.disturb({ match: "shopRates", fail: 500 });
  await openAs("staff", `/admin/orders/O-${order.id}`);
  await page.getByRole("button", { name: "Try again" }).click();
  await page.getByRole("button", { name: "Add Shipment" }).click();
  // Some carriers can't keep it cold.
  const parcels = backEnd.requests().filter(({ path }) => path === "/adminHttp/shopRates");
  expect(JSON.parse(parcels[0]!.body)).toMatchObject({ containsRefrigerated: true, containsNarcotics: false });

  const form = page.getByRole("dialog");
  await expect(form.getByText("Never leave it outside")).toBeVisible();
  const create = form.getByRole("button", { name: "Create shipment" });
  await expect(form.getByText("Tecor, chosen for this address, can't take this parcel for that day.")).toBeVisible();
  await create.click();
  await expect(form.getByText("Rate is required")).toBeVisible();
  await form.getByRole("combobox", { name: "Carrier" }).click();
  await page.getByRole("option", { name: "Justification required" }).first().click();
  // Custom has no measures of its own, so the form keeps the 22, 15 and 10 of the small box. Only
  // length and width are typed over afterwards, which is why the stored height is 10.
  await form.getByRole("combobox", { name: "Format" }).click();
  await page.getByRole("option", { name: "Small box" }).click();
  await form.getByRole("combobox", { name: "Format" }).click();
  await page.getByRole("option", { name: "Custom" }).click();
  await expect(form.getByLabel("Length (cm)")).toHaveValue("22");
  // Both values lie below the minimum of 1, hence two messages. The 0.7 would slip through if it
  // were rounded to a whole number first.
  await form.getByLabel("Length (cm)").fill("-5");
  await form.getByLabel("Width (cm)").fill("0.7");
  await create.click();
  await expect(form.getByText("Carrier change reason is required")).toBeVisible();
  await expect(form.getByText("must be at least 1 cm")).toHaveCount(2);
  await form.getByLabel("Length (cm)").fill("25");
  await form.getByLabel("Width (cm)").fill("13");
  await form.getByRole("combobox", { name: "Reason for carrier change" }).click();
  await page.getByRole("option", { name: "Emergency delivery" }).click();
  // Without a preference the colleague's form can be sent as it opens, with no reason to give. The
  // first form is already filled in and keeps its reason.
  await backEnd.update("address", addressId, { preferred_carrier: null });
  // A page of the same browser context shares the session, so the colleague needs no login of its
  // own.
  const colleague = await page.context().newPage();
  await colleague.goto(`/admin/orders/O-${order.id}`);
  await colleague.getByRole("button", { name: "Add Shipment" }).click();
  const createAsWell = colleague.getByRole("dialog").getByRole("button", { name: "Create shipment" });
  // Both buttons have to be ready before either is pressed, or the two presses wouldn't overlap.
  await createAsWell.waitFor();
  const countParcels = async () => (await backEnd.rows("shipment", { order_id: order.id })).length;
  // Polls until exactly one row exists, which tells that the first parcel is stored.
  const isMade = () => expect.poll(countParcels).toBe(1);
  // Both have pressed before the first one's parcel is made.
  const presses = Promise.all([create.click(), createAsWell.click()]);
  // Only the first form sends this reason, so the match picks out its request. The parcel is made,
  // but its page never hears of it.
  backEnd.disturb({ match: "EMERGENCY_DELIVERY", wait: presses, loseAnswer: true });
  // The colleague's request is held until the first parcel exists, so it is certain which of the
  // two comes too late.
  backEnd.disturb({ match: "mutation CreateShipment", wait: presses.then(isMade) });
  await presses;
  await expect(form).toBeHidden();
  await expect(colleague.getByText("Somebody else has just created the shipment of this order.")).toBeVisible();
  // The lost answer must not look like a failure, as the parcel was made.
  await expect(page.getByRole("alert")).toHaveCount(0);

  // A page behind another one prints nothing.
  await page.bringToFront();
  const printLabel = page.getByRole("button", { name: "Shipment label" });
  // The first try fetches the label but can't record it, so nothing is printed. The second does
  // both: two requests for the label, yet a single print.
  backEnd.disturb({ match: "mutation PrintShipmentLabel", fail: 500 });
  await printLabel.click();
  await page.getByText("An unexpected error occurred!").click();
  await printLabel.click();
  // A browser without a PDF viewer can't open the print dialog for a PDF; there the label is
  // expected as a file under its name.
  const showsDocuments = await page.evaluate(() => navigator.pdfViewerEnabled);
  const firstPrint = showsDocuments ? "dialog" : `Shipment label O-${order.id}.pdf`;
  await expect.poll(() => prints).toEqual([firstPrint]);
  const [shipment] = await backEnd.rows("shipment", { order_id: order.id });
  expect(shipment).toMatchObject({
    status: "PENDING",
    length_in_cm: 25,
    width_in_cm: 13,
    height_in_cm: 10,
    weight_in_g: 50,
    label_printed_by_uid: expect.any(String),
  });
  const labels = backEnd.requests().filter(({ path }) => path.startsWith("/adminHttp/shipping/label"));
  expect(labels).toMatchObject(
    Array(2).fill({ path: expect.stringMatching(new RegExp(`shipment_id=${shipment?.id}$`)) }),
  );
  // Some carriers draw a picture, which every browser can print.
  const picture = (await page.screenshot()).toString("base64");
  await page.route("**/shipping/label*", (route) => route.fulfill({ body: `data:image/png;base64,${picture}` }));
  // By now the label is recorded as printed, so this click brings up the question whether to print
  // again. The listener accepts it, and it is the first of the two messages expected at the end.
  await printLabel.click();
  await expect.poll(() => prints).toEqual([firstPrint, "dialog"]);
  await expect(page.getByTitle("print-iframe").contentFrame().locator("img")).toHaveCount(1);
  expect(await backEnd.rows("shipment_carrier_change", { shipment_id: shipment?.id })).toMatchObject([
    { reason: "EMERGENCY_DELIVERY" },
  ]);
  // Its patient can't change it any more.
  const closed = (await backEnd.row("order", order.id as number))!;
  expect(closed).toMatchObject({ status: "PREPARED" });
  // Compared as text, which follows the calendar for dates with the year first. The parcel has to
  // leave before the day it is due.
  expect(String(shipment!.shipping_date) < String(closed.planned_arrival_date)).toBe(true);

  // The delete button is hidden for a shipment on a manifest, so it is taken off first.
  await backEnd.update("shipment", shipment?.id as number, { manifest_id: null });
  await page.getByRole("button", { name: "Delete", exact: true }).click();
  await expect(page.getByText("Shipment deleted successfully")).toBeVisible();
  await expect(page.getByRole("button", { name: "Add Shipment" })).toBeVisible();
  // The whole list is compared, so the earlier prints must not have asked or warned about
  // anything.
  expect(dialogs).toEqual([
    expect.stringContaining("already printed the shipping label"),
    "Are you sure you want to delete this shipment",
  ]);
});

test("a locker's door is taken for the parcel, and free again when there is none", async ({
  openAs,
  backEnd,
  page,
}) => {
  const order = await findReadyOrder(backEnd);
  await openAs("staff", `/admin/orders/O-${order.id}`);
  await page.getByRole("button", { name: "Modify" }).click();
  const change = page.getByRole("dialog");
  await change.getByRole("button", { name: "Pick-up" }).click();
  await change.getByRole("listitem").getByRole("button").first().click();
  await change.getByRole("button", { name: "Save" }).click();
  await expect(change).toBeHidden();

  // A door given back keeps its row and only gets a cancelled_at, so counting rows alone would
  // never go down.
  const countDoors = async () => {
    const reservations = await backEnd.rows("locker_reservation", { patient_uid: order.patient_uid });
    return reservations.filter(({ cancelled_at }) => !cancelled_at).length;
  };
  // The patient may hold other reservations already, so the later counts are compared with this
  // one and not with zero.
  const before = await countDoors();
  backEnd.disturb({ match: "getAvailableDoors", fail: 500 });
  await page.getByRole("button", { name: "Add Shipment" }).click();
  const form = page.getByRole("dialog");
  await form.getByRole("button", { name: "Try again" }).click();
  await expect(form.getByText("Will be delivered to")).toBeVisible();
  // When the shipment can't be made, no door may stay taken for it. The count is polled, as the
  // door may be given back a little after the alert shows.
  backEnd.disturb({ match: "CreateShipment", fail: 500 });
  await form.getByRole("button", { name: "Create shipment" }).click();
  await expect(page.getByRole("alert")).toBeVisible();
  await expect.poll(countDoors).toBe(before);
  // This time the shipment is stored and only the answer is lost. The form has to close as after a
  // success and keep the door.
  backEnd.disturb({ match: "mutation CreateShipment", loseAnswer: true });
  await form.getByRole("button", { name: "Create shipment" }).click();
  await expect(form).toBeHidden();
  // Just one door more, although Create was pressed twice.
  expect(await countDoors()).toBe(before + 1);
  const [shipment] = await backEnd.rows("shipment", { order_id: order.id });
  const door = await backEnd.row("locker_reservation", String(shipment?.locker_reservation_id));
  await expect(page.getByRole("row", { name: `Pick-up code ${door?.pickup_code}` })).toBeVisible();

  page.on("dialog", (dialog) => dialog.accept());
  // A deletion whose answer is lost still has to be reported as done, and the door has to be free
  // again.
  backEnd.disturb({ match: "mutation DeleteShipment", loseAnswer: true });
  await page.getByRole("button", { name: "Delete", exact: true }).click();
  await expect(page.getByText("Shipment deleted successfully")).toBeVisible();
  expect(await countDoors()).toBe(before);
});

test("a parcel gets the next door when the one it was offered is taken", async ({ openAs, backEnd, page }) => {
  const order = await findReadyOrder(backEnd);
  const [locker] = await backEnd.rows("locker");
  // Set directly in the back end, since choosing a locker through the page isn't the subject here.
  await backEnd.update("order", order.id as number, { delivery_type: "PICK_UP", locker_id: locker!.id });
  // What staff wish for the patient's home says nothing of a locker.
  await backEnd.update("address", order.address_id as number, { preferred_carrier: "TECOR" });
  await openAs("staff", `/admin/orders/O-${order.id}`);
  await page.getByRole("button", { name: "Add Shipment" }).click();
  const form = page.getByRole("dialog");
  // Taken by this very try, whose answer gets lost.
  backEnd.disturb({ match: "POST /adminHttp/expedibox/reservations", loseAnswer: true });
  // The door is reserved but the form doesn't learn of it, so this try ends with an error and
  // without a shipment.
  await form.getByRole("button", { name: "Create shipment" }).click();
  await expect(page.getByText("The shipment could not be created")).toBeVisible();
  // The same door can't be taken twice, so the second try has to move on to another one, without
  // opening the form anew.
  await form.getByRole("button", { name: "Create shipment" }).click();
  await expect(form).toBeHidden();
  expect(await backEnd.rows("shipment", { order_id: order.id })).toHaveLength(1);
});

test("a parcel without a door in its locker goes to an address instead, with the rates of that place", async ({
  openAs,
  backEnd,
  page,
}) => {
  const order = await findReadyOrder(backEnd);
  const [locker] = await backEnd.rows("locker");
  await backEnd.update("order", order.id as number, { delivery_type: "PICK_UP", locker_id: locker!.id });
  // Nobody presses Try again this time, so the form is left without a door when Create is pressed.
  backEnd.disturb({ match: "getAvailableDoors", fail: 500 });
  await openAs("staff", `/admin/orders/O-${order.id}`);
  await page.getByRole("button", { name: "Add Shipment" }).click();
  // Named, because the dialog for changing the address opens while this one is still there.
  const form = page.getByRole("dialog", { name: "Shipment Information" });
  // Listening starts before the click, or the dialog could be missed. The click itself can't
  // finish while the dialog is open, so it is awaited only after the dialog has been accepted.
  const refusal = page.waitForEvent("dialog");
  const press = form.getByRole("button", { name: "Create shipment" }).click();
  expect((await refusal).message()).toContain("without a locker door");
  await (await refusal).accept();
  await press;
  await form.getByRole("button", { name: "Modify" }).click();

  const change = page.getByRole("dialog", { name: "Change the shipping address" });
  await change.getByRole("button", { name: "Standard" }).click();
  // The new address needs rates of its own. The first request for them fails, which shows that the
  // form can recover without being closed.
  backEnd.disturb({ match: "shopRates", fail: 500 });
  await change.getByRole("button", { name: "Save" }).click();
  await form.getByRole("button", { name: "Try again" }).click();
  await form.getByRole("button", { name: "Create shipment" }).click();
  await expect(form).toBeHidden();
  // The shipment is made without a door, as it no longer goes to a locker.
  expect(await backEnd.rows("shipment", { order_id: order.id })).toMatchObject([{ locker_reservation_id: null }]);
});

test("a parcel goes where its order goes now: not to a locker that has closed, nor to the address from before", async ({
  openAs,
  backEnd,
  page,
}) => {
  const order = await findReadyOrder(backEnd);
  const id = order.id as number;
  const [locker] = await backEnd.rows("locker");
  await backEnd.update("order", id, { delivery_type: "PICK_UP", locker_id: locker!.id });
  // A locker counts as closed once it has a deleted_at, even though the order still points to it.
  await backEnd.update("locker", String(locker!.id), { deleted_at: new Date() });
  await openAs("staff", `/admin/orders/O-${id}?lang=en`);
  await expect(page.getByText("The locker has closed")).toBeVisible();
  await expect(page.getByRole("button", { name: "Add Shipment" })).toBeDisabled();

  // The page isn't reloaded: it has to notice the new place by itself and enable the button.
  await backEnd.update("order", id, { delivery_type: "STANDARD", locker_id: null });
  await page.getByRole("button", { name: "Add Shipment" }).click();
  // Holds back the query for the current place that is sent on pressing Create. The address
  // changes in the meantime, so the answer differs from what the form shows.
  const release = backEnd.hold("query OrderPlaceNow");
  await page.getByRole("dialog").getByRole("button", { name: "Create shipment" }).click();
  const { id: address_id } = await backEnd.insert("address", {
    patient_uid: order.patient_uid,
    address_line1: "85 Rue Saint-Paul",
    postcode: "G1K 3W1",
  });
  await backEnd.update("order", id, { address_id });
  release();
  await expect(page.getByRole("alert")).toContainText("On file now: 85 Rue Saint-Paul");
  // The press must stop at the alert, with no shipment made for either address.
  expect(await backEnd.rows("shipment", { order_id: id })).toEqual([]);
});

test("an order whose day is past gets another one first, then its parcel", async ({ openAs, backEnd, page }) => {
  const order = await findReadyOrder(backEnd);
  // A fixed day in the past, so the order can't get a parcel until its arrival date is changed.
  await backEnd.update("order", order.id as number, { planned_arrival_date: "2026-01-05" });
  await openAs("staff", `/admin/orders/O-${order.id}`);
  await expect(page.getByRole("button", { name: "Add Shipment" })).toBeDisabled();
  await page.getByRole("button", { name: "Change the arrival date" }).click();
  const change = page.getByRole("dialog");
  // Eight business days ahead, as in findReadyOrder, which leaves the carriers time to pick up and
  // deliver.
  await change.getByRole("textbox").fill(format(addBusinessDays(startOfToday(), 8), "yyyy-MM-dd"));
  await change.getByRole("button", { name: "Save" }).click();
  await expect(change).toHaveCount(0);

  const patient = await backEnd.row("patient", order.patient_uid as string);
  const addressId = (order.address_id ?? patient?.default_address_id) as number;
  await backEnd.update("address", addressId, { preferred_carrier: "CANADA_POST" });
  // Waits until the page knows of the new preference; a form opened earlier could still start from
  // the old one.
  await expect(page.getByText("Explicit override")).toBeVisible();
  await page.getByRole("button", { name: "Add Shipment" }).click();
  // It leaves as early as that carrier needs, whether or not somebody chooses what is chosen already.
  const day = await page.getByLabel("Shipping date (pick-up)").inputValue();
  // Found only if the rate is chosen already, so the click changes nothing in the choice. The
  // shipping date must not move because of it.
  await page.getByRole("button", { name: "Canada Post, 2 days", pressed: true }).click();
  await expect(page.getByLabel("Shipping date (pick-up)")).toHaveValue(day);
});

test("no label is printed before a pharmacist has verified the order", async ({ openAs, backEnd, page }) => {
  const [invoice] = await backEnd.rows("invoice", { order_id: 4011 });
  const [fill] = await backEnd.rows("invoice_line_item", { invoice_id: invoice!.id });
  // One service without verification is enough to make the whole order count as not verified.
  await backEnd.update("service", String(fill!.service_id), { verified_at: null });
  const shipment_rate_code = "CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE";
  // With a tracking number the details don't wait for one, and this rate is of a kind that offers
  // a label.
  const parcel = { order_id: 4011, provider: "CANADA_POST", shipment_rate_code, tracking_number: "1" };
  await backEnd.insert("shipment", parcel);
  await openAs("staff", "/admin/orders/O-4011?lang=en");
  const refusal = page.waitForEvent("dialog");
  const press = page.getByRole("button", { name: "Shipment label" }).click();
  expect((await refusal).message()).toContain("need to be verified by a pharmacist");
  await (await refusal).accept();
  await press;
  // The refusal comes before the label is fetched, so no print is recorded.
  expect(await backEnd.rows("shipment", { order_id: 4011 })).toMatchObject([{ label_printed_at: null }]);
});

/** Paid, verified, without a parcel, and due when the carriers still come. */
async function findReadyOrder(backEnd: TestBackEnd) {
  // An order with a shipment is left out even if that shipment was lost.
  const shipped = new Set((await backEnd.rows("shipment")).map(({ order_id }) => order_id));
  const paid = (await backEnd.rows("invoice", { status: "PAID" })).map(({ order_id }) => order_id);
  const confirmed = await backEnd.rows("order", { status: "CONFIRMED" });
  // If the data holds no such order, the next use of its id throws and the test fails at once.
  const order = confirmed.find(({ id, deleted_at }) => !deleted_at && paid.includes(id) && !shipped.has(id))!;
  const planned_arrival_date = format(addBusinessDays(startOfToday(), 8), "yyyy-MM-dd");
  await backEnd.update("order", order.id as number, { planned_arrival_date });
  // This is the row as it was read before the update, so its planned_arrival_date is still the old
  // one. Tests that need the new date have to read the order again.
  return order;
}
