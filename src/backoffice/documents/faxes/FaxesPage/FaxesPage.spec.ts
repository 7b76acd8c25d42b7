import { expect, test } from "~/tests/fixtures";

test("received faxes wait in the top bar until somebody says whose they are", async ({ openAs, backEnd, page }) => {
  const counter = page.getByRole("button", { name: /^Inbound faxes/ });
  const rows = page.getByRole("row");
  const odd = await backEnd.insert("fax", {
    direction: "INBOUND",
    filename: "fax/inbound/demo-fax.pdf",
    properties: { From: "+15145550142", Pages: 3 },
  });
  const item = page.getByRole("listitem").filter({ hasText: `F-${odd.id}` });
  const assign = item.getByRole("button", { name: "Assign" });
  const received = await backEnd.rows("fax", { direction: "INBOUND" });
  const waiting = received.filter(({ status }) => status === "NEW" || status === "AI_ASSIGNED").length;
  await openAs("staff", "/admin/faxes?v=inbound&lang=en");

  // An odd record of a provider spoils its own row only.
  await expect(rows).toHaveCount(51);
  await expect(rows.nth(1)).toContainText(`F-${odd.id}`);
  await expect(rows.nth(1)).toContainText("Unreadable");

  await expect(counter).toHaveAccessibleName(`Inbound faxes (${waiting})`);
  await counter.click();
  await assign.click();
  await page.getByRole("button", { name: "Cancel" }).click();
  await assign.click();
  const assignment = page.getByRole("dialog", { name: `F-${odd.id}` });
  await assignment.getByLabel("Fax type").click();
  await page.getByRole("option", { name: "Doctor" }).click();
  await assignment.getByLabel("Assign fax to").click();
  await page.getByRole("option", { name: "An existing patient or lead" }).click();

  // A search that fails must not look like a patient whom nobody knows, and a name alone is nobody.
  backEnd.disturb({ match: "SearchPatients", fail: 500 });
  await assignment.getByLabel("Patient or lead").pressSequentially("julien");
  await page.keyboard.press("Enter");
  await expect(page.getByText("An unexpected error has occurred.")).toBeVisible();
  await assignment.getByRole("button", { name: "Save", exact: true }).click();
  await expect(assignment.getByRole("alert")).toHaveText("Choose from the list");
  await assignment.getByLabel("Patient or lead").fill("julien@example.com");
  await page.getByRole("option", { name: /Julien Gagné/ }).click();
  // Putting the message away isn't a press beside the list that the window was opened from.
  backEnd.disturb({ match: "mutation UpdateFax", fail: 500 });
  await assignment.getByRole("button", { name: "Save", exact: true }).click();
  await page.getByText("An unexpected error occurred!").click();
  await assignment.getByRole("button", { name: "Save", exact: true }).click();
  await expect(assignment).toHaveCount(0);
  // The next one is at hand.
  await expect(page.locator(":focus")).toHaveAccessibleName("Assign");
  await expect(counter).toHaveAccessibleName(`Inbound faxes (${waiting - 1})`);
  expect(await backEnd.row("fax", odd.id as number)).toMatchObject({
    type: "DOCTOR",
    status: "ASSIGNED",
    account_uid: "demo-paying-patient",
    printed_at: null,
  });

  // The list is the one of received faxes whatever its filter says.
  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: "Fax type" }).click();
  await page.getByRole("checkbox", { name: "Doctor" }).check();
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL(/\?fax_type=DOCTOR&lang=en&v=inbound$/);
  await expect(rows.nth(1)).toContainText("Julien Gagné");
});
