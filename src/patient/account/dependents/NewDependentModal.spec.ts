/*
 * Walks through the family wizard in a browser and checks the stored rows as well as the screen.
 * One account is used throughout, so the order matters: later parts rely on the people added by
 * earlier ones. It covers a child with a transfer, an adult, a repeated adult who is refused, and
 * a namesake with another birthday. Two of the creations are disturbed on purpose, once by losing
 * the answer and once by a server error.
 */
import { expect, test } from "~/tests/fixtures";

test("a patient adds a child with a pharmacy to transfer from, and a grown-up who has to agree first", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/account");
  const wizard = page.locator("#new-dependent");
  // Fills the first step and leaves it through Next. The comboboxes are told apart by position:
  // the first is the relationship, the second belongs to the birthday, between day and year. The
  // year alone decides which step follows.
  const begin = async (firstName: string, relationship: string, year: string) => {
    await page.getByRole("button", { name: "Add a relative" }).click();
    await wizard.getByLabel("First name").fill(firstName);
    await wizard.getByLabel("Last name").fill("Bouchard");
    await wizard.getByRole("combobox").first().click();
    await page.getByRole("option", { name: relationship }).click();
    await wizard.getByPlaceholder(/DD|Day/).fill("5");
    await wizard.getByRole("combobox").nth(1).click();
    await page.getByRole("option").nth(2).click();
    await wizard.getByPlaceholder(/YYYY|Year/).fill(year);
    await wizard.getByRole("button", { name: "Next" }).click();
  };

  // The year is counted from today, so the child is four or five whenever the test runs and stays
  // on the child's branch.
  await begin("Léo", "Child", String(new Date().getFullYear() - 5));
  await wizard.getByRole("button", { name: "Yes" }).click();
  // The second "Yes" exists only after the first was pressed, as the transfer question depends on
  // the medication answer.
  await wizard.getByRole("button", { name: "Yes" }).nth(1).click();
  await wizard.getByRole("combobox").fill("Pharmacie");
  await page.getByRole("option").first().click();
  // Offered once the place has come.
  await wizard.getByRole("button", { name: "Add a pharmacy" }).waitFor();
  await wizard.getByRole("checkbox").check();
  // The request is carried out but its answer is lost. The wizard must still reach its success
  // page, and the match below expects a single row, so a second child created by a repeat would
  // fail the test.
  backEnd.disturb({ match: "createDependent", loseAnswer: true });
  await wizard.getByRole("button", { name: "Complete" }).click();
  await wizard.getByRole("button", { name: "Return to account" }).click();
  await expect(page.getByRole("link", { name: "Léo Bouchard" })).toBeVisible();
  const children = await backEnd.rows("patient", { first_name: "Léo", last_name: "Bouchard" });
  expect(children).toMatchObject([{ takes_medication: true }]);

  await begin("Rose", "Parent", "1950");
  await wizard.getByLabel("Phone number").fill("514 555 0111");
  await wizard.getByRole("button", { name: "Complete" }).click();
  await wizard.getByRole("button", { name: "Return to account" }).click();
  const [rose] = await backEnd.rows("patient", { first_name: "Rose", last_name: "Bouchard" });
  // The link to the account exists at once, but access is still false: the adult hasn't agreed
  // yet.
  expect(await backEnd.rows("patient_group_dependent", { dependent_uid: rose?.uid })).toMatchObject([
    { relationship: "PARENT", has_given_access_to_group_owner: false },
  ]);

  // The same name and birth date as before, so this is refused with a message that names her. The
  // wizard stays open and has to be cancelled.
  await begin("Rose", "Parent", "1950");
  await wizard.getByLabel("Phone number").fill("514 555 0111");
  await wizard.getByRole("button", { name: "Complete" }).click();
  await expect(page.getByText("Rose Bouchard is already in your account.")).toBeVisible();
  await wizard.getByRole("button", { name: "Cancel" }).click();

  // Her namesake isn't her.
  await begin("Rose", "Parent", "1951");
  await wizard.getByLabel("Phone number").fill("514 555 0111");
  // The first attempt fails and the second press of Complete succeeds with the values still in the
  // form, which shows that a failure doesn't reset the step.
  backEnd.disturb({ match: "createDependent", fail: 500 });
  await wizard.getByRole("button", { name: "Complete" }).click();
  await expect(page.getByText("An error occurred while adding")).toBeVisible();
  await wizard.getByRole("button", { name: "Complete" }).click();
  await wizard.getByRole("button", { name: "Return to account" }).click();
  // Two rows are the Rose of 1950 and the one of 1951; neither the refused repeat nor the failed
  // attempt added another.
  expect(await backEnd.rows("patient", { first_name: "Rose", last_name: "Bouchard" })).toHaveLength(2);
});
