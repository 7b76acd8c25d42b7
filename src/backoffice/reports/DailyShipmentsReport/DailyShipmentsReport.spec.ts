/*
 * Checks that printing lays out the rows of each pile, though only the first panel starts open.
 */
import { expect, test } from "~/tests/fixtures";

test("all of the day's shipments come out on paper, also those of folded piles", async ({ openAs, pharmacy, page }) => {
  // With one carrier and one rate for the lot, only the hub, id % 2, can tell piles apart; hence
  // the two buttons expected below.
  const shipped = await pharmacy.database.transaction((query) =>
    query(
      `update shipment set shipping_date = pharmacy_day(), provider_data = json_build_object('Hub', id % 2),
         (provider, shipment_rate_code) = (select provider, shipment_rate_code from shipment order by id limit 1)
       where deleted_at is null returning id`,
    ),
  );
  await openAs("staff", "/admin/clients?lang=en");
  await page.getByRole("link", { name: "Daily shipments" }).click();
  await expect(page.getByRole("heading", { name: `Daily shipments (${shipped.length})` })).toBeVisible();
  await expect(page.getByRole("button", { name: /shipments$/ })).toHaveCount(2);
  // The rows are counted right after the event, so the panels must open before dispatchEvent
  // returns.
  const paper = await page.evaluate(() => {
    window.dispatchEvent(new Event("beforeprint"));
    return document.querySelectorAll("tbody tr").length;
  });
  expect(paper).toBe(shipped.length);
});
