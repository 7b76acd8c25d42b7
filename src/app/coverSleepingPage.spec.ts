/*
 * Plays a page going to sleep and waking by sending `pagehide` and `pageshow` by hand, and changes
 * the browser's stores in between. The first test expects the same person to get the page back and
 * a newly stored person to see a greeting of their own; the second expects a recorded sign-out to
 * win over a sign-in that the tab still holds.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "~/tests/fixtures";
import { isSignedOut } from "~/tests/isSignedOut";
import { rememberUser } from "~/tests/rememberUser";

/** What the browser does with a page that it keeps for the back button; driven by a test, it keeps none. */
const send = (page: Page, type: "pagehide" | "pageshow") =>
  page.evaluate((name) => window.dispatchEvent(new PageTransitionEvent(name, { persisted: true })), type);

/**
 * Gives the whole `[name, value]` pair, so that it can be written back under the same key.
 * Somebody must be signed in: without an entry, taking the pair apart fails.
 */
const readSignIn = (page: Page) =>
  page.evaluate(() => Object.entries(localStorage).find(([name]) => name.startsWith("firebase:authUser"))!);

test("a page that wakes for the person who left it goes on, and for anybody else begins anew", async ({
  openAs,
  browser,
  pharmacy,
  page,
}) => {
  // `browser.newPage` opens a context with stores of its own, so signing in here leaves the tested
  // page's person alone.
  const elsewhere = await browser.newPage({ baseURL: "http://localhost:3000" });
  await rememberUser(elsewhere, pharmacy, "payingPatient");
  const signIn = await readSignIn(elsewhere);
  await elsewhere.close();

  await openAs("patient", "/home");
  const greeting = page.getByText("Hi Camille");
  await expect(greeting).toBeVisible();
  await send(page, "pagehide");
  await expect(greeting).toBeHidden();
  await send(page, "pageshow");
  await expect(greeting).toBeVisible();

  await send(page, "pagehide");
  // A window gets no `storage` event for its own writes, so the change waits for `pageshow` to be
  // noticed.
  await page.evaluate(([name, value]) => localStorage.setItem(name, value), signIn);
  await send(page, "pageshow");
  await expect(page.getByText("Hi Julien")).toBeVisible();
});

test("a page that wakes after its person has signed out lets nobody in, even with the tab's old sign-in", async ({
  openAs,
  page,
}) => {
  // A text file of the same origin gives access to its stores before the app starts, so the
  // sign-in can be moved from `localStorage` to the tab's store first.
  await openAs("patient", "/robots.txt");
  await page.evaluate(
    ([name, value]) => {
      localStorage.removeItem(name);
      sessionStorage.setItem(name, value);
    },
    await readSignIn(page),
  );
  await page.goto("/home");
  await expect(page.getByText("Hi Camille")).toBeVisible();

  await send(page, "pagehide");
  // `authTime` counts seconds while `Date.now()` counts milliseconds, hence the division.
  await page.evaluate(() =>
    localStorage.setItem("ended-sign-ins", JSON.stringify({ "demo-patient": { authTime: Date.now() / 1000 } })),
  );
  await send(page, "pageshow");
  await isSignedOut(page);
});
