/*
 * Drives the consultation pages in a browser, against a back end whose rows the tests can read and
 * change and whose answers they can hold back or make fail. The tests compare what the patient
 * sees with what the tables hold, because a page can look right while the row is wrong, and the
 * other way round. Disturbances are set up before the press that sends the request, and ids are
 * read from the address before a step leaves the page.
 */
import { expect, test } from "~/tests/fixtures";

test("a patient asks for a consultation, follows it and withdraws it", async ({ openAs, backEnd, page }) => {
  await openAs("patient", "/consultations");
  await page.getByRole("button", { name: "Get a consultation" }).click();
  await page.getByRole("button", { name: "Eczema" }).click();
  // The questionnaire stands in a frame, so its fields are found only through a frame locator.
  const questionnaire = page.frameLocator("#leomed");
  await questionnaire.getByRole("textbox").first().fill("It itches");
  // Set before the press below, which sends the mutation. Though its answer is lost, the request
  // must turn up in the list as waiting for review.
  backEnd.disturb({ match: "mutation SetFormConsultationFormCompletedAt", loseAnswer: true });
  await questionnaire.getByRole("button").press("Enter");

  await page.getByRole("link", { name: /Eczema.*Pharmacist review/ }).click();
  await expect(page.locator("[aria-current=step]")).toContainText("Pharmacist review");
  // The last part of the path is the row's id: "/consultations/abc" gives "abc". It is kept for
  // the check at the end, when the page is back at the list.
  const id = page.url().split("/").at(-1) ?? "";
  // The first attempt fails outright: the patient sees the error and stays on the page, so
  // `cancel` can be run again from the same button.
  backEnd.disturb({ match: "mutation CancelConsultation", fail: 500 });
  const cancel = async () => {
    await page.getByRole("button", { name: "Cancel my request" }).click();
    await page.getByRole("button", { name: "Continue" }).click();
  };
  await cancel();
  await expect(page.getByText("An error has occurred.")).toBeVisible();
  // Now only the answer goes missing. The patient must still land on the list, with the request
  // gone from it and the row cancelled.
  backEnd.disturb({ match: "mutation CancelConsultation", loseAnswer: true });
  await cancel();
  await expect(page).toHaveURL("/consultations");
  await expect(page.getByRole("link", { name: /Eczema/ })).toHaveCount(0);
  expect(await backEnd.row("form_consultation", id)).toMatchObject({ cancelled_at: expect.any(Date) });
});

test("answers reach the pharmacy, though the network goes with the last press and the window is closed", async ({
  openAs,
  backEnd,
  page,
  context,
}) => {
  const report = "mutation SetFormConsultationFormCompletedAt";
  // Finds the program by its English label, then asks whether the patient has a consultation in it
  // with a completion time. The result is falsy both when there is no such row and when the row is
  // still unfinished.
  const isRecorded = async (label: string) => {
    const [program] = await backEnd.rows("config_consultation_program", { label_en: label });
    const consultations = await backEnd.rows("form_consultation", { program_id: program!.id });
    return consultations.some((row) => row.account_uid === "demo-patient" && row.form_completed_at);
  };
  // Fills in the questionnaire while the report of its completion is held, and returns the
  // function that releases the report. The status in the frame shows that the answers were taken
  // there, although the back end hasn't recorded them yet.
  const answer = async (label: string) => {
    await page.getByRole("button", { name: "Get a consultation" }).click();
    await page.getByRole("button", { name: label }).click();
    await page.frameLocator("#leomed").getByRole("textbox").first().fill("It itches");
    const letGo = backEnd.hold(report, { fail: 500 });
    await page.frameLocator("#leomed").getByRole("button").press("Enter");
    await expect(page.frameLocator("#leomed").getByRole("status")).toBeVisible();
    return letGo;
  };

  await openAs("patient", "/consultations");
  // The second pair of parentheses releases the held report at once, so this first round tests the
  // failure and the repeat without closing anything.
  (await answer("Eczema"))();
  await expect(page.getByText("Your answers were sent")).toBeVisible();
  // The page tries again by itself.
  await expect(page.getByRole("link", { name: /Eczema.*Pharmacist review/ })).toBeVisible();

  // This report stays held, so the modal still counts as unsaved and asks before it closes. "Keep
  // going" turns the closing down.
  const letGo = await answer("Nausea and vomiting");
  await page.getByRole("button", { name: "Close" }).click();
  await page.getByRole("button", { name: "Keep going" }).click();
  // The wait begins before the page is closed, since the dialog could otherwise appear before
  // anything listens for it. With `runBeforeUnload`, `close` doesn't wait until the page is really
  // gone.
  const question = page.waitForEvent("dialog");
  await page.close({ runBeforeUnload: true });
  expect((await question).type()).toBe("beforeunload");
  // Checked while the report is still held: it shows that a completion found later was recorded
  // after the window was closed.
  expect(await isRecorded("Nausea and vomiting")).toBe(false);
  await (await question).accept();
  letGo();
  // A new page in the same context shares the storage of the closed one. Polling is needed because
  // the report goes out some time after the page has loaded.
  const next = await context.newPage();
  await next.goto("/home");
  await expect.poll(() => isRecorded("Nausea and vomiting")).toBe(true);
});

test("news mark the menu until the patient has read them, and what is put away moves to the history", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/consultations");
  const menuEntry = page.getByRole("link", { name: "Consultations" }).first();
  const mark = menuEntry.locator("[data-notification-dot]");
  await expect(mark).toBeVisible();
  await page.getByRole("link", { name: "History" }).click();
  await expect(page.getByRole("link", { name: /Flu season/ })).toBeVisible();
  // The counterpart of the last check in this test: the infection isn't in the history until its
  // order has been confirmed.
  await expect(page.getByRole("link", { name: /Urinary tract infection/ })).toHaveCount(0);
  await page.goBack();

  await page.getByRole("link", { name: /Urinary tract infection/ }).click();
  await expect(page.getByText("All you have to do is")).toBeVisible();
  await expect(mark).toBeHidden();
  const issued = new URL(page.url()).pathname.split("/").at(-1)!;
  await page.getByRole("button", { name: "Confirm my order" }).click();
  await expect(page).toHaveURL("/orders");
  // Polled, because the row may change after the address does. The null `cancelled_at` tells
  // putting away from withdrawing, which would also take the request off the list.
  await expect
    .poll(() => backEnd.row("form_consultation", issued))
    .toMatchObject({ dismissed_by_patient: true, cancelled_at: null });

  const [waiting] = await backEnd.rows("form_consultation", {
    account_uid: "demo-patient",
    prescription_status: "READY_FOR_ANALYSIS",
  });
  const id = String(waiting?.id);
  const read = () => backEnd.row("form_consultation", id);
  // A decision reaches the menu with the next step, and an open consultation as soon as somebody looks at it again.
  await backEnd.update("form_consultation", id, { prescription_status: "NOT_ISSUED" });
  await page.getByRole("link", { name: "Medication" }).first().click();
  await expect(mark).toBeVisible();
  await menuEntry.click();
  await page.locator(`a[href$="${id}"]`).click();
  await expect(mark).toBeHidden();
  // The time of the first reading, kept so that the next decision can be shown to renew it.
  const seen = (await read())!.notification_last_seen_at;
  await backEnd.update("form_consultation", id, { prescription_status: "ISSUED" });
  // The tab is never really hidden in the test, so the event is sent by hand to stand for somebody
  // coming back to it.
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect(page.getByText("All you have to do is")).toBeVisible();
  // The mark alone wouldn't prove this: it was already hidden before the second decision, so the
  // new time in the row is what shows that the decision counts as read.
  await expect.poll(async () => (await read())!.notification_last_seen_at).not.toEqual(seen);
  await expect(mark).toBeHidden();

  await page.goto("/consultations");
  await page.getByRole("link", { name: "History" }).click();
  await expect(page.getByRole("link", { name: /Urinary tract infection.*Prescription issued/ })).toBeVisible();
});

test("staff who look at a patient's pages leave the mark for the patient", async ({ openAs, backEnd, page }) => {
  const [decided] = await backEnd.rows("form_consultation", {
    account_uid: "demo-patient",
    prescription_status: "READY_FOR_ANALYSIS",
  });
  const id = String(decided?.id);
  // A decision with no time of reading is unread news; any later value in that field would come
  // from the visit below.
  await backEnd.update("form_consultation", id, { prescription_status: "ISSUED", notification_last_seen_at: null });
  const { claims } = (await backEnd.signIn.getUser("demo-patient")) ?? {};
  // The patient's own claims are spread in, so the two that mark a staff session are added to
  // them. This happens before `openAs`, so that the session starts with them.
  await backEnd.setClaims("patient", { ...claims, parentAdmin: true, parentUid: "demo-staff" });
  await openAs("patient", `/consultations/${id}`);
  await expect(page.getByText("All you have to do is")).toBeVisible();
  // What follows in the same page is sent later.
  await page.getByRole("link", { name: "Medication" }).first().click();
  // The row is read only after this move within the app, to give a late write the chance to show
  // itself.
  await expect(page).toHaveURL("/medication");
  expect(await backEnd.row("form_consultation", id)).toMatchObject({ notification_last_seen_at: null });
});

// Runs one test for both tables: `waiting` finds a row that can still be withdrawn, and `decided`
// is what the pharmacist writes into it.
for (const [table, waiting, decided] of [
  ["form_consultation", { prescription_status: "READY_FOR_ANALYSIS" }, { prescription_status: "NOT_ISSUED" }],
  ["follow_up", { status: "ACTIVE" }, { status: "COMPLETED", completed_at: new Date() }],
] as const) {
  test(`a ${table} that a pharmacist has decided on meanwhile can no longer be withdrawn`, async ({
    openAs,
    backEnd,
    page,
  }) => {
    const [request] = await backEnd.rows(table, { account_uid: "demo-patient", ...waiting });
    const id = String(request?.id);
    await openAs("patient", `/consultations/${id}`);
    await page.getByRole("button", { name: "Cancel my request" }).click();
    // The decision falls between the question and its confirmation, while the page still offers to
    // withdraw the request. The attempt must leave the row uncancelled and take the button away.
    await backEnd.update(table, id, decided);
    await page.getByRole("button", { name: "Continue" }).click();
    await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
    await expect(page.getByRole("button", { name: "Cancel my request" })).toHaveCount(0);
    expect(await backEnd.row(table, id)).toMatchObject({ cancelled_at: null });
  });
}

test("a follow-up is answered on its platform and put away, another one withdrawn", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/consultations");
  await page.getByRole("link", { name: /Hypertension.*To be completed/ }).click();
  await page.getByRole("button", { name: "Complete the questionnaire" }).click();
  const questionnaire = page.frameLocator("#empego");
  await questionnaire.getByRole("textbox").fill("Fine");
  // A press by mouse goes past what stands in a frame that is still sliding in.
  await questionnaire.getByRole("button").press("Enter");
  await expect(questionnaire.getByRole("status")).toBeVisible();
  await page.getByRole("button", { name: "Close" }).click();

  const id = new URL(page.url()).pathname.split("/").at(-1)!;
  // The whole row is copied before it is put away, to be compared below.
  const followUp = await backEnd.row("follow_up", id);
  await page.getByRole("button", { name: "Do not display anymore" }).click();
  await expect(page).toHaveURL("/consultations");
  await expect(page.getByRole("link", { name: /Cholesterol/ })).toBeVisible();
  await expect(page.getByRole("link", { name: /Hypertension/ })).toHaveCount(0);
  // `toEqual` compares every field, unlike `toMatchObject`, so this fails if putting away touches
  // more than the flag and the time of the update.
  expect(await backEnd.row("follow_up", id)).toEqual({
    ...followUp,
    dismissed_by_patient: true,
    updated_at: expect.any(Date),
  });

  await page.getByRole("link", { name: /Cholesterol/ }).click();
  await page.getByRole("button", { name: "Cancel my request" }).click();
  const other = new URL(page.url()).pathname.split("/").at(-1)!;
  await page.getByRole("button", { name: "Continue" }).click();
  await expect(page).toHaveURL("/consultations");
  expect(await backEnd.row("follow_up", other)).toMatchObject({ cancelled_at: expect.any(Date) });
});

test("who comes by a link gets back to the list, and asks for a consultation only once it is known who they are", async ({
  openAs,
  backEnd,
  page,
}) => {
  const followUp = {
    account_uid: "demo-empty-patient",
    external_id: "1",
    status: "DRAFT",
    url: "http://localhost:8085/",
  };
  // A cancelled draft is a case of its own: its status is still "DRAFT", yet `cancelled_at` keeps
  // it out of what is to be completed, so the label for that must not appear.
  const { id } = await backEnd.insert("follow_up", { ...followUp, cancelled_at: new Date().toISOString() });
  // Without a birthday, personal information is missing, and the button at the end leads to the
  // patient's details instead of the programs.
  await backEnd.update("patient", "demo-empty-patient", { birthday: null });
  await openAs("emptyPatient", "/fr/consultations/lost");
  await page.getByRole("link", { name: "Vos consultations" }).click();
  await expect(page).toHaveURL("/fr/consultations");
  await page.goto(`/fr/consultations/${id}`);
  await expect(page.getByRole("heading", { name: "Empego program" })).toBeVisible();
  await expect(page.getByText("À compléter")).toHaveCount(0);
  await expect(page.locator("[aria-current=step]")).toContainText("Consultation annulée");
  await page.getByRole("button", { name: "Ne plus afficher" }).click();

  await expect(page).toHaveURL("/fr/consultations");
  await expect(page.getByText("Tout est sous contrôle!")).toBeVisible();
  await expect(page.getByRole("link", { name: "Historique" })).toBeVisible();
  await page.getByRole("button", { name: "Obtenir une consultation" }).click();
  await expect(page).toHaveURL(/demo-empty-patient/);
});
