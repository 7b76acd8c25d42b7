import { expect, test } from "~/tests/fixtures";

test("one decision at a time, which a colleague sees at once", async ({ openAs, backEnd, page, context }) => {
  const [upload] = await backEnd.rows("upload", { patient_uid: "demo-empty-patient" });
  expect(upload).toBeUndefined();
  const proof = await backEnd.insert("identity_verification", {
    patient_uid: "demo-empty-patient",
    method: "DRIVERS_LICENSE",
  });
  await backEnd.insert("service_request", { patient_uid: "demo-empty-patient", drug_id: 1 });
  const path = "/admin/clients/demo-empty-patient/insurance?lang=en";
  await openAs("staff", path);
  const colleague = await context.newPage();
  await colleague.goto(path);
  const request = colleague.getByRole("heading", { name: "Refill Request" });
  const verification = colleague.getByRole("heading", { name: "Identity Verification (Drivers License)" });
  await expect(request).toBeVisible();
  await expect(verification).toBeVisible();

  const sidebar = page.getByRole("complementary");
  let letGo = () => {};
  const hasLooked = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  backEnd.disturb({ match: "mutation UpdateIdentityVerification", wait: hasLooked });
  await sidebar.getByRole("button", { name: "Refuse" }).last().click();
  await expect(sidebar.getByRole("button", { name: "Accept" }).last()).toBeDisabled();
  letGo();
  await expect(verification).toBeHidden();
  await expect(request).toBeVisible();
  expect(await backEnd.row("identity_verification", proof.id as string)).toMatchObject({
    approved_at: null,
    rejected_by: "demo-staff",
  });

  // A failure says so and leaves the choice.
  backEnd.disturb({ match: "mutation SetServiceRequestStatus", fail: 500 });
  await sidebar.getByRole("button", { name: "Accept" }).click();
  await expect(page.getByText("An unexpected error occurred!")).toBeVisible();
  await sidebar.getByRole("button", { name: "Accept" }).click();
  await expect(request).toBeHidden();
});

test("the first decision holds, and whoever comes second reads it", async ({ openAs, backEnd, page }) => {
  const card = await backEnd.insert("public_insurance", { patient_uid: "demo-empty-patient", status: "PENDING" });
  await openAs("staff", "/admin/clients/demo-empty-patient/insurance?lang=en");
  let letGo = () => {};
  const isDecided = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  backEnd.disturb({ match: "mutation SetPublicInsuranceStatus", wait: isDecided });
  await page.getByRole("complementary").getByRole("button", { name: "Refuse" }).click();
  await backEnd.update("public_insurance", Number(card.id), { status: "ACCEPTED" });
  letGo();
  await expect(page.getByText("Somebody else has changed this meanwhile. On file now: Accepted")).toBeVisible();
  expect(await backEnd.row("public_insurance", Number(card.id))).toMatchObject({ status: "ACCEPTED" });
});
