/*
 * Drives the patient's account pages in a real browser and checks the result both on the page and
 * in the stored rows. The tests cover changing settings, deleting the account, and printing and
 * downloading a year's receipts.
 */
import { demoPassword, demoPeople, expect, test } from "~/tests/fixtures";
import { rememberUser } from "~/tests/rememberUser";

test("a patient changes the password, how to be reached, and the language", async ({ openAs, backEnd, page }) => {
  await openAs("patient", "/account");
  const save = () => page.getByRole("button", { name: "Save" }).click();
  await page.getByRole("link", { name: "Password" }).click();
  await page.getByLabel("Old password").fill("not this one");
  // `exact` is needed because the label would otherwise match "New password confirmation" as well.
  await page.getByLabel("New password", { exact: true }).fill("a new password");
  await page.getByLabel("New password confirmation").fill("a new password");
  await save();
  await expect(page.getByText("Old password is incorrect")).toBeVisible();
  // Only the old password is filled in again, so the form has to keep the new one after a refused
  // attempt.
  await page.getByLabel("Old password").fill(demoPassword);
  await save();
  await expect(page.getByText("Your password was changed successfully!")).toBeVisible();

  await page.getByRole("link", { name: "Communication preferences" }).click();
  await page.getByLabel("Phone number").fill("(514) 555-0122");
  await page.getByRole("button", { name: "SMS" }).click();
  await page.getByRole("checkbox").press("Space");
  await save();
  await page.getByRole("link", { name: "Application language" }).click();
  await page.getByRole("button", { name: "Français" }).click();
  await save();
  // This waits until the language has taken effect. The row below is read just once, without
  // retries, so it must not be read earlier.
  await expect(page).toHaveURL("/fr/compte");
  expect(await backEnd.row("patient", demoPeople.patient.uid)).toMatchObject({
    phone_number: "+15145550122",
    communication_preferences: { methods: ["email"], periods: ["day"] },
    has_accepted_marketing_communications: true,
    preferred_language: "fr",
  });
});

test("a patient leaves for good, and reads that it worked", async ({ openAs, backEnd, browser, pharmacy, page }) => {
  // A page from `browser.newPage()` has its own context, so this session shares no storage with
  // the first and has to learn of the deletion by itself.
  const otherDevice = await browser.newPage();
  await rememberUser(otherDevice, pharmacy, "payingPatient");
  await otherDevice.goto("/orders");
  await openAs("payingPatient", "/account/delete-account");
  await page.getByRole("button", { name: "Delete my account" }).click();
  await expect(page.getByText("These orders are confirmed and still under way")).toBeVisible();
  // The answer gets lost after the page has heard that its session is over.
  await page.route("**/patientHttp/deleteAccount", async (route) => {
    // The request really reaches the server, so the account is deleted, but the page sees a failed
    // call. Waiting for the login button fixes the order: session over first, lost answer second.
    // The page must report success all the same.
    await route.fetch({ url: `http://127.0.0.1:${pharmacy.ports.functions}/patientHttp/deleteAccount` });
    await page.getByRole("button", { name: "Log in" }).waitFor();
    await route.abort();
  });
  await page.getByRole("dialog").getByRole("button", { name: "Delete forever" }).click();
  await expect(page.getByText("Your account and your personal data were deleted.")).toBeVisible();
  await expect(page.getByRole("button", { name: "Log in" })).toBeVisible();
  expect(await backEnd.row("patient", demoPeople.payingPatient.uid)).toMatchObject({ deleted_at: expect.any(Date) });
  await expect(otherDevice).toHaveURL(/\/login/);
});

test("a year's receipts add up, and come in one file", async ({ openAs, backEnd, page }) => {
  const paid = await backEnd.rows("invoice", { status: "PAID" });
  const document_url = `${demoPeople.payingPatient.uid}/invoices/demo-invoice.pdf`;
  // The detailed download is disabled for a year without documents. All invoices get the same
  // path, which `getTaxYears` lists once per year.
  for (const { id } of paid) await backEnd.update("invoice", id as number, { document_url });
  await openAs("payingPatient", "/account/taxes");
  await expect(page.getByRole("table").first()).toContainText("$");
  // A residence has more clients than one sheet of paper has lines.
  const paper = await page.pdf({ width: "800px", height: "200px" });
  // Latin-1 turns each byte into one character, so the binary file can be searched as text. The
  // `\b` keeps `/Type /Pages`, the node that groups pages, from being counted.
  expect(paper.toString("latin1").match(/\/Type \/Page\b/g)?.length).toBeGreaterThan(1);
  await page
    .getByRole("button", { name: /^Download/ })
    .first()
    .click();
  // Listening starts before the click, or a quick download could be missed.
  const download = page.waitForEvent("download");
  await page.getByRole("menuitem", { name: "Detailed" }).click();
  expect((await download).suggestedFilename()).toMatch(/^orpix-\d{4}\.zip$/);
});
