/*
 * Walks through signing in from the browser, and checks both what the page says and what the back
 * end holds afterwards. The tests cover a mistyped password, a provider account that is unknown or
 * has to be linked, and leads who arrive with a token in the address. `continueAtProvider` plays
 * the person at the provider's page, whether that page replaces the current one or opens in a
 * window of its own. Back-end rows are prepared before the page that reads them is opened.
 */
import type { Page } from "@playwright/test";
import { demoPassword, demoPeople, expect, test } from "~/tests/fixtures";
import { isSignedOut } from "~/tests/isSignedOut";

/** Fills in the page that stands for the provider's own. */
async function continueAtProvider(page: Page, email: string, isVerified = true) {
  // Waits for the provider's heading first, so that the fields below are not looked up on the page
  // being left.
  await page.getByRole("heading", { name: "Sign in with" }).waitFor();
  await page.getByRole("textbox", { name: "E-mail" }).fill(email);
  await page.getByRole("textbox", { name: "Name" }).fill("Ada Lovelace");
  await page.getByRole("checkbox").setChecked(isVerified);
  await page.getByRole("button", { name: "Continue" }).click();
}

test("a patient who mistypes the password reads so, and gets in with the right one", async ({ page }) => {
  await page.goto("/fr/connexion");
  // Submitting the untouched form shows the validation message before anything is sent with a
  // wrong password.
  await page.getByRole("button", { name: "Se connecter" }).click();
  await expect(page.getByText("Veuillez entrer votre mot de passe")).toBeVisible();
  await page.getByLabel("Courriel").fill(demoPeople.emptyPatient.email);
  await page.getByLabel("Mot de passe").fill("wrong-password");
  await page.getByRole("button", { name: "Se connecter" }).click();
  await expect(page.getByText("Mot de passe incorrect.")).toBeVisible();
  // Only the password is filled in again: the address has to survive the failed attempt.
  await page.getByLabel("Mot de passe").fill(demoPassword);
  await page.getByRole("button", { name: "Se connecter" }).click();
  await page.waitForURL("**/fr/accueil");
});

test("a stranger with Google is sent to sign up, and can", async ({ page, backEnd }) => {
  await page.goto("/login");
  await page.getByRole("button", { name: "Continue with Google" }).click();
  await continueAtProvider(page, "ada@example.com");
  await expect(page.getByText("This email does not exist.")).toBeVisible();
  // The refused login must leave no account behind, or the sign-up below would meet an existing
  // one.
  expect(await backEnd.signIn.getUserByEmail("ada@example.com")).toBeUndefined();

  await page.getByRole("link", { name: "Sign-up" }).click();
  // The first press comes before the terms are accepted, so it must show the message instead of
  // going to the provider. The same button works once the box is checked.
  await page.getByRole("button", { name: "Continue with Google" }).click();
  await expect(page.getByText("You must accept the Terms")).toBeVisible();
  await page.getByLabel("I have read and agree").check();
  await page.getByLabel("I consent to receive").check();
  await page.getByRole("button", { name: "Continue with Google" }).click();
  await continueAtProvider(page, "ada@example.com");
  await page.waitForURL("**/home");
  // The single name "Ada Lovelace" from the provider must arrive split in two, and the marketing
  // consent given before leaving must survive the trip. The array also demands exactly one row.
  expect(await backEnd.rows("patient", { email: "ada@example.com" })).toMatchObject([
    { first_name: "Ada", last_name: "Lovelace", has_accepted_marketing_communications: true },
  ]);
});

test("a second provider is linked to the account of the first, in its window", async ({ page, context, backEnd }) => {
  // Looks the account up anew at each call and gives undefined when there is none.
  const findProviders = async () => (await backEnd.signIn.getUserByEmail("ada@example.com"))?.providers;
  await page.goto("/sign-up");
  await page.getByLabel("I have read and agree").check();
  await page.getByRole("button", { name: "Continue with Google" }).click();
  await continueAtProvider(page, "ada@example.com");
  await page.waitForURL("**/home");
  const readSecond = () => Math.floor(Date.now() / 1000);
  // Read after the home page has appeared, so it is no earlier than the second of the sign-in
  // itself. Rounding down makes 5,999 ms and 5,000 ms both second 5; the poll further down
  // therefore waits for 6.
  const signedInAt = readSecond();
  await page.goto("/logout");
  await isSignedOut(page);
  // The application knows a sign-in by its second.
  await expect.poll(readSecond).toBeGreaterThan(signedInAt);

  await page.getByRole("button", { name: "Continue with Facebook" }).click();
  // This time the provider reports the address as unverified. The same address already belongs to
  // the Google account, so the page asks for that one before linking.
  await continueAtProvider(page, "ada@example.com", false);
  await expect(page.getByText("your Facebook account is already in use")).toBeVisible();
  // Listening starts before the click and is awaited only after it; a listener added after the
  // click could miss the window's opening.
  const opened = context.waitForEvent("page");
  await page.getByRole("button", { name: "Continue with Google" }).click();
  await continueAtProvider(await opened, "ada@example.com");
  await page.waitForURL("**/home");
  // The comparison includes the order: Google from the sign-up, then Facebook as the linked one.
  expect(await findProviders()).toEqual(["google.com", "facebook.com"]);
});

test("a lead with an account from before brings the consultation along", async ({ page, backEnd }) => {
  const { patient, lead } = demoPeople;
  // Keeps the id of the lead's consultation, to find the same row again once its owner has
  // changed.
  const [consultation] = await backEnd.rows("form_consultation", { account_uid: lead.uid });
  const [referral] = await backEnd.rows("acquired_patient", { lead_uid: lead.uid });
  await backEnd.update("acquired_patient", Number(referral?.id), { payload: { first_name: "Camille" } });
  const query = new URLSearchParams({ token: backEnd.signIn.createLeadToken(lead.uid), email: patient.email });
  // Set before the page opens, so that the merge fails with status 500 three times. The failure
  // message must then appear, and "Try again" must get through once those failures are used up.
  backEnd.disturb({ match: "mergeLeadAccount", fail: 500, times: 3 });
  await page.goto(`/login?${query}`);
  // The address comes from the query, and waiting for it makes sure that the form has been filled
  // before the password is typed.
  await expect(page.getByLabel("Email")).toHaveValue(patient.email);
  await page.getByLabel("Password").fill(demoPassword);
  await page.getByRole("button", { name: "Log in" }).click();
  await expect(page.getByText("we could not add your request")).toBeVisible({ timeout: 20_000 });
  await page.getByRole("button", { name: "Try again" }).click();
  await page.waitForURL("**/home");
  // The consultation has moved from the lead's account to the patient's, which shows that the
  // retry completed the merge.
  expect(await backEnd.row("form_consultation", String(consultation?.id))).toMatchObject({ account_uid: patient.uid });
});

test("a lead who signs in with the account of somebody else keeps the two apart, and gets an own one", async ({
  page,
  backEnd,
}) => {
  // The request carries the address of an existing patient but another person's name and birthday,
  // which is what makes the merge be refused.
  const payload = { first_name: "Ann", birthday: "1980-02-03", email: demoPeople.payingPatient.email };
  await backEnd.insert("acquired_patient", { lead_uid: "lead-ann", origin: "MDHUB", payload });
  const query = new URLSearchParams({ token: backEnd.signIn.createLeadToken("lead-ann"), email: payload.email });
  await page.goto(`/sign-up?${query}`);
  await page.getByRole("link", { name: "Log in here" }).click();
  await page.getByLabel("Password").fill(demoPassword);
  await page.getByRole("button", { name: "Log in" }).click();
  await expect(page.getByText("this account belongs to somebody else")).toBeVisible({ timeout: 20_000 });
  // A null `patient_uid` shows that the refused merge did not attach the request to the account
  // that was signed in to.
  expect(await backEnd.rows("acquired_patient", { lead_uid: "lead-ann" })).toMatchObject([{ patient_uid: null }]);
  await page.getByRole("button", { name: "Try again" }).click();
  // Replaces the address that belongs to the other patient, since the new account needs one of its
  // own.
  await page.getByLabel("Email").fill("ann@example.com");
  await page.getByLabel("Password").fill(demoPassword);
  await page.getByLabel("I have read and agree").check();
  await page.getByRole("button", { name: "Create my account" }).click();
  await expect(page.getByLabel("Verification code 1")).toBeEnabled({ timeout: 20_000 });
});
