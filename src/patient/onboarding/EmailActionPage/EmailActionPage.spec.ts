/*
 * Follows the links that are sent by e-mail, for resetting a password and for confirming an
 * address. The codes come from a real mail in the outbox or straight from the test back end, which
 * can also make expired ones. The tests cover the plain way, used-up and unknown codes, and a
 * reset while somebody else is logged in.
 */
import { demoPeople, expect, test } from "~/tests/fixtures";

const { email } = demoPeople.patient;

test("a forgotten password is replaced by the link in the e-mail", async ({ page, backEnd }) => {
  await page.goto("/forgot-password");
  await page.getByLabel("Email").fill(email);
  await page.getByRole("button", { name: "Reset Password" }).click();
  await expect(page.getByText("An email with instructions")).toBeVisible();

  const findMail = () => backEnd.outbox().find(({ to }) => to === email);
  // The mail may be sent after the page has confirmed the request, so the test waits for it before
  // it opens the first link.
  await expect.poll(findMail).toBeDefined();
  await page.goto(findMail()!.links[0]!);
  await page.getByLabel("New password").fill("a-new-password");
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("Your password was reset successfully.")).toBeVisible();
  await page.getByRole("link", { name: "Back to login" }).click();
  // Logging in with the new password shows that it was really replaced, beyond the message that
  // says so.
  await page.getByLabel("Email").fill(email);
  await page.getByLabel("Password").fill("a-new-password");
  await page.getByRole("button", { name: "Log in" }).click();
  await page.waitForURL("**/home");
});

test("links that have expired lead on with the reason", async ({ page, backEnd }) => {
  // Made with -1, the code has run out before it is opened.
  const resetCode = await backEnd.signIn.createActionCode("resetPassword", email, -1);
  await page.goto(`/action?mode=resetPassword&oobCode=${resetCode}`);
  await expect(page.getByText("Your reset password link has expired.")).toBeVisible();
  await expect(page.getByRole("button", { name: "Reset Password" })).toBeVisible();

  await page.goto("/action?mode=verifyEmail&oobCode=unknown");
  await expect(page.getByText("An error occurred while trying to verify")).toBeVisible();
  await expect(page.getByRole("button", { name: "Log in" })).toBeVisible();
});

test("an address is confirmed by its link, also when it is opened twice", async ({ openAs, page, backEnd }) => {
  const person = demoPeople.newPatient;
  const oobCode = await backEnd.signIn.createActionCode("verifyEmail", person.email);
  // The second round opens the same code when it is already used, and must still report success,
  // since the address is confirmed by then.
  for (const _ of [1, 2]) {
    await openAs("newPatient", `/action?mode=verifyEmail&oobCode=${oobCode}`);
    await expect(page.getByText("successfully verified")).toBeVisible();
  }
  expect(await backEnd.signIn.getUser(person.uid)).toMatchObject({ emailVerified: true });
});

test("who sets a password where somebody else is logged in doesn't end in that person's account", async ({
  openAs,
  page,
  backEnd,
}) => {
  const oobCode = await backEnd.signIn.createActionCode("resetPassword", email);
  // The paying patient is logged in, but the code belongs to the demo patient, so the page has to
  // name whose password is being set.
  await openAs("payingPatient", `/action?mode=resetPassword&oobCode=${oobCode}`);
  await expect(page.getByText(`the password of ${email}`)).toBeVisible();
  await expect(page.getByText("Somebody else is logged in here.")).toBeVisible();
  await page.getByLabel("New password").fill("a-new-password");
  await page.getByRole("button", { name: "Save" }).click();
  await page.waitForURL("**/login");
  await expect(page.getByText("Your password was reset successfully.")).toBeVisible();
  // Opening home again proves that the other person's session is gone: without one it leads to the
  // login page.
  await page.goto("/home");
  await page.waitForURL("**/login");
});
