/*
 * Walks the whole road of a new patient in one browser page: price request, quote, account, the
 * tabs and account pages, logout and a reset password. The test plays the pharmacy's part by
 * writing the quote straight into the database, and takes links and codes from the outbox in place
 * of a mailbox. Each part needs what the one before left behind, so the order is fixed.
 */
import { expect, test } from "./fixtures";
import { isSignedOut } from "./isSignedOut";

const email = "rose@example.com";

test("a visitor asks for a price, becomes a patient, looks around and comes back with a new password", async ({
  page,
  backEnd,
}) => {
  // Triples the time that the test may take.
  test.slow();
  const readMail = async (pattern: RegExp) => {
    const find = () => backEnd.outbox().find(({ to, text }) => to === email && pattern.test(text));
    // Mail may come some time after the click, so the outbox is asked until a match is there. The
    // first match counts, so a pattern must not fit an earlier mail to the same address.
    await expect.poll(find).toBeDefined();
    return find()!.text.match(pattern)![0];
  };

  await page.goto("/price-request");
  await page.getByRole("combobox", { name: "Drug" }).fill("Lipitor 10 mg");
  await page.getByRole("textbox", { name: "Quantity per month" }).fill("30");
  await page.getByRole("textbox", { name: "Email" }).fill(email);
  await page.getByRole("checkbox").check();
  await page.getByRole("button", { name: "Send my request" }).click();
  await expect(page.getByText("Your request was received.")).toBeVisible();

  const [quote] = await backEnd.rows("price_quote", { email });
  // This leads to the price expected below: 12,000 cents are $120.00 for three months; with 75
  // percent covered $30.00 remain, which is $10.00 a month.
  const line = { name: "Lipitor", strength: "10 mg", form: "TABLET", quantity: 90, duration_in_months: 3 };
  await backEnd.insert("price_quote_line_item", { ...line, price_quote_id: quote?.id, total_amount: 12_000 });
  // The line is in place before the status turns to SENT, after which the mail with the link is
  // awaited.
  await backEnd.update("price_quote", Number(quote?.id), { status: "SENT" });
  await page.goto(await readMail(/http\S+price-request\S+/));
  await page.getByRole("dialog").getByRole("textbox").fill("75");
  await page.getByRole("button", { name: "Submit" }).click();
  await expect(page.getByRole("row", { name: /Lipitor/ })).toContainText("$10.00");

  await page.getByRole("link", { name: "Yes" }).click();
  await page.getByLabel("Email").fill(email);
  await page.getByLabel("Password").fill("garden-gate");
  await page.getByLabel("I have read and agree").check();
  await page.getByRole("button", { name: "Create my account" }).click();
  // The code is typed to whatever has the focus, so the first box must have it before.
  await expect(page.getByLabel("Verification code 1")).toBeFocused({ timeout: 20_000 });
  await page.keyboard.type(await readMail(/\b\d{6}\b/));
  await expect(page.getByText("How can we help you today?")).toBeVisible({ timeout: 20_000 });

  const tabs = page.getByRole("navigation");
  // While one page slides over another, both are there.
  const title = page.getByRole("heading", { level: 1 }).last();
  for (const [tab, heading] of [
    ["Medication", "Medication"],
    ["Orders", "Orders"],
    ["Consultations", "Your consultations"],
    ["Account", "Account"],
  ] as const) {
    await tabs.getByRole("link", { name: tab }).click();
    await expect(title).toHaveText(heading);
  }
  const pages = page.locator("#account").getByRole("link");
  // The title stands before them.
  await expect(pages.getByText("Logout")).toBeVisible();
  for (const name of await pages.allInnerTexts()) {
    // Logging out here would end the session that the remaining pages need; it follows after the
    // loop.
    if (name === "Logout") continue;
    await pages.getByText(name, { exact: true }).click();
    // Without this the old title could still satisfy the check after Back, and a page that never
    // opened would pass.
    await expect(title).not.toHaveText("Account");
    await page.getByRole("button", { name: "Back", exact: true }).click();
    await expect(title).toHaveText("Account");
  }

  await pages.getByText("Logout").click();
  await isSignedOut(page);
  await page.getByRole("button", { name: "English" }).click();
  await page.getByText("Français").click();
  await expect(title).toHaveText("Connexion");
  await page.getByRole("button", { name: "Français" }).click();
  // Back to English, because the steps that follow look for English labels.
  await page.getByText("English").click();

  await page.getByRole("link", { name: "Forgot password?" }).click();
  await page.getByLabel("Email").fill(email);
  await page.getByRole("button", { name: "Reset Password" }).click();
  await page.goto(await readMail(/http\S+resetPassword\S+/));
  await page.getByLabel("New password").fill("kitchen-door");
  await page.getByRole("button", { name: "Save" }).click();
  await page.getByRole("link", { name: "Back to login" }).click();
  await page.getByLabel("Email").fill(email);
  await page.getByLabel("Password").fill("kitchen-door");
  await page.getByRole("button", { name: "Log in" }).click();
  await expect(page.getByText("How can we help you today?")).toBeVisible({ timeout: 20_000 });
});
