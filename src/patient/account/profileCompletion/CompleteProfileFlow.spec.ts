/*
 * Walks an empty patient through the whole completion flow in the browser: address, insurance,
 * then card. Each step is first given something incomplete or refused and then corrected, and the
 * stored rows are compared at the end. The steps build on one another, so their order matters.
 */
import { expect, test } from "~/tests/fixtures";

test("a patient adds all that an order needs, and types nothing twice", async ({ openAs, backEnd, page }) => {
  // Borrows the program of a consultation that already exists, so the test data must hold at least
  // one.
  const [{ program_id }] = (await backEnd.rows("form_consultation")) as [{ program_id: string }];
  const form_completed_at = new Date().toISOString();
  // A completed consultation is what makes listMissingInformation ask for anything. It has to be
  // in place before the page opens, or the button clicked below would have no reason to appear.
  await backEnd.insert("form_consultation", { account_uid: "demo-empty-patient", program_id, form_completed_at });
  await openAs("emptyPatient", "/home");
  await page.getByRole("button", { name: "Complete your profile" }).click();
  await page.getByRole("button", { name: "Add a delivery address" }).click();
  await expect(page.getByRole("dialog")).toBeFocused();

  const next = page.getByRole("button", { name: "Next" });
  // Enter submits the form while it is still empty, which brings up the required-field message
  // without the button.
  await page.getByLabel("Phone number").press("Enter");
  await expect(page.getByText("Address is required")).toBeVisible();
  await page.getByLabel("Name of recipient").fill("Léa Roy");
  await page.getByRole("button", { name: "Home", exact: true }).click();
  // Picking a suggestion fills in the city as well, which is checked before anything else is
  // typed.
  await page.getByLabel("Address", { exact: true }).fill("4100 Rue Molson");
  await page.getByRole("option").first().click();
  await expect(page.getByLabel("City")).toHaveValue("Montréal");
  await page.getByLabel("Phone number").fill("514 555 0101");
  // A postal code outside Quebec is refused although the rest of the form is complete; replacing
  // it alone is enough to go on.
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
  // Next was pressed successfully twice, before and after going back, yet a single row may exist.
  expect(await backEnd.rows("address", { patient_uid: "demo-empty-patient" })).toHaveLength(1);
  // A screenshot of the page serves as the photo. The same file is uploaded twice and only the
  // back end's answer changes in between, so the refusal comes from that answer and not from the
  // file.
  const photo = { name: "card.png", mimeType: "image/png", buffer: await page.screenshot() };
  backEnd.behaviour.insuranceCardLabel = 2;
  await page.locator("input[type=file]").setInputFiles(photo);
  const refusal = page.getByText("This image is invalid, please try a new image");
  await expect(refusal).toBeVisible();
  backEnd.behaviour.insuranceCardLabel = 0;
  await page.locator("input[type=file]").setInputFiles(photo);
  // What is typed while the photo is read stands.
  await expect(refusal).toBeHidden();
  // Typed in lower case with spaces; the row checked at the end holds BOUL90010112.
  await page.getByLabel("Health insurance number").fill("boul 9001 0112");
  await page.getByLabel("Expiration date").fill("03/39");
  await next.click();

  // The card fields each sit in an iframe of their own, which page-level locators do not reach
  // into.
  await page.frameLocator("#card-number iframe").getByRole("textbox").fill("4111111111111111");
  await page.frameLocator("#expiration iframe").getByRole("textbox").fill("1239");
  // The security code is left out at first to provoke its message. `exact` is needed because names
  // match by substring, and "Complete" would also find "Complete your profile".
  await page.getByRole("button", { name: "Complete", exact: true }).click();
  await expect(page.getByText("Security code is required")).toBeVisible();
  await page.frameLocator("#cvv iframe").getByRole("textbox").fill("123");
  await page.getByRole("button", { name: "Complete", exact: true }).click();
  // With nothing missing any more, the button that opened the flow is gone.
  await expect(page.getByRole("button", { name: "Complete your profile" })).toHaveCount(0);

  const patient = await backEnd.row("patient", "demo-empty-patient");
  expect(await backEnd.rows("public_insurance", { patient_uid: "demo-empty-patient" })).toMatchObject([
    { health_insurance_number: "BOUL90010112", status: "PENDING" },
  ]);
  // Looking the address up through the patient's default id also proves that it was made the
  // default. The phone number typed as 514 555 0101 is stored as +15145550101.
  expect(await backEnd.row("address", patient?.default_address_id as number)).toMatchObject({
    contact_name: "Léa Roy",
    type: "HOME",
    address_line1: "4100 Rue Molson",
    postcode: "H1Y 3N1",
    phone_number: "+15145550101",
  });
});
