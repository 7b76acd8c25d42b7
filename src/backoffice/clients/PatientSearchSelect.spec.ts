/*
 * Assigns a fax in the browser by keyboard, with rows inserted beforehand, to check which group of
 * search results comes first. At first the lead is expected on top; once the patient of the same
 * name is no longer dropped, that patient is.
 */
import { expect, test } from "~/tests/fixtures";

test("by keyboard alone a fax gets to the lead who is named as typed, and not to Brian", async ({
  openAs,
  backEnd,
  page,
}) => {
  await backEnd.insert("patient", { uid: "brian", first_name: "Brian", last_name: "Wolf" });
  // Has the lead's name but is dropped, and so doesn't keep the lead from coming first.
  await backEnd.insert("patient", { uid: "left", first_name: "Ian", last_name: "Wolf", dropped: true });
  await backEnd.insert("account", { uid: "ian" });
  await backEnd.insert("acquired_patient", { lead_uid: "ian", payload: { first_name: "Ian", last_name: "Wolf" } });
  const fax = await backEnd.insert("fax", { direction: "OUTBOUND", filename: "fax/outbound/demo-fax.pdf" });
  await openAs("staff", `/admin/faxes/F-${fax.id}?lang=en`);

  await page.getByRole("button", { name: "Assign", exact: true }).press("Enter");
  const assignment = page.getByRole("dialog");
  await assignment.getByLabel("Fax type").focus();
  await page.keyboard.type("Insurance");
  await page.keyboard.press("Enter");
  const people = assignment.getByLabel("Patient or lead");
  await people.focus();
  await page.keyboard.type("ian wolf");
  // Enter takes the first option, so the list must have arrived before it is pressed. A lead's
  // label starts with the name, a patient's contains an id.
  await expect(page.getByRole("option")).toHaveText([/^Ian Wolf/, /U-\d+ \/ Ian Wolf/, /U-\d+ \/ Brian Wolf/]);
  await page.keyboard.press("Enter");
  await assignment.getByRole("button", { name: "Save", exact: true }).press("Enter");
  // Waits for the dialog to close before the saved row is read.
  await expect(assignment).toHaveCount(0);
  expect(await backEnd.row("fax", fax.id as number)).toMatchObject({ account_uid: "ian" });

  // Somebody whose file is open comes before a lead of the same name.
  await backEnd.update("patient", "left", { dropped: false });
  await page.getByRole("button", { name: "Reassign" }).press("Enter");
  // A locator is looked up anew on each use, so this one also works in the reopened dialog.
  await people.focus();
  await page.keyboard.type("ian wolf");
  await expect(page.getByRole("option").first()).toHaveText(/U-\d+ \/ Ian Wolf/);
});
