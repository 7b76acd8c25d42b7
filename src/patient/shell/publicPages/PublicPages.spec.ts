/*
 * Follows visitors, patients and staff through the public addresses in a real browser: where they
 * are sent, which language they get, what is reported as a visit and where the page is scrolled
 * to. The tests share no state; each opens its own page and prepares the storage, clock or window
 * size it depends on.
 */
import { expect, test } from "~/tests/fixtures";
import { stopClock } from "~/tests/stopClock";

test("a visitor heading for a patient's page signs in first, in the language of the address", async ({ page }) => {
  await page.goto("/fr/commandes?utm_source=news");
  await expect(page).toHaveURL("/fr/connexion");
  // The store keeps JSON, so the string carries its own quotation marks. The query is not part of
  // it; the campaign source is kept apart in local storage.
  expect(await page.evaluate(() => sessionStorage.getItem("redirectTo"))).toBe('"/fr/commandes"');
  const sources = await page.evaluate(() => JSON.parse(localStorage.getItem("referral_sources")!));
  expect(sources).toMatchObject([{ utm_source: "news" }]);
});

test("a patient who comes by the sign-in page goes on to where they were heading", async ({ openAs, page }) => {
  // Session storage belongs to the origin, so it can be filled from a plain text file, before the
  // sign-in page runs and reads it.
  await openAs("patient", "/robots.txt");
  await page.evaluate(() => sessionStorage.setItem("redirectTo", '"/orders"'));
  await page.goto("/login");
  await expect(page).toHaveURL("/orders");
});

test("staff are sent to the back office, but read a visitor's price quote", async ({ openAs, backEnd, page }) => {
  const { path } = await backEnd.insert("price_quote", { email: "mia@example.com", language: "en", quote_items: "[]" });
  await openAs("staff", "/orders");
  await expect(page).toHaveURL(/\/admin\/clients/);
  await page.goto(`/price-request${path}`);
  // Waiting for the heading first gives a redirect time to happen; the address alone would match
  // right after loading.
  await expect(page.getByRole("heading", { level: 1 })).toBeVisible();
  await expect(page).toHaveURL(`/price-request${path}`);
});

test("a visit is reported after a second, under the title it then has; a passing one is not", async ({
  openAs,
  page,
}) => {
  // The clock has to be installed before the page opens, so that the page's timers run on it.
  await page.clock.install();
  await openAs("patient", "/home");
  const pageViews = () =>
    page.evaluate(() => (window.dataLayer ?? []).filter(({ event }) => event === "pageview").map(({ title }) => title));
  await expect(page).toHaveTitle("Orpix | Home");
  // The passing visit takes no time.
  await stopClock(page);
  // With the clock stopped, the medication page is left after zero milliseconds, short of the
  // second a visit needs, and so must be absent from the list below.
  await page.getByRole("link", { name: "Medication", exact: true }).click();
  await page.getByRole("link", { name: "Account" }).click();
  await expect(page).toHaveTitle("Orpix | Account");
  await page.clock.resume();
  // The first page may have taken more than a second to get its title.
  await expect.poll(pageViews).toEqual([expect.stringMatching(/^Orpix/), "Orpix | Account"]);
});

test("a patient who has changed the language keeps it on the way back, and an address goes on setting it", async ({
  openAs,
  page,
}) => {
  await openAs("patient", "/home");
  await page.getByRole("link", { name: "Account" }).click();
  await page.getByRole("link", { name: "Application language" }).click();
  await page.getByRole("button", { name: "Français" }).click();
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page).toHaveURL("/fr/compte");
  await page.goBack();
  await page.goBack();
  // The page was first visited as `/home`. Going back gives its French address, so the chosen
  // language outlives the older history entry.
  await expect(page).toHaveURL("/fr/accueil");
  // A typed address is no step back through the history, so here the address decides and English
  // returns.
  await page.goto("/home");
  await expect(page).toHaveTitle("Orpix | Home");
});

test("a public page begins at its top, and the way back leads to where it was left", async ({ page }) => {
  // A low window makes the page long enough to scroll. Without that the position would be 0 before
  // and after, and the test would show nothing.
  await page.setViewportSize({ width: 375, height: 500 });
  const scrollTop = () => page.evaluate(() => window.scrollY);
  await page.goto("/price-request");
  await page.getByRole("button", { name: "No", exact: true }).click();
  await page.getByRole("link", { name: "Become a client" }).click();
  await expect(page.getByRole("heading", { name: "Create my account" })).toBeInViewport();
  expect(await scrollTop()).toBe(0);
  await page.goBack();
  // Polled, because the position is restored some time after the address has changed.
  await expect.poll(scrollTop).toBeGreaterThan(0);
});
