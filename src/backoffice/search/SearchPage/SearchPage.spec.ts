/*
 * Drives the search box of the back office in a browser: ids that open a record, ids that name
 * none, and words that find people. The steps share one page and one back end, so each starts from
 * what the previous one left.
 */
import { demoPeople, expect, test } from "~/tests/fixtures";

test("staff open a record by its id, and find people by name and number", async ({ openAs, backEnd, page }) => {
  const patient = await backEnd.row("patient", demoPeople.patient.uid);
  await openAs("staff", "/admin/clients");
  const box = page.getByRole("textbox", { name: "Search anything" });
  const search = async (text: string) => {
    await box.fill(text);
    await box.press("Enter");
  };

  // The box trims the blanks before it builds the address; with them, the text would not pass as
  // an id, whose pattern allows nothing around the letter and digits.
  await search(` u${patient?.id} `);
  await expect(page).toHaveURL(`/admin/clients/${demoPeople.patient.uid}`);
  await page.goBack();
  await expect(page).toHaveURL("/admin/clients");

  await search("O-99999999999");
  await expect(page.getByText("Order O-99999999999 not found!")).toBeVisible();
  await page.goto(`/admin/clients/${demoPeople.lead.uid}`);
  await expect(page.getByText("Patient demo-lead not found!")).toBeVisible();

  // A search that fails doesn't spoil the next one.
  backEnd.disturb({ match: "SearchEverything", fail: 500 });
  await search("somebody");
  await expect(page.getByRole("alert")).toContainText("unexpected error");
  await search(String(patient?.last_name));
  await expect(page.getByRole("link", { name: new RegExp(`U-${patient?.id}`) }).first()).toBeVisible();
  await search("Lavigueur");
  await expect(page.getByText("No results").first()).toBeVisible();
  // Somebody who has just signed up is found by the same words.
  await backEnd.update("patient", demoPeople.patient.uid, { last_name: "Lavigueur" });
  // The box still holds the name, so this search leads to the same address as the last one; only a
  // fresh answer can show the change.
  await box.press("Enter");
  await expect(page.getByRole("link", { name: /Lavigueur/ }).first()).toBeVisible();
});
