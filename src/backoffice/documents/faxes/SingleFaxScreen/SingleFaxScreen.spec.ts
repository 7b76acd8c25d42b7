/*
 * Drives the fax screen in a browser against a back end whose requests can be made to fail or
 * wait, then compares the stored rows with what staff saw. Each test inserts its own fax, opens it
 * by its display id and works through the assignment window or the buttons. Disturbances are set
 * just before the click they are meant for, so their order among the steps matters. Together the
 * tests cover retries, simultaneous edits, printing and the question about people who are known
 * already.
 */
import { demoPeople, expect, test } from "~/tests/fixtures";
import { watchPrints } from "~/tests/watchPrints";

test("a fax from a business makes one lead, who gets it in spite of failures", async ({ openAs, backEnd, page }) => {
  const fax = await backEnd.insert("fax", { direction: "INBOUND", filename: "fax/inbound/demo-fax.pdf" });
  const followUps = await backEnd.rows("config_follow_up_program_by_origin");
  // The pair whose origin sorts first is taken, so the result doesn't depend on the order of the
  // rows. The earlier lead below gets its origin and program.
  const [followUp] = followUps.sort((a, b) => (String(a.origin) < String(b.origin) ? -1 : 1));
  await openAs("staff", `/admin/faxes/F-${fax.id}?lang=en`);
  await page.getByRole("button", { name: "Assign", exact: true }).click();
  const assignment = page.getByRole("dialog");
  await assignment.getByLabel("Fax type").click();
  await page.getByRole("option", { name: "Business" }).click();
  await assignment.getByLabel("Origin / program").click();
  await page.getByRole("option").first().click();
  await assignment.getByRole("button", { name: "Save" }).click();
  // Only a referral by a business requires an email address; for a new account it may stay empty.
  await expect(assignment.getByText("Email address is required")).toBeVisible();
  // Half an address asks for the rest until it is taken back.
  await assignment.getByLabel("Postal code").fill("H2W 1M5");
  // A postal code alone makes the address count as begun, and then its first line is required too.
  await expect(assignment.getByText("Address is required", { exact: true })).toBeVisible();
  await assignment.getByLabel("Postal code").clear();
  await expect(assignment.getByText("Address is required", { exact: true })).toHaveCount(0);

  // Three letters seventy times make 210 characters, ten over the limit of 200.
  await assignment.getByLabel("First name").fill("Zoé".repeat(70));
  await expect(assignment.getByText("At most 200 characters fit here.")).toBeVisible();
  await assignment.getByLabel("First name").fill("Zoé");
  await assignment.getByLabel("Last name").fill("Lavigne");
  await assignment.getByLabel("Email address").fill("zoe@example.com");
  // This lead carries the same person and the same details, so a retry that recognised its own
  // lead by content could mistake this one for it.
  const earlier = await backEnd.insert("acquired_patient", {
    origin: followUp?.origin,
    program: followUp?.program,
    payload: zoe,
  });
  // The first attempt fails outright. The second meets trouble at the insert, at reading the lead
  // back and at updating the fax, and the third has to finish the work without adding a second
  // lead.
  backEnd.disturb({ match: "mutation InsertAcquiredPatient", fail: 500 });
  await assignment.getByRole("button", { name: "Save" }).click();
  await page.getByText("An unexpected error occurred!").click();
  backEnd.disturb({ match: "mutation InsertAcquiredPatient", loseAnswer: true });
  backEnd.disturb({ match: "query GetAcquiredPatientById", fail: 500, times: 2 });
  backEnd.disturb({ match: "mutation UpdateFax", fail: 500 });
  await assignment.getByRole("button", { name: "Save" }).click();
  // A touch puts the message away.
  await page.getByText("An unexpected error occurred!").click();
  await assignment.getByRole("button", { name: "Save" }).click();
  await expect(assignment).toHaveCount(0);

  // The page follows, and names the lead.
  await expect(page.getByRole("complementary")).toContainText("Zoé Lavigne");
  await expect(page.getByRole("button", { name: "Reassign" })).toBeVisible();
  // The earlier lead matches by name as well, so it is left out by its id.
  const leads = (await backEnd.rows("acquired_patient")).filter(
    ({ id, payload }) => isZoe(payload) && id !== earlier.id,
  );
  expect(leads).toHaveLength(1);
  // The fax points to the lead by its lead_uid, not by the id of its row.
  expect(await backEnd.row("fax", fax.id as number)).toMatchObject({
    type: "BUSINESS",
    status: "ASSIGNED",
    account_uid: leads[0]!.lead_uid,
  });
});

/** Somebody of whom an earlier fax has told the same. */
const zoe = {
  first_name: "Zoé",
  last_name: "Lavigne",
  birthday: null,
  phone_number: null,
  phone_type: null,
  natal_sex: null,
  email: "zoe@example.com",
  health_insurance_number: null,
  default_address: null,
  communication_preferences: { methods: ["phone", "sms", "email"], periods: ["early", "day", "night"] },
  preferred_language: "fr",
};
/**
 * Compares the last name alone and copes with rows whose payload is null.
 */
const isZoe = (payload: unknown) => (payload as { last_name?: string } | null)?.last_name === "Lavigne";

test("staff accept a proposal, then learn that somebody else is faster", async ({ openAs, backEnd, page }) => {
  const account_uid = "demo-patient";
  // The fax already carries the proposed account, so validating has only the status to change.
  const fax = await backEnd.insert("fax", {
    direction: "INBOUND",
    type: "RAMQ",
    status: "AI_ASSIGNED",
    account_uid,
    ai_assignation: { type: "RAMQ", patient: { uid: account_uid } },
    filename: "fax/inbound/demo-fax.pdf",
  });
  await openAs("staff", `/admin/faxes/F-${fax.id}?lang=en`);
  await expect(page.locator("canvas").first()).toBeVisible();
  await page.getByRole("button", { name: "Validate" }).click();
  await expect(page.getByRole("complementary")).toContainText("Successful");
  // The account must come through validation untouched.
  expect(await backEnd.row("fax", fax.id as number)).toMatchObject({ status: "ASSIGNED", account_uid });

  await page.getByRole("button", { name: "Reassign" }).click();
  const assignment = page.getByRole("dialog");
  // As it stands, so that one of the two can be changed alone.
  await expect(assignment).toContainText(/Ramq.*An existing patient or lead.*Camille Bouchard/);
  await assignment.getByLabel("Fax type").click();
  await page.getByRole("option", { name: "Insurance" }).click();
  // Written straight to the back end while the window is open, as a colleague's save would be. The
  // notice has to appear without a reload.
  await backEnd.update("fax", fax.id as number, { type: "OTHER" });
  await expect(assignment.getByText("Somebody has just changed this fax")).toBeVisible();
  await expect(assignment.getByText("Other, Assigned")).toBeVisible();
  // Now only the account differs from the previous change, which shows that the notice follows
  // each change and not just the first.
  await backEnd.update("fax", fax.id as number, { account_uid: "demo-paying-patient" });
  await expect(assignment.getByRole("link", { name: /Julien Gagné/ })).toBeVisible();

  const assignTo = assignment.getByLabel("Assign fax to");
  await assignTo.click();
  await page.getByRole("option", { name: "No patient" }).click();
  // A name typed where a kind is to be chosen saves nothing.
  await assignTo.fill("Camille");
  await page.keyboard.press("Enter");
  await assignTo.fill("");
  await page.getByRole("option", { name: "No patient" }).click();
  // A failure keeps the window and what was chosen.
  backEnd.disturb({ match: "mutation UpdateFax", fail: 500 });
  await assignment.getByRole("button", { name: "Save" }).click();
  await page.getByText("An unexpected error occurred!").click();
  // A colleague who saves at the same moment isn't overruled unseen.
  let letColleagueSave = () => {};
  // The promise's executor runs at once, so letColleagueSave is the real resolver before anybody
  // calls it. The wait ends only when the colleague's update has been written, not when the
  // resolver is called.
  const wait = new Promise<void>((resolve) => {
    letColleagueSave = resolve;
  }).then(() => backEnd.update("fax", fax.id as number, { account_uid: "demo-empty-patient" }));
  backEnd.disturb({ match: "mutation UpdateFax", wait });
  await assignment.getByRole("button", { name: "Save" }).click();
  // Called after the click, so the colleague's update lands while our own mutation is held back.
  // That mutation then finds a fax other than the one it started from.
  letColleagueSave();
  await page.getByText("Somebody else has changed this meanwhile").click();
  await expect(assignment.getByRole("link", { name: /Léa Morin/ })).toBeVisible();
  // The same choice may be saved now, because the window has shown the colleague's change and
  // saves against the newer fax.
  await assignment.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("complementary")).toContainText("Not Assigned");
  // Our type replaces the colleague's OTHER, and choosing no patient clears the account.
  expect(await backEnd.row("fax", fax.id as number)).toMatchObject({ type: "INSURANCE", account_uid: null });
});

// Covers both ways to print: the button on the page, where noting the print fails, and the window,
// where everything succeeds.
test("a fax is printed once its print is noted", async ({ openAs, backEnd, page }) => {
  const prints = await watchPrints(page);
  const fax = await backEnd.insert("fax", {
    direction: "INBOUND",
    type: "RAMQ",
    status: "ASSIGNED",
    account_uid: "demo-patient",
    filename: "fax/inbound/demo-fax.pdf",
  });
  await openAs("staff", `/admin/faxes/F-${fax.id}?lang=en`);
  backEnd.disturb({ match: "mutation MarkFaxPrinted", fail: 500 });
  await page.getByRole("button", { name: "Print Fax" }).click();
  await page.getByText("An unexpected error occurred!").click();
  // The failed note must hold back the print itself; otherwise paper would exist that no record
  // mentions.
  expect(prints).toEqual([]);
  await page.getByRole("button", { name: "Reassign" }).click();
  await page.getByRole("button", { name: "Save and print" }).click();
  // Polls because the window closes after saving, before the print is noted and started.
  await expect.poll(() => prints).toHaveLength(1);
  expect(await backEnd.row("fax", fax.id as number)).toMatchObject({ printed_at: expect.anything() });
});

// Two people give the same email address: the client himself, and somebody else with the same last
// name.
test("a new account for somebody who is known goes no further before staff have said who it is", async ({
  openAs,
  backEnd,
  page,
}) => {
  const { uid, email } = demoPeople.payingPatient;
  // Gives the known client a number that the forms below can match or contradict.
  await backEnd.update("patient", uid, { health_insurance_number: "ROYJ85020312" });
  // Fills in a new account up to the click on Save and returns the fax's id. It doesn't wait for
  // the outcome, so the caller answers the question that follows.
  const describe = async (firstName: string, number: string) => {
    const fax = await backEnd.insert("fax", { direction: "INBOUND", filename: "fax/inbound/demo-fax.pdf" });
    await openAs("staff", `/admin/faxes/F-${fax.id}?lang=en`);
    await page.getByRole("button", { name: "Assign", exact: true }).click();
    await page.getByLabel("Fax type").click();
    await page.getByRole("option", { name: "Prescription", exact: true }).click();
    await page.getByLabel("Assign fax to").click();
    await page.getByRole("option", { name: "New account" }).click();
    await page.getByLabel("First name").fill(firstName);
    await page.getByLabel("Last name").fill("Roy");
    await page.getByLabel("Email address").fill(email);
    await page.getByLabel("Health insurance number").fill(number);
    await page.getByRole("button", { name: "Save" }).click();
    return fax.id as number;
  };
  // A locator looks for its element only when used, so this one serves both questions although no
  // dialog is open yet.
  const question = page.getByRole("dialog", { name: "Is this person a client already?" });

  // Apart from case and spaces this is the client's own number, ROYJ85020312, so he is offered as
  // the person meant.
  const own = await describe("Julien", "royj 8502 0312");
  await question.getByRole("button", { name: "This client" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  expect(await backEnd.row("fax", own)).toMatchObject({ status: "ASSIGNED", account_uid: uid });

  // The email address matches but the number doesn't, so the client's account must not be offered.
  const wifes = await describe("Ann", "ROYA 9052 0312");
  await expect(question.getByText("Somebody else")).toBeVisible();
  await expect(question.getByRole("button", { name: "This client" })).toHaveCount(0);
  await question.getByRole("button", { name: "without an email address" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  const filed = await backEnd.row("fax", wifes);
  // The lead is reached through the fax's account. It belongs to no patient and has lost the
  // shared email address, though that was typed into the form.
  expect(await backEnd.rows("acquired_patient", { lead_uid: filed?.account_uid })).toMatchObject([
    { patient_uid: null, payload: { first_name: "Ann", email: null } },
  ]);
});
