import { expect, test } from "~/tests/fixtures";

test("the card that an order lacks goes to the person without one, and puts away nobody else's unsaid", async ({
  openAs,
  backEnd,
  page,
}) => {
  const [medication] = await backEnd.rows("medication", { patient_uid: "demo-parent" });
  await backEnd.insert("order_line_item", { order_id: 4008, medication_id: medication!.id });
  const [accepted] = await backEnd.rows("public_insurance", { patient_uid: "demo-patient" });
  const own = page.getByRole("checkbox", { name: /Camille/ });
  const parent = page.getByRole("checkbox", { name: /Louise/ });
  const warning = page.getByText("already has a RAMQ card");
  const photo = page.locator("input[type=file]");

  await openAs("patient", "/orders/4008");
  await page.getByRole("button", { name: "Add", exact: true }).click();
  await page.getByRole("button", { name: "Add an insurance policy" }).click();
  await expect(page.getByText("No insurance found")).toBeVisible();
  await expect(parent).toBeChecked();
  await own.press("Space");
  await expect(warning).toBeVisible();
  await parent.press("Space");
  await expect(warning).toBeHidden();
  await photo.setInputFiles("public/orpix.png");
  await page.getByLabel("Health insurance number").fill("LAVL 5005 0112");
  await page.getByLabel("Expiration date").fill("03/39");
  await page.getByRole("button", { name: "Complete", exact: true }).click();
  await expect(page.getByRole("button", { name: "Add", exact: true })).toHaveCount(0);
  expect(await backEnd.rows("public_insurance", { patient_uid: "demo-parent" })).toMatchObject([
    { health_insurance_number: "LAVL50050112", status: "PENDING" },
  ]);

  // Nobody is meant before the patient has said so.
  await openAs("patient", "/account/insurances");
  await page.getByRole("button", { name: "Add an insurance" }).click();
  await expect(own).not.toBeChecked();
  await photo.setInputFiles("public/orpix.png");
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("At least one person has to be selected")).toBeVisible();
  expect(await backEnd.rows("public_insurance", { patient_uid: "demo-patient" })).toEqual([accepted]);
});
