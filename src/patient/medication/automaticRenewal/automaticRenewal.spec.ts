import { demoPeople, expect, test } from "~/tests/fixtures";

test("a family's automatic renewal is changed, ended and set up again", async ({ openAs, backEnd, page }) => {
  const { uid } = demoPeople.patient;
  await openAs("patient", "/home");
  await page.getByRole("link", { name: "Medication", exact: true }).click();
  await page.getByRole("button", { name: "Automatic renewal" }).click();
  await expect(page).toHaveURL("/medication/auto-renew");

  await page.getByRole("button", { name: "Modify" }).first().click();
  const interval = page.locator("#auto-renew-schedule-edit");
  await interval.getByRole("button", { name: "Every 4 weeks" }).click();
  backEnd.disturb({ match: "UpdateAutoRenewSchedule", fail: 500 });
  await interval.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("An unexpected error has occurred.")).toBeVisible();
  await interval.getByRole("button", { name: "Save" }).click();
  await expect(interval).toBeHidden();
  await expect(page.getByText("Every 4 weeks")).toBeVisible();

  expect(await backEnd.row("patient", uid)).toMatchObject({ renewal_schedule: expect.stringMatching(/^F28_S/) });

  const [lipanor, amlodipine] = [4, 5];
  const medication = await backEnd.rows("medication");
  await page.getByRole("button", { name: "Modify" }).nth(1).click();
  const content = page.locator("#auto-renew-medication-edit");
  await content.locator("label", { hasText: "Amlodipine 10 mg" }).click();
  const times = content.getByRole("listitem").filter({ hasText: "Lipanor 10 mg" });
  await times.getByRole("button", { name: "Breakfast" }).click();
  await times.getByRole("button", { name: "Dinner" }).click();
  await content.getByRole("button", { name: "Save" }).click();
  await expect(content).toBeHidden();

  await page.getByRole("button", { name: "Modify" }).nth(2).click();
  const destination = page.locator("#auto-renew-delivery-edit");
  await destination.getByRole("button", { name: "Pick-up point" }).click();
  await destination.getByRole("button", { name: "Casier Jean-Talon" }).click();
  backEnd.disturb({ match: "mutation UpdateAutoRenewDelivery", loseAnswer: true });
  await destination.getByRole("button", { name: "Save" }).click();
  await expect(destination).toBeHidden();
  await expect(page.getByText("7150 Rue Berri")).toBeVisible();
  const [locker] = await backEnd.rows("locker", { name: "Casier Jean-Talon" });
  expect(await backEnd.row("patient", uid)).toMatchObject({
    default_delivery_type: "PICK_UP",
    default_locker_id: locker!.id,
  });

  await page.getByRole("button", { name: "Modify" }).nth(2).click();
  await destination.getByRole("button", { name: "Postal address" }).click();
  await destination.getByText("800 Boulevard").click();
  await destination.getByRole("button", { name: "Save" }).click();
  await expect(destination).toBeHidden();
  expect(await backEnd.row("patient", uid)).toMatchObject({ default_address_id: 2, default_delivery_type: "STANDARD" });
  const untouched = ({ id }: { id?: unknown }) => id !== lipanor && id !== amlodipine;
  expect((await backEnd.rows("medication")).filter(untouched)).toEqual(medication.filter(untouched));
  expect(await backEnd.row("medication", lipanor)).toMatchObject({ packaging: "DOSE", schedule: ["DINNER"] });
  expect(await backEnd.row("medication", amlodipine)).toMatchObject({ auto_renew: false });

  const toggle = page.getByRole("switch", { name: "Automatic renewal enabled" });
  const disable = async () => {
    await toggle.click();
    await page.getByRole("dialog").getByRole("button", { name: "Disable" }).click();
  };
  backEnd.disturb({ match: "UnsetPatientRenewalSchedule", fail: 500 });
  await disable();
  await expect(toggle).toBeChecked();
  backEnd.disturb({ match: "mutation UnsetPatientRenewalSchedule", loseAnswer: true });
  await disable();
  await expect(page).toHaveURL("/medication");
  expect(await backEnd.row("patient", uid)).toMatchObject({ renewal_schedule: null, auto_renew_start_date: null });
  await page.goBack();
  await expect(page).toHaveURL("/home");
  await page.getByRole("link", { name: "Medication", exact: true }).click();

  await page.getByRole("button", { name: "Automatic renewal Disabled" }).click();
  const wizard = page.locator("#auto-renew");
  const goOn = (name = "Next") => wizard.getByRole("button", { name, exact: true }).click();
  await goOn("Start");
  await wizard.locator("label", { hasText: "Amlodipine 10 mg" }).click();
  await goOn();
  await goOn();
  await goOn();
  backEnd.disturb({ match: "UpdatePatientAutoRenewWithMedication", fail: 500 });
  await goOn("Confirm");
  await expect(page.getByText("Uh oh! There was an error creating your automatic renewal program!")).toBeVisible();
  const elsewhere = { renewal_schedule: "F28_S1", auto_renew_start_date: "2030-01-01" };
  await backEnd.update("patient", uid, elsewhere);
  await goOn("Confirm");
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  expect(await backEnd.row("patient", uid)).toMatchObject(elsewhere);
  expect(await backEnd.row("medication", amlodipine)).toMatchObject({ auto_renew: false });
  backEnd.disturb({ match: "mutation UpdatePatientAutoRenewWithMedication", loseAnswer: true });
  await goOn("Confirm");
  await expect(wizard).toBeHidden();
  await expect(page.getByRole("button", { name: "Automatic renewal" })).not.toContainText("Disabled");
  expect(await backEnd.row("patient", uid)).toMatchObject({ renewal_schedule: expect.stringMatching(/^F84_S/) });
  expect(await backEnd.row("medication", amlodipine)).toMatchObject({ auto_renew: true });
  expect(await backEnd.row("medication", 6)).toMatchObject({ packaging: "BOTTLE" });
});
