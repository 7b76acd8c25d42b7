/*
 * Makes late code fail on purpose and checks what stays on the screen. Intercepted asset requests
 * are either aborted, like a broken connection, or answered with 404, like a file that a
 * deployment has replaced. The first should leave a way to try again, the second a fresh start or
 * a question before it. A flag on `window` shows which happened: it outlives navigation inside the
 * application, but not a reload.
 */
import { expect, test } from "~/tests/fixtures";

test("a support chat that doesn't load leaves the page as it is", async ({ openAs, page }) => {
  await page.route("**/assets/ZendeskChat-*", (route) => route.abort());
  // Listens before the page opens, since the request could fail before a later listener is there.
  const failure = page.waitForEvent("requestfailed", (request) => request.url().includes("ZendeskChat"));
  await openAs("patient", "/home");
  await expect(page.getByText("Hi Camille")).toBeVisible();
  await page.evaluate(() => Object.assign(window, { isSamePage: true }));
  await failure;

  await page.getByRole("link", { name: "Account" }).click();
  await expect(page.getByText("Delivery addresses")).toBeVisible();
  expect(await page.evaluate(() => "isSamePage" in window)).toBe(true);
});

test("a modal that didn't load says so, and opens at the next try", async ({ openAs, page }) => {
  await page.route("**/assets/GetConsultationModal-*", (route) => route.abort());
  await openAs("patient", "/consultations");
  await page.getByRole("button", { name: "Get a consultation" }).click();
  const retry = page.getByRole("alert").getByRole("button", { name: "Try again" });
  await expect(retry).toBeVisible();

  // The retry can succeed because `LateCode` forgets a failed promise and `fetchOnce` a failed
  // address, so the file is requested anew.
  await page.unroute("**/assets/GetConsultationModal-*");
  await retry.click();
  await expect(page.locator("ion-modal").getByRole("heading").first()).toBeVisible();
});

test("a modal that a new version has replaced starts the application anew, once", async ({ openAs, page }) => {
  await openAs("patient", "/consultations");
  // A status below 500 makes `fetchFile` throw `GoneFile`, which `lazyPart` answers by starting
  // anew; an aborted request gives another error and only a retry.
  await page.route("**/assets/GetConsultationModal-*", (route) => route.fulfill({ status: 404 }));
  await page.evaluate(() => Object.assign(window, { isSamePage: true }));
  const open = () => page.getByRole("button", { name: "Get a consultation" }).click();
  await open();
  // During the reload `evaluate` may reject; that counts as true, so the poll goes on until the
  // new page answers without the flag.
  await expect.poll(() => page.evaluate(() => "isSamePage" in window).catch(() => true)).toBe(false);
  await expect(page).toHaveURL("/consultations");

  // Once is enough.
  await open();
  // For a minute after the forced reload `hasJustRefreshed` holds, even if a page that loaded well
  // has reset the entry. So the notice comes instead of a second reload.
  await expect(page.getByRole("alert")).toContainText("There is a new version");
  await page.unroute("**/assets/GetConsultationModal-*");
  await page.getByRole("button", { name: "Reload the page" }).click();
  await expect(page.getByRole("alert")).toBeHidden();
  await open();
  await expect(page.locator("ion-modal").getByRole("heading").first()).toBeVisible();
});

test("a new version takes nothing half-typed away without a question", async ({ openAs, page }) => {
  await openAs("staff", "/admin/faxes/send?lang=en");
  await page.route(/assets\/(UnprocessedFaxList|IntroductionCallModal)-/, (route) => route.fulfill({ status: 404 }));
  const field = page.getByLabel("Fax number");
  await field.fill("+1 514 555-0199");
  await page.getByRole("button", { name: /^Inbound faxes/ }).click();
  const stay = page.getByRole("dialog").getByRole("button", { name: "Keep going" });
  await stay.click();
  await expect(field).toHaveValue("+1 514 555-0199");

  await page.goto("/admin/clients/demo-patient/credit-cards?lang=en");
  await page.getByLabel("Set as default").check();
  await page.getByRole("button", { name: "Introduction Call", exact: true }).click();
  // The locator looks for its button at each use, so it also finds the one in this page's dialog.
  await stay.click();
  await expect(page.getByRole("alert")).toContainText("There is a new version");
});

test("a modal that didn't load closes by the Escape key, and by the back button without leaving the page", async ({
  openAs,
  page,
}) => {
  await page.route("**/assets/GetConsultationModal-*", (route) => route.abort());
  await openAs("patient", "/consultations");
  // The failure is forgotten between the rounds, so the second opening asks for the code again and
  // fails again.
  for (const close of [() => page.keyboard.press("Escape"), () => page.goBack()]) {
    await page.getByRole("button", { name: "Get a consultation" }).click();
    await expect(page.getByRole("alert").getByRole("button", { name: "Try again" })).toBeVisible();
    await close();
    await expect(page.locator("ion-modal")).toHaveCount(0);
    await expect(page).toHaveURL("/consultations");
  }
});

test("the pages of the menu are there before somebody presses them", async ({ openAs, page }) => {
  const requests: string[] = [];
  page.on("request", (request) => requests.push(request.url()));
  await openAs("patient", "/home");
  await expect(page.getByText("Hi Camille")).toBeVisible();
  // As after a stale page, which starts the application anew only once.
  const entry = "page-has-been-force-refreshed";
  const readEntry = () => page.evaluate((name) => localStorage.getItem(name), entry);
  // Set by hand to prove that fetching ahead leaves it alone: only a page that is drawn writes
  // false.
  await page.evaluate((name) => localStorage.setItem(name, "true"), entry);
  // They come one after the other: once the next page is on its way, this one is there whole.
  await expect.poll(() => requests.some((url) => url.includes("/ProfileScreen-")), { timeout: 60_000 }).toBe(true);
  expect(await readEntry()).toBe("true");

  // From here on no asset loads, so the page can show only if its code has already arrived.
  await page.route("**/assets/*", (route) => route.abort());
  await page.getByRole("link", { name: "Account" }).click();
  await expect(page.getByText("Delivery addresses")).toBeVisible();
  // A page that shows: the next stale one may do the same.
  expect(await readEntry()).toBe("false");
});
