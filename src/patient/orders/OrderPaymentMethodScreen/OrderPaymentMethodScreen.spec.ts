/*
 * Runs the payment screen of a single order in a browser, against a back end whose rows can be
 * read and changed and whose answers can be disturbed. The first test adds cards while requests
 * fail and checks which token the order ends up with. The second changes cards and the order
 * behind an open page, to see that Save notices before it writes.
 */
import { expect, test } from "~/tests/fixtures";
import { typeCard } from "~/tests/typeCard";

test("a card that is added for one order is chosen for it, whatever answer got lost, and leads back", async ({
  openAs,
  backEnd,
  page,
}) => {
  const [order] = await backEnd.rows("order", { patient_uid: "demo-paying-patient", status: "PENDING" });
  await openAs("payingPatient", `/orders/${order!.id}`);
  // Starts from the order's page and ends by waiting for its address again, so the calls can
  // follow one another.
  const addCard = async (number: string) => {
    await page.getByRole("link", { name: /Expires/ }).click();
    await page.getByRole("button", { name: "Add a credit card" }).click();
    await typeCard(page, number);
    // Narrowed to the modal, because the screen behind it has a Save button too.
    await page.locator("#new-payment-method").getByRole("button", { name: "Save" }).click();
    await expect(page).toHaveURL(`/orders/${order!.id}`);
  };
  backEnd.disturb({ match: "mutation CreatePaymentMethod", loseAnswer: true });
  await addCard("5500 0000 0000 0004");
  await expect(page.getByRole("link", { name: /Mastercard \*0004/ })).toBeVisible();
  // Remembered as the first card's token, so that the second round can prove that the order has
  // moved on to another.
  const { paysafe_card_payment_token: token } = (await backEnd.row("order", Number(order!.id)))!;
  // Makes the list of cards fail twice, so the new card has to be chosen although the list could
  // not be read at once.
  backEnd.disturb({ match: "query GetPaymentMethods", fail: 500, times: 2 });
  await addCard("4242 4242 4242 4242");
  expect((await backEnd.row("order", Number(order!.id)))?.paysafe_card_payment_token).not.toBe(token);
});

test("a confirmed order whose card is no longer saved asks for another one", async ({
  openAs,
  backEnd,
  pharmacy,
  page,
}) => {
  // The token matches no saved card, which is why the order's page offers "No payment method".
  const { id } = await backEnd.insert("order", {
    patient_uid: "demo-paying-patient",
    status: "CONFIRMED",
    planned_arrival_date: new Date(),
    paysafe_card_payment_token: "card.removed",
  });
  await openAs("payingPatient", `/orders/${id}`);
  await page.getByRole("link", { name: "No payment method" }).click();
  const save = page.getByRole("button", { name: "Save" });
  await expect(save).toBeDisabled();
  await page.getByRole("button", { name: /Mastercard/ }).click();
  // Deletes the chosen card while the page still lists it; only the check made on saving can find
  // out.
  await pharmacy.database.transaction((query) => query("delete from payment.card where not is_default"));
  await save.click();
  await expect(page.getByText("This card was removed meanwhile.")).toBeVisible();
  await page.getByRole("button", { name: /Visa/ }).click();
  await save.click();
  await expect(page.getByRole("link", { name: /Visa/ })).toBeVisible();

  // Staff choose another one while this page, opened by its address, still shows this one.
  const readToken = async () => (await backEnd.row("order", Number(id)))?.paysafe_card_payment_token;
  const visa = await readToken();
  await page.getByRole("link", { name: /Visa/ }).click();
  await save.waitFor();
  await page.reload();
  // Makes Visa an explicit choice. Without the click the selection would merely follow the order's
  // token, and so change along with it.
  await page.getByRole("button", { name: /Visa/ }).click();
  await backEnd.update("order", Number(id), { paysafe_card_payment_token: "card.other" });
  await save.click();
  await expect(page.getByText("Somebody else has changed this meanwhile", { exact: true })).toBeVisible();
  // The choice outlives the error, so a second Save is expected to put Visa over the other card.
  await save.click();
  // Polls, because the click returns before the order is written.
  await expect.poll(readToken).toBe(visa);
});
