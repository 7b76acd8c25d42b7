/*
 * Drives the public price request page in a browser and checks both what the visitor sees and what
 * ends up in the price_quote rows. The tests cover a full request with a catalogue drug and one in
 * free words, a send that fails or loses its answer, and medication lines left empty. Failures are
 * set up with backEnd.disturb right before the press on the send button that should meet them.
 */
import { expect, test } from "~/tests/fixtures";
import { stopClock } from "~/tests/stopClock";

test("a visitor asks for the price of a drug from the catalogue and of one in their own words", async ({
  page,
  backEnd,
}) => {
  // The clock has to be installed before the page loads, so that the page's timers run on the
  // clock that is stopped and resumed further down.
  await page.clock.install();
  await page.goto("/price-request");
  const drugs = page.getByRole("combobox", { name: "Drug" });
  const quantities = page.getByRole("textbox", { name: "Quantity per month" });
  await drugs.focus();
  // Whoever types fast asks once.
  await stopClock(page);
  await drugs.pressSequentially("atorva");
  await page.clock.resume();
  await page.getByRole("option", { name: "Atorvastatin 10 mg" }).click();
  await quantities.fill("30");
  await page.getByRole("button", { name: "Add medication" }).click();
  // Types without picking a field, so this works only if adding a medication has moved the focus
  // into the new drug field.
  await page.keyboard.type("Lipitor");
  await page.getByRole("button", { name: "Send my request" }).click();

  await expect(page.getByText("Be sure to write the name and strength")).toBeVisible();
  // The form has two lines but shows one message: the first line has its 30, and only the second
  // lacks a quantity.
  await expect(page.getByText("You must enter a quantity")).toHaveCount(1);
  await expect(quantities.last()).toBeFocused();
  await quantities.last().fill("one box");
  await page.getByRole("textbox", { name: "Email" }).fill("mia@example.com");
  await page.getByRole("checkbox").check();
  await page.getByRole("button", { name: "Send my request" }).click();

  await expect(page.getByText("will be sent to mia@example.com")).toBeVisible();
  const [quote] = await backEnd.rows("price_quote", { email: "mia@example.com" });
  // The catalogue drug is stored with an object as its value, the typed one with a plain string.
  // Quantities stay text, so "one box" goes through unchanged.
  expect(quote).toMatchObject({
    language: "en",
    quote_items: [
      { drug: { label: "Atorvastatin 10 mg", value: { name: "Atorvastatin 10 mg" } }, quantity_per_month: "30" },
      { drug: { label: "Lipitor", value: "Lipitor" }, quantity_per_month: "one box" },
    ],
  });
  // Counts the searches whose text begins with "ato". One request for "atorva" passes; further
  // ones for "ato" or "ator" along the way would fail the test.
  const searches = backEnd.requests().filter(({ body }) => body.includes("query SearchDrug("));
  expect(searches.filter(({ body }) => body.includes('"search":"ato'))).toHaveLength(1);
});

test("a request that could not be sent stays as it is", async ({ page, backEnd }) => {
  await page.goto("/fr/demande-de-prix");
  await page.getByRole("button", { name: "Non", exact: true }).click();
  await expect(page.getByRole("link", { name: "Devenir client" })).toBeVisible();
  await page.getByRole("button", { name: "Je ne sais pas" }).click();

  await page.getByRole("combobox").fill("Atorvastatin 20 mg");
  await page.getByRole("textbox", { name: "Quantité par mois" }).fill("60");
  await page.getByRole("textbox", { name: "Courriel" }).fill("mia@example.com");
  await page.getByRole("checkbox").check();
  backEnd.disturb({ match: "InsertPriceQuote", fail: 500 });
  await page.getByRole("button", { name: "Envoyer ma soumission" }).click();
  await expect(page.getByText("Une erreur est survenue en soumettant")).toBeVisible();
  // It may have arrived, and nobody here can look.
  backEnd.disturb({ match: "InsertPriceQuote", loseAnswer: true });
  await page.getByRole("button", { name: "Envoyer ma soumission" }).click();
  await expect(page.getByText("pourrait en créer une deuxième")).toBeVisible();
  // An array pattern must match in length too, so there is exactly one row here: the send that
  // failed with 500 left none, and the one whose answer was lost did store its own.
  expect(await backEnd.rows("price_quote", { email: "mia@example.com" })).toMatchObject([{ language: "fr" }]);
  // The warning about a second request doesn't block the form; another press sends again.
  await page.getByRole("button", { name: "Envoyer ma soumission" }).click();
  await expect(page.getByText("Votre demande a été reçue.")).toBeVisible();
});

test("an empty line goes away at one press, and holds nothing up", async ({ page }) => {
  await page.goto("/price-request");
  const drugs = page.getByRole("combobox", { name: "Drug" });
  const quantities = page.getByRole("textbox", { name: "Quantity per month" });
  const removeButtons = page.getByRole("button", { name: "Remove medication" });

  await page.getByRole("button", { name: "Add medication" }).click();
  await expect(drugs.last()).toBeFocused();
  await removeButtons.last().click();
  await expect(drugs).toHaveCount(1);

  await page.getByRole("button", { name: "Add medication" }).click();
  await page.keyboard.type("Lipitor 10 mg");
  await quantities.last().fill("30");
  await drugs.first().focus();
  await removeButtons.first().click();
  // toHaveValue needs a single match, so this also proves that one line is left, and that it is
  // the one with 30 and not the empty one.
  await expect(quantities).toHaveValue("30");

  await page.getByRole("button", { name: "Send my request" }).click();
  // The remaining medication is complete, so the focus goes to the empty email field.
  await expect(page.getByRole("textbox", { name: "Email" })).toBeFocused();
  await expect(page.getByText("You must enter a quantity")).toHaveCount(0);
});
