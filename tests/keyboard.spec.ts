/*
 * Runs two journeys without a mouse: staff tick off rows of a list, and a patient opens a link and
 * comes back. Both follow the focus, since the next key press goes wherever it lies. The first
 * journey runs twice, once with the pointer resting on the last row.
 */
import { expect, test } from "./fixtures";

for (const isMouseThere of [false, true])
  test(`staff work through a list by keyboard${isMouseThere ? ", where they have left the mouse" : ""}`, async ({
    openAs,
    page,
  }) => {
    await openAs("staff", "/admin/clients");
    await page.getByRole("link", { name: "Prescriptions" }).press("Enter");
    await expect(page.getByRole("main")).toBeFocused();

    const ticks = page.getByRole("checkbox", { name: "Done" });
    await expect(ticks.nth(1)).toBeVisible();
    // Read before the tick, because positions shift afterwards: the second row is expected to end
    // up first.
    const next = await page.getByRole("row").filter({ has: ticks }).nth(1).getByRole("link").innerText();
    const nextTick = page.getByRole("row", { name: next }).getByRole("checkbox", { name: "Done" });
    if (isMouseThere) await page.getByRole("row").last().hover();
    await ticks.first().press("Space");
    await expect(nextTick).toBeFocused();
    await page.mouse.move(0, 0);
    // Together with the next line this proves that the ticked row has given up first place.
    await expect(ticks.first()).toBeFocused();
    await expect(nextTick).toBeFocused();
  });

test("the Tab key reaches what is on a patient's page, also after coming back to it", async ({ openAs, page }) => {
  await openAs("patient", "/home");
  const orders = page.getByRole("link", { name: "Track my orders" });
  await orders.press("Enter");
  await expect(orders).toBeHidden();
  await page.goBack();
  await expect(orders).toBeFocused();
  await page.keyboard.press("Tab");
  await expect(orders).not.toBeFocused();
  await page.keyboard.press("Shift+Tab");
  await expect(orders).toBeFocused();
});
