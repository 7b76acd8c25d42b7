/*
 * Drives the medication tab in a browser and compares what staff see with the rows in the
 * database. The back end can be told to hold an answer, lose it or fail, which brings about the
 * slow searches, uncertain saves and interfering colleagues that the tests are about. Disturbances
 * have to be set up before the click that triggers the request, and the order in which those for
 * the same query are given matters.
 */
import { expect, test } from "~/tests/fixtures";

// Enter is pressed while the list for the full number is still on its way. The drug must not be
// added then, nor one from the older list for "022".
test("a drug typed ahead of a slow search is the one that gets into the file", async ({ openAs, backEnd, page }) => {
  const uid = "demo-empty-patient";
  await openAs("staff", `/admin/clients/${uid}?lang=en`);
  const search = page.getByRole("combobox", { name: "Add drug by DIN or name" });
  const options = page.getByRole("option");
  await search.pressSequentially("022");
  await expect(options.first()).toBeVisible();

  // Holds back the answer to the next search until `answer()` is called, so the keys below surely
  // come before it.
  const answer = backEnd.hold("SearchDrugAndDrugEquivalence");
  await page.keyboard.type("46925");
  await page.keyboard.press("Enter");
  await expect(options).toHaveCount(0);
  answer();
  // "022" and "46925" together make 02246925, the single option left once the answer is in.
  await expect(options).toHaveText([/02246925/]);
  await page.keyboard.press("Tab");
  await expect(page.getByText("Choose from the list")).toBeVisible();
  // Leaving the field with Tab chooses nothing: the text stays unresolved and the file is still
  // empty.
  expect(await backEnd.rows("medication", { patient_uid: uid })).toEqual([]);

  await search.click();
  await page.keyboard.press("Enter");
  await expect(page.getByRole("cell", { name: /rosuvastatin/i })).toBeVisible();
  const [medication] = await backEnd.rows("medication", { patient_uid: uid });
  expect(await backEnd.row("drug", medication?.drug_id as number)).toMatchObject({ number: "02246925" });
  // The next one can be typed at once.
  await expect(search).toBeFocused();
});

// Goes from an uncertain save through a deliberate duplicate to a change that comes too late, all
// on the same client, so each part builds on the rows left by the one before.
test("a drug is in the file once, though nobody could tell whether the first try had worked", async ({
  openAs,
  backEnd,
  page,
}) => {
  const uid = "demo-empty-patient";
  // Counts rows in the database and not in the table, as the page may not know yet what was saved.
  const count = async () => (await backEnd.rows("medication", { patient_uid: uid })).length;
  await openAs("staff", `/admin/clients/${uid}?lang=en`);
  const add = async () => {
    await page.getByRole("combobox", { name: "Add drug by DIN or name" }).fill("02246925");
    await page.getByRole("option", { name: "02246925" }).click();
  };
  // The mutation does its work, but the page never hears of it.
  backEnd.disturb({ match: "mutation AddMedication", loseAnswer: true });
  // The look into the file before it works, those after it don't.
  backEnd.disturb({ match: "query FindMedicationOnFile", wait: 0 });
  // With these two failures the page can't find out whether the drug was added, so it has to show
  // an error although the row exists.
  backEnd.disturb({ match: "query FindMedicationOnFile", fail: 500, times: 2 });
  await add();
  await expect(page.getByText("An unexpected error occurred!")).toBeVisible();
  expect(await count()).toBe(1);
  // The second try finds the row of the first: the error goes, no question is asked, and the count
  // stays at 1.
  await add();
  await expect(page.getByText("An unexpected error occurred!")).toHaveCount(0);
  await expect(page.getByRole("cell", { name: /rosuvastatin/i })).toHaveCount(1);
  expect(await count()).toBe(1);

  // Whoever wants it twice gets it twice, once they know: also by another name.
  const questions: string[] = [];
  // The listener has to be there before the click that opens the dialog. It declines, so this
  // choice adds nothing.
  page.once("dialog", (dialog) => {
    questions.push(dialog.message());
    void dialog.dismiss();
  });
  await page.getByRole("combobox", { name: "Add drug by DIN or name" }).fill("rosuvastatin");
  await page.getByRole("option", { name: "20 mg" }).first().click();
  await expect.poll(() => questions).toEqual(["Already on file: Rosuvastatin 20 mg. Add it all the same?"]);
  page.once("dialog", (dialog) => dialog.accept());
  // The answer is lost again, but this time the look into the file works, so the second row shows
  // up without an error.
  backEnd.disturb({ match: "mutation AddMedication", loseAnswer: true });
  await add();
  await expect(page.getByRole("cell", { name: /rosuvastatin/i })).toHaveCount(2);
  await expect(page.getByRole("alert")).toHaveCount(0, { timeout: 2000 });

  // A colleague takes one off while its panel stands open, and a change is on its way.
  await page
    .getByRole("cell", { name: /rosuvastatin/i })
    .first()
    .click();
  const panel = page.getByRole("dialog");
  const quantity = panel.getByRole("combobox", { name: "Quantity" });
  await quantity.press("ArrowDown");
  // The change is held on its way to the server, which leaves time to remove the medication first.
  const arrive = backEnd.hold("mutation UpdateMedicationPreferences");
  await page.getByRole("option", { name: "12 weeks" }).click();
  // The open panel has the medication's id as the last part of its address.
  const id = Number(page.url().split("/").at(-1));
  await backEnd.update("medication", id, { deleted_at: new Date() });
  arrive();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(panel.getByText("This medication was removed.")).toBeVisible();
  await expect(quantity).toBeDisabled();
  // The late change was refused: no quantity reached the removed row.
  expect(await backEnd.row("medication", id)).toMatchObject({ requested_quantity: null });
});

// Follows one medication of a child from the search to its removal. Along the way it checks the
// keyboard focus, the scroll position and which orders take over a change.
test("staff add a generic drug for a client's child, read its details and take it off again", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("staff", "/admin/clients/demo-patient?lang=en");
  // The client's own panel comes first with its search, so the second search on the page is the
  // child's.
  const search = page.getByRole("combobox", { name: "Add drug by DIN or name" }).nth(1);
  const child = page.locator("section", { has: page.getByRole("button", { name: "Zoé Bouchard" }) });
  const rows = child.locator("tbody tr");
  await expect(rows).toHaveCount(1);

  // Two letters bring no options, four do.
  await search.fill("am");
  await expect(page.getByRole("option")).toHaveCount(0);
  await search.fill("amlo");
  await expect(page.getByText("Generic", { exact: true }).last()).toBeVisible();
  await page.getByRole("option").first().click();
  await expect(rows).toHaveCount(2);
  // A generic drug is stored without `drug_id` and points to a group of equivalent drugs instead,
  // which tells the new row from the child's other one.
  const added = (await backEnd.rows("medication", { patient_uid: "demo-child" })).find(({ drug_id }) => !drug_id);
  expect(added).toMatchObject({ status: "ACTIVE", drug_equivalence_id: expect.any(Number) });
  const medication_id = added?.id;
  const { id: order_id } = await backEnd.insert("order", { patient_uid: "demo-patient", status: "PREPARED" });
  // The same medication goes into two orders: this one, which gets a confirmation and a shipment,
  // and order 4008, which is still open. A later change may reach the second alone.
  const shipped = await backEnd.insert("order_line_item", { order_id, medication_id });
  await backEnd.insert("order_confirmation", { order_id, confirmed_via: "PHONE" });
  await backEnd.insert("shipment", { order_id, provider: "CANADA_POST" });
  await backEnd.insert("order_line_item", { order_id: 4008, medication_id });

  await page.getByRole("link", { name: "Medication", exact: true }).click();
  await rows.first().scrollIntoViewIfNeeded();
  // Remembered to check that opening and closing the panel, and removing the row at the end, leave
  // the page where it was.
  const top = await page.evaluate(() => window.scrollY);
  await rows.first().click();
  await expect(page).toHaveURL(new RegExp(`/demo-patient/medication/${added?.id}$`));
  const details = page.getByRole("dialog");
  await expect(details).toBeVisible();
  // A double press beside the panel closes it, and leads no further back.
  await page.mouse.dblclick(20, 400);
  await expect(details).toBeHidden();
  // By keyboard they get into the panel, and back to their row.
  const link = rows.first().getByRole("link");
  await link.press("Enter");
  await expect(details).toBeFocused();
  expect(await page.evaluate(() => window.scrollY)).toBe(top);
  await page.keyboard.press("Escape");
  await expect(link).toBeFocused();
  await link.press("Enter");
  await details.getByRole("combobox", { name: "Packaging" }).press("ArrowDown");
  await page.getByRole("option", { name: "Packs" }).click();
  await details.getByRole("button", { name: "Breakfast" }).click();
  await details.getByRole("button", { name: "Dinner" }).click();
  const read = () => backEnd.row("medication", added?.id as number);
  await expect.poll(read).toMatchObject({ packaging: "DOSE", schedule: ["BREAKFAST", "DINNER"] });
  // The order that is still to come follows.
  expect(await backEnd.rows("order_line_item", { order_id: 4008, medication_id })).toMatchObject([
    { packaging: "DOSE", schedule: ["BREAKFAST", "DINNER"] },
  ]);
  // The line in the shipped order is compared as a whole, so any change to it would show.
  expect(await backEnd.row("order_line_item", String(shipped.id))).toEqual(shipped);

  // "Other" says nothing yet; the words are kept however the panel closes.
  const choose = async (option: string) => {
    await details.getByRole("combobox", { name: "Quantity" }).press("ArrowDown");
    await page.getByRole("option", { name: option }).click();
  };
  await choose("4 weeks");
  await expect.poll(read).toMatchObject({ requested_quantity: "28_DAYS" });
  await choose("Other");
  await expect(details.getByRole("textbox")).toBeFocused();
  // Read once and not polled: choosing "Other" must leave the earlier quantity in place until
  // words are typed.
  expect(await read()).toMatchObject({ requested_quantity: "28_DAYS" });
  await page.keyboard.type("45 tablets, no more");
  await page.mouse.click(20, 400);
  await expect.poll(read).toMatchObject({ requested_quantity: "45 tablets, no more" });
  await rows.first().click();

  page.once("dialog", (dialog) => dialog.accept());
  // Delays the fresh list, so the row has to vanish before the server's new answer is in.
  backEnd.disturb({ match: "query ClientMedication", wait: 500 });
  await details.getByRole("button", { name: "Remove this medication" }).click();
  await expect(details).toBeHidden();
  // Nobody sees the row again that they have just removed.
  expect(await rows.count()).toBe(1);
  await expect(page).toHaveURL(/\/demo-patient\/medication/);
  expect(await page.evaluate(() => [document.body.style.overflow, window.scrollY])).toEqual(["", top]);
});
