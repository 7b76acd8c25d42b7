/*
 * Runs the list of renewals in a browser, against a back end whose rows the tests read, write and
 * disturb. The first test goes through the cells of one row while a colleague adds to the same
 * care and answers get lost. The second keeps writing in a row that the filter no longer lets
 * through. Both end with the row leaving the list once the mouse has moved away.
 */
import { expect, test } from "~/tests/fixtures";

test("a pharmacist keeps the care of a patient beside a colleague, and tells the patient nothing", async ({
  openAs,
  backEnd,
  page,
}) => {
  const row = page.getByRole("row", { name: /C-14 / });
  const [consultation] = await backEnd.rows("form_consultation", { seq_id: 14 });
  const id = String(consultation!.id);
  // Starts without a notification time, so that any write to it would show in the check further
  // down.
  await backEnd.update("form_consultation", id, { notification_last_updated_at: null, contact_status: null });
  await backEnd.update("patient_care", id, { transfer_status: "COMPLETED", consultation_status: null });
  const choose = async (cell: string, option: string) => {
    await row.getByRole("combobox", { name: cell }).click();
    await page.getByRole("option", { name: option }).click();
  };

  await openAs("staff", "/admin/patients-care?lang=en");
  await expect(row).toBeVisible();
  // Comes after the row is visible, as a colleague's change would. The page may still hold the
  // list without it, so a save that replaced the whole list would lose this pathology.
  await backEnd.insert("patient_care_pathology", { patient_care_id: id, pathology: "CHRONIC_PAIN" });
  // The care of another patient gets the very pathology chosen below: taking it away from C-14
  // must leave this one alone.
  const [other] = (await backEnd.rows("patient_care")).filter((care) => care.form_consultation_id !== id);
  const patient_care_id = other!.form_consultation_id;
  await backEnd.insert("patient_care_pathology", { patient_care_id, pathology: "ATTENTION_DEFICIT_DISORDER" });
  backEnd.disturb({ match: "mutation InsertPatientCarePathology", loseAnswer: true });
  await choose("Pathology", "TDAH");
  await page.keyboard.press("Escape");
  await expect(row).toContainText("TDAH");
  await expect(row).toContainText("DOUL");
  const others = (await backEnd.rows("patient_care_pathology")).filter(({ patient_care_id }) => patient_care_id !== id);
  // A second press on a chosen option takes it away, which leaves only what the colleague added.
  await choose("Pathology", "TDAH");
  await page.keyboard.press("Escape");
  await expect
    .poll(() => backEnd.rows("patient_care_pathology", { patient_care_id: id }))
    .toMatchObject([{ pathology: "CHRONIC_PAIN" }]);
  // One row is left for this patient beside those of the others: with 3 of others, 4 in all.
  expect(await backEnd.rows("patient_care_pathology")).toHaveLength(others.length + 1);

  // The row starts as COMPLETED, so choosing that option again removes it and null is saved.
  await choose("Transfer", "Completed");
  await expect.poll(() => backEnd.row("patient_care", id)).toMatchObject({ transfer_status: null });
  backEnd.disturb({ match: "mutation UpdateFormConsultation", loseAnswer: true });
  await choose("Calls", "Consult done");
  await expect(row).toContainText("Consult done");
  // The same change in the general list of consultations would also write a notification time;
  // from this page it must not.
  await expect
    .poll(() => backEnd.row("form_consultation", id))
    .toMatchObject({ contact_status: "DONE", notification_last_updated_at: null });
  await choose("Consultation", "Done");
  await expect(row).toContainText("Done");
  await expect(page.getByText(/unexpected error/i)).toHaveCount(0);
  // A dropped care no longer matches the filter "ongoing". The row stays as inert while the mouse
  // is over it and goes once the mouse leaves.
  await choose("Consultation", "Drop");
  await expect(row).toHaveAttribute("inert");
  await page.mouse.move(0, 0);
  await expect(row).toHaveCount(0);
});

test("a row stays under whoever writes in it, also when it no longer belongs into the list", async ({
  openAs,
  backEnd,
  page,
}) => {
  const row = page.getByRole("row", { name: /C-14 / });
  const note = row.getByRole("textbox", { name: "Note" });
  const [consultation] = await backEnd.rows("form_consultation", { seq_id: 14 });
  const read = () => backEnd.row("form_consultation", String(consultation!.id));
  await openAs("staff", "/admin/patients-care?lang=en");
  await row.getByRole("combobox", { name: "Consultation" }).press("Enter");
  // Holds back the list's answer, so that it arrives in the middle of the typing below.
  const letGo = backEnd.hold("query GetFormConsultations(");
  await page.getByRole("option", { name: "Drop" }).press("Enter");
  await note.focus();
  await page.keyboard.type("NOT with his clopidogrel: ");
  // Starts listening before the answer is let go, as it could otherwise pass unnoticed.
  const answered = page.waitForResponse((response) => response.request().postData()?.includes("GetForm") ?? false);
  letGo();
  await answered;
  await page.keyboard.type("call Dr Roy before");

  // Notes opened from the row are another place to write.
  await row.getByRole("button", { name: "Notes" }).click();
  // The text typed before the answer and that typed after it must be saved as one.
  await expect.poll(read).toMatchObject({ note: "NOT with his clopidogrel: call Dr Roy before" });
  await page.getByRole("dialog").getByRole("textbox").fill("He has called back");
  await page.keyboard.press("Escape");
  await expect(row).toHaveAttribute("inert");
  await expect(note).toHaveValue("NOT with his clopidogrel: call Dr Roy before");
  await page.mouse.move(0, 0);
  await expect(row).toHaveCount(0);
});
