/*
 * Walks through the dashboard as staff would: open an order far down, go back, choose a quick
 * filter, turn the sorting round, and go back from another order. Filters and sorting are checked
 * in the address, the rest by what the page shows. The steps build on each other and can't be
 * reordered.
 */
import { expect, test } from "~/tests/fixtures";

test("staff make a round of the orders, and find back to it from an order", async ({ openAs, page }) => {
  await openAs("staff", "/admin/ops-manager/orders?lang=en");
  const rows = page.getByRole("row");
  // The heading row and the 100 orders of a full page.
  await expect(rows).toHaveCount(101);
  // Far enough down to need scrolling, so that going back also proves that the scroll position
  // returns.
  const farDown = rows.nth(90).getByRole("link").first();
  const farName = (await farDown.textContent())!;
  await farDown.click();
  await expect(page.getByRole("heading", { name: farName })).toBeVisible();
  await page.goBack();
  await expect(farDown).toHaveText(farName);
  await expect(farDown).toBeInViewport();

  const round = page.getByRole("button", { name: "To contact for confirmation" });
  await round.click();
  await expect(page).toHaveURL(/progression=PENDING_CONFIRMATION&progression=INCOMPLETE_PROFILE&sort=planned_arrival/);
  await expect(rows.filter({ hasText: "Pending confirmation" }).first()).toBeVisible();
  // First orders of people without an address or a telephone number.
  await expect(rows.filter({ hasText: "Incomplete profile" }).first()).toBeVisible();

  await page.getByRole("button", { name: "Order by" }).click();
  await page.getByRole("radio", { name: "Descending" }).check();
  // The wait begins before the key is pressed, because closing the pill sends the request and a
  // later wait could miss it.
  const isAsked = page.waitForRequest((request) => !!request.postData()?.includes('"desc"'));
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL(/DESC$/);
  await isAsked;
  // The orders before stay until those asked for are there.
  await expect(page.getByRole("table")).toHaveAttribute("aria-busy", "false");
  // Row 0 is the heading.
  const first = rows.nth(1).getByRole("link").first();
  const name = (await first.textContent())!;
  await first.click();
  await expect(page.getByRole("heading", { name })).toBeVisible();

  await page.goBack();
  await expect(page).toHaveURL(/progression=PENDING_CONFIRMATION.*DESC$/);
  await expect(first).toHaveText(name);
});
