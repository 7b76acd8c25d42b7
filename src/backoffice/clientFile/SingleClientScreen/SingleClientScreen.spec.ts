/*
 * Drives the client file in a browser as a member of staff, and checks both what the page shows
 * and what the back end has stored. Several tests change a row through backEnd while the page is
 * open, to play a colleague who works on the same client. Others disturb or abort a request to see
 * what is left after a failure. Each test opens its own page with openAs, after preparing the rows
 * which must differ from the start.
 */
import { expect, test } from "~/tests/fixtures";

// Follows one visit from a child's file to that of a relative, so the later steps depend on the
// earlier ones.
test("the file shows the tabs that its client has, as they are now, and leads through the family", async ({
  openAs,
  backEnd,
  page,
}) => {
  const heading = page.getByRole("heading", { level: 1 }).first();
  const tabs = page.locator("#menu").getByRole("link");
  await openAs("staff", "/admin/clients/demo-child?lang=en");
  // The bare address of a file redirects to its first tab.
  await expect(page).toHaveURL(/\/demo-child\/medication/);
  // Orders, addresses and credit cards are missing because the child is a dependent without
  // orders.
  await expect(tabs).toHaveText(["Medication", "Insurance", "Transfers", "Documents"]);
  await expect(page.getByRole("heading", { name: "Consent", exact: true })).toBeVisible();

  // A colleague writes the name down as it should be.
  await backEnd.update("patient", "demo-child", { first_name: "Zoé-Anne" });
  // No reload comes before this: the open page has to take up the change by itself.
  await expect(heading).toContainText("Zoé-Anne Bouchard");

  // A tab which the client lacks has no route either, so its address leads to the not-found page
  // within the file, whose heading stays.
  await page.goto("/admin/clients/demo-child/addresses");
  await expect(page.getByRole("heading", { name: "Oh!" })).toBeVisible();
  await expect(heading).toContainText("Zoé-Anne Bouchard");

  const note = page.getByPlaceholder("Add a note");
  await note.fill("Hates needles");
  await page.getByRole("button", { name: "Send", exact: true }).click();
  await expect(page.getByRole("listitem").filter({ hasText: "Hates needles" })).toBeVisible();
  // The note and its link to the account are separate rows, joined by note_id, so both are looked
  // up.
  const [stored] = await backEnd.rows("note", { note: "Hates needles" });
  expect(await backEnd.rows("patient_note", { note_id: stored?.id })).toMatchObject([{ account_uid: "demo-child" }]);
  // Above the others also for somebody whose mouse rests on them.
  await note.fill("Comes with her mother");
  // The mouse stays on the older note while the new one is sent from the keyboard; a click on the
  // button would move it away.
  await page.getByRole("listitem").filter({ hasText: "Hates needles" }).hover();
  await note.press("Tab");
  await page.keyboard.press("Enter");
  await expect(
    page.locator("li", { hasText: "Comes with" }).locator("~ li", { hasText: "Hates needles" }),
  ).toBeVisible();
  // Left unsent on purpose: the next client's file must open with an empty field.
  await note.fill("Is afraid of dogs");

  await page.getByRole("link", { name: "Camille Bouchard" }).click();
  await expect(heading).toHaveText(/^U-1001 \/ Camille Bouchard/);
  await expect(note).toHaveValue("");
  // What she has withdrawn herself waits for nobody.
  await expect(page.getByText("C-5 - ")).toBeVisible();
  await expect(page.getByText("C-9 - ")).toHaveCount(0);
  await expect(tabs).toHaveCount(7);
  // The second press is on the tab already open. It must scroll down to the menu again, although
  // the route stays the same, and "#menu" must be gone from the address each time.
  for (const _press of [1, 2]) {
    await page.evaluate(() => window.scrollTo(0, 0));
    await tabs.getByText("Orders").click();
    await expect.poll(() => page.evaluate(() => window.scrollY)).toBeGreaterThan(0);
    await expect(page).toHaveURL(/\/demo-patient\/orders$/);
  }
  // Exactly one tab may be marked as current; a second match would fail this check.
  await expect(tabs.and(page.locator("[aria-current]"))).toHaveText("Orders");
});

test("staff read what a client has answered, and what nobody has asked yet", async ({ openAs, backEnd, page }) => {
  const uid = "demo-empty-patient";
  // Null means that nobody has asked, false that the client said no. The page must tell them
  // apart: "Unknown" for the allergies, "No health conditions" for the other.
  await backEnd.update("patient", uid, { has_allergies: null, has_health_conditions: false });
  // One consent refused and one given, so that a mix-up of the two would show.
  await backEnd.insert("consent", {
    patient_uid: uid,
    has_consented_to_share_with_other_professionals: false,
    has_consented_for_close_person_access: true,
  });
  await openAs("staff", `/admin/clients/${uid}?lang=en`);
  // Steps from a heading to its parent element, which holds the answer as well.
  const below = (name: string) => page.getByRole("heading", { name, exact: true }).locator("..");
  await expect(below("Allergies")).toContainText("Unknown");
  await expect(below("No health conditions")).toBeVisible();
  await expect(below("Sharing of medical records with Orpix-affiliated pharmacists")).toContainText("Refused");
  await expect(below("Authorization of access to medical records for a close person")).toContainText("Accepted");
  await expect(page.getByRole("row", { name: "Preferred language" })).toContainText("French");
});

test("a client without any preferences gets some; a failed save keeps what was chosen", async ({
  openAs,
  backEnd,
  page,
}) => {
  const uid = "demo-business";
  // Starts from null and not from empty lists, so the form has to cope with a client who has no
  // preferences object at all.
  await backEnd.update("patient", uid, { communication_preferences: null });
  await openAs("staff", `/admin/clients/${uid}?lang=en`);
  await expect(page.getByText("B2B")).toBeVisible();
  const edit = page.getByRole("button", { name: "Edit", exact: true });
  const save = page.getByRole("button", { name: "Save" });
  await edit.click();
  // Nothing has been changed yet, so there is nothing to save.
  await expect(save).toBeDisabled();
  // A period without a method isn't enough: the form asks for the missing field instead of saving.
  await page.getByRole("button", { name: "In the evening" }).click();
  await save.click();
  await expect(page.getByRole("alert")).toHaveText("This field is required");

  await page.getByRole("button", { name: "SMS" }).click();
  // Fails the first save on the server's side. The second press then goes through without any
  // choice being made anew, which shows that the form kept them.
  backEnd.disturb({ match: "mutation UpdatePatient", fail: 500 });
  await save.click();
  await expect(page.getByText("An unexpected error occurred!")).toBeVisible();
  await save.click();
  await expect(page.getByRole("dialog")).toBeHidden();
  await expect(page.getByRole("row", { name: "Communication preferences" })).toContainText("SmsNight");
  // "In the evening" is the label of the stored period "night".
  expect(await backEnd.row("patient", uid)).toMatchObject({
    communication_preferences: { methods: ["sms"], periods: ["night"] },
  });

  // It opens with what a colleague has chosen since.
  await backEnd.update("patient", uid, { communication_preferences: { methods: ["email"], periods: [] } });
  await expect(page.getByRole("row", { name: "Communication preferences" })).toContainText("Email");
  await edit.click();
  await expect(page.getByRole("button", { name: "SMS" })).toHaveAttribute("aria-pressed", "false");
});

test("a client is dropped with reasons, comes back, and then depends on somebody else", async ({
  openAs,
  backEnd,
  page,
}) => {
  const uid = "demo-call-begun";
  await openAs("staff", `/admin/clients/${uid}?lang=en`);
  const status = page.getByRole("dialog", { name: "Status" });
  // The button that opens the status dialog bears the present status as its name, which is why it
  // is looked up as "Complete" here and as "Drop" further down.
  await page.getByRole("button", { name: "Complete" }).click();
  await status.getByRole("button", { name: "Drop" }).click();
  const reasons = page.getByRole("dialog", { name: "Drop Reason" });
  await reasons.getByRole("checkbox", { name: "Too expensive" }).check();
  await reasons.getByRole("checkbox", { name: "Missing feature" }).check();
  // Spaces alone don't count as a note.
  await reasons.getByRole("textbox").fill("   ");
  await reasons.getByRole("button", { name: "Submit" }).click();
  await expect(reasons.getByText("Please add a note")).toBeVisible();
  await reasons.getByRole("textbox").fill("No insulin pumps ");
  // The server's answer gets lost on the way. The dialogs must close all the same, and the checks
  // below find the drop on file with a single note.
  backEnd.disturb({ match: "mutation SetStatusDrop", loseAnswer: true });
  await reasons.getByRole("button", { name: "Submit" }).click();

  await expect(reasons).toBeHidden();
  await expect(status).toBeHidden();
  await expect(page.getByText("Too expensive, Missing feature")).toBeVisible();
  await expect(page.getByText("No insulin pumps")).toBeVisible();
  expect(await backEnd.row("patient", uid)).toMatchObject({ status: "DROP", dropped: true, deleted_at: null });
  // Reasons are stored as keys and not as labels, together with the status from which the client
  // was dropped.
  expect(await backEnd.rows("patient_note", { account_uid: uid, type: "DROP_REASON" })).toMatchObject([
    { detail: { reasons: ["too_expensive", "missing_feature"], initialStatus: "COMPLETE" } },
  ]);
  // The note keeps its trailing space: it is checked for being blank, but stored as typed.
  expect(await backEnd.rows("note", { note: "No insulin pumps ", author_uid: "demo-staff" })).toHaveLength(1);

  // What counts is what stood there when the choices were opened.
  await page.getByRole("button", { name: "Drop" }).click();
  // The status on file follows from these flags: with both false the row reads ONBOARDING. The
  // dialog was opened on DROP, so the choice below is refused and the colleague's change stays.
  await backEnd.update("patient", uid, { dropped: false, onboarded: false });
  await expect(page.getByRole("button", { name: "Onboarding" })).toBeVisible();
  await status.getByRole("button", { name: "Complete" }).click();
  await expect(page.getByText("Somebody else has changed this meanwhile. On file now: Onboarding")).toBeVisible();
  expect(await backEnd.row("patient", uid)).toMatchObject({ status: "ONBOARDING" });
  // Now the client is dropped and has a deletion date too; coming back must clear that date as
  // well.
  await backEnd.update("patient", uid, { dropped: true, deleted_at: new Date() });
  await page.getByRole("button", { name: "Drop" }).click();
  await status.getByRole("button", { name: "Complete" }).click();
  await expect(status).toBeHidden();
  expect(await backEnd.row("patient", uid)).toMatchObject({ status: "COMPLETE", deleted_at: null });

  await page.getByRole("button", { name: "Complete" }).click();
  await status.getByRole("button", { name: "Dependent" }).click();
  const owner = page.getByRole("dialog", { name: "Set Account Dependency" });
  await owner.getByRole("combobox").fill("Julien");
  // The list stands outside of both boxes, which stay open.
  await page.getByRole("option", { name: "julien@example.com" }).click();
  await owner.getByRole("button", { name: "Submit" }).click();
  await expect(page.getByRole("heading", { name: "Dependent of" })).toBeVisible();
  await expect(page.getByRole("link", { name: /^Julien/ })).toBeVisible();
});

test("a dependent gets an account at an address that nobody else has", async ({ openAs, backEnd, page }) => {
  // This one had an account before.
  await backEnd.signIn.createUser({ uid: "demo-adult", email: "marc@example.com", password: "garden-gate" });
  await backEnd.update("patient", "demo-adult", { email: "marc@example.com" });
  await openAs("staff", "/admin/clients/demo-patient?lang=en");
  const dependent = page.getByRole("link", { name: "Marc Bouchard" });
  await page.getByRole("button", { name: "Delete dependent Marc Bouchard" }).click();
  // This address belongs to another account. The dialog stays open after the refusal, so a
  // different one can be entered right away.
  await page.getByRole("textbox", { name: "Email" }).fill("julien@example.com");
  await page.getByRole("button", { name: "Confirm" }).click();
  await expect(page.getByText("An account already exists with the email.")).toBeVisible();
  await page.getByRole("textbox", { name: "Email" }).fill("marc@example.com");
  await page.getByRole("button", { name: "Confirm" }).click();
  await expect(page.getByRole("dialog")).toBeHidden();
  await expect(dependent).toBeHidden();
  expect(await backEnd.row("patient", "demo-adult")).toMatchObject({ email: "marc@example.com" });

  const dependent_uid = "demo-parent";
  const [member] = await backEnd.rows("patient_group_dependent", { dependent_uid });
  // Stands in for the server's function: the rows change as if a colleague had made her
  // independent, and the request itself is aborted. The page can learn of the outcome only by
  // reading the file again.
  await page.route("**/makeDependentAutonomous", async (route) => {
    // A colleague was a moment faster, with another address.
    await backEnd.update("patient_group_dependent", Number(member!.id), { dependent_uid: "patient-1" });
    await backEnd.update("patient", dependent_uid, { email: "louise@example.com" });
    await route.abort();
  });
  await page.getByRole("button", { name: "Delete dependent Louise" }).click();
  await page.getByRole("textbox", { name: "Email" }).fill("louise.lavallee@example.com");
  await page.getByRole("button", { name: "Confirm" }).click();
  await expect(page.getByText("On file now: louise@example.com")).toBeVisible();
});

test("a partner's client gets the link to sign in, starts a treatment, and misses the call", async ({
  openAs,
  backEnd,
  page,
}) => {
  const uid = "patient-1";
  const [lead] = await backEnd.rows("acquired_patient", { patient_uid: uid });
  // Prepared before the page opens, together with the client's missing call, so that the file
  // starts in this state.
  await backEnd.update("acquired_patient", lead!.id as number, { has_credentials: false });
  // "kept" is a key that the page doesn't know. It shows later whether a save leaves the rest of
  // marketing_data alone.
  await backEnd.update("patient", uid, {
    introduction_call_completed_at: null,
    marketing_data: { kept: 1, no_call_reason: "cancelled" },
  });
  await openAs("staff", `/admin/clients/${uid}?lang=en`);
  await page.getByRole("button", { name: "Send magic link" }).click();
  await expect(page.getByText(/^Magic link sent to omar/)).toBeVisible();

  // This partner has no name of its own for the program.
  const program = page.getByText(/^Patient care/i);
  await expect(program).toBeVisible();
  await page.getByRole("button", { name: "Start" }).click();
  await expect(page.getByText(/^Started by Sophie Tremblay - /)).toBeVisible();
  // Stopping asks for confirmation in a browser dialog. The listener has to be there before the
  // click, as Playwright dismisses dialogs that nobody handles.
  page.once("dialog", (dialog) => dialog.accept());
  await page.getByRole("button", { name: "Stop" }).click();
  await expect(page.getByText(/^Stopped by Sophie Tremblay - /)).toBeVisible();
  // A stopped program can't be started again from here.
  await expect(page.getByRole("button", { name: "Start" })).toBeHidden();

  const outcome = page.getByRole("button", { name: "Introduction Call: Status" });
  const noShow = page.getByRole("button", { name: "No show" });
  await outcome.click();
  // Only the unknown key changes while the choices are open. The reason is still the one seen, so
  // the save goes through, and "kept" must stay at 2.
  await backEnd.update("patient", uid, { marketing_data: { kept: 2, no_call_reason: "cancelled" } });
  await noShow.click();
  await expect(noShow).toBeHidden();
  expect(await backEnd.row("patient", uid)).toMatchObject({ marketing_data: { kept: 2, no_call_reason: "noShow" } });

  // What counts is what stood there when the choices were opened.
  await outcome.click();
  // This time the reason itself has changed, from "noShow" to "cancelled", so the choice is
  // refused and the colleague's reason stays.
  await backEnd.update("patient", uid, { marketing_data: { no_call_reason: "cancelled" } });
  await noShow.click();
  await expect(page.getByText("Somebody else has changed this meanwhile. On file now: Call cancelled")).toBeVisible();
  expect(await backEnd.row("patient", uid)).toMatchObject({ marketing_data: { no_call_reason: "cancelled" } });
});

// Signing in from a child's file opens the application as Camille, the owner of her group, and the
// way back leads to the very tab from which staff left.
test("staff see the application as whoever takes care of a dependent, and come back", async ({ openAs, page }) => {
  await openAs("staff", "/admin/clients/demo-child/insurance?lang=en");
  await page.getByRole("button", { name: "Actions" }).click();
  let question = "";
  // Keeps the text of the question, to be checked once the application has opened.
  page.once("dialog", async (dialog) => {
    question = dialog.message();
    await dialog.accept();
  });
  await page.getByRole("menuitem", { name: "Login as user" }).click();
  await expect(page.getByText("Hi Camille")).toBeVisible();
  expect(question).toContain("Group owner: U-1001 / Camille Bouchard");
  expect(await page.evaluate(() => sessionStorage.getItem("tenant"))).toBeTruthy();

  await page.getByRole("button", { name: "← Go Back" }).click();
  await expect(page).toHaveURL("/admin/clients/demo-child/insurance");
});

test("a client's session takes no half-filled call from another tab without a question", async ({
  openAs,
  backEnd,
  context,
  page,
}) => {
  await openAs("staff", "/admin/clients/demo-patient?lang=en");
  // A second tab of the same browser context, so the two share storage as the tabs of one person
  // would.
  const other = await context.newPage();
  await other.goto("/admin/clients/demo-empty-patient");
  await other.getByRole("button", { name: "Introduction Call", exact: true }).click();
  const note = other.getByRole("textbox", { name: "Notes" });
  await note.fill("Deux chats");

  const questions: string[] = [];
  // Listens before the click which brings up the question, then gives the wanted answer. The
  // questions of both calls gather in one list.
  const logIn = async (answer: "accept" | "dismiss") => {
    page.once("dialog", async (dialog) => {
      questions.push(dialog.message());
      await dialog[answer]();
    });
    await page.getByRole("button", { name: "Actions" }).click();
    await page.getByRole("menuitem", { name: "Login as user" }).click();
    await expect(() => expect(questions).not.toEqual([])).toPass();
  };
  await logIn("dismiss");
  // One question so far, and it names the client whose call is half filled in the other tab.
  expect(questions).toEqual([expect.stringContaining("U-1006")]);
  await expect(page.getByRole("button", { name: "Actions" })).toBeEnabled();
  await expect(note).toHaveValue("Deux chats");
  // A refusal must come before any request, so nobody's session has been changed and the note in
  // the other tab is intact.
  expect(backEnd.requests().filter(({ path }) => path.includes("impersonateUser"))).toEqual([]);

  await logIn("accept");
  await expect(page.getByText("Hi Camille")).toBeVisible();
});
