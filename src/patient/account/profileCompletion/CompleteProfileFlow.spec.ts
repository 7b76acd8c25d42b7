import { expect, test } from "~/tests/fixtures";

test("a patient adds the address that orders go to, where we deliver", async ({ openAs, backEnd, page }) => {
  const [{ program_id }] = (await backEnd.rows("form_consultation")) as [{ program_id: string }];
  const form_completed_at = new Date().toISOString();
  await backEnd.insert("form_consultation", { account_uid: "demo-empty-patient", program_id, form_completed_at });
  await openAs("emptyPatient", "/home");
  await page.getByRole("button", { name: "Complete your profile" }).click();
  await page.getByRole("button", { name: "Add a delivery address" }).click();

  const next = page.getByRole("button", { name: "Next" });
  await page.getByLabel("Phone number").press("Enter");
  await expect(page.getByText("Address is required")).toBeVisible();
  await page.getByLabel("Name of recipient").fill("Léa Roy");
  await page.getByRole("button", { name: "Home", exact: true }).click();
  await page.getByLabel("Address", { exact: true }).fill("4100 Rue Molson");
  await page.getByRole("option").first().click();
  await expect(page.getByLabel("City")).toHaveValue("Montréal");
  await page.getByLabel("Phone number").fill("514 555 0101");
  await page.getByLabel("Postal Code").fill("M5V 1A1");
  await next.click();
  await expect(page.getByText("We currently only deliver in Quebec!")).toBeVisible();
  await page.getByLabel("Postal Code").fill("H1Y 3N1");
  await next.click();
  await expect(page.getByRole("heading", { name: "Add your insurance" })).toBeVisible();

  // The step is as it was left, and going on from it again makes no second address.
  await page.getByRole("button", { name: "Back" }).click();
  await expect(page.getByLabel("Name of recipient")).toHaveValue("Léa Roy");
  await next.click();
  await expect(page.getByRole("heading", { name: "Add your insurance" })).toBeVisible();
  expect(await backEnd.rows("address", { patient_uid: "demo-empty-patient" })).toHaveLength(1);

  const patient = await backEnd.row("patient", "demo-empty-patient");
  expect(await backEnd.row("address", patient?.default_address_id as number)).toMatchObject({
    contact_name: "Léa Roy",
    type: "HOME",
    address_line1: "4100 Rue Molson",
    postcode: "H1Y 3N1",
    phone_number: "+15145550101",
  });
});
