/*
 * Plays staff who leave their desk, in a real browser, and checks what is saved, what is shown and
 * when they are signed out. Most tests take over the page's clock before they open a page, wait
 * until an activity is stored, and then jump ahead instead of waiting. The back end fixture holds
 * requests back and reads rows, which shows whether saving came before signing out. The last two
 * tests leave the clock alone and change what tabs share: the stored activity, a lock and a
 * message.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "~/tests/fixtures";
import { isSignedOut } from "~/tests/isSignedOut";
import { rememberUser } from "~/tests/rememberUser";

const minute = 60_000;
/**
 * The client whose file is opened. The staff member at work is `demo-staff`, the key under which
 * the activity is stored.
 */
const uid = "demo-empty-patient";

/** It comes after the page. */
const hasClock = (page: Page) =>
  expect.poll(() => page.evaluate(() => localStorage.getItem("last-activity"))).not.toBeNull();

/**
 * Presses a key that types nothing, so that the idle time counts from here, then jumps by the
 * whole delay. The warning is up afterwards, and the time to return has only begun.
 */
async function goAway(page: Page) {
  // However long a busy machine took for what came before.
  await page.keyboard.press("Shift");
  // Fires each due timer at most once, so a timer that the warning sets still lies ahead.
  await page.clock.fastForward(15 * minute);
}

/**
 * Leaves the dialog filled but not submitted, and returns it for later checks. The button is found
 * by its English name, the dialog and its fields by French ones.
 */
async function beginCall(page: Page) {
  await page.getByRole("button", { name: "Introduction Call", exact: true }).click();
  const call = page.getByRole("dialog", { name: /Appel d’introduction: U-/ });
  await call.getByLabel("Nom du contact").fill("Léa Morin");
  await call.getByRole("textbox", { name: "Notes" }).fill("Deux");
  return call;
}

// Goes away twice. The first time everything is saved and a movement ends the warning, with the
// focus still in the notes: "Deux" becomes "Deux chats". The second time the save is held back, so
// the farewell has to stay until it is let go.
test("a call half filled is saved while nobody is there, and whoever comes back in time goes on typing", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Comes before the page is opened, so that the page's timers and dates run on the clock that the
  // test moves.
  await page.clock.install();
  await openAs("staff", `/admin/clients/${uid}`);
  await page.getByPlaceholder("Add a note").fill("Called");
  const call = await beginCall(page);
  await hasClock(page);
  const readNote = async () => (await backEnd.row("patient", uid))?.intro_call_note;

  await goAway(page);
  await expect(page.getByText("You have been inactive for 15 minutes.")).toBeVisible();
  // Saving starts along with the warning but takes a moment to arrive, hence the polling.
  await expect.poll(readNote).toBe("Deux");
  const readNotes = async () => (await backEnd.rows("note")).map(({ note }) => note);
  // The note that was never sent is stored with an ellipsis. The end of the test checks that the
  // bare text wasn't added as well.
  await expect.poll(readNotes).toContain("Called…");
  // Half an address isn't one.
  expect(await backEnd.rows("address", { patient_uid: uid })).toEqual([]);

  // A movement and not a key, because a key pressed during the warning is swallowed and its letter
  // would be missing.
  await page.mouse.move(200, 200);
  await expect(page.getByText("You have been inactive for 15 minutes.")).toBeHidden();
  await page.keyboard.type(" chats");
  await expect(call.getByRole("textbox", { name: "Notes" })).toHaveValue("Deux chats");
  await expect(call.getByLabel("Nom du contact")).toHaveValue("Léa Morin");

  const letGo = backEnd.hold("UpdatePatientIntroductionCall");
  await goAway(page);
  await page.clock.fastForward(5_000);
  await expect(page.locator("dialog")).toBeVisible();
  // Escape would normally close a modal dialog; this one has to withstand it while the save is
  // pending.
  await page.keyboard.press("Escape");
  await expect(page.locator("dialog")).toBeVisible();
  letGo();
  await isSignedOut(page);
  // Read once, without polling: signing out waits for the save, so the row must be complete by
  // now.
  expect(await readNote()).toBe("Deux chats");
  expect(await readNotes()).not.toContain("Called");
});

test("a price quote half done is saved while nobody is there, but not over a colleague's words", async ({
  openAs,
  backEnd,
  page,
}) => {
  const { id } = await backEnd.insert("price_quote", { email: "mia@example.com", quote_items: "[]" });
  await backEnd.insert("price_quote_line_item", { price_quote_id: id, din: "02247162", name: "Crestor" });
  const readNote = async () => (await backEnd.row("price_quote", Number(id)))?.note;
  await page.clock.install();
  await openAs("staff", `/admin/price-quotes/Q-${id}`);
  const note = page.getByRole("main").getByRole("textbox").first();
  await note.fill("The generic");
  await hasClock(page);
  const letGo = backEnd.hold("mutation UpdatePriceQuote(");
  await goAway(page);
  // Whoever is back before that has ended would lose what they type.
  await expect(page.locator("main [inert] textarea")).toHaveCount(1);
  letGo();
  await expect.poll(readNote).toBe("The generic");

  await page.mouse.move(200, 200);
  await expect(page.getByText("You have been inactive for 15 minutes.")).toBeHidden();
  await note.fill("The generic is cheaper");
  // Changes the row behind the page's back, so the page still holds the older note when it saves
  // at the next absence.
  await backEnd.update("price_quote", Number(id), { note: "No generic" });
  await goAway(page);
  // Two jumps, because a timer set as a result of the first can only fall due in the second.
  await page.clock.fastForward(5_000);
  await page.clock.fastForward(5_000);
  await isSignedOut(page);
  expect(await readNote()).toBe("No generic");
});

test("staff who act as a client are signed out like at their own pages", async ({ openAs, backEnd, page }) => {
  const { claims } = (await backEnd.signIn.getUser("demo-patient")) ?? {};
  // Keeps the claims the patient already has and adds those of a staff member acting for them.
  await backEnd.setClaims("patient", { ...claims, parentAdmin: true, parentUid: "demo-staff" });
  await page.clock.install();
  await openAs("patient", "/home");
  await expect(page.getByText("Hi Camille")).toBeVisible();
  await hasClock(page);
  await goAway(page);
  await expect(page.getByText("You have been inactive for 15 minutes.")).toBeVisible();
  await page.clock.fastForward(5_000);
  await page.clock.fastForward(5_000);
  await isSignedOut(page);
});

test("a page that is opened the next morning shows nothing, and first lets the others save", async ({
  openAs,
  backEnd,
  context,
  page,
}) => {
  await openAs("staff", `/admin/clients/${uid}`);
  await beginCall(page);
  await hasClock(page);
  await page.evaluate(() => {
    const activities = JSON.parse(localStorage.getItem("last-activity")!);
    // Nine hours back, far beyond the delay of 15 minutes. The first tab doesn't notice this by
    // itself; it hears of the end from the second.
    activities["demo-staff"].time -= 9 * 3_600_000;
    localStorage.setItem("last-activity", JSON.stringify(activities));
  });
  const other = await context.newPage();
  await other.goto("/admin/clients");
  await isSignedOut(other);
  await isSignedOut(page);
  expect((await backEnd.row("patient", uid))?.intro_call_note).toBe("Deux");
  // The list's query was never sent, so the late tab didn't get as far as showing its page.
  expect(backEnd.requests().filter(({ body }) => body.includes("query Clients("))).toEqual([]);
});

test("whoever has signed in anew isn't signed out by a tab that was still saving", async ({
  openAs,
  pharmacy,
  context,
  page,
}) => {
  await openAs("staff", "/admin/clients");
  await hasClock(page);
  await page.evaluate(() => {
    // The callback's promise never settles, so the lock is kept as long as the page lives, like a
    // save that doesn't end.
    void navigator.locks.request("last-saves", { mode: "shared" }, () => new Promise(() => {}));
    // A channel doesn't hear its own messages, but other channel objects in the same page do, so
    // the page's clock receives this one.
    new BroadcastChannel("sessionState").postMessage("demo-staff:gone");
  });
  await expect(page.locator("dialog")).toBeVisible();
  await rememberUser(await context.newPage(), pharmacy, "staff");
  await expect(page.locator("dialog")).toBeHidden();
  await page.reload();
  await expect(page.getByRole("heading", { name: "Clients" })).toBeVisible();
});
