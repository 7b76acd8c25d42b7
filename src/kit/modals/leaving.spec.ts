/*
 * Drives a browser through forms that are left half-filled and checks what is kept, what is asked
 * and what is given up. The first two tests loop over ways of leaving: each way must raise the
 * question, `stay` declines it, and the typed text must still be there for the next way. Only then
 * do they leave for real, so the steps build on one another and can't be reordered. The last test
 * has no question and looks for the text in the back end instead.
 */
import type { Page } from "@playwright/test";
import { demoPeople, expect, test } from "~/tests/fixtures";
import { isSignedOut } from "~/tests/isSignedOut";

/**
 * Matched by name, since the "Drop Reason" dialog can be open at the same time.
 */
const questionOf = (page: Page) => page.getByRole("dialog", { name: /without finishing/ });
const stay = (page: Page) => questionOf(page).getByRole("button", { name: "Keep going" }).click();

test("staff lose nothing half-typed, whichever way they leave, and are asked only where something would be lost", async ({
  openAs,
  page,
}) => {
  const file = `/admin/clients/${demoPeople.patient.uid}`;
  await openAs("staff", file);
  // A note waits where it was begun.
  const note = page.getByPlaceholder("Add a note");
  await note.fill("Asked for a");
  await page.reload();
  await expect(note).toHaveValue("Asked for a");

  // Only a description of where to look: the dialog opens two presses later, and each use searches
  // the page afresh.
  const reason = page.getByRole("dialog", { name: "Drop Reason" }).getByRole("textbox");
  await page.getByRole("button", { name: "Complete", exact: true }).click();
  await page.getByRole("button", { name: "Drop" }).click();
  await reason.fill("Moves to");
  const menuEntry = page.getByRole("link", { name: "Transfers", exact: true }).first();
  // The open dialog lies over the link. `force` skips the check that the link itself would get the
  // press, which so lands beside the box.
  for (const leave of [() => page.keyboard.press("Escape"), () => menuEntry.click({ force: true })]) {
    await leave();
    await stay(page);
    await expect(reason).toHaveValue("Moves to");
  }
  await page.keyboard.press("Escape");
  await questionOf(page).getByRole("button", { name: "Close" }).click();
  await expect(reason).toBeHidden();
  // Without `force` this press also shows that nothing covers the page any more.
  await menuEntry.click();
  await expect(page).toHaveURL(/transfer-requests/);

  await page.getByRole("link", { name: "Price Quotes" }).click();
  await page.getByRole("link", { name: /^Q-/ }).first().click();
  await page.getByRole("button", { name: "Start the quote" }).click();
  await page.getByLabel("Note").fill("Generic");
  for (const leave of [() => page.goBack(), () => menuEntry.click()]) {
    await leave();
    await stay(page);
    await expect(page.getByLabel("Note")).toHaveValue("Generic");
  }
  await page.goBack();
  await questionOf(page).getByRole("button", { name: "Leave" }).click();
  // The address must end or go on with a query after the list's name, so that of a single quote
  // doesn't pass.
  await expect(page).toHaveURL(/price-quotes(\?|$)/);

  await page.goto("/logout");
  await isSignedOut(page);
  // Read after the sign-out has been confirmed; the reload above has shown that the note outlives
  // a page.
  expect(await page.evaluate(() => JSON.stringify(sessionStorage))).not.toContain("Asked for a");
  await openAs("staff", file);
  await expect(note).toHaveValue("");
});

test('a patient\'s form asks before its page or its window is left, but not after a save or at "Cancel"', async ({
  openAs,
  page,
}) => {
  await openAs("patient", "/account");
  const open = () => page.getByRole("link", { name: "Communication preferences" }).click();
  const phone = page.getByLabel("Phone number");
  await open();
  // Read before the field is changed, to compare after "Cancel".
  const stored = await phone.inputValue();
  await phone.fill("514 555 0199");
  const ways = [
    () => page.goBack(),
    () => page.getByRole("button", { name: "back" }).click(),
    () => page.getByRole("link", { name: "Orders" }).click(),
  ];
  for (const leave of ways) {
    await leave();
    await stay(page);
    await expect(phone).toHaveValue("514 555 0199");
  }
  await page.getByRole("button", { name: "Cancel" }).click();
  await expect(page).toHaveURL("/account");
  // What was given up doesn't stand there as if it were stored.
  await open();
  await expect(phone).toHaveValue(stored);
  await phone.fill("514 555 0199");
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page).toHaveURL("/account");

  await page.getByRole("link", { name: "Delivery addresses" }).click();
  const modal = page.locator("ion-modal");
  const add = page.getByRole("button", { name: "Add an address" });
  await add.click();
  await modal.getByLabel("Name of recipient").fill("Zoé");
  await page.keyboard.press("Escape");
  await stay(page);
  await expect(modal.getByLabel("Name of recipient")).toHaveValue("Zoé");
  // No answer follows, so this button must close at once although a name is filled in.
  await modal.getByRole("button", { name: "Close" }).click();
  await expect(modal).toHaveCount(0);
});

test("a text that saves itself is saved when the page is reloaded in the middle of it", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/orders/4009");
  await page.getByPlaceholder(/special requests/).fill("Please ring twice.");
  await page.reload();
  // The save may arrive after the reload has ended, so the row is read repeatedly until it
  // matches.
  await expect.poll(async () => (await backEnd.row("order", 4009))?.patient_note).toBe("Please ring twice.");
});
