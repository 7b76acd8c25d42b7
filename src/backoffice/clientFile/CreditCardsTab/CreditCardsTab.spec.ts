/*
 * Stores test cards through the form and reads the outcome from the table and the alert. One test
 * adds a card in a second window, which must not pass for the one declined in the first. The other
 * takes a client through a refused number, a stored card, a duplicate, a new expiry and a
 * deletion.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "~/tests/fixtures";
import { typeCard } from "~/tests/typeCard";

async function addCard(page: Page, number: string, expiry?: string) {
  await typeCard(page, number, expiry);
  await page.getByRole("button", { name: "Add card" }).click();
}

test("a declined card isn't taken for one that was added in another window", async ({ openAs, page }) => {
  await openAs("staff", "/admin/clients/demo-patient/credit-cards?lang=en");
  await expect(page.getByRole("row", { name: "*** 1111" })).toBeVisible();
  const otherWindow = await page.context().newPage();
  await otherWindow.goto("/admin/clients/demo-patient/credit-cards?lang=en");
  await addCard(otherWindow, "5500 0000 0000 0004");
  await expect(otherWindow.getByRole("row", { name: "*** 0004" })).toBeVisible();
  await addCard(page, "4000 0000 0000 0002");
  await expect(page.getByRole("alert")).toHaveText("Your card issuer declined this card");
});

test("a client's first card shows as soon as it is stored, and can be deleted", async ({ openAs, page }) => {
  await openAs("staff", "/admin/clients/demo-empty-patient/credit-cards?lang=en");
  const card = page.getByRole("row", { name: "*** 1111" });
  await addCard(page, "4111 1111 1111 1112");
  await expect(page.getByRole("alert")).toBeVisible();
  await addCard(page, "4111 1111 1111 1111");
  await expect(card).toContainText("12 / 2039");

  await addCard(page, "4111 1111 1111 1111");
  await expect(page.getByRole("alert")).toHaveText("already in use");
  // With another expiry the same number is accepted, and the one row reads 01 / 2040 in place of
  // 12 / 2039.
  await addCard(page, "4111 1111 1111 1111", "0140");
  await expect(card).toContainText("01 / 2040");
  // The answer has to be registered before the click, as Playwright dismisses a dialog that nobody
  // handles.
  page.once("dialog", (dialog) => dialog.accept());
  await card.getByRole("button", { name: "Delete" }).click();
  await page.mouse.move(0, 0);
  await expect(card).toBeHidden();
});
