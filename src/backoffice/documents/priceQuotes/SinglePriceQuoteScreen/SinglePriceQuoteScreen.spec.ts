/*
 * Tests the quote screen in a real browser, once with one member of staff and once with two on the
 * same quote. Records are put in through `backEnd`, the steps go through the page, and the results
 * are checked on the screen and in the stored rows. Within a test every step builds on the ones
 * before, so their order matters: a line, for example, has to be saved before it can get a
 * generic.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "~/tests/fixtures";
import { rememberUser } from "~/tests/rememberUser";

test("staff price what a visitor asked for; the visitor opens it", async ({ openAs, backEnd, page, browser }) => {
  // One drug is plain text, the other has a number and a name. The first is removed below, which
  // leaves the one that earlier prices can be found for.
  const quote_items = [
    { drug: { label: "Some cream", value: "Some cream" }, quantity_per_month: "one box" },
    { drug: { label: "Crestor", value: { number: "02247162", name: "Crestor 10 mg" } }, quantity_per_month: "30" },
  ];
  const quote = await backEnd.insert("price_quote", {
    email: "mia@example.com",
    language: "en",
    quote_items: JSON.stringify(quote_items),
  });
  // An earlier quote provides the history: the same DIN and quantity at 4200 twice and at 4500
  // once, so that "$42.00" can be picked from the menu.
  const before = await backEnd.insert("price_quote", { email: "leo@example.com" });
  for (const total_amount of [4200, 4200, 4500]) {
    await backEnd.insert("price_quote_line_item", {
      price_quote_id: before.id,
      din: "02247162",
      quantity: 30,
      total_amount,
    });
  }
  // Without a listener Playwright dismisses dialogs, and the confirmations for removing and
  // sending would both count as a no.
  page.on("dialog", (dialog) => dialog.accept());
  await openAs("staff", `/admin/price-quotes/Q-${quote.id}?lang=en`);
  await page.getByRole("button", { name: "Start the quote" }).click();

  const rows = page.getByRole("table").first().getByRole("row");
  // Row 0 is the header. Locators look again at each use, so once the first line is removed,
  // `line` means the drug with the number, and `nextLine` finds nothing until a generic is added.
  const [line, nextLine] = [rows.nth(1), rows.nth(2)];
  await line.getByRole("button", { name: "More actions" }).click();
  await expect(page.getByRole("menuitem", { name: "Add generic" })).toBeDisabled();
  await page.getByRole("menuitem", { name: "Remove" }).click();
  await expect(nextLine).toHaveCount(0);

  // An amount that was quoted before, once its duration is known.
  await expect(line.getByLabel("Total Amount")).toBeDisabled();
  await line.getByLabel("Duration").click();
  await page.getByRole("option", { name: "12", exact: true }).click();
  // "1" isn't the "12" that was chosen before, and the Tab key goes on with it.
  await line.getByLabel("Duration").click();
  await page.keyboard.type("1");
  await page.keyboard.press("Tab");
  await expect(line.getByLabel("Total Quantity")).toBeFocused();
  await page.keyboard.type("30.5");
  // Cells count from 0: drug, duration, quantity, amount.
  const amount = line.getByRole("cell").nth(3);
  await line.getByLabel("Total Amount").click();
  // The click on the amount has left the quantity, so the field now shows the stored 30 in place
  // of the typed "30.5".
  await expect(line.getByLabel("Total Quantity")).toHaveValue("30");
  await page.getByRole("option", { name: "$42.00" }).click();
  // Typed digits are an amount, however many of them an older one has too.
  await line.getByLabel("Total Amount").click();
  // The typed amount stands first in the menu, so Enter takes $4.00 and not the older $42.00 that
  // starts with the same digit.
  await page.keyboard.type("4");
  await page.keyboard.press("Enter");
  await expect(amount).toContainText("$4.00");
  await page.keyboard.type("42");
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Tab");
  await expect(amount).toContainText("$42.00");

  // Somebody else's change leaves what isn't saved yet.
  await page.getByLabel(/^Note/).fill("The generic works as well.");
  // Goes past the page straight to the record. The new heading proves that the change arrived
  // while the note was still a draft.
  await backEnd.update("price_quote", quote.id as number, { email: "mia.roy@example.com" });
  await expect(page.getByRole("heading", { name: "mia.roy@example.com" })).toBeVisible();
  await expect(page.getByLabel(/^Note/)).toHaveValue("The generic works as well.");
  await page.getByRole("button", { name: "Save" }).click();

  await line.getByRole("button", { name: "More actions" }).click();
  // The item is disabled until the line has an id, and the click waits for that, so the save just
  // started has to finish first.
  await page.getByRole("menuitem", { name: "Add generic" }).click();
  await nextLine.getByLabel("Duration").click();
  await page.getByRole("option", { name: "1", exact: true }).click();
  const chooseDrug = async (typed: string, name: RegExp) => {
    await nextLine.getByLabel("Drug").fill(typed);
    await page.getByRole("option", { name }).first().click();
  };
  // This amount comes before any drug. The line has no name yet, so the first drug leaves the
  // $7.00 in place.
  await nextLine.getByLabel("Total Amount").fill("7");
  await page.keyboard.press("Enter");
  await chooseDrug("amlodipine", /amlodipine/i);
  const genericAmount = nextLine.getByRole("cell").nth(3);
  await expect(genericAmount).toContainText("$7.00");
  // Another drug has another price, from its first letter on.
  await nextLine.getByLabel("Drug").fill("r");
  await expect(genericAmount).not.toContainText("$");
  await chooseDrug("DIN 2246925", /rosuvastatin/i);
  // No Enter this time: clicking elsewhere has to take the typed amount too, which is stored as
  // 1250 cents below.
  await nextLine.getByLabel("Total Amount").fill("12.5");
  await page.getByRole("heading", { name: "mia.roy@example.com" }).click();
  const save = page.getByRole("button", { name: "Save" });
  await save.click();
  // It is disabled while it saves as well.
  await expect(save).not.toHaveAttribute("aria-busy");
  await expect(save).toBeDisabled();
  const lines = await backEnd.rows("price_quote_line_item", { price_quote_id: quote.id });
  // The search decides which generic comes first, so the expected number and name are read from
  // the drug that was stored.
  const generic = await backEnd.row("drug", Number(lines[1]?.drug_id));
  expect(lines).toMatchObject([
    { din: "02247162", quantity: 30, duration_in_months: 1, total_amount: 4200 },
    { din: generic?.number, name: generic?.name, total_amount: 1250, is_generic_of_id: expect.any(Number) },
  ]);
  // `toMatchObject` compares the length of arrays as well, so a second row for this DIN and
  // quantity would fail, although $42.00 was quoted more than once.
  expect(await backEnd.rows("drug_price", { din: "02247162", quantity: 30 })).toMatchObject([
    { private_insurer_total_cost: 4200, service_period_in_months: -1 },
  ]);

  await page.getByRole("button", { name: "Send" }).click();
  await expect(page.getByRole("complementary")).toContainText("Sent");
  // The header leaves out the button once the status is SENT.
  await expect(page.getByRole("button", { name: "Send" })).toHaveCount(0);

  // A page made by the browser itself has its own context, so the visitor has no staff session.
  const visitor = await browser.newPage();
  const path = await page.getByRole("link", { name: "Preview" }).getAttribute("href");
  // Resolves the link against the current page, which works for a relative address too.
  await visitor.goto(new URL(path!, page.url()).href);
  await expect(visitor.getByText("The generic works as well.")).toBeVisible();
  await expect(visitor.getByText("$42.00").first()).toBeVisible();
  await visitor.close();
});

// Both drafts start from a quote without lines, and the later save must neither replace the first
// nor add a second set of lines.
test("two colleagues start one quote: the second gets the lines of the first", async ({
  openAs,
  backEnd,
  page,
  pharmacy,
  browser,
}) => {
  const drug = { label: "Crestor 10 mg", value: { number: "02247162", name: "Crestor 10 mg", strength: "10 mg" } };
  const { id } = await backEnd.insert("price_quote", {
    email: "mia@example.com",
    language: "en",
    quote_items: JSON.stringify([{ drug, quantity_per_month: "30" }]),
  });
  const address = `/admin/price-quotes/Q-${id}?lang=en`;
  await openAs("staff", address);
  const colleague = await browser.newPage();
  // The colleague's page shares no cookies with the first, so the user has to be set before it
  // opens the quote.
  await rememberUser(colleague, pharmacy, "microsoftStaff");
  await colleague.goto(address);

  const price = async (person: Page, amount: string) => {
    await person.getByRole("button", { name: "Start the quote" }).click();
    await person.getByLabel("Duration").click();
    await person.getByRole("option", { name: "1", exact: true }).click();
    await person.getByLabel("Total Amount").fill(amount);
    await person.keyboard.press("Enter");
  };
  // Neither has saved yet, so both start the quote and price it on their own.
  await Promise.all([price(page, "42"), price(colleague, "99")]);
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("button", { name: "Send" })).toBeEnabled();
  await colleague.getByRole("button", { name: "Save" }).click();
  await expect(colleague.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(colleague.getByText("$42.00")).toBeVisible();
  // Exactly one line is stored, with the first price; the 99 left no trace.
  expect(await backEnd.rows("price_quote_line_item", { price_quote_id: id })).toMatchObject([{ total_amount: 4200 }]);

  // Who changes the price reads that the quantity isn't the same any more.
  await colleague.getByLabel("Total Amount").fill("41");
  await colleague.keyboard.press("Enter");
  // Another quantity has another price, once it stands there.
  await page.getByLabel("Total Quantity").fill("3");
  // The field isn't left between 30, 3 and 30, so the comparison on leaving it finds the old
  // quantity again and keeps the amount.
  await page.getByLabel("Total Quantity").fill("30");
  const quoted = page.getByRole("cell").filter({ has: page.getByLabel("Total Amount") });
  await page.getByLabel("Total Amount").focus();
  await expect(quoted).toContainText("$42.00");
  await page.getByLabel("Total Quantity").fill("60");
  await page.getByLabel("Total Amount").fill("50");
  // Leaving the quantity at 60 has cleared the old amount already, before Enter takes the new one.
  await expect(quoted).not.toContainText("$42.00");
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("button", { name: "Send" })).toBeEnabled();
  await colleague.getByRole("button", { name: "Save" }).click();
  // The colleague's 41 was meant for a quantity of 30. The save shows what is stored now instead
  // of mixing the two.
  await expect(colleague.getByText(/On file now: Crestor 10 mg, .*Total Quantity 60, \$50\.00/)).toBeVisible();

  // What isn't saved, or has no price, isn't sent.
  await colleague.getByLabel(/^Note/).fill("Ask for the generic.");
  await expect(colleague.getByRole("button", { name: "Send" })).toBeDisabled();
  await colleague.getByRole("button", { name: "Add Product" }).click();
  await colleague.getByRole("button", { name: "Save" }).click();
  // Checked on the first page, so it also shows that the colleague's empty line got there without
  // a reload.
  await expect(page.getByText("Line 2 has no drug yet")).toBeVisible();
  await expect(page.getByRole("button", { name: "Send" })).toBeDisabled();
  await colleague.close();
});
