/*
 * Tests the frame around the patient's pages in a browser: navigation on phones and wide windows,
 * languages, marks on the menu, notices, failed pages, dropped patients and staff acting as a
 * patient. Tests sign in through openAs, change data behind the page's back through backEnd, and
 * then check what the page shows or which requests it has sent. Failures, held answers and claims
 * have to be in place before the step that should meet them.
 */
import { expect, type TestBackEnd, test } from "~/tests/fixtures";

/**
 * Narrow enough to be far below the 993 pixels from which the menus stand beside the page.
 */
const phone = { width: 375, height: 812 };

/**
 * Turns the person's session into one that staff have opened. Call it before openAs, because
 * claims reach the browser with the token issued at sign-in.
 */
async function openForStaff(backEnd: TestBackEnd, person: "patient" | "droppedPatient") {
  const uid = { patient: "demo-patient", droppedPatient: "demo-dropped-patient" }[person];
  // The claims the person already has are read first and passed on with the new ones; otherwise
  // the object handed over would hold only the two for staff.
  const { claims } = (await backEnd.signIn.getUser(uid)) ?? {};
  await backEnd.setClaims(person, { ...claims, parentAdmin: true, parentUid: "demo-staff" });
}

test("the pages of a section open over it on a phone, and give it back as it was", async ({ openAs, page }) => {
  await page.setViewportSize(phone);
  await openAs("patient", "/home");
  const tabs = page.getByRole("navigation");
  await tabs.getByRole("link", { name: "Account" }).click();
  await page.getByRole("link", { name: "Communication preferences" }).click();
  await expect(page).toHaveURL("/account/communication-preferences");
  await expect(tabs).toBeHidden();

  await page.getByRole("button", { name: "Back" }).click();
  await expect(page).toHaveURL("/account");
  await expect(page).toHaveTitle("Orpix | Account");
  await expect(tabs.getByRole("link", { name: "Account" })).toHaveAttribute("aria-current", "page");
});

test("what another device changes meanwhile shows on the pages that are come back to", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/account/delivery-addresses");
  await page.getByRole("link", { name: /Papineau/ }).click();
  await page.getByRole("button", { name: "Save" }).waitFor();
  // The address changes while its list lies behind the form, so going back must bring the new text
  // and not the list as it was left.
  await backEnd.update("address", 2, { address_line1: "1 New Road" });
  await page.goBack();
  await expect(page.getByText("1 New Road")).toBeVisible();

  await page.goto("/medication/6");
  await page.locator("a[href^='/orders/']").first().click();
  await expect(page).toHaveURL(/orders\/\d/);
  // The same across two sections: the medication page is left for an order, changed meanwhile and
  // come back to.
  await backEnd.update("prescription", 6, { dosage: "Three a day" });
  await page.goBack();
  await expect(page.getByText("Three a day")).toBeVisible();
});

test("the menu stands and leads on while the patient's record is on its way", async ({ openAs, backEnd, page }) => {
  // hold returns the function that lets the answer through. The address is checked before answer()
  // is called, which proves that the menu works without the patient's record.
  const answer = backEnd.hold("query MyProfile(");
  await page.setViewportSize(phone);
  await openAs("patient", "/consultations");
  await page.getByRole("link", { name: "Orders" }).click();
  await expect(page).toHaveURL("/orders");
  answer();
  await expect(page.getByText("#4011")).toBeVisible();
});

test("the menus stand beside the page from 993 pixels on", async ({ openAs, page }) => {
  await page.setViewportSize({ width: 992, height: 800 });
  await openAs("patient", "/orders/4008");
  // Waits for the page to be there first, as toBeHidden would also pass on one that is still
  // empty.
  await page.getByRole("heading", { name: "Your order" }).waitFor();
  await expect(page.getByRole("heading", { name: "Need help?" })).toBeHidden();
  // One pixel more than before, so a limit that is off by one fails either this check or the one
  // above.
  await page.setViewportSize({ width: 993, height: 800 });
  await expect(page.getByRole("heading", { name: "Need help?" })).toBeVisible();
  await expect(page.getByRole("link", { name: "Orders" })).toHaveAttribute("aria-current", "page");
});

for (const [path, title] of [
  ["/fr/medicaments/auto-renouvellement", "Auto-renouvellement"],
  ["/fr/compte/langue-de-l’application", "Langue de l’application"],
]) {
  test(`an English session follows ${path} into French`, async ({ openAs, page }) => {
    await openAs("patient", path!);
    await expect(page).toHaveTitle(`Orpix | ${title}`);
    // The browser writes the ’ of langue-de-l’application percent-encoded, as %E2%80%99, so the
    // expected path is encoded the same way.
    await expect(page).toHaveURL(encodeURI(path!));
    await expect(page.getByRole("link", { name: "Accueil" })).toBeVisible();
  });
}

test("a mark shows on the orders while one waits for the patient, and goes as soon as none does", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/medication");
  // The words before "Orders" belong to the marked link. Once they are gone the locator finds
  // nothing, which toBeHidden accepts as well.
  const mark = page.getByRole("link", { name: "Needs your attention: Orders" }).locator("[data-notification-dot]");
  await expect(mark).toBeVisible();
  const orders = await backEnd.rows("order", { patient_uid: "demo-patient" });
  // Cancels each of the patient's orders, so that none is left waiting, whichever of them caused
  // the mark.
  for (const { id } of orders) await backEnd.update("order", id as number, { status: "CLIENT_CANCELLED" });
  await expect(mark).toBeHidden();
});

test("a page that has failed leaves the others alone, and is tried again when somebody comes back to it", async ({
  openAs,
  page,
  backEnd,
}) => {
  await openAs("emptyPatient", "/home");
  const menu = page.getByRole("navigation");
  backEnd.disturb({ match: "query Account", fail: 500 });
  await menu.getByRole("link", { name: "Account" }).click();
  await expect(page.getByRole("button", { name: "Reload the page" })).toBeVisible();
  await menu.getByRole("link", { name: "Home" }).click();
  await expect(page.getByText("How can we help you today?")).toBeVisible();
  // Coming back has to ask for the data again: an error that was kept would leave the reload
  // button where "Delivery addresses" is expected.
  await menu.getByRole("link", { name: "Account" }).click();
  await expect(page.getByText("Delivery addresses")).toBeVisible();

  // On a phone its own way back has failed with it.
  await page.setViewportSize({ width: 375, height: 800 });
  backEnd.disturb({ match: "query GetAddresses", fail: 500 });
  await page.getByText("Delivery addresses").click();
  await expect(page.getByRole("button", { name: "Reload the page" })).toBeVisible();
  // This click needs the menu on screen beside the failed page. Once the page has loaded, the last
  // check expects the menu hidden again.
  await menu.getByRole("link", { name: "Account" }).click();
  await page.getByText("Delivery addresses").click();
  await expect(page.getByRole("button", { name: "Add an address" })).toBeVisible();
  await expect(menu).toBeHidden();
});

test("a slow answer does not bring back what has changed since", async ({ openAs, backEnd, page }) => {
  // Holds the first answer back after it was given.
  await page.addInitScript(() => {
    // Keeps the real fetch before it is replaced, since the replacement calls it for every
    // request.
    const { fetch } = window;
    window.fetch = async (...request) => {
      const answer = await fetch(...request);
      // The answer has already been read from the server at this point, so what is held back until
      // "release" is the state from before the orders were cancelled.
      if (String(request[1]?.body).includes("query Orders")) {
        await new Promise((resolve) => document.addEventListener("release", resolve));
        // Sets a sign 300 ms after the release, which leaves the page time to take in the late
        // answer. Without that wait the last toBeHidden could pass before the old data had
        // arrived.
        setTimeout(() => document.body.setAttribute("data-released", ""), 300);
      }
      return answer;
    };
  });
  await openAs("patient", "/medication");
  const mark = page.getByRole("link", { name: "Orders" }).locator("[data-notification-dot]");
  // Answers to "query Orders" are still held back here, so the mark must have come by another way
  // than those.
  await expect(mark).toBeVisible();
  const orders = await backEnd.rows("order", { patient_uid: "demo-patient" });
  for (const { id } of orders) await backEnd.update("order", id as number, { status: "CLIENT_CANCELLED" });
  await expect(mark).toBeHidden();

  await page.evaluate(() => document.dispatchEvent(new Event("release")));
  await expect(page.locator("[data-released]")).toBeVisible();
  await expect(mark).toBeHidden();
});

test("notices point at their sections one after the other, and do not come back once closed", async ({
  openAs,
  backEnd,
  page,
}) => {
  await backEnd.insert("notification", { notification_scope: "ORDERS", text: { en: "Follow parcels", fr: "Suivi" } });
  await backEnd.insert("notification", { notification_scope: "ACCOUNT", text: { en: "New settings", fr: "Options" } });
  await openAs("patient", "/home");
  const notice = page.getByRole("status");
  // A click fails if its locator matches two buttons, so the notices must show one at a time; the
  // second click waits for the next one.
  for (const _ of ["first", "second"]) await notice.getByRole("button", { name: "Close" }).click();
  // Polls because the writes may finish after the clicks. A reload before that could bring a
  // closed notice back.
  await expect.poll(() => backEnd.rows("patient_notification", { patient_uid: "demo-patient" })).toHaveLength(3);
  await backEnd.insert("notification", { notification_scope: "HOME", text: { en: "Open on Monday", fr: "Lundi" } });
  await page.reload();
  // A closed notice that returned would stand here with its own text and fail the check.
  await expect(notice).toContainText("Open on Monday");
});

test("the campaign that brought a patient here reaches their record once", async ({ openAs, backEnd, page }) => {
  // toContainEqual compares the whole entry, so page=2 must not be stored with the campaign.
  await openAs("patient", "/home?utm_source=clinic&page=2");
  // A function and not a value, so that poll reads the record anew at each try.
  const sources = async () => (await backEnd.row("patient", "demo-patient"))?.referral_sources;
  await expect.poll(sources).toContainEqual({ utm_source: "clinic", timestamp: expect.any(Number) });
  await page.goto("/home");
  // Waits for the patient's name, so that the second visit has had its chance to write before the
  // requests are counted.
  await expect(page.getByText("Hi Camille")).toBeVisible();
  const written = backEnd.requests().filter(({ body }) => body.includes("UpdatePatientReferralSources"));
  expect(written).toHaveLength(1);
});

test("somebody who left the pharmacy sees only the way back, and takes it", async ({ openAs, backEnd, page }) => {
  await openAs("droppedPatient", "/fr/commandes");
  await expect(page.getByRole("heading", { name: "Re-bonjour, Hugo" })).toBeVisible();
  await expect(page.getByRole("link", { name: "Commandes" })).toBeHidden();
  // The reactivation is carried out but the page never hears of it, so reaching the home page must
  // not depend on that answer.
  backEnd.disturb({ match: "mutation ReactivateAccount", loseAnswer: true });
  await page.getByRole("button", { name: "Réactiver mon compte" }).click();
  await expect(page).toHaveURL("/fr/accueil");
  await expect(page.getByRole("link", { name: "Commandes", exact: true })).toBeVisible();
});

test("somebody who is dropped in the middle of something is led to the way back", async ({ openAs, backEnd, page }) => {
  await openAs("patient", "/home");
  // Matches "Orders" alone or after a prefix such as "Needs your attention: ", because the link
  // may or may not be marked at this moment. A name like "All Orders" doesn't match.
  await page.getByRole("link", { name: /(^|: )Orders$/ }).click();
  await page.getByRole("link", { name: /#4008/ }).click();
  await page.getByRole("button", { name: "Edit" }).last().click();
  await page.getByRole("checkbox", { name: "Pantoprazole 40 mg" }).check();
  // Drops the patient while a ticked box is still unsaved; the way back has to appear without a
  // reload.
  await backEnd.update("patient", "demo-patient", { dropped: true });
  await page.getByRole("button", { name: "Reactivate my account" }).click();
  await expect(page).toHaveURL("/home");
  await page.getByRole("link", { name: /(^|: )Orders$/ }).click();
  await expect(page.getByRole("link", { name: /#4008/ })).toBeVisible();
});

test("staff acting as a patient leave no trace and return to where they came from", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Together with utm_source in the address below, this gives the page something to ask for and
  // something to write. Without them the empty list at the end would prove little.
  await backEnd.insert("notification", { notification_scope: "HOME", text: { en: "Notice", fr: "Avis" } });
  await openForStaff(backEnd, "patient");
  await openAs("patient", "/home?utm_source=campaign");
  // Notices are asked for together with what marks the menu.
  await page.getByRole("link", { name: "Consultations" }).locator("[data-notification-dot]").waitFor();
  await expect(page.getByRole("button", { name: "Stop showing" })).toBeHidden();
  // The value is written as JSON, hence the quotes within the quotes.
  await page.evaluate(() => sessionStorage.setItem("parentSessionPathname", '"/admin/orders"'));
  await page.getByRole("button", { name: "← Go Back" }).click();
  await expect(page).toHaveURL(/\/admin/);

  const operations = backEnd.requests().map(({ body }) => body);
  expect(operations.filter((body) => /GetActiveNotification|UpdatePatientReferralSources/.test(body))).toEqual([]);
});

test("the way back to the staff's pages takes nothing half-typed away without a question", async ({
  openAs,
  backEnd,
  context,
  page,
}) => {
  await openForStaff(backEnd, "patient");
  await openAs("patient", "/home");
  // A page of the same browser context shares the session, so going back from the first one puts
  // at risk what is typed in this one.
  const other = await context.newPage();
  await other.goto("/account/profile/demo-patient/family-doctor");
  const field = other.getByRole("textbox").first();
  await field.fill("Tremblay");
  // The wait for the dialog runs alongside the click and starts before it. An open dialog blocks
  // the page, so a click awaited by itself would hang on an answer that nobody gives.
  const goBack = (answer: "accept" | "dismiss", from = page) =>
    Promise.all([
      from.waitForEvent("dialog").then(async (dialog) => {
        expect(dialog.message()).toContain("will be lost");
        await dialog[answer]();
      }),
      from.getByRole("button", { name: "← Go Back" }).click(),
    ]);
  await goBack("dismiss");
  // After a refusal the button must be ready for another try, and the typed text still be in its
  // field.
  await expect(page.getByRole("button", { name: "← Go Back" })).toBeEnabled();
  await expect(field).toHaveValue("Tremblay");
  // This time the question is answered from the page that holds the text, and accepting it leads
  // away.
  await goBack("accept", other);
  await expect(other).toHaveURL(/\/admin/);
});

test("staff find the way back on a phone too, and where the patient's menu is empty", async ({
  openAs,
  backEnd,
  page,
}) => {
  // A dropped patient gets no link to the orders, so the button must be reachable without the
  // usual menu.
  await openForStaff(backEnd, "droppedPatient");
  await page.setViewportSize(phone);
  await openAs("droppedPatient", "/fr/accueil");
  await expect(page.getByRole("button", { name: "← Revenir en arrière" })).toBeVisible();
});

test("a page is shown whose data comes while it still moves in", async ({ openAs, page }) => {
  await openAs("patient", "/account/insurances");
  await page.getByRole("link", { name: "Régime d’assurance médicaments du Québec" }).first().click();
  // The button shows that the data has come; counting earlier could find zero before the page had
  // begun to move in.
  await page.getByRole("button", { name: "Replace" }).waitFor();
  // Ionic puts this class on a page that is waiting for its transition. Left behind, it would keep
  // a loaded page out of sight.
  await expect(page.locator(".ion-page-invisible")).toHaveCount(0);
});
