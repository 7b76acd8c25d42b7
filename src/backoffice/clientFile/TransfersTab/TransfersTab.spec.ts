/*
 * Follows a transfer request from creation to cancellation in the browser, and checks the stored
 * row after each half. Along the way it submits both forms incomplete and loses one answer from
 * the server.
 */
import { format, startOfToday } from "date-fns";
import { addBusinessDays } from "@/domain/delivery/businessDays";
import { expect, test } from "~/tests/fixtures";

test("staff ask another pharmacy for a client's prescriptions, and call it off with a reason", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Reads the rows afresh on each call, so later checks see what the page has written meanwhile.
  const findAll = () => backEnd.rows("transfer_request", { patient_uid: "demo-empty-patient" });
  const find = async () => (await findAll())[0];
  await openAs("staff", "/admin/clients/demo-empty-patient/transfers?lang=en");
  await page.getByRole("button", { name: "New transfer request" }).click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("combobox").fill("Pharmacie");
  await page.getByRole("option").first().click();
  // The pharmacy takes the place of its search once its address is known.
  await expect(dialog.getByRole("combobox")).toBeHidden();
  await dialog.getByRole("button", { name: "Less than 3 business days" }).click();
  await dialog.getByRole("button", { name: "Create transfer" }).click();
  // Consent is the one field still empty, so a single alert is expected.
  await expect(dialog.getByRole("alert")).toHaveText("This field is required");
  await dialog.getByRole("button", { name: "Verbal" }).click();
  // The answer to the mutation gets lost, yet the window must close and exactly one row must
  // exist.
  backEnd.disturb({ match: "mutation CreateTransferRequest", loseAnswer: true });
  await dialog.getByRole("button", { name: "Create transfer" }).click();
  await expect(dialog).toBeHidden();
  expect(await findAll()).toHaveLength(1);

  await page.getByRole("button", { name: "Cancel" }).click();
  expect(await find()).toMatchObject({ consent_type: "VERBAL", status: "PENDING", has_accepted_terms: true });
  // The delay of less than 3 business days is stored as the third business day from today; only
  // the date part is compared.
  const planned = new Date((await find())?.planned_transfer_date as string);
  expect(planned.toISOString().slice(0, 10)).toBe(format(addBusinessDays(startOfToday(), 3), "yyyy-MM-dd"));

  await dialog.getByRole("combobox").click();
  await page.getByRole("option", { name: "Other" }).click();
  await dialog.getByRole("button", { name: "Confirm" }).click();
  await expect(dialog.getByRole("alert")).toHaveText("This field is required");
  await dialog.getByRole("textbox").fill("Moved away");
  await dialog.getByRole("button", { name: "Confirm" }).click();
  await expect(page.getByText("Admin Cancelled")).toBeVisible();
  // With the flag set, the card no longer offers to cancel.
  await expect(page.getByRole("button", { name: "Cancel" })).toHaveCount(0);
  expect(await find()).toMatchObject({ cancelled: true, cancellation_reason_other: "Moved away" });
});
