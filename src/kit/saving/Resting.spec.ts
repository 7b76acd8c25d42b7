/*
 * Checks in a browser that fields take no input while their form is saved, and what becomes of the
 * focus afterwards. The first two tests keep the back end waiting with `backEnd.hold`, try to type
 * or choose meanwhile, and call the function it returned to let the answer go. The third watches
 * the `inert` attribute instead.
 */
import type { Locator, Page } from "@playwright/test";
import { demoPeople, expect, test } from "~/tests/fixtures";
import { typeCard } from "~/tests/typeCard";

/** A press as the hand does it: whatever lies there gets it. */
async function pressOn(page: Page, field: Locator) {
  // `field.click()` would wait until the field itself can receive the press, which never happens
  // while it is inert. Pressing by coordinates doesn't wait.
  const { x, y, width, height } = (await field.boundingBox())!;
  await page.mouse.click(x + width / 2, y + height / 2);
}

test("a patient's form takes nothing while it is saved, and whoever typed goes on typing after a failure", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/account");
  await page.getByRole("link", { name: "Communication preferences" }).click();
  const phone = page.getByLabel("Phone number");
  const save = page.getByRole("button", { name: "Save" });
  // One digit is missing: the 9 typed after the failure completes the number, and a 7 that got
  // through would show.
  await phone.fill("514 555 019");

  const fail = backEnd.hold("mutation", { fail: 500 });
  await page.keyboard.press("Enter");
  await expect(save).toBeDisabled();
  await page.keyboard.type("7");
  await pressOn(page, phone);
  await page.keyboard.type("7");
  await expect(phone).toHaveValue("514 555 019");
  fail();
  // The press took the focus to something around the fields, and in that case `Resting` gives it
  // back. The 9 then needs no other press.
  await expect(phone).toBeFocused();
  await page.keyboard.type("9");

  const letGo = backEnd.hold("mutation");
  await page.keyboard.press("Enter");
  await expect(save).toBeDisabled();
  letGo();
  await expect(page).toHaveURL("/account");
  expect(await backEnd.row("patient", demoPeople.patient.uid)).toMatchObject({ phone_number: "+15145550199" });
});

test("nobody else can be chosen for a fax while it is filed, even once it is stored", async ({
  openAs,
  backEnd,
  page,
}) => {
  const { uid } = demoPeople.patient;
  const fax = await backEnd.insert("fax", {
    direction: "INBOUND",
    filename: "fax/inbound/demo-fax.pdf",
    type: "RAMQ",
    status: "ASSIGNED",
    account_uid: uid,
  });
  await openAs("staff", `/admin/faxes/F-${fax.id}?lang=en`);
  await page.getByRole("button", { name: "Reassign" }).click();
  const assignment = page.getByRole("dialog");
  const type = assignment.getByLabel("Fax type");
  await type.click();
  await page.getByRole("option", { name: "Insurance" }).click();

  const letGo = backEnd.hold("mutation UpdateFax");
  await assignment.getByRole("button", { name: "Save", exact: true }).click();
  // Arrow down would open the list of a select that has the focus, so no options means the press
  // didn't reach it.
  const chooseAgain = async () => {
    await pressOn(page, type);
    await page.keyboard.press("ArrowDown");
    await expect(page.getByRole("option")).toHaveCount(0);
  };
  await chooseAgain();
  letGo();
  await expect.poll(async () => (await backEnd.row("fax", fax.id as number))?.type).toBe("INSURANCE");
  // The row is stored, but the window may still be closing: a choice made now would be lost.
  await chooseAgain();
  await expect(assignment).toHaveCount(0);
  expect(await backEnd.row("fax", fax.id as number)).toMatchObject({ type: "INSURANCE", account_uid: uid });
});

test("the fields of a window that was saved don't wake again while it goes", async ({ openAs, backEnd, page }) => {
  const [order] = await backEnd.rows("order", { patient_uid: "demo-paying-patient", status: "PENDING" });
  await openAs("payingPatient", `/orders/${order!.id}`);
  await page.getByRole("link", { name: /Expires/ }).click();
  await page.getByRole("button", { name: "Add a credit card" }).click();
  await typeCard(page, "4242 4242 4242 4242");
  const card = page.locator("#new-payment-method");
  // The list lives in the page apart from the window, so it can still be read once that is gone.
  const changes = await card.evaluateHandle((window) => {
    const areAtRest: boolean[] = [];
    // When the saving ends, `Resting` takes `inert` away and a layout effect sets it again before
    // the observer is called, so it reads true. Fields that woke would add false.
    new MutationObserver(([change]) => areAtRest.push((change!.target as HTMLElement).inert)).observe(window, {
      subtree: true,
      attributeFilter: ["inert"],
    });
    return areAtRest;
  });
  await card.getByRole("button", { name: "Save" }).click();
  await expect(card).toHaveCount(0);
  // When the saving begins, and when it has ended.
  expect((await changes.jsonValue()).slice(0, 2)).toEqual([true, true]);
});
