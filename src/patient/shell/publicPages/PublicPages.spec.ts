import { expect, test } from "~/tests/fixtures";

test("a visitor heading for a patient's page signs in first, in the language of the address", async ({ page }) => {
  await page.goto("/fr/commandes");
  await expect(page).toHaveURL("/fr/connexion");
  expect(await page.evaluate(() => sessionStorage.getItem("redirectTo"))).toBe('"/fr/commandes"');
});

test("a patient who comes by the sign-in page goes on to where they were heading", async ({ openAs, page }) => {
  await openAs("patient", "/robots.txt");
  await page.evaluate(() => sessionStorage.setItem("redirectTo", '"/orders"'));
  await page.goto("/login");
  await expect(page).toHaveURL("/orders");
});

test("staff are sent to the back office, but read a visitor's price quote", async ({ openAs, page }) => {
  await openAs("staff", "/orders");
  await expect(page).toHaveURL(/\/admin/);
  await page.goto("/price-request/501/hash");
  await expect(page).toHaveURL("/price-request/501/hash");
});

test("a visit is reported after a second, under the title it then has; a passing one is not", async ({
  openAs,
  page,
}) => {
  await page.clock.install();
  await openAs("patient", "/home");
  const pageViews = () =>
    page.evaluate(() => (window.dataLayer ?? []).filter(({ event }) => event === "pageview").map(({ title }) => title));
  await expect(page).toHaveTitle("Orpix | Home");
  await expect.poll(pageViews).toEqual(["Orpix | Home"]);
  // The passing visit takes no time, however slow the machine. The clock only stops at a moment still to come.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 30_000));
  await page.getByRole("link", { name: "Medication", exact: true }).click();
  await page.getByRole("link", { name: "Account" }).click();
  await expect(page).toHaveTitle("Orpix | Account");
  await page.clock.resume();
  await expect.poll(pageViews).toEqual(["Orpix | Home", "Orpix | Account"]);
});
