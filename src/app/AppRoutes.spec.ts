/*
 * Runs the application in a browser and checks how people get in and out of it: the language of an
 * address, sign-ins kept for one tab or for the whole browser, withdrawn roles, bundles that fail
 * to load and a lost network. The fixtures supply the page, a back end whose records a test can
 * change, and `openAs` to arrive as a demo person. Tabs from one `context` share local storage but
 * not session storage, which the tests with two tabs rest on. Listeners, routes and awaited
 * requests are set up before the step that sets them off, since Playwright doesn't report what has
 * already passed.
 */
import { demoPassword, demoPeople, expect, test } from "~/tests/fixtures";
import { isSignedOut } from "~/tests/isSignedOut";
import { rememberUser } from "~/tests/rememberUser";

test("the address decides the language of a first visit", async ({ page }) => {
  await page.goto("/?lang=fr");
  await expect(page).toHaveURL("/fr/connexion");
  await expect(page).toHaveTitle("Orpix | Connexion");
});

test("a bookmark signs out in either language, and staff work in the one chosen on the way in", async ({
  openAs,
  page,
}) => {
  await openAs("staff", "/admin?lang=fr");
  await expect(page.getByRole("link", { name: "Commandes" }).first()).toBeVisible();
  // The English path has to work though the interface is French; the login page then still comes
  // at its French address.
  await page.goto("/logout");
  await isSignedOut(page);
  await expect(page).toHaveURL("/fr/connexion");

  await page.getByRole("button", { name: "Français" }).click();
  await page.getByRole("menuitem", { name: "English" }).click();
  await expect(page).toHaveURL("/login");
  await openAs("staff", "/admin");
  await expect(page.getByRole("link", { name: "Orders" }).first()).toBeVisible();
});

test("a tab stays its own person's, though a colleague is signed in in all others and a client's session fails to open", async ({
  pharmacy,
  context,
  page,
}) => {
  // Session storage belongs to one tab, so this sign-in stays with `page`, while the colleague
  // below is remembered from a second tab without that restriction.
  await rememberUser(page, pharmacy, "staff", "sessionStorage");
  await rememberUser(await context.newPage(), pharmacy, "microsoftStaff");
  await page.goto("/admin/clients/demo-patient?lang=en");
  // Matches either name, so that a mix-up shows as the wrong text and not as a missing element.
  const name = page.getByText(/Sophie Tremblay|Olivier Roy/).first();
  await expect(name).toHaveText("Sophie Tremblay");
  // Makes the switch to the client fail halfway; the reload afterwards shows that the staff
  // member's own session outlived it.
  await page.route(/signInWithCustomToken/, (route) => route.abort());
  await page.getByRole("button", { name: "Actions" }).click();
  await page.getByRole("menuitem", { name: "Login as user" }).click();
  await expect(page.getByRole("alert")).toBeVisible();
  await page.reload();
  await expect(name).toHaveText("Sophie Tremblay");
});

test("whoever has signed in for one tab and for the whole browser signs out of both", async ({
  pharmacy,
  context,
  page,
}) => {
  await rememberUser(page, pharmacy, "patient", "sessionStorage");
  const other = await context.newPage();
  // The same person again, now for the whole browser: the logout page removes the stored sign-in
  // only if its uid is that of the tab signing out.
  await rememberUser(other, pharmacy, "patient");
  await other.goto("/home");
  await expect(other.locator("#home h1")).toBeVisible();
  await page.goto("/logout");
  await isSignedOut(page);
  await isSignedOut(other);
});

test("staff whose role is withdrawn read why in every tab, without a reload, and become no client", async ({
  openAs,
  backEnd,
  context,
  page,
  pharmacy,
}) => {
  // Another device of theirs heard of it first, and has had the roles updated.
  await page.route("**/setCustomClaims", async (route) => {
    // The real function still runs and changes the roles, but the page is told "unchanged", so it
    // can't rely on this answer to learn that something is different.
    const response = await route.fetch({ url: `http://127.0.0.1:${pharmacy.ports.functions}/setCustomClaims` });
    await route.fulfill({ response, json: { status: "unchanged" } });
  });
  await openAs("staff", "/admin");
  await expect(page.getByRole("listitem").or(page.getByRole("row")).first()).toBeVisible();
  // A reload would wipe this mark from the window; finding it at the end proves that the page
  // changed in place.
  await page.evaluate(() => Object.assign(window, { isSamePage: true }));

  const other = await context.newPage();
  await other.goto("/admin/clients");
  await expect(other.getByRole("row").first()).toBeVisible();

  const [admin] = await backEnd.rows("admin", { uid: "demo-staff" });
  // The record has to go before the signal, so that a tab reacting to the signal finds the role
  // already withdrawn.
  await backEnd.update("admin", String(admin?.uid), { deleted_at: new Date().toISOString() });
  backEnd.signalClaims("staff");

  await expect(page).toHaveURL("/login");
  for (const tab of [page, other]) {
    await expect(tab.getByText("This account belongs to a member of our staff")).toBeVisible();
  }
  expect(await page.evaluate(() => "isSamePage" in window)).toBe(true);
  expect(await backEnd.row("patient", "demo-staff")).toBeUndefined();
});

test("signing out in one tab ends the other, whose live data stops", async ({ openAs, backEnd, context, page }) => {
  const received: string[] = [];
  page.on("websocket", (socket) => socket.on("framereceived", ({ payload }) => received.push(String(payload))));
  await openAs("patient", "/home");
  const { first_name } = (await backEnd.row("patient", "demo-patient")) as { first_name: string };
  // Live data must have arrived at least once, or the silence checked below would prove nothing.
  await expect.poll(() => received.some((frame) => frame.includes('"next"'))).toBe(true);

  const other = await context.newPage();
  await other.goto("/logout");
  await isSignedOut(other);
  await isSignedOut(page);
  // Empties the very array that the listener pushes to, so that only frames received after signing
  // out count from here.
  received.length = 0;
  await backEnd.update("patient", "demo-patient", { last_name: "Changed" });
  await expect(other.getByRole("button").first()).toBeVisible();
  expect(received.join()).not.toContain(first_name);
  expect(received.join()).not.toContain("Changed");
});

test("whoever is signed out everywhere by the pharmacy has to sign in again", async ({ openAs, backEnd, page }) => {
  await openAs("patient", "/home");
  await expect(page.locator("#home h1")).toBeVisible();
  await backEnd.update("patient", "demo-patient", { auth_tokens_invalidated_at: new Date() });
  await isSignedOut(page);
});

test("signing out also ends a tab that is just starting, whoever was here since", async ({
  openAs,
  pharmacy,
  context,
  page,
}) => {
  await openAs("patient", "/home");
  await expect(page.locator("#home h1")).toBeVisible();
  const other = await context.newPage();
  // A promise runs its executor at once, so `answer` is the real resolver before anything can call
  // it.
  let answer = () => {};
  const signedOut = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Holds the tab at the point where it has asked who is here but hasn't heard yet, until `answer`
  // is called.
  await other.route(/accounts:lookup/, async (route) => {
    await signedOut;
    await route.continue();
  });
  const question = other.waitForRequest(/accounts:lookup/);
  await other.goto("/home");
  await question;

  await page.goto("/logout");
  await isSignedOut(page);
  // In this tab alone: the other one doesn't hear of him.
  await rememberUser(page, pharmacy, "payingPatient", "sessionStorage");
  await page.goto("/home");
  await expect(page.getByText("Hi Julien")).toBeVisible();
  await page.goto("/logout");
  await isSignedOut(page);
  answer();
  await isSignedOut(other);
  // A fresh visit shows that no remembered sign-in is left to bring the person back.
  await other.goto("/home");
  await isSignedOut(other);
});

test("a bundle that no longer loads reloads the page once, then says so", async ({ page }) => {
  // A browser on a machine without an outside network says that it has none.
  await page.addInitScript(() => Object.defineProperty(navigator, "onLine", { value: true }));
  const visits: string[] = [];
  page.on("request", (request) => request.isNavigationRequest() && visits.push(request.url()));
  await page.route("**/assets/common-*", (route) => route.abort());
  await page.goto("/login");
  const notice = page.getByRole("alert");
  await expect(notice).toContainText("unexpected error");
  // The first visit and a single reload make two, as the bundle is refused both times; a third
  // would mean that the page reloads in a loop.
  expect(visits).toHaveLength(2);

  await page.unroute("**/assets/common-*");
  await notice.getByRole("button").click();
  await expect(page.getByRole("textbox").first()).toBeVisible();
});

test("an application that got lost on the way is fetched once more", async ({ page }) => {
  let visits = 0;
  // Counts requests for the page itself, which come before those for its scripts: at 1 the start
  // script is dropped, from 2 on it passes.
  await page.route("**/login", (route) => {
    visits += 1;
    return route.continue();
  });
  await page.route("**/assets/start-*.js", (route) => (visits === 1 ? route.abort() : route.continue()));
  // Waits only until the navigation is committed, because the page is expected to be fetched again
  // before it has settled.
  await page.goto("/login", { waitUntil: "commit" });
  await expect(page.getByLabel("Password")).toBeVisible();
});

test("the sign-in service is asked who is here while the application is still being fetched", async ({
  openAs,
  page,
}) => {
  const question = page.waitForRequest(/accounts:lookup/);
  // If only this script could ask the question, each would wait for the other and the test would
  // time out.
  await page.route("**/assets/start-*.js", async (route) => {
    await question;
    await route.continue();
  });
  await openAs("patient", "/home");
  await expect(page.locator("#home h1")).toBeVisible();
});

test("a remembered person without a network reads that something is wrong, and goes on once it is back", async ({
  openAs,
  page,
}) => {
  const signInService = "http://localhost:9099/**";
  await page.route(signInService, (route) => route.abort());
  // The remembered token has expired by then.
  await page.clock.install({ time: Date.now() + 2 * 3_600_000 });
  await openAs("patient", "/home");
  await page.clock.fastForward(11_000);
  await expect(page.getByRole("alert")).toContainText("unexpected error");

  await page.unroute(signInService);
  // The service answers again before the clock moves, so an attempt that falls due within these
  // nine seconds can succeed.
  await page.clock.fastForward(9_000);
  await expect(page.getByRole("alert")).toBeHidden();
  await expect(page).toHaveURL("/home");
});

test("staff who have a Microsoft account keep no other way in", async ({ openAs, backEnd, pharmacy, request }) => {
  const signInService = `http://127.0.0.1:${pharmacy.ports.auth}/identitytoolkit.googleapis.com/v1`;
  // The Firebase Auth emulator accepts `owner` as an administrator's token, so the account can be
  // linked without a visit to Microsoft.
  await request.post(`${signInService}/projects/orpix-local/accounts:update`, {
    headers: { authorization: "Bearer owner" },
    data: { localId: "demo-staff", linkProviderUserInfo: { providerId: "microsoft.com", rawId: "sophie" } },
  });
  await openAs("staff", "/admin");
  // Reads the account anew at each poll. The list must equal the single Microsoft entry, so a
  // password that is still there fails the test.
  const getProviders = async () => (await backEnd.signIn.getUser("demo-staff"))?.providers;
  await expect.poll(getProviders, { timeout: 20_000 }).toEqual(["microsoft.com"]);
});

test("whoever signs in next sees nothing that the page still knew of the person before", async ({
  openAs,
  backEnd,
  context,
  page,
}) => {
  const [consultation] = await backEnd.rows("form_consultation", { account_uid: "demo-patient" });
  const path = `/consultations/${consultation?.id}`;
  await openAs("patient", path);
  await expect(page.getByText("Camille Bouchard")).toBeVisible();
  await page.evaluate(() => Object.assign(window, { isSamePage: true }));
  const keptToken = "vigilance-web-auth-token";
  // The content doesn't matter, only that signing out in the other tab removes the entry from this
  // one's storage as well.
  await page.evaluate((name) => localStorage.setItem(name, "{}"), keptToken);

  const other = await context.newPage();
  await other.goto("/logout");
  await isSignedOut(page);
  expect(await page.evaluate((name) => localStorage.getItem(name), keptToken)).toBeNull();
  // What the page knew is all that it would have to show.
  backEnd.disturb({ match: "GetConsultationOrFollowUp", fail: 500, times: 20 });
  await other.getByLabel("Email").fill(demoPeople.emptyPatient.email);
  await other.getByLabel("Password").fill(demoPassword);
  // Without this the new sign-in might stay in the other tab, and the first would have nobody new
  // to show.
  await other.getByLabel("Keep me logged in").check();
  await other.getByRole("button", { name: "Log in" }).click();

  await expect(page).toHaveURL(path);
  await expect(page.getByRole("alert")).toContainText("unexpected error");
  // The page was never reloaded, so the earlier consultation is gone because it was forgotten, not
  // because the page began afresh.
  expect(await page.evaluate(() => "isSamePage" in window)).toBe(true);
});
