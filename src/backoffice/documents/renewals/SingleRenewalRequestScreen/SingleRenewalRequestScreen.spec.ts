/*
 * Drives the renewal screen in a browser against a back end that the tests can fill, change, delay
 * and disturb. The first test takes a request from its fax to renewed and refused items; the
 * second changes a medication while its panel is open. Both write rows behind the page's back, to
 * check that it follows live changes and turns down an action based on an outdated state. The
 * steps build on each other, so their order matters.
 */
import { expect, test } from "~/tests/fixtures";

test("a renewal goes from the request over a fax to the doctor to renewed", async ({ openAs, backEnd, page }) => {
  const request = await backEnd.insert("prescription_renewal_request", { patient_uid: "demo-patient" });
  // Later steps count on this split: checkboxes 0 and 1 are the patient's, checkbox 2 is the
  // child's, and each of the two people has a button for marking.
  const own = (await backEnd.rows("medication", { patient_uid: "demo-patient" })).slice(0, 2);
  const child = (await backEnd.rows("medication", { patient_uid: "demo-child" })).slice(0, 1);
  // The index 0, 1 or 2 becomes the second in created_at, so no two items share a time.
  for (const [second, { id }] of [...own, ...child].entries()) {
    await backEnd.insert("prescription_renewal_request_item", {
      prescription_renewal_request_id: request.id,
      medication_id: id,
      // Their order on the page.
      created_at: new Date(Date.UTC(2027, 0, 1, 0, 0, second)),
    });
  }
  await openAs("staff", `/admin/prescription-renewals/${request.id}?lang=en`);
  const heading = page.getByRole("heading", { name: `R-${request.seq_id}` });

  await page.getByRole("button", { name: "Send document" }).click();
  // The items belong to two people, so findOnlyPerson settles on nobody and the dialog offers the
  // patient who asked.
  await expect(page.getByRole("dialog")).toContainText("Camille Bouchard");
  await page.getByRole("dialog").getByRole("combobox").fill("Louise");
  await page.getByRole("option", { name: "Louise" }).click();
  await page.getByLabel("Fax number").fill("+1 514 555-0161");
  await page.locator("input[type=file]").setInputFiles("local/seed/files/demo-fax.pdf");
  await page.getByTitle("clear").waitFor();
  await page.getByRole("dialog").getByRole("button", { name: "Send", exact: true }).click();
  await expect(page).toHaveURL(/\/admin\/faxes\/F-\d+$/);
  const [fax] = await backEnd.rows("fax", { prescription_renewal_request_id: request.id });
  // The number is stored without the spaces and the dash that were typed. The account is the
  // parent's, although the request is for demo-patient.
  expect(fax).toMatchObject({
    type: "PRESCRIPTION_RENEWAL_REQUEST",
    status: "ASSIGNED",
    account_uid: "demo-parent",
    outbound_to_number: "+15145550161",
  });

  await page.goBack();
  await expect(heading).toBeVisible();
  // A locator is looked up anew at each use, so this one serves both before and after the status
  // changes.
  const sent = page.getByRole("listitem").filter({ has: page.getByRole("link", { name: `F-${fax!.id}` }) });
  await expect(sent).toContainText("Sent");
  // Changed without a reload: the badge has to follow by itself.
  await backEnd.update("fax", String(fax!.id), { outbound_send_status: "FAILED" });
  await expect(sent).toContainText("❌");

  // Each person's medication is marked by itself.
  const marks = page.getByRole("button", { name: "Mark selection as" });
  await page.getByRole("checkbox").nth(0).check();
  await page.getByRole("checkbox").nth(1).check();
  // Only the patient's items are ticked, so the child's button has nothing to act on.
  await expect(marks.nth(1)).toBeDisabled();
  await marks.nth(0).click();
  await page.getByRole("menuitem", { name: "Renewed" }).click();
  await expect(page.getByRole("cell", { name: "Renewed" })).toHaveCount(2);
  await expect(page.getByRole("checkbox", { checked: true })).toHaveCount(0);

  // What is left to ask for is the child's.
  await page.getByRole("button", { name: "Send document" }).click();
  // Both items of the patient are renewed by now, which leaves the child as the only person with
  // an open item.
  await expect(page.getByRole("dialog")).toContainText("Zoé Bouchard");
  await page.getByRole("dialog").getByRole("button", { name: "Cancel" }).click();
  await page.getByRole("checkbox").nth(2).check();
  await marks.nth(1).click();
  // The change is made but its answer gets lost. The page must still show the new status, clear
  // the selection and report no error.
  backEnd.disturb({ match: "mutation UpdatePrescriptionRenewalRequestItemsStatus", loseAnswer: true });
  await page.getByRole("menuitem", { name: "Refused" }).click();
  await expect(page.getByRole("cell", { name: "Refused" })).toHaveCount(1);
  await expect(page.getByRole("checkbox", { checked: true })).toHaveCount(0);
  await expect(page.getByText("An unexpected error occurred!")).toHaveCount(0);
  // A snapshot from before the next change; the comparison of all three statuses further down
  // reads it.
  const items = await backEnd.rows("prescription_renewal_request_item", {
    prescription_renewal_request_id: request.id,
  });

  // What counts is what stood there when the menu was opened.
  const answered = items.find(({ medication_id }) => medication_id === own[0]?.id);
  await page.getByRole("checkbox").nth(0).check();
  await marks.nth(0).click();
  await backEnd.update("prescription_renewal_request_item", String(answered?.id), { status: "REFUSED" });
  // The new status is already on the page when the choice is made. It must be turned down all the
  // same, because the menu was opened while the item was still renewed.
  await expect(page.getByRole("cell", { name: "Refused" })).toHaveCount(2);
  await page.getByRole("menuitem", { name: "In progress" }).click();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  expect(await backEnd.row("prescription_renewal_request_item", String(answered?.id))).toMatchObject({
    status: "REFUSED",
  });

  // Looks into the snapshot, so the first item still counts as RENEWED here although it has been
  // refused since.
  const readStatus = ({ id }: { id?: unknown }) => items.find(({ medication_id }) => medication_id === id)?.status;
  expect([...own, ...child].map(readStatus)).toEqual(["RENEWED", "RENEWED", "REFUSED"]);

  await page.getByPlaceholder("Add a note for this renewal request").fill("The doctor has answered.");
  await page.getByRole("button", { name: "Send", exact: true }).click();
  await expect(page.getByRole("listitem").filter({ hasText: "The doctor has answered." })).toBeVisible();
});

test("the medication panel follows what the patient has chosen since, and overrules none of it", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Writes straight to the back end, in place of the patient. The medication is the one named in
  // the address below.
  const choose = (schedule: string[]) =>
    backEnd.update("medication", 18, { packaging: "DOSE", schedule: JSON.stringify(schedule) });
  const { id } = await backEnd.insert("prescription_renewal_request", { patient_uid: "demo-patient" });
  await choose(["BREAKFAST"]);
  await openAs("staff", `/admin/prescription-renewals/${id}/medication/18?lang=en`);
  const panel = page.getByRole("dialog");
  const chosen = panel.getByRole("button", { pressed: true });
  await expect(chosen).toHaveText(["Breakfast"]);
  await choose(["LUNCH"]);
  await expect(chosen).toHaveText(["Lunch"]);

  // In the very moment of the press.
  const letGo = backEnd.hold("query MedicationPreferencesNow");
  await panel.getByRole("button", { name: "Dinner" }).click();
  await choose(["EVENING"]);
  letGo();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(chosen).toHaveText(["Evening"]);
  await panel.getByRole("button", { name: "Dinner" }).click();
  const read = async () => (await backEnd.row("medication", 18))?.schedule;
  // The second press starts from EVENING and adds to it. Polling is needed because the click
  // returns before the change is saved.
  await expect.poll(read).toEqual(["EVENING", "DINNER"]);
});
