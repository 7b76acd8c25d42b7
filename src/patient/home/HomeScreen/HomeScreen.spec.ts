/*
 * Runs the home page in a browser against a test back end. The tests cover which invitation is
 * shown, how one is put away and what happens when that fails, and that a double click doesn't
 * reach through to the next page. Rows are changed before the page opens, so that it loads them
 * from the start.
 */
import { expect, test } from "~/tests/fixtures";

test("an invitation that is put away stays away; if that could not be stored, it is back", async ({
  openAs,
  backEnd,
  page,
}) => {
  await page.setViewportSize({ width: 375, height: 812 });
  await openAs("emptyPatient", "/fr/accueil");
  const banner = page.getByRole("button", { name: "Transférez vos médicaments" });
  const stopShowing = page.getByRole("button", { name: "Ne plus afficher" });

  // Holding the answer back leaves time to see the banner go at once; letting it through as a 500
  // must then bring the banner back.
  const refuse = backEnd.hold("DismissInAppNotification", { fail: 500 });
  await stopShowing.click();
  await expect(banner).toBeHidden();
  refuse();
  await expect(banner).toBeVisible();

  await stopShowing.click();
  await expect(banner).toBeHidden();
  // The banner hides before the server has answered, so the row is polled for; a reload before it
  // is stored could show the banner again.
  await expect
    .poll(() => backEnd.rows("in_app_notification_dismissal", { patient_uid: "demo-empty-patient" }))
    .toHaveLength(1);
  await page.reload();
  // Wait for the greeting first: on a page that is still loading, the banner would count as hidden
  // anyway.
  await expect(page.getByText("Bonjour Léa")).toBeVisible();
  await expect(banner).toBeHidden();
});

test("each program invites in turn, the latest first", async ({ openAs, backEnd, page }) => {
  const enrollments = await backEnd.rows("program_enrollment", { account_uid: "demo-patient" });
  // Enrolments that the patient already has would compete with the three below, so they are marked
  // as deleted.
  for (const { id } of enrollments) {
    await backEnd.update("program_enrollment", id as string, { deleted_at: new Date().toISOString() });
  }
  // RX_RENEWAL is the latest but has no consultation, so eczema comes first, and birth control
  // once that is put away.
  for (const [program, created_at] of [
    ["BIRTH_CONTROL", "2026-01-01"],
    ["ECZEMA", "2026-01-02"],
    ["RX_RENEWAL", "2026-01-03"],
  ]) {
    await backEnd.insert("program_enrollment", { account_uid: "demo-patient", program, created_at });
  }
  await openAs("patient", "/home");
  await expect(page.getByRole("button", { name: "Get a prescription for eczema" })).toBeVisible();
  await page.getByRole("button", { name: "Stop showing" }).click();
  await expect(page.getByRole("button", { name: "Get a prescription for birth control" })).toBeVisible();
});

test("missing personal information comes before every other invitation", async ({ openAs, backEnd, page }) => {
  await backEnd.update("patient", "demo-patient", { phone_number: null });
  await openAs("patient", "/home");
  await page.getByRole("button", { name: "Complete your profile" }).click();
  await expect(page).toHaveURL("/account/profile/demo-patient/personal-information");
});

test("a double click on a way opens its page, and nothing that lies there by then", async ({ openAs, page }) => {
  await openAs("patient", "/home?lang=en");
  await page.getByRole("link", { name: "Refill my medication" }).click();
  const medication = page.getByRole("link", { name: /Metformin/ });
  await medication.hover();
  // A press with a click count of 2 is the second half of a double click, landing on the link that
  // now lies under the pointer. It must not open; the plain click further down must.
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await expect(page).toHaveURL(/\/medication$/);
  await medication.click();
  await expect(page).toHaveURL(/\/medication\/./);
});
