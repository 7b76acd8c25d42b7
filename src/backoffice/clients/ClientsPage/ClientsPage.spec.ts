/*
 * Covers the client list in the browser: order, paging, the status filter, the language switch and
 * the way back, all of which show in the address. The second test makes the query for another page
 * fail.
 */
import { expect, test } from "~/tests/fixtures";

test("staff narrow the clients down, page through them and find their way back", async ({ openAs, backEnd, page }) => {
  // Counts the header too: 51 rows are 50 clients, and nth(1) is the first of them.
  const rows = page.getByRole("row");
  const pill = (name: string) => page.getByRole("button", { name });
  // The late date puts this lead on top of the list, and its lower-case name shows that the page
  // capitalises it.
  await backEnd.insert("acquired_patient", {
    origin: "TOOTELO",
    payload: { first_name: "zoé" },
    created_at: "2031-01-05",
  });
  await openAs("staff", "/admin/clients?lang=en");

  // The newest first: a lead of whom only one name is known, and who has no file yet.
  await expect(rows).toHaveCount(51);
  await expect(rows.nth(1)).toContainText("Zoé");
  await expect(rows.nth(1)).toContainText("Prospect");
  await expect(rows.nth(1).getByRole("link")).toHaveCount(0);

  await page.getByRole("button", { name: "2", exact: true }).first().click();
  await expect(page).toHaveURL(/[?&]page=2/);
  await expect(rows.nth(1)).not.toContainText("Zoé");

  await pill("Status").first().click();
  await page.getByRole("checkbox", { name: "Dependent" }).check();
  // The ticked filter reaches the address only once Escape closes the list; the page number is
  // dropped at the same moment.
  await expect(page).toHaveURL(/page=2/);
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL(/\?lang=en&status=DEPENDENT$/);
  await expect(page.getByRole("cell", { name: "Prospect" })).toHaveCount(0);
  await expect(page.getByRole("cell", { name: "Dependent" }).first()).toBeVisible();

  await page.getByRole("button", { name: "English" }).click();
  await page.getByRole("menuitem", { name: "Français" }).click();
  await expect(pill("Statut").first()).toContainText("Dependent");
  await expect(page).toHaveURL(/\?status=DEPENDENT$/);

  // A single step back undoes the filter, so switching the language added no step of its own.
  await page.goBack();
  await expect(page).toHaveURL(/page=2/);
  await expect(page.getByRole("cell", { name: "Complete" }).first()).toBeVisible();

  await page.getByRole("row").getByRole("link").first().click();
  await expect(page).toHaveURL(/\/admin\/clients\/[\w-]+/);
});

test("a failed answer to a new filter isn't taken for the rows before", async ({ openAs, backEnd, page }) => {
  await openAs("staff", "/admin/clients?lang=en");
  await expect(page.getByRole("row")).toHaveCount(51);
  backEnd.disturb({ match: "query Clients", fail: 500 });
  await page.getByRole("button", { name: "2", exact: true }).first().click();
  // The failure must show as such, not as the first page's rows left standing.
  await expect(page.getByRole("button", { name: "Reload the page" })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("row")).toHaveCount(51);
});
