/*
 * Checks that the frame of the back office survives both a list whose query fails and an address
 * that matches no page.
 */
import { expect, test } from "~/tests/fixtures";

test("a list that fails leaves the staff their menu, and is tried again at the next press", async ({
  openAs,
  page,
}) => {
  // Set before the page opens, so that its very first requests fail. It stops all GraphQL
  // requests, not just the list's.
  await page.route("**/v1/graphql", (route) => route.fulfill({ status: 500, body: "" }));
  await openAs("staff", "/admin/clients");
  await expect(page.getByRole("alert")).toContainText("unexpected error");

  await page.unroute("**/v1/graphql");
  await page.getByRole("link", { name: "All" }).first().click();
  await expect(page.getByRole("table")).toBeVisible();
  await expect(page.getByRole("alert")).toBeHidden();
});

test("an address that no page has is answered inside the frame", async ({ openAs, page }) => {
  for (const path of ["/admin/orders", "/admin/ops-manager", "/admin/unheard-of"]) {
    await openAs("staff", path);
    await expect(page.getByText("Uh oh!")).toBeVisible();
    await expect(page.getByRole("banner")).toBeVisible();
  }
});
