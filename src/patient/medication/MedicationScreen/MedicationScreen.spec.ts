/*
 * Follows a patient from the medication list into the cart and the orders, and back. Some tests
 * change rows in the back end while another page is open, to see that the list picks the change up
 * on return. Others go through the interface alone and compare what the pages say before and
 * after. The ids and medicine names refer to rows that must exist before a test starts.
 */
import { expect, test } from "~/tests/fixtures";

test("one tap renews a medication; the cart outlasts a reload and can join an open order", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/medication");
  const cart = page.getByRole("button", { name: "1 Add to order in progress" });
  const add = page.getByRole("button", { name: "Add to cart: Pantoprazole 40 mg" });
  // A double click has to count as one tap. If both clicks toggled, the medication would be added
  // and removed again, and the cart button would not stay visible.
  await add.dblclick();
  await expect(cart).toBeVisible();
  // Sooner, it would be the second click of a slow hand.
  await page.waitForTimeout(700);
  await page.getByRole("button", { name: "Remove from cart: Pantoprazole 40 mg" }).click();
  await expect(cart).toBeHidden();
  // The same pause as above, this time so that adding again is not taken for the second click of
  // the removal.
  await page.waitForTimeout(700);
  await add.click();
  await page.reload();
  await cart.click();
  await page.getByRole("button", { name: "Continue" }).click();
  await expect(page).toHaveURL(/\/shopping-cart\?orderId=\d+$/);

  // The order's number is not known beforehand, so it is read from the address and then used to
  // check whose order the cart has joined.
  const id = Number(new URL(page.url()).searchParams.get("orderId"));
  expect(await backEnd.row("order", id)).toMatchObject({ patient_uid: "demo-patient" });

  await page.reload();
  await page.getByRole("button", { name: "Cancel" }).click();
  // The reload just before means that cancelling has to find its way back to the list on a freshly
  // loaded page.
  await expect(page).toHaveURL("/medication");
  // It led back to the page, not on to another one above the cart.
  await page.goForward();
  await expect(page).toHaveURL(/\/shopping-cart/);
});

test("what staff remove, or take off automatic renewal, shows as soon as the page is come back to", async ({
  openAs,
  backEnd,
  page,
}) => {
  // The planned order, which says more of a medication than its next date.
  await backEnd.update("order", 4017, { status: "CLIENT_CANCELLED" });
  await openAs("patient", "/medication");
  const pantoprazole = page.getByRole("link", { name: "Pantoprazole 40 mg" });
  const levothyroxine = page.getByRole("link", { name: "Levothyroxine 75 mcg" });
  await expect(pantoprazole).toBeVisible();
  await expect(levothyroxine).toContainText("Automatic renewal on");
  await page.getByRole("link", { name: "Home", exact: true }).click();

  // Both rows change while Home is showing, so the list can be right only if it asks the back end
  // again on return.
  await backEnd.update("medication", 6, { deleted_at: new Date().toISOString() });
  await backEnd.update("patient", "demo-patient", { renewal_schedule: null, auto_renew_start_date: null });
  await page.getByRole("link", { name: "Medication", exact: true }).click();
  await expect(pantoprazole).toBeHidden();
  await expect(levothyroxine).not.toContainText("Automatic renewal");
  // The button's name is its title followed by its subtitle, which is the "Disabled" text once
  // there is no next renewal date.
  await expect(page.getByRole("button", { name: "Automatic renewal Disabled" })).toBeVisible();
});

test("what the doctor has stopped is not one tap from an order, and says so on the way there", async ({
  openAs,
  page,
}) => {
  await openAs("patient", "/medication");
  const gabapentin = page.getByRole("link", { name: "Gabapentin 300 mg" });
  await expect(gabapentin).toContainText("Ceased");
  // The list offers no button for the ceased medicine, whereas its own page, opened next, does.
  await expect(page.getByRole("button", { name: "Add to cart: Gabapentin 300 mg" })).toBeHidden();
  await gabapentin.click();
  const add = page.getByRole("button", { name: "Add to cart", exact: true });
  await expect(add).toBeVisible();
  // Ionic can keep the list in the document behind the open page, with a "Ceased" of its own.
  // Filtering by visibility counts just the one the patient sees.
  await expect(page.getByText("Ceased").filter({ visible: true })).toHaveCount(1);
  await add.click();
  await page.goto("/shopping-cart");
  await expect(page.getByRole("listitem").filter({ hasText: "Gabapentin 300 mg" })).toContainText("Ceased");
});

test("who cancels a renewal reads the date of the next one, and can order the medicine until then", async ({
  openAs,
  page,
}) => {
  await openAs("patient", "/orders");
  const renewals = page.getByRole("link", { name: /^Automatic renewals/ });
  // The whole text of the link is kept, including the date of the coming renewal, so the
  // comparison further down needs no fixed date.
  const cancelled = (await renewals.textContent())!;
  await page.goto("/orders/4017");
  await page.getByRole("button", { name: "Cancel my order" }).click();
  await page.getByRole("button", { name: "Yes, cancel" }).click();
  // Waiting for this message makes sure the cancellation has gone through before the test moves on
  // to the orders.
  await expect(page.getByText("This order was cancelled.")).toBeVisible();
  await page.getByRole("link", { name: /Orders/ }).click();
  // The old text must be gone, which shows that the link now names another date.
  await expect(renewals).not.toContainText(cancelled);
  await page.getByRole("link", { name: "Medication", exact: true }).click();
  // The schedule itself goes on after one renewal is cancelled, and the medicine can nevertheless
  // be put in the cart by hand.
  await expect(page.getByRole("link", { name: "Amlodipine 10 mg" })).toContainText("Automatic renewal on");
  await page.getByRole("button", { name: "Add to cart: Amlodipine 10 mg" }).click();
  await page.goto("/shopping-cart");
  await expect(page.getByText("Amlodipine 10 mg")).toBeVisible();
});
