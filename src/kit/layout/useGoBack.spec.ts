/*
 * Walks through the ways out of a form page and then presses the browser's back button, which
 * shows whether the form was left behind in the history.
 */
import { expect, test } from "~/tests/fixtures";

test("after a reload each way back leads one page back, and no finished form comes again", async ({ openAs, page }) => {
  await openAs("patient", "/home");
  const menu = (name: string) => page.getByRole("link", { name, exact: true }).click();
  const ways = [() => page.getByRole("button", { name: "Cancel" }), () => page.getByRole("button", { name: "back" })];
  for (const way of ways) {
    await menu("Account");
    await page.getByRole("link", { name: "Communication preferences" }).click();
    await expect(page).toHaveURL("/account/communication-preferences");
    await page.reload();
    await way().click();
    await expect(page).toHaveURL("/account");
    // If the way back had added an entry for /account, this step would lead to the form, not to
    // /home.
    await page.goBack();
    await expect(page).toHaveURL("/home");
  }
});

test("whoever came by a link gets to the page above, and from there not to the form again", async ({
  openAs,
  page,
}) => {
  await openAs("patient", "/home");
  // The entry before the form is now /home, not the page above.
  await page.goto("/account/communication-preferences");
  await page.getByRole("button", { name: "Cancel" }).click();
  await expect(page).toHaveURL("/account");
  await page.goBack();
  await expect(page).toHaveURL("/home");
});
