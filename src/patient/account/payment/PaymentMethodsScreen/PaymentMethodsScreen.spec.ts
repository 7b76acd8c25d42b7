/*
 * Runs the payment method pages in a browser against a test back end. The first test is one long
 * story in which each step builds on the cards and consent left by the one before, with answers
 * lost on the way. The others cover a card that vanishes during a change, and a link pressed while
 * a closed modal is still leaving the history.
 */
import { expect, test } from "~/tests/fixtures";
import { typeCard } from "~/tests/typeCard";

test("a patient saves cards, chooses the default one, removes another and agrees to automatic payments", async ({
  openAs,
  backEnd,
  page,
}) => {
  // The buttons and messages below are looked up by their English texts.
  await backEnd.update("patient", "demo-empty-patient", { preferred_language: "en" });
  await openAs("emptyPatient", "/account/payment-methods");
  await page.getByRole("button", { name: "Add a credit card" }).click();
  const modal = page.locator("#new-payment-method");
  // Fails the Luhn check: the digits of 4111 1111 1111 1111 add up to 30, a multiple of ten, but a
  // final 2 makes it 31.
  await typeCard(page, "4111 1111 1111 1112");
  await modal.getByRole("button", { name: "Save" }).click();
  await expect(modal.getByRole("alert")).toHaveText("Please check this field");
  await typeCard(page, "4111 1111 1111 1111");
  // Although the answer to this mutation is lost, the card has to appear and the modal has to
  // close.
  backEnd.disturb({ match: "mutation CreatePaymentMethod", loseAnswer: true });
  await modal.getByRole("button", { name: "Save" }).click();
  const visa = page.getByRole("link", { name: /Visa \*1111/ });
  // Nobody ticked a box: the first card becomes the default by itself.
  await expect(visa).toContainText("Default");
  await expect(modal).toHaveCount(0);
  expect(await backEnd.row("patient", "demo-empty-patient")).toMatchObject({ paysafe_profile_id: expect.any(String) });

  await page.getByRole("button", { name: "Add a credit card" }).click();
  await typeCard(page, "5500 0000 0000 0004");
  await modal.getByRole("button", { name: "Save" }).click();
  await page.getByRole("link", { name: /Mastercard \*0004/ }).click();
  await page.getByRole("checkbox").check();
  backEnd.disturb({ match: "mutation SetDefaultPaymentMethod", loseAnswer: true });
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("link", { name: /Mastercard \*0004/ })).toContainText("Default");

  // Visa can be removed only now that Mastercard is the default, as the button is disabled for a
  // default card.
  await visa.click();
  await page.getByRole("button", { name: "Remove" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Remove" }).click();
  await expect(page).toHaveURL("/account/payment-methods");
  await expect(visa).toHaveCount(0);

  const automaticPayments = page.getByRole("link", { name: "Automatic payments" });
  await automaticPayments.click();
  await page.getByRole("button", { name: "Enabled" }).click();
  backEnd.disturb({ match: "mutation UpdateConsentToAutomaticPayments", loseAnswer: true });
  await page.getByRole("button", { name: "Save" }).click();
  await expect(automaticPayments).toContainText("Enabled");

  // Switched on again on another device, while this page still shows that they are off.
  const agree = (has_consented_to_automatic_payments: boolean) =>
    backEnd.update("patient", "demo-empty-patient", { has_consented_to_automatic_payments });
  // The order matters: the page first reads false, and only then does the stored value turn true,
  // so the page holds an outdated answer when it saves.
  await agree(false);
  await page.reload();
  await automaticPayments.click();
  const off = page.getByRole("button", { name: "Disabled" });
  await expect(off).toHaveAttribute("aria-pressed", "true");
  await agree(true);
  await off.click();
  await page.getByRole("button", { name: "Save" }).click();
  // The first attempt is stopped because the stored consent differs from the one the page had
  // read. Pressing again, with the change now known, goes through.
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await page.getByRole("button", { name: "Save" }).click();
  await expect(automaticPayments).toContainText("Disabled");
  expect(await backEnd.row("patient", "demo-empty-patient")).toMatchObject({
    has_consented_to_automatic_payments: false,
  });
});

test("a card that is removed on another device doesn't become the default one", async ({ openAs, pharmacy, page }) => {
  await openAs("payingPatient", "/account/payment-methods");
  await page.getByRole("link", { name: /Mastercard/ }).click();
  await page.getByRole("checkbox").check();
  // Takes away the card whose settings are open, after the page has read it; only the default Visa
  // is left.
  await pharmacy.database.transaction((query) => query("delete from payment.card where not is_default"));
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("This card was removed meanwhile.")).toBeVisible();
  await expect(page.getByRole("link", { name: /Visa/ })).toContainText("Default");
  await expect(page.getByRole("link", { name: /Mastercard/ })).toHaveCount(0);
});

test("a press counts while the browser still leaves a closed modal's entry in the history", async ({
  openAs,
  page,
}) => {
  // Has to be in place before the page loads. It delays each traversal by half a second and logs
  // its start and end, which gives the test a reliable gap to press in.
  await page.addInitScript(() => {
    const traverseTo = window.navigation.traverseTo.bind(window.navigation);
    window.navigation.traverseTo = (key) => {
      console.debug("leaving");
      const way = new Promise((resolve) => setTimeout(resolve, 500)).then(() => traverseTo(key).finished!);
      void way.then(() => console.debug("left"));
      return { committed: way, finished: way };
    };
  });
  await openAs("patient", "/account/payment-methods");
  await page.getByRole("button", { name: "Add a credit card" }).click();
  const hear = (word: string) => page.waitForEvent("console", (message) => message.text() === word);
  // Listening starts before the click, or a message could pass unheard.
  const [leaving, left] = [hear("leaving"), hear("left")];
  await page.locator("#new-payment-method").getByRole("button", { name: "Cancel" }).click();
  await leaving;
  // Pressed between the two messages, while the modal's entry is still being left.
  await page.getByRole("link", { name: /Visa/ }).click();
  await left;
  // Checked only after the late traversal has ended, since that could take the page back from the
  // card.
  await expect(page).toHaveURL(/payment-methods\/.+/);
});
