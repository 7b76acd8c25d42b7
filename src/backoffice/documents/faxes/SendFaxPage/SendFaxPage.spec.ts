/*
 * Follows one fax through the browser: refused numbers, a refused file, an insert that fails and
 * is repeated, the stored record, and at last its assignment. The steps build on each other in a
 * single page, so the last part works on the fax that the middle part has sent.
 */
import { expect, test } from "~/tests/fixtures";

test("staff send a document by fax and see what becomes of it", async ({ openAs, backEnd, page }) => {
  await openAs("staff", "/admin/faxes/send?lang=en");
  const number = page.getByLabel("Fax number");
  const send = page.getByRole("button", { name: "Send", exact: true });
  // The first lacks the plus, the second only the country code. Each is followed by a valid
  // foreign number, which must clear the message and shows that the rule isn't bound to +1.
  for (const typed of ["514 555-0199", "+514 555-0199"]) {
    await number.fill(typed);
    await send.click();
    await expect(page.getByText("Make sure to include +1")).toBeVisible();
    await number.fill("+47 22 85 50 50");
    await expect(page.getByText("Make sure to include +1")).toHaveCount(0);
  }
  await expect(page.getByText("This field is required")).toBeVisible();

  await number.fill("+1 514 555-0000");
  const document = page.locator("input[type=file]");
  // Name and type both claim a PDF, so only the content can give this file away.
  await document.setInputFiles({ name: "letter.pdf", mimeType: "application/pdf", buffer: Buffer.from("Hello") });
  await expect(page.getByText("Only a PDF file can be added here")).toBeVisible();
  await document.setInputFiles("local/seed/files/demo-fax.pdf");
  await page.getByTitle("clear").waitFor();
  // The second press finds number and file still filled in, so a failure must not empty the form.
  backEnd.disturb({ match: "mutation InsertFax", fail: 500 });
  await send.click();
  await expect(page.getByText("An unexpected error occurred!")).toBeVisible();
  await send.click();
  await expect(page).toHaveURL(/\/admin\/faxes\/F-\d+$/);

  // Nobody answers at this number.
  await expect(page.getByRole("complementary")).toContainText("❌");
  // The number is stored without the spaces and the dash that were typed.
  const [fax] = await backEnd.rows("fax", { outbound_to_number: "+15145550000" });
  expect(fax).toMatchObject({ direction: "OUTBOUND", status: "NEW", type: null, account_uid: null });
  expect(fax!.filename).toMatch(/^fax\/outbound\/[\w-]+\.pdf$/);
  expect(fax!.properties).toMatchObject({ To: "+15145550000" });

  // A name that somebody has begun to type is in nobody's way once its field is gone.
  await page.getByRole("button", { name: "Assign", exact: true }).click();
  const assignment = page.getByRole("dialog");
  const chooseType = async (name: string) => {
    await assignment.getByLabel("Fax type").click();
    await page.getByRole("option", { name }).click();
  };
  // "cam" is typed but no option is chosen. Switching the type away and back must drop that text,
  // or the save below would be refused.
  await chooseType("Insurance");
  await assignment.getByLabel("Patient or lead").fill("cam");
  await chooseType("Business");
  await chooseType("Insurance");
  await assignment.getByRole("button", { name: "Save", exact: true }).click();
  await expect(assignment).toHaveCount(0);
});
