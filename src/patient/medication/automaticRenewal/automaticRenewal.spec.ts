/*
 * Drives the automatic renewal screens in a browser and compares what the page shows with the rows
 * behind it. A test opens the app as a demo person, and uses `backEnd` to read rows, to change
 * them behind an open window or to disturb a request. Steps within a test build on each other,
 * since a later edit starts from what the earlier one stored. Two kinds of trouble recur: a
 * request that fails or loses its answer, and a record that somebody else changes before Save or
 * Confirm.
 */
import { demoPeople, expect, test } from "~/tests/fixtures";
import { replaceAddress } from "~/tests/replaceAddress";

test("a family's automatic renewal is changed, ended and set up again", async ({ openAs, backEnd, page }) => {
  const { uid } = demoPeople.patient;
  await openAs("patient", "/home");
  await page.getByRole("link", { name: "Medication", exact: true }).click();
  await page.getByRole("button", { name: "Automatic renewal" }).click();
  await expect(page).toHaveURL("/medication/auto-renew");

  // The Modify buttons share one name, so position tells them apart: the first opens the interval,
  // `nth(1)` the medication and `nth(2)` the delivery. Another such button in between would shift
  // these numbers.
  await page.getByRole("button", { name: "Modify" }).first().click();
  const interval = page.locator("#auto-renew-schedule-edit");
  await interval.getByRole("button", { name: "Every 4 weeks" }).click();
  // The failure hits a single request. The window must stay open with its choice, so that the same
  // Save goes through the second time.
  backEnd.disturb({ match: "UpdateAutoRenewSchedule", fail: 500 });
  await interval.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("An unexpected error has occurred.")).toBeVisible();
  await interval.getByRole("button", { name: "Save" }).click();
  await expect(interval).toBeHidden();
  await expect(page.getByText("Every 4 weeks")).toBeVisible();

  // The slot after the S depends on the day of the first renewal, anything from F28_S1 to F28_S4,
  // so the pattern pins down just the interval.
  expect(await backEnd.row("patient", uid)).toMatchObject({ renewal_schedule: expect.stringMatching(/^F28_S/) });

  const [lipanor, amlodipine] = [4, 5];
  // Has to be read before the first Save of medication: it is the state that the rows nobody
  // edited are compared with further down.
  const medication = await backEnd.rows("medication");
  await page.getByRole("button", { name: "Modify" }).nth(1).click();
  const content = page.locator("#auto-renew-medication-edit");
  await content.locator("label", { hasText: "Amlodipine 10 mg" }).click();
  const times = content.getByRole("listitem").filter({ hasText: "Lipanor 10 mg" });
  // These buttons are toggles: Breakfast is taken away and Dinner added, which is why the stored
  // schedule is exactly `["DINNER"]` later on.
  await times.getByRole("button", { name: "Breakfast" }).click();
  await times.getByRole("button", { name: "Dinner" }).click();
  await content.getByRole("button", { name: "Save" }).click();
  await expect(content).toBeHidden();

  await page.getByRole("button", { name: "Modify" }).nth(2).click();
  const destination = page.locator("#auto-renew-delivery-edit");
  await destination.getByRole("button", { name: "Pick-up point" }).click();
  await destination.getByRole("button", { name: "Casier Jean-Talon" }).click();
  // Here one Save has to be enough although its answer gets lost: the window closes and the new
  // place is on file.
  backEnd.disturb({ match: "mutation UpdateAutoRenewDelivery", loseAnswer: true });
  await destination.getByRole("button", { name: "Save" }).click();
  await expect(destination).toBeHidden();
  await expect(page.getByText("7150 Rue Berri")).toBeVisible();
  const [locker] = await backEnd.rows("locker", { name: "Casier Jean-Talon" });
  expect(await backEnd.row("patient", uid)).toMatchObject({
    default_delivery_type: "PICK_UP",
    default_locker_id: locker!.id,
  });

  // Back from the locker to an address, so that both directions of the switch are stored.
  await page.getByRole("button", { name: "Modify" }).nth(2).click();
  await destination.getByRole("button", { name: "Postal address" }).click();
  await destination.getByText("800 Boulevard").click();
  await destination.getByRole("button", { name: "Save" }).click();
  await expect(destination).toBeHidden();
  expect(await backEnd.row("patient", uid)).toMatchObject({ default_address_id: 2, default_delivery_type: "STANDARD" });
  const untouched = ({ id }: { id?: unknown }) => id !== lipanor && id !== amlodipine;
  // Catches a Save that writes more of the family's medication than the two entries that were
  // edited.
  expect((await backEnd.rows("medication")).filter(untouched)).toEqual(medication.filter(untouched));
  expect(await backEnd.row("medication", lipanor)).toMatchObject({ packaging: "DOSE", schedule: ["DINNER"] });
  expect(await backEnd.row("medication", amlodipine)).toMatchObject({ auto_renew: false });

  // The planned order says the same, and goes with automatic renewal.
  const planned = 4017;
  expect(await backEnd.row("order", planned)).toMatchObject({ address_id: 2, delivery_type: "STANDARD" });
  // Removed lines stay in the table with a `deleted_at`; without the filter the amlodipine line
  // could still be found after its removal.
  const lines = (await backEnd.rows("order_line_item", { order_id: planned })).filter((line) => !line.deleted_at);
  expect(lines.find(({ medication_id }) => medication_id === lipanor)).toMatchObject({ schedule: ["DINNER"] });
  expect(lines.some(({ medication_id }) => medication_id === amlodipine)).toBe(false);

  const toggle = page.getByRole("switch", { name: "Automatic renewal enabled" });
  // The switch by itself ends nothing; it opens a dialog that has to be confirmed. A failed
  // attempt leaves the switch on, so the same helper can run again.
  const disable = async () => {
    await toggle.click();
    await page.getByRole("dialog").getByRole("button", { name: "Disable" }).click();
  };
  backEnd.disturb({ match: "UnsetPatientRenewalSchedule", fail: 500 });
  await disable();
  await expect(toggle).toBeChecked();
  backEnd.disturb({ match: "mutation UnsetPatientRenewalSchedule", loseAnswer: true });
  await disable();
  await expect(page).toHaveURL("/medication");
  expect(await backEnd.row("patient", uid)).toMatchObject({ renewal_schedule: null, auto_renew_start_date: null });
  // The planned order is marked as deleted, its row remains.
  expect(await backEnd.row("order", planned)).toMatchObject({ deleted_at: expect.any(Date) });
  // The way here was /home, /medication, /medication/auto-renew. One step back reaches /home only
  // if leaving the settings added no second /medication to the history.
  await page.goBack();
  await expect(page).toHaveURL("/home");
  await page.getByRole("link", { name: "Medication", exact: true }).click();

  await page.getByRole("button", { name: "Automatic renewal Disabled" }).click();
  const wizard = page.locator("#auto-renew");
  // `exact` matters: names match by substring otherwise, and "Next" would also hit the calendar's
  // "Go to the Next Month".
  const goOn = (name = "Next") => wizard.getByRole("button", { name, exact: true }).click();
  await goOn("Start");
  await wizard.locator("label", { hasText: "Amlodipine 10 mg" }).click();
  // Medication, schedule and delivery are left with one Next each. No interval is picked on the
  // way, so the F84 expected at the end is what the wizard proposes.
  await goOn();
  await goOn();
  await goOn();
  backEnd.disturb({ match: "UpdatePatientAutoRenewWithMedication", fail: 500 });
  await goOn("Confirm");
  await expect(page.getByText("Uh oh! There was an error creating your automatic renewal program!")).toBeVisible();
  // Stands for somebody who starts renewal in another place while this wizard is open with a
  // patient who has none.
  const elsewhere = { renewal_schedule: "F28_S1", auto_renew_start_date: "2030-01-01" };
  await backEnd.update("patient", uid, elsewhere);
  await goOn("Confirm");
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  // The refused Confirm must leave both sides alone: the other person's schedule stays, and no
  // medication is switched on beside it.
  expect(await backEnd.row("patient", uid)).toMatchObject(elsewhere);
  expect(await backEnd.row("medication", amlodipine)).toMatchObject({ auto_renew: false });
  // After the refusal the wizard starts from the patient as now stored, so this Confirm may
  // replace F28_S1, even with its answer lost.
  backEnd.disturb({ match: "mutation UpdatePatientAutoRenewWithMedication", loseAnswer: true });
  await goOn("Confirm");
  await expect(wizard).toBeHidden();
  await expect(page.getByRole("button", { name: "Automatic renewal" })).not.toContainText("Disabled");
  expect(await backEnd.row("patient", uid)).toMatchObject({ renewal_schedule: expect.stringMatching(/^F84_S/) });
  expect(await backEnd.row("medication", amlodipine)).toMatchObject({ auto_renew: true });
  expect(await backEnd.row("medication", 6)).toMatchObject({ packaging: "BOTTLE" });
});

test("automatic renewal begins with all of its medication or not at all", async ({ openAs, backEnd, page }) => {
  const { uid } = demoPeople.patient;
  const [lipanor, amlodipine, pantoprazole] = [4, 5, 6];
  // Ends renewal directly in the rows, before the page is opened, so the wizard is offered from
  // the start.
  await backEnd.update("patient", uid, { renewal_schedule: null, auto_renew_start_date: null });
  // Nothing arrives there on a Saturday.
  await backEnd.update("address", 2, { default_shipment_rate_code: "CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE" });
  await openAs("patient", "/medication");
  const wizard = page.locator("#auto-renew");
  const goOn = (name = "Next") => wizard.getByRole("button", { name, exact: true }).click();
  const open = async () => {
    await page.getByRole("button", { name: "Automatic renewal Disabled" }).click();
    await goOn("Start");
  };
  const row = (name: string) => wizard.getByRole("listitem").filter({ hasText: name });
  await open();
  // Waiting for a row that must be there comes first: a count of 0 would also be met by a list
  // that hasn't loaded.
  await expect(row("Ventaria 100 mcg")).toBeVisible();
  // An antibiotic.
  await expect(row("Amoxavel 500 mg")).toHaveCount(0);
  await goOn("Cancel");
  // The page isn't reloaded after this, so the wizard has to fetch the medication anew when it
  // opens again.
  await backEnd.update("medication", 8, { deleted_at: new Date().toISOString() });

  await open();
  await expect(row("Pantoprazole 40 mg")).toBeVisible();
  await expect(row("Ventaria 100 mcg")).toBeHidden();
  await row("Pantoprazole 40 mg").locator("label").click();
  await row("Lipanor 10 mg").getByRole("button", { name: "Breakfast" }).click();
  await row("Lipanor 10 mg").getByRole("button", { name: "Dinner" }).click();
  await goOn();
  // A day in the next month leaves room for the days that are still too early in the current one.
  await wizard.getByRole("button", { name: "Go to the Next Month" }).click();
  await wizard
    .getByRole("button", { name: /^Saturday/, disabled: false })
    .first()
    .click();
  await goOn();
  await wizard.getByText("800 Boulevard").click();
  await goOn();
  // The Saturday was picked while another place could still be chosen; it clashes with the address
  // selected afterwards, and the wizard drops the day.
  await goOn("Confirm");
  await expect(page.getByText("Delivery is not possible for the date that you had chosen.")).toBeVisible();
  await expect(wizard.getByText(/^Saturday, /)).toBeHidden();
  // One Next is enough to be back at Confirm, where the first pass took three.
  await goOn();

  // In the last moment, while the request is on its way.
  const activation = "mutation UpdatePatientAutoRenewWithMedication";
  // Waits until a request with the activation is on record, then changes two rows: Lipanor, which
  // was edited in the wizard, and Amlodipine, which wasn't.
  const changeLast = async () => {
    await expect.poll(() => backEnd.requests().some(({ body }) => body.includes(activation))).toBe(true);
    await backEnd.update("medication", lipanor, { packaging: "BOTTLE" });
    await backEnd.update("medication", amlodipine, { schedule: JSON.stringify(["EVENING"]) });
  };
  // `changeLast()` starts running here, before the click, and polls. The request is held until its
  // promise resolves, so the rows change after the wizard has sent its values.
  backEnd.disturb({ match: activation, wait: changeLast() });
  await goOn("Confirm");
  await expect(page.getByText("On file now: Lipanor 10 mg, Bottle")).toBeVisible();
  // One medication that no longer matches stops everything: neither the schedule nor the untouched
  // Pantoprazole choice is written.
  expect(await backEnd.row("patient", uid)).toMatchObject({ renewal_schedule: null });
  expect(await backEnd.row("medication", pantoprazole)).toMatchObject({ auto_renew: false });

  await wizard.getByRole("button", { name: "Modify" }).nth(1).click();
  // What was chosen here survives the refusal, while the medication nobody touched here takes the
  // time from the file.
  await expect(row("Lipanor 10 mg").getByRole("button", { name: "Dinner", pressed: true })).toBeVisible();
  await expect(row("Amlodipine 10 mg").getByRole("button", { name: "Evening", pressed: true })).toBeVisible();
  await goOn();
  // Moves a relative out of the family while the wizard still lists them.
  const [member] = await backEnd.rows("patient_group_dependent", { dependent_uid: "demo-parent" });
  await backEnd.update("patient_group_dependent", Number(member!.id), { dependent_uid: "patient-1" });
  await expect(wizard.getByText("Louise Lavallée").last()).toBeVisible();
  // This Confirm only brings the family up to date and leaves the wizard open; the next one saves.
  await goOn("Confirm");
  await expect(wizard.getByText("Louise Lavallée")).toHaveCount(0);
  await goOn("Confirm");
  await expect(wizard).toBeHidden();
  expect(await backEnd.row("patient", uid)).toMatchObject({ renewal_schedule: expect.stringMatching(/^F84_S/) });
  // Lipanor goes from the other person's BOTTLE back to DOSE because it was chosen here;
  // Amlodipine keeps the EVENING that was set elsewhere.
  expect(await backEnd.row("medication", lipanor)).toMatchObject({ packaging: "DOSE", schedule: ["DINNER"] });
  expect(await backEnd.row("medication", amlodipine)).toMatchObject({ packaging: "DOSE", schedule: ["EVENING"] });
  expect(await backEnd.row("medication", pantoprazole)).toMatchObject({ auto_renew: true });
});

test("who has no address yet makes one on the way to automatic renewal", async ({ openAs, backEnd, page }) => {
  const { uid } = demoPeople.emptyPatient;
  // The buttons and labels below are looked up by their English names.
  await backEnd.update("patient", uid, { preferred_language: "en" });
  // Without a medication there would be nothing to put on renewal.
  await backEnd.insert("medication", { patient_uid: uid, drug_id: 1 });
  await openAs("emptyPatient", "/medication");
  await page.getByRole("button", { name: "Automatic renewal Disabled" }).click();
  const wizard = page.locator("#auto-renew");
  const goOn = (name = "Next") => wizard.getByRole("button", { name, exact: true }).click();
  await goOn("Start");
  await wizard.locator("label", { hasText: "Lipanor" }).click();
  await goOn();
  await goOn();
  await wizard.getByLabel("Name of recipient").fill("Léa Morin");
  await wizard.getByRole("button", { name: "Home", exact: true }).click();
  await wizard.getByRole("combobox", { name: "Address" }).fill("1200 Papineau");
  await page.getByRole("option").first().click();
  // Picking a suggestion fills in the other fields. Waiting for the city keeps Next from being
  // pressed on a half-filled address.
  await expect(wizard.getByLabel("City")).toHaveValue("Montréal");
  await wizard.getByLabel("Phone number").fill("514 555 0199");
  await goOn();
  await goOn("Confirm");
  await expect(wizard).toBeHidden();
  const [address] = await backEnd.rows("address", { patient_uid: uid });
  const planned = { status: "PENDING", address_id: address!.id };
  // The order may appear after the wizard has closed, hence the polling. The array has one entry,
  // so a second order would fail the test too.
  await expect.poll(() => backEnd.rows("order", { patient_uid: uid })).toMatchObject([planned]);
});

test("renewals go to no address that was changed while its window stood open", async ({ openAs, backEnd, page }) => {
  await openAs("patient", "/medication/auto-renew");
  await page.getByRole("button", { name: "Modify" }).nth(2).click();
  const destination = page.locator("#auto-renew-delivery-edit");
  await destination.getByText("800 Boulevard").click();
  // Happens after the address was selected and before Save; the id of the replacement is what must
  // end up with the patient.
  const default_address_id = await replaceAddress(backEnd, 2, "85 Rue Saint-Paul");
  const save = destination.getByRole("button", { name: "Save" });
  await save.click();
  await expect(page.getByText("It is now 85 Rue Saint-Paul")).toBeVisible();
  // The first Save only tells of the new address. Saving again accepts it, without selecting
  // anything anew.
  await save.click();
  await expect(destination).toBeHidden();
  await expect(page.getByText("85 Rue Saint-Paul")).toBeVisible();
  expect(await backEnd.row("patient", "demo-patient")).toMatchObject({ default_address_id });

  // Whoever chooses a locker isn't kept from it by an address.
  await page.getByRole("button", { name: "Modify" }).nth(2).click();
  await destination.getByRole("button", { name: "Pick-up point" }).click();
  await destination.getByRole("button", { name: "Casier Jean-Talon" }).click();
  // The address is still the patient's default, so replacing it changes the patient's row although
  // a locker is being chosen.
  const next = await replaceAddress(backEnd, default_address_id, "980 Rue Rachel");
  await save.click();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await save.click();
  await expect(destination).toBeHidden();
  // The address has to be the newest one: saving a locker must not put back the id that the window
  // began with.
  expect(await backEnd.row("patient", "demo-patient")).toMatchObject({
    default_address_id: next,
    default_delivery_type: "PICK_UP",
  });
});
