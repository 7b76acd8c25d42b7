/*
 * Drives the staff's queues in a browser, against a back end that the tests can read, change,
 * delay and make fail. A test opens a page as staff, acts on its rows and compares what the page
 * shows with what is stored. Two rules recur. A settled row keeps its place, inert, until the
 * pointer leaves or the list scrolls, so that a click can't hit the row after it. And a change
 * that a colleague made in the meantime is shown to the user instead of being overwritten.
 */
import type { Locator } from "@playwright/test";
import { demoPeople, expect, test } from "~/tests/fixtures";

// page.touchscreen.tap throws in a context without touch, and the finger's run below needs it.
test.use({ hasTouch: true });

test("staff settle what waits in a queue, and it leaves", async ({ openAs, backEnd, page }) => {
  const rows = page.locator("tbody tr");
  // Picks an option in the first row and returns the text of that row's first link. The text is
  // read beforehand, because afterwards the first row may be another one.
  const choose = async (cell: string, option: string) => {
    const row = rows.first();
    const name = await row.getByRole("link").first().textContent();
    await row.getByRole("combobox", { name: cell }).click();
    await page.getByRole("option", { name: option }).click();
    // What has left stays under the hand.
    await page.mouse.move(0, 0);
    return name!;
  };

  await openAs("staff", "/admin/ops-manager/transfer-requests");
  const transfer = await choose("Reception", "Transferred");
  // The name must match exactly, else T-1 would also find T-12.
  await expect(page.getByRole("link", { name: transfer, exact: true })).toBeHidden();
  const id = Number(transfer.replace("T-", ""));
  expect(await backEnd.row("transfer_request", id)).toMatchObject({
    status: "COMPLETED",
    processing_status: "TRANSFERRED",
  });

  await page.goto("/admin/ops-manager/prescription-uploads");
  await expect(rows.first().getByRole("checkbox", { name: "Done" })).toBeEnabled();
  // Remembered by its text, since rows.first() is evaluated anew at each use and points to another
  // upload once this one has left.
  const upload = (await rows.first().getByRole("cell").first().textContent())!;
  // Fails the next save only: the same box is ticked again below and that save goes through.
  backEnd.disturb({ match: "UpdatePrescriptionUpload", fail: 500 });
  // Not `check`, which wants the tick to stay: the refusal takes it back at once.
  await rows.first().getByRole("checkbox", { name: "Done" }).click({ force: true });
  await expect(page.getByText(/unexpected error/i)).toBeVisible();
  await expect(rows.first().getByRole("checkbox", { name: "Done" })).not.toBeChecked();
  // Read while the row is still second; it moves up when the first one leaves.
  const next = (await rows.nth(1).getByRole("cell").first().textContent())!;
  await rows.first().getByRole("checkbox", { name: "Done" }).check({ force: true });
  await expect(rows.first()).toHaveAttribute("inert");
  // Scrolling releases the settled row, though the pointer still lies over the list.
  await page.mouse.wheel(0, 1);
  await expect(page.getByRole("cell", { name: upload, exact: true })).toBeHidden();
  // The rest of a double click: the next row lies there by now.
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await expect(rows.first().getByRole("checkbox", { name: "Done" })).toBeEnabled();
  // The cell shows the upload's number, not the id of the prescription_upload row, hence the
  // search by upload_id. False here means that the second press ticked nothing.
  expect(await backEnd.rows("prescription_upload", { upload_id: next.replace("P-", "") })).toMatchObject([
    { done: false },
  ]);

  for (const { id } of await backEnd.rows("public_insurance", { status: "PENDING" })) {
    // Gives all pending cards a number that can be recognised later. It has to happen before the
    // page opens, so that this is the number staff see there.
    await backEnd.update("public_insurance", Number(id), { health_insurance_number: "MISREAD" });
  }
  await page.goto("/admin/ops-manager/public-insurances-to-validate");
  await expect(rows.first().getByRole("button", { name: "Accept" })).toBeEnabled();
  // Nobody has compared a card with a number that came later.
  for (const { patient_uid } of await backEnd.rows("public_insurance", { status: "PENDING" })) {
    // The page is open by now and still shows what it loaded, so the Accept that follows rests on
    // an outdated number.
    await backEnd.update("patient", String(patient_uid), { health_insurance_number: "CORRECTED" });
  }
  await rows.first().getByRole("button", { name: "Accept" }).click();
  await expect(page.getByText("On file now: CORRECTED")).toBeVisible();
  // The refused Accept must not have copied the new number to a card.
  expect(await backEnd.rows("public_insurance", { health_insurance_number: "CORRECTED" })).toEqual([]);
  const client = (await rows.first().getByRole("link").first().getAttribute("href"))!.split("/").at(-1)!;
  const [replaced] = await backEnd.rows("public_insurance", { status: "PENDING", patient_uid: client });
  // The second kind of change in between: the number is known by now, but the card itself is gone.
  await backEnd.update("public_insurance", Number(replaced!.id), { deleted_at: new Date() });
  await rows.first().getByRole("button", { name: "Accept" }).click();
  await expect(page.getByText("On file now: Removed or replaced by the client")).toBeVisible();
  // Takes the removed card out of the PENDING rows that the loop below reads.
  await backEnd.update("public_insurance", Number(replaced!.id), { status: "CANCELLED" });
  await page.mouse.move(0, 0);
  // The list is asked anew by that refusal; until its answer is here the row is still the first.
  await expect(page.locator(`tbody a[href$="/${client}"]`)).toHaveCount(0);
  for (const [decision, status] of [
    ["Accept", "ACCEPTED"],
    ["Refuse", "REFUSED"],
  ] as const) {
    // Taken before the click. The card of these that is no longer PENDING afterwards is the one
    // just decided, and comparing with a list of one also proves that no second card was touched.
    const pending = await backEnd.rows("public_insurance", { status: "PENDING" });
    await expect(rows.first().getByRole("button", { name: decision })).toBeEnabled();
    const client = (await rows.first().getByRole("link").first().textContent())!;
    await rows.first().getByRole("button", { name: decision }).click();
    await page.mouse.move(0, 0);
    // The row leaves once the decision is through, so the back end is read after this and not
    // right after the click.
    await expect(page.getByRole("link", { name: client, exact: true })).toHaveCount(0);
    const now = await Promise.all(pending.map(({ id }) => backEnd.row("public_insurance", Number(id))));
    const decided = now.filter((card) => card?.status !== "PENDING");
    const patient = await backEnd.row("patient", String(decided[0]?.patient_uid));
    // An accepted card and its patient must end with the same number. A refused card keeps the
    // MISREAD that it was given above.
    const health_insurance_number = status === "ACCEPTED" ? patient?.health_insurance_number : "MISREAD";
    expect(decided).toMatchObject([{ status, health_insurance_number }]);
  }

  await page.goto("/admin/orders-to-create");
  const file = (await rows.first().getByRole("link").getAttribute("href"))!;
  // A colleague sets a reason after the list has loaded, so the first choice below starts from an
  // outdated value.
  await backEnd.update("patient", file.split("/").pop()!, { no_upcoming_order_reason: "NO_RX" });
  await choose("Reason for not creating an order", "Transfer out");
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(rows.first()).toContainText("∅ RX in record");
  // The row has shown the colleague's reason by now, so the same choice is made knowingly and goes
  // through.
  await choose("Reason for not creating an order", "Transfer out");
  await expect(rows.first()).toContainText("Transfer out");
});

test("a list of statuses that stood open overrules no colleague", async ({ openAs, backEnd, page }) => {
  await openAs("staff", "/admin/ops-manager/prescription-uploads?lang=en");
  const row = page.locator("tbody tr").first();
  const calls = row.getByRole("combobox", { name: "Calls" });
  // The cell's text is read next, and textContent of a row that is still loading could be that of
  // a placeholder.
  await calls.waitFor();
  const [upload] = await backEnd.rows("prescription_upload", {
    upload_id: (await row.getByRole("cell").first().textContent())!.replace("P-", ""),
  });
  const read = async () => (await backEnd.row("prescription_upload", String(upload!.id)))?.contact_status;

  // The answer to one's own tick brings what a colleague has written beside it.
  const letGo = backEnd.hold("mutation UpdatePrescriptionUpload");
  // This save is held until letGo, so the list of statuses opens while the row still has its
  // earlier status.
  await row.getByRole("checkbox", { name: "Contacted" }).click({ force: true });
  await calls.click();
  await backEnd.update("prescription_upload", String(upload!.id), { contact_status: "ISSUE_BOOKING" });
  letGo();
  // The cell already shows the colleague's status, while the open list was opened under the former
  // one. A check against the cell's current value alone would let the next choice through.
  await expect(calls).toHaveText("Issue Calendly");
  await page.getByRole("option", { name: "1st Attempt" }).click();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  expect(await read()).toBe("ISSUE_BOOKING");
  // Opened anew, the list starts from ISSUE_BOOKING, and the same option is now accepted.
  await calls.click();
  await page.getByRole("option", { name: "1st Attempt" }).click();
  // The save is still under way after the click, so the stored value is polled.
  await expect.poll(read).toBe("FIRST_ATTEMPT");
});

// The same steps run for both, because a finger gives no hover that could tell the page where
// somebody is aiming.
for (const hand of ["mouse", "finger"]) {
  test(`who reads for a while, a ${hand} over the list, ticks the row that they read`, async ({
    openAs,
    backEnd,
    page,
  }) => {
    const add = async (day: number) => {
      const created_at = `2020-01-0${day}`;
      const file = { patient_uid: "demo-patient", front_image_url: `demo-patient/prescriptions/${day}.jpg` };
      const upload = await backEnd.insert("upload", { ...file, status: "ACCEPTED", created_at });
      const { id } = await backEnd.insert("prescription_upload", { upload_id: upload.id, created_at });
      // The anchor and the space after the number keep P-1 from matching P-12.
      return { id: String(id), row: page.getByRole("row", { name: new RegExp(`^P-${upload.id} `) }) };
    };
    // Awaited one after the other, so the uploads are created in the order of their days.
    const [first, second, third, fourth] = [await add(1), await add(2), await add(3), await add(4)];
    const tick = async (row: Locator) => {
      // Presses at a point on the screen instead of calling click(), which would find the row
      // again wherever it had moved. This way the press lands on whatever lies there, as a hand's
      // would.
      const { x, y } = (await row.getByRole("checkbox", { name: "Done" }).boundingBox())!;
      if (hand === "finger") return page.touchscreen.tap(x + 5, y + 5);
      await page.mouse.move(x + 5, y + 5);
      // The pointer rests on the box for a minute before it presses, and the list must not shift
      // below it in that time.
      await page.clock.runFor(60_000);
      await page.mouse.down();
      await page.mouse.up();
    };
    const isDone = async ({ id }: { id: string }) => (await backEnd.row("prescription_upload", id))?.done;

    // Installed before the page loads, so that the page's timers run on this clock and a minute
    // takes no real time.
    await page.clock.install();
    await openAs("staff", "/admin/ops-manager/prescription-uploads?lang=en");
    await expect(third.row).toBeVisible();
    await tick(first.row);
    await expect(first.row).toHaveAttribute("inert");
    // A colleague settles the second row while the first is still held in place.
    await backEnd.update("prescription_upload", second.id, { done: true });
    await page.clock.runFor(60_000);
    await tick(third.row);
    await expect(second.row).toHaveAttribute("inert");
    // Had the list closed up over the two settled rows, the press would have landed further down.
    // Third done and fourth untouched shows that the aim held.
    expect([await isDone(third), await isDone(fourth)]).toEqual([true, false]);

    // Nobody aims while they scroll.
    await expect(third.row).toHaveAttribute("inert");
    // A mouse releases the rows by scrolling, a finger by touching somewhere else.
    if (hand === "mouse") await page.mouse.wheel(0, 10);
    else await page.touchscreen.tap(5, 5);
    for (const { row } of [first, second, third]) await expect(row).toHaveCount(0);
    await expect(fourth.row).toBeVisible();
  });
}

test("a page that has emptied stays under the hand: another one would lie there", async ({ openAs, backEnd, page }) => {
  // Settles what the demo data left open, so that the list holds exactly the uploads made below.
  for (const { id } of await backEnd.rows("prescription_upload", { done: false }))
    await backEnd.update("prescription_upload", String(id), { done: true });
  let last: string | undefined;
  // 102 uploads fill a page of 100 and leave two for the second page.
  for (let second = 0; second < 102; second++) {
    // Date.UTC carries seconds above 59 into the minutes: 101 becomes 00:01:41. Each upload thus
    // has its own time and a definite place in the list.
    const created_at = new Date(Date.UTC(2020, 0, 1, 0, 0, second));
    const upload = await backEnd.insert("upload", { patient_uid: "demo-patient", status: "ACCEPTED", created_at });
    last = String((await backEnd.insert("prescription_upload", { upload_id: upload.id, created_at })).id);
  }
  const rows = page.locator("tbody tr");
  await openAs("staff", "/admin/ops-manager/prescription-uploads?lang=en");
  await page.getByRole("button", { name: "2", exact: true }).first().click();
  await expect(rows).toHaveCount(2);
  // A colleague settles one of the two rows and the tick below the other, so that nothing open is
  // left on page two.
  await backEnd.update("prescription_upload", last!, { done: true });
  await rows.first().getByRole("checkbox", { name: "Done" }).check();
  await expect(page.locator("tbody tr[inert]")).toHaveCount(2);
  // The page number stays as long as the rows are held. Going to page one at once would put 100
  // open rows below the pointer.
  await expect(page).toHaveURL(/page=2/);
  await page.mouse.move(0, 0);
  await expect(page).not.toHaveURL(/page=/);
  await expect(rows).toHaveCount(100);
});

test("the menu entry of the list in front brings its filters and new work", async ({ openAs, backEnd, page }) => {
  const rows = page.locator("tbody tr");
  await openAs("staff", "/admin/ops-manager/transfer-requests?contact_status=show_all&page=9");
  // The page is gone; the last one that has rows isn't.
  await expect(page).toHaveURL(/transfer-requests\?contact_status=show_all$/);
  // The address names no status, and show_all excludes nobody, so each request is listed.
  await expect(rows).toHaveCount((await backEnd.rows("transfer_request")).length);

  const entry = page.getByRole("link", { name: "Transfers", exact: true });
  // The entry leads to the page that is already open. It must still bring back the default
  // filters, which show in the address.
  await entry.click();
  await expect(page).toHaveURL(/status=PENDING/);
  const pending = await backEnd.rows("transfer_request", { status: "PENDING" });
  // Or the client hasn't said yet whether the pharmacy may ask for it.
  const undecided = await backEnd.rows("transfer_request", { status: "AWAITING_CONFIRMATION" });
  await expect(rows).toHaveCount(pending.length + undecided.length);

  const [known] = pending;
  const { patient_uid, pharmacy_id } = known!;
  // Made for a known patient and pharmacy, so that the row has what its cells show. The open page
  // learns of it through the second click on the entry.
  const request = await backEnd.insert("transfer_request", { patient_uid, pharmacy_id });
  await entry.click();
  await expect(rows).toHaveCount(pending.length + undecided.length + 1);
  await expect(page).toHaveURL(/status=PENDING/);

  // Nobody has been called about the new one.
  await backEnd.update("transfer_request", Number(known!.id), { contact_status: "BOOKING_SENT" });
  await page.goto("/admin/ops-manager/transfer-requests?contact_status=exclude_booking_sent");
  // The new request has no contact status. In SQL null <> 'BOOKING_SENT' isn't true, so it is
  // listed only because the condition also accepts null.
  await expect(page.getByRole("link", { name: `T-${request.id}`, exact: true })).toBeVisible();
  await expect(page.getByRole("link", { name: `T-${known!.id}`, exact: true })).toHaveCount(0);
});

test("a lead becomes a patient at the second try, also when a relative has just got the address", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("staff", "/admin/ops-manager/patients-to-call?lang=en");
  const create = page.getByRole("button", { name: "Create patient" }).first();
  backEnd.disturb({ match: "mutation CreatePatient", fail: 500 });
  await create.click();
  await expect(page.getByText("Patient creation error")).toBeVisible();
  // Read after the failure, which also shows that the form is still there to try again.
  const email = await page.getByLabel("Email", { exact: true }).first().inputValue();
  const match = "mutation CreatePatient";
  // Not awaited here: the listener has to be in place before the click that sends the request.
  const sent = page.waitForRequest((request) => !!request.postData()?.includes(match));
  // The relative takes the address once the request is on its way, so the page can't have known of
  // it before sending. The conflict has to be handled from the answer.
  backEnd.disturb({ match, wait: sent.then(() => backEnd.insert("patient", { uid: "relative", email })) });
  await create.click();
  await page.getByRole("button", { name: "without an email address" }).click();
  await expect(page.getByRole("heading", { name: /^U-\d+ \// })).toBeVisible();
});

test("somebody without an e-mail address gets a file, and a link that went to a wrong one ends", async ({
  openAs,
  backEnd,
  page,
}) => {
  const person = { first_name: "Irène", last_name: "Saint-Onge", birthday: "1950-02-03" };
  // Differs from the lead in case, accent and hyphen, and has no address, so that only a tolerant
  // comparison of the names finds her.
  const former = { first_name: "IRENE", last_name: "Saint Onge", birthday: person.birthday, dropped: true };
  await backEnd.insert("patient", { uid: "former", ...former });
  const payload = { ...person, email: "wrong@example.com" };
  await backEnd.insert("acquired_patient", { lead_uid: "irene", origin: "VIDUZERI_DIROROZAR", payload });
  await openAs("staff", "/admin/ops-manager/patients-to-call?lang=en");
  const row = page.getByRole("row", { name: "Irène Saint-Onge" });
  const create = row.getByRole("button", { name: "Create patient" });
  await row.getByLabel("Email", { exact: true }).fill("wrong@");
  await create.click();
  await expect(row.getByText("Email address is invalid")).toBeVisible();
  // A blank counts as no address at all, unlike the incomplete one before it. The file is stored
  // with null.
  await row.getByLabel("Email", { exact: true }).fill(" ");
  await create.click();
  // Nothing but her name and birthday tells that she was here before.
  await expect(page.getByRole("dialog").getByText("Drop")).toBeVisible();
  await page.getByRole("button", { name: "Create a new file" }).click();
  await expect(page.getByRole("heading", { name: /^U-\d+ \/ Irène/ })).toBeVisible();
  // The file takes over the lead's uid. The time in auth_tokens_invalidated_at is what ends a link
  // sent to the wrong address.
  expect(await backEnd.row("patient", "irene")).toMatchObject({
    email: null,
    auth_tokens_invalidated_at: expect.any(Date),
  });
});

test("who makes a patient of a lead right after a colleague reads that the address is another one", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("staff", "/admin/ops-manager/patients-to-call?lang=en");
  const email = await page.getByLabel("Email", { exact: true }).first().inputValue();
  const [lead] = await backEnd.rows("patient_and_acquired_patient", { email });
  // The colleague's file has the same uid but another address, and comes after the page has loaded
  // the lead.
  await backEnd.insert("patient", { uid: lead?.lead_uid, email: "home@example.com" });
  await page.getByRole("button", { name: "Create patient" }).first().click();
  // The user is told of the stored address and still gets to the file, instead of being stopped by
  // an error.
  await expect(page.getByText("On file now: home@example.com")).toBeVisible();
  await expect(page.getByRole("heading", { name: /^U-\d+/ })).toBeVisible();
});

test("a clinic's lead who is a client already is linked, with the fax and the note that came first", async ({
  openAs,
  backEnd,
  page,
}) => {
  const { uid, email } = demoPeople.payingPatient;
  const payload = { first_name: "Julien", last_name: "Roy", email, phone_number: "+15145550188" };
  // The lead has the client's address but a uid of its own. The fax and the note below hang on
  // that uid and would be lost from view if only the lead were linked.
  const lead = await backEnd.insert("acquired_patient", { lead_uid: "twin", origin: "VIDUZERI_DIROROZAR", payload });
  const fax = await backEnd.insert("fax", { direction: "INBOUND", account_uid: "twin" });
  const { id: note_id } = await backEnd.insert("note", { note: "Allergic to penicillin" });
  await backEnd.insert("patient_note", { account_uid: "twin", note_id, type: "NOTE" });
  await openAs("staff", "/admin/ops-manager/patients-to-call?lang=en");
  const row = page.getByRole("row", { name: "Julien Roy" });
  await row.scrollIntoViewIfNeeded();
  await row.getByRole("button", { name: "Create patient" }).click();
  // The link is stored but its answer gets lost, so the page has to reach the client's file
  // without it.
  backEnd.disturb({ match: "mutation LinkLead", loseAnswer: true });
  await page.getByRole("button", { name: "This client" }).click();
  await page.waitForURL(`**/admin/clients/${uid}*`);
  expect(await backEnd.row("acquired_patient", lead.id as number)).toMatchObject({
    patient_uid: uid,
    lead_uid: null,
    // Else he would be called about a link that he doesn't need.
    has_credentials: true,
  });
  expect(await backEnd.row("fax", fax.id as number)).toMatchObject({ account_uid: uid });
  expect(await backEnd.rows("patient_note", { note_id })).toMatchObject([{ account_uid: uid }]);

  // Who has just signed up by themselves has told nothing but an address.
  const unknown = { first_name: null, last_name: null, phone_number: null, pms_external_id: null };
  // Empties the client's own names and number, so that what the row shows next can only come from
  // the lead.
  await backEnd.update("patient", uid, unknown);
  await page.goto("/admin/ops-manager/patients-to-call?lang=en");
  // The last digits of the lead's phone number.
  await expect(row).toContainText("0188");
});

test("a client waits for the pharmacy's system again once the change sent there was withdrawn", async ({
  openAs,
  backEnd,
  page,
}) => {
  // With the introduction call completed, the client belongs in the list of accounts to create.
  await backEnd.update("patient", "demo-call-begun", { introduction_call_completed_at: new Date() });
  await backEnd.insert("bridge_outgoing_change", {
    patient_uid: "demo-call-begun",
    data: {},
    cancelled_at: new Date(),
  });
  // The client has to be listed although a change exists for them, since that change carries
  // cancelled_at.
  await openAs("staff", "/admin/ops-manager/accounts-to-create-in-logipharm?lang=en");
  const entry = page.getByRole("link", { name: "Rosa Lemay" });
  await entry.click();
  await page.getByRole("button", { name: "Actions" }).click();
  await page.getByRole("menuitem", { name: "Sync to Logipharm" }).click();
  await expect(page.getByText("Sync request submitted successfully")).toBeVisible();
  await page.goto("/admin/ops-manager/accounts-to-create-in-logipharm");
  // Row 0 is the header. Waiting for a row below it makes sure that the list has loaded, else the
  // count of zero would also hold for an empty page.
  await expect(page.getByRole("row").nth(1)).toBeVisible();
  await expect(entry).toHaveCount(0);
});
