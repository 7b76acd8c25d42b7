/*
 * Drives the carrier list of one address in a browser and checks the outcome both in the stored
 * row and on the page. The steps build on each other: an override is stored, then cleared to null,
 * then refused because a colleague's value arrived while the list stood open.
 */
import { expect, test } from "~/tests/fixtures";

test("a carrier is insisted on, and left to the pharmacy's rules again", async ({ openAs, backEnd, page }) => {
  const [address] = await backEnd.rows("address", { patient_uid: "demo-patient" });
  const carrier = page.locator(`#carrier-${address?.id}`);
  const read = async () => (await backEnd.row("address", address?.id as number))?.preferred_carrier;
  await openAs("staff", "/admin/clients/demo-patient/addresses?lang=en");

  await carrier.press("ArrowDown");
  await page.getByRole("option", { name: "Explicit override" }).first().click();
  await expect.poll(read).not.toBeNull();
  await expect(page.getByText("Explicit override").first()).toBeVisible();
  await carrier.press("ArrowDown");
  await page.getByRole("option", { name: "Automatic selection" }).click();
  await expect.poll(read).toBeNull();

  // What counts is what stood there when the list was opened.
  await carrier.press("ArrowDown");
  // The page shows the new name before the click, so the save that follows starts from a value
  // older than the one on screen.
  await backEnd.update("address", address?.id as number, { preferred_carrier: "PUROLATOR" });
  await expect(page.getByText("Purolator").first()).toBeVisible();
  await page.getByRole("option", { name: "Explicit override" }).first().click();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  expect(await read()).toBe("PUROLATOR");
});
