/*
 * Checks the personal information form in a real browser against what ends up in the patient's
 * row. The first test lets a patient and a pharmacist edit the same file at once and follows the
 * conflict to its end. The second one enters birthdays by keyboard and mouse, with impossible and
 * half-typed ones in between.
 */
import { expect, test } from "~/tests/fixtures";
import { rememberUser } from "~/tests/rememberUser";

test("a patient and a pharmacist write in one file, and each keeps what the other wrote", async ({
  openAs,
  backEnd,
  browser,
  pharmacy,
  page,
}) => {
  const uid = "demo-patient";
  const read = () => backEnd.row("patient", uid);
  const name = page.getByLabel("Last name");
  const save = () => page.getByRole("button", { name: "Save" }).click();

  await openAs("patient", `/account/profile/${uid}`);
  await page.getByRole("link", { name: /Date of birth/ }).click();
  // Typed but not yet saved, so the form is still based on the old last name.
  await name.fill("Roy");

  const pharmacist = await browser.newPage();
  await rememberUser(pharmacist, pharmacy, "staff");
  await pharmacist.goto(`/admin/clients/${uid}?lang=en`);
  await pharmacist.getByRole("button", { name: "Introduction Call", exact: true }).press("Enter");
  const call = pharmacist.getByRole("dialog");
  await call.getByLabel(/téléphone|Phone number/).fill("514 555-0199");
  await call.getByLabel(/Nom de famille|Last name/).fill("Tremblay");
  await pharmacist.keyboard.press("Control+s");
  // The patient may save only after the pharmacist's values are stored; otherwise there would be
  // no conflict to see.
  await expect.poll(read).toMatchObject({ phone_number: "+15145550199", last_name: "Tremblay" });

  // Both changed the last name, so this save is held back. The patient's "Roy" stays in the field,
  // while the phone number, which the patient never touched, takes on the pharmacist's value.
  await save();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(page.getByText("On file now: Tremblay")).toBeVisible();
  await expect(name).toHaveValue("Roy");
  await expect(page.getByLabel("Phone number")).toHaveValue(/555.0199/);
  // Saving again after the message puts "Roy" over "Tremblay" and leaves the new phone number
  // alone.
  await save();
  await expect(page.getByRole("link", { name: /Roy Date of birth/ })).toBeVisible();
  expect(await read()).toMatchObject({ phone_number: "+15145550199", last_name: "Roy" });
});

test("a typed date of birth is the day that is stored, by keyboard alone or with the mouse", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/account/profile/demo-patient/personal-information");
  await page.getByPlaceholder("Day").focus();
  // Selects the day that is already there, so that typing replaces it.
  await page.keyboard.press("ControlOrMeta+a");
  // April has 30 days, so the 31st is refused. With the day set to 7 the same month and year give
  // 2001-04-07.
  for (const part of ["31", "4", "2001"]) {
    await page.keyboard.type(part);
    await page.keyboard.press("Tab");
  }
  await page.getByRole("button", { name: "Save" }).press("Enter");
  await expect(page.getByText("This date isn't possible")).toBeVisible();
  await page.getByPlaceholder("Day").fill("7");
  await page.getByRole("button", { name: "Save" }).press("Enter");
  await expect.poll(() => backEnd.row("patient", "demo-patient")).toMatchObject({ birthday: "2001-04-07" });

  // Whoever goes on by the mouse has typed a month as well.
  await page.getByRole("link", { name: /Date of birth/ }).click();
  const month = page.getByRole("combobox", { name: "Month" });
  // There is no thirteenth month, so saving must show an error and store nothing.
  await month.fill("13");
  await page.getByPlaceholder("Year").click();
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("alert")).toBeVisible();
  // Fits both March and May. March has to win when the field is left, although the pointer was
  // last over May.
  await month.fill("ma");
  // On its way out the mouse passes May.
  for (const name of ["March", "May"]) await page.getByRole("option", { name }).hover();
  await page.getByPlaceholder("Year").click();
  // Typing a month and clearing it again must not turn March into January: the row is expected to
  // hold 03.
  await month.fill("1");
  await month.clear();
  await page.getByRole("button", { name: "Save" }).click();
  await expect.poll(() => backEnd.row("patient", "demo-patient")).toMatchObject({ birthday: "2001-03-07" });
});
