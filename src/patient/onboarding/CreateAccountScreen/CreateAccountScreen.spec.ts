/*
 * Runs signing up in a browser against a test back end: a new patient, a lead who comes by a
 * clinic's link, an address that is already on file, and former staff. Each test first arranges
 * rows, users or failing requests through backEnd, then drives the page by its visible labels, and
 * the first three tests that end in a profile read the stored row as well. The helpers fill in the
 * form, fetch the mailed code and open a lead's link. Several waits are longer than usual, as
 * signing up includes deliberate pauses and page loads.
 */
import type { Page } from "@playwright/test";
import { demoPeople, expect, type TestBackEnd, test } from "~/tests/fixtures";

/**
 * The form demands at least 8 characters; this has 11.
 */
const password = "long-enough";

/**
 * Submits as well as fills. Leave out the email for a lead, whose address the link has already put
 * into the field. The box for marketing is left as it is, so a test that wants it checks it
 * beforehand.
 */
async function fillForm(page: Page, email?: string) {
  if (email) await page.getByLabel("Email").fill(email);
  await page.getByLabel("Password").fill(password);
  await page.getByLabel("I have read and agree").check();
  await page.getByRole("button", { name: "Create my account" }).click();
}

/**
 * The mail may arrive after the page has moved on, so the outbox is polled until it holds one to
 * this address with six digits in a row. The code is taken from the first such mail.
 */
async function readCode(backEnd: TestBackEnd, email: string) {
  const findMail = () => backEnd.outbox().filter(({ to, text }) => to === email && /\d{6}/.test(text));
  await expect.poll(() => findMail().length).toBeGreaterThan(0);
  return findMail().at(0)!.text.match(/\d{6}/)![0];
}

function openLeadLink(page: Page, backEnd: TestBackEnd, uid: string, email: string) {
  const query = new URLSearchParams({ token: backEnd.signIn.createLeadToken(uid), email });
  return page.goto(`/sign-up?${query}`);
}

test("a new patient signs up, confirms the address and comes home", async ({ page, backEnd }) => {
  const email = "ada@example.com";
  // The utm_source has to survive the sign-up and the page loads in between; the last assertion
  // finds it in referral_sources.
  await page.goto("/sign-up?utm_source=flyer");
  await page.getByRole("button", { name: "Create my account" }).click();
  await expect(page.getByText("Email address is required.")).toBeVisible();
  await expect(page.getByText("You must accept the Terms")).toBeVisible();

  await page.getByLabel("Password").fill("short");
  await expect(page.getByText("Must be at least 8 characters.")).toBeVisible();
  // This address belongs to an existing demo account, so it passes the pattern and fails the
  // lookup.
  await page.getByLabel("Email").fill("camille@example.com");
  await expect(page.getByText("An account already exists")).toBeVisible();

  await page.getByLabel("I consent to receive communications").check();
  await fillForm(page, email);
  const firstBox = page.getByLabel("Verification code 1");
  await expect(firstBox).toBeFocused({ timeout: 20_000 });
  const code = await readCode(backEnd, email);
  // A wrong code that cannot be right by chance: if the mailed code is "111111", "222222" is
  // typed, otherwise "111111". The keys go to whichever box has the focus, which is why the focus
  // is checked before typing.
  await page.keyboard.type(code === "111111" ? "222222" : "111111");
  await expect(page.getByText("This code is invalid or expired")).toBeVisible();

  // What comes after the check must not make a right code look wrong.
  backEnd.disturb({ match: "UpdateProfile", fail: 500, times: 5 });
  // After a refusal the focus has to be back in the first box, or the right code would be typed
  // into the wrong place.
  await expect(firstBox).toBeFocused();
  await page.keyboard.type(code);
  await page.waitForURL("**/home");
  const [patient] = await backEnd.rows("patient", { email });
  expect(patient).toMatchObject({
    status: "COMPLETE",
    has_accepted_terms_and_conditions: true,
    has_accepted_marketing_communications: true,
    referral_sources: [{ utm_source: "flyer" }],
  });
});

test("a lead gives the clinic's link a password, and the clinic's data is there", async ({ page, backEnd }) => {
  const lead = {
    lead_uid: "lead-ada",
    origin: "ORPIX",
    payload: { first_name: "Ada", email: "ada@example.com", id: 7 },
  };
  await backEnd.insert("acquired_patient", lead);
  await openLeadLink(page, backEnd, "lead-ada", "ada@example.com");
  await expect(page.getByLabel("Email")).toHaveValue("ada@example.com");
  // The token signs its holder in, so it must not stay in the address bar.
  expect(page.url()).not.toContain("token");

  await fillForm(page);
  await page.waitForURL("**/home", { timeout: 20_000 });
  // The patient keeps the uid of the lead, which is how the clinic's data and the new account stay
  // together.
  expect(await backEnd.row("patient", "lead-ada")).toMatchObject({ first_name: "Ada", email: "ada@example.com" });
  expect(await backEnd.rows("acquired_patient", { lead_uid: "lead-ada" })).toMatchObject([
    { patient_uid: "lead-ada", has_credentials: true },
  ]);
});

test("a lead's sign-up keeps what staff have entered meanwhile", async ({ page, backEnd }) => {
  const payload = { first_name: "Ada", email: "ada@example.com" };
  await backEnd.insert("acquired_patient", { lead_uid: "lead-ada", origin: "ORPIX", payload });
  // Staff have made the row before the lead signs up, and its first name differs from the
  // payload's. "Augusta" has to win over "Ada", while the missing email is filled in.
  await backEnd.insert("patient", { uid: "lead-ada", first_name: "Augusta", phone_number: "+15145550123" });
  await openLeadLink(page, backEnd, "lead-ada", "ada@example.com");
  await fillForm(page);
  await page.waitForURL("**/home", { timeout: 20_000 });
  expect(await backEnd.row("patient", "lead-ada")).toMatchObject({
    first_name: "Augusta",
    phone_number: "+15145550123",
    email: "ada@example.com",
    has_accepted_terms_and_conditions: true,
  });
});

test("a profile that cannot be made says so and can be tried again", async ({ page, backEnd }) => {
  // A sign-in user without a patient row, as left behind by a sign-up that broke off halfway.
  await backEnd.signIn.createUser({ uid: "half-way", email: "half@example.com", password: "orpix-demo" });
  backEnd.disturb({ match: "CreateOrUpdateProfile", fail: 500, times: 2 });
  await page.goto("/login");
  await page.getByLabel("Email").fill("half@example.com");
  await page.getByLabel("Password").fill("orpix-demo");
  await page.getByRole("button", { name: "Log in" }).click();
  await page.getByRole("button", { name: "Try again" }).click({ timeout: 30_000 });
  await expect(page.getByLabel("Verification code 1")).toBeEnabled();
});

test("an address that is on file already leads to the people who can help", async ({ page, backEnd }) => {
  // There is a patient row but no sign-in user for this address, so the conflict comes up after
  // the form has been sent, when the profile is made.
  await backEnd.insert("patient", { uid: "made-by-staff", email: "ada@example.com" });
  await page.goto("/sign-up");
  await page.getByLabel("Password").fill(password);
  // What was typed outlives a change of the language.
  await page.getByRole("button", { name: "English" }).click();
  await page.getByText("Français").click();
  await page.getByRole("button", { name: "Français" }).click();
  await page.getByText("English").click();
  await expect(page.getByLabel("Password")).toHaveValue(password);

  await fillForm(page, "ada@example.com");
  await expect(page.getByText("ada@example.com is already on file with us")).toBeVisible({ timeout: 20_000 });
  // Staff have cleared it up.
  await backEnd.update("patient", "made-by-staff", { email: null });
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.getByLabel("Verification code 1")).toBeEnabled();
});

test("former staff who never confirmed their address read why they are signed out, and sign up with another one", async ({
  openAs,
  page,
  backEnd,
}) => {
  // Three things make this person former staff: the admin row is marked as deleted, the address is
  // unconfirmed, and the claims are empty.
  const { uid } = demoPeople.staff;
  await backEnd.update("admin", uid, { deleted_at: new Date() });
  await backEnd.signIn.updateUser(uid, { emailVerified: false });
  await backEnd.setClaims("staff", {});
  await openAs("staff", "/home");
  await expect(page.getByText("This account belongs to a member of our staff")).toBeVisible();
  await fillForm(page, "ada@example.com");
  await expect(page.getByLabel("Verification code 1")).toBeEnabled({ timeout: 20_000 });
});

test("a lead's link signs out whoever is there, but asks while they have something unsaved", async ({
  openAs,
  page,
  context,
  backEnd,
}) => {
  // The payload has no email, so the address expected in the field further down can come from the
  // link alone.
  await backEnd.insert("acquired_patient", { lead_uid: "lead-ada", origin: "ORPIX", payload: { first_name: "Ada" } });
  await openAs("patient", "/account/profile/demo-patient/personal-information");
  await page.getByLabel("First name").fill("Camille-Rose");
  // A second page of the same context shares the session with the first, where the changed name is
  // still unsaved.
  const other = await context.newPage();
  const questions: string[] = [];
  // With a listener in place Playwright no longer closes dialogs by itself, so each one has to be
  // answered here. The first is dismissed and the second accepted.
  other.on("dialog", (dialog) => {
    questions.push(dialog.message());
    void (questions.length === 1 ? dialog.dismiss() : dialog.accept());
  });
  await openLeadLink(other, backEnd, "lead-ada", "ada@example.com");
  // The dismissed question keeps the patient logged in: the link ends at home, and the other page
  // still holds the typed name.
  await other.waitForURL("**/home");
  await expect(page.getByLabel("First name")).toHaveValue("Camille-Rose");

  await openLeadLink(other, backEnd, "lead-ada", "ada@example.com");
  await expect(other.getByText("Somebody else was logged in here, and has been logged out.")).toBeVisible();
  await expect(other.getByLabel("Email")).toHaveValue("ada@example.com");
  // Exactly two questions, one for each opening of the link.
  expect(questions).toEqual(Array(2).fill(expect.stringContaining("will be lost")));
});
