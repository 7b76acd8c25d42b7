/*
 * Runs the password page in a browser against both of its variants. The first test changes an
 * existing password and checks which sessions survive; the second signs up with Google and checks
 * the e-mail with the link.
 */
import { demoPassword, demoPeople, expect, test } from "~/tests/fixtures";

const { email } = demoPeople.patient;

test("a new password ends the sessions on other devices, and this one goes on", async ({ browser, openAs, page }) => {
  // A new context has its own cookies and storage, so it stands for another device.
  const other = await (await browser.newContext()).newPage();
  await other.goto("/login?lang=en");
  await other.getByLabel("Email").fill(email);
  await other.getByLabel("Password").fill(demoPassword);
  await other.getByRole("button", { name: "Log in" }).click();
  await other.waitForURL("**/home");

  await openAs("patient", "/account");
  // Opened in the context of the first page, so this tab shares its session.
  const secondTab = await page.context().newPage();
  await secondTab.goto("/home");
  await page.getByRole("link", { name: "Password" }).click();
  await page.getByLabel("Old password").fill("wrong-password");
  // Labels match by substring, so without exact this would also find "New password confirmation".
  await page.getByLabel("New password", { exact: true }).fill("another-one");
  await page.getByLabel("New password confirmation").fill("another-one");
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("Old password is incorrect")).toBeVisible();
  // Only the old password is typed again: the failed attempt must have kept the other fields.
  await page.getByLabel("Old password").fill(demoPassword);
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("changed successfully")).toBeVisible();

  // Nothing was done on the other device since its login; the assertion waits for it to reach the
  // login page by itself.
  await expect(other).toHaveURL(/\/login/);
  for (const own of [page, secondTab]) {
    // A fresh load shows that the session itself still holds, not just the page already on screen.
    await own.goto("/orders");
    await expect(own.getByRole("heading", { name: "Orders" }).first()).toBeVisible();
  }
});

test("who signed up with Google gets a link that creates a password", async ({ page, backEnd }) => {
  await page.goto("/sign-up");
  await page.getByLabel("I have read and agree").check();
  await page.getByRole("button", { name: "Continue with Google" }).click();
  await page.getByRole("textbox", { name: "E-mail" }).fill("ada@example.com");
  await page.getByRole("textbox", { name: "Name" }).fill("Ada Lovelace");
  await page.getByRole("button", { name: "Continue" }).click();
  await page.waitForURL("**/home");
  await page.goto("/account/password");
  await page.getByRole("button", { name: "Send the link" }).click();
  await expect(page.getByText("has been sent to ada@example.com")).toBeVisible();
  expect(backEnd.outbox()[0]).toMatchObject({ to: "ada@example.com", subject: "Create your password" });
});
