/*
 * Drives the quote page in a browser against a back end that each test fills with its own rows.
 * The first test follows one line through a failed load, a retry and several answers about
 * insurance, and checks the cells after each accepted answer. The second checks that links which
 * open no quote end at the form with a warning.
 */
import { expect, test } from "~/tests/fixtures";

test("a quote shows what is left to pay for each share that the insurance refunds", async ({ page, backEnd }) => {
  const quote = await backEnd.insert("price_quote", { email: "mia@example.com", language: "en", quote_items: "[]" });
  // 12,000 cents over 3 months give $40.00 a month, and 90 tablets over 3 months give the 30 that
  // the row's name is matched by below.
  await backEnd.insert("price_quote_line_item", {
    price_quote_id: quote.id,
    name: "Lipitor",
    strength: "10 mg",
    form: "TABLET",
    quantity: 90,
    duration_in_months: 3,
    total_amount: 12_000,
  });
  // A status of 500 or above counts as a failure that can be retried; a lower one would send the
  // visitor back to the form.
  backEnd.disturb({ match: "/priceQuote/", fail: 503 });
  await page.goto(`/price-request${quote.path}`);
  await page.getByRole("button", { name: "Try again" }).click();
  const share = page.getByRole("dialog").getByRole("textbox");
  const answer = async (percent: string) => {
    await share.fill(percent);
    await page.getByRole("button", { name: "Submit" }).click();
  };
  const line = page.getByRole("row", { name: /Lipitor 10 mg 30 tablets per month/ });

  await answer("120");
  await expect(page.getByText("Enter a number between 0 and 100")).toBeVisible();
  // Zero is an answer: the callout goes away, yet no second column appears.
  await answer("0");
  await expect(line.getByRole("cell")).toHaveText([/\$40\.00/]);
  await expect(page.getByText("You could pay less")).toBeHidden();

  // The percentage in the note under the table is itself the button that opens the dialog again.
  await page.getByRole("button", { name: "0% of the price" }).click();
  await answer("50");
  await expect(line.getByRole("cell")).toHaveText([/\$40\.00/, /\$20\.00/]);
  // Half of $120.00 leaves $60.00, which is $20.00 for each of the 3 months.
  await line.getByRole("button", { name: "$20.00" }).hover();
  await expect(page.getByRole("tooltip").last()).toContainText("the price to pay will be $60.00 or $20.00 per month");

  await page.getByRole("button", { name: "50% of the price" }).click();
  await answer("100");
  await expect(line.getByRole("cell")).toHaveText([/\$40\.00/, /\$0\.00/]);
});

test("a link with a wrong key, or without one, leads back to the form", async ({ page, backEnd }) => {
  const quote = await backEnd.insert("price_quote", { email: "mia@example.com", language: "en", quote_items: "[]" });
  await page.goto(`/price-request/${quote.id}/..%2F${quote.id}`);
  await expect(page).toHaveURL("/price-request");
  await expect(page.getByText("We couldn’t find this price quote.")).toBeVisible();
  // The slash must still be encoded in the request, or the key would become part of the path.
  expect(backEnd.requests().find(({ path }) => path.includes("priceQuote"))?.path).toContain("..%2F");

  // As some e-mail programs cut it.
  await page.goto(`/price-request/${quote.id}`);
  await expect(page).toHaveURL("/price-request");
  await expect(page.getByText("We couldn’t find this price quote.")).toBeVisible();
});
