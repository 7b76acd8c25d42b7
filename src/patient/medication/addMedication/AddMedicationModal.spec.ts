/*
 * Walks through both ways of adding medication in a real browser, from the wizard to the
 * withdrawal, and compares the page with the rows in the back end. Between steps the tests change
 * rows directly or disturb a request, to play the part of the pharmacy, a changed family or a bad
 * connection. Such a change is made after the page has shown the old state, so that the page is
 * out of date when the patient acts.
 */
import { expect, test } from "~/tests/fixtures";

test("a patient sends a prescription for a child, and takes it back as long as nobody has worked on it", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/medication");
  await page.getByRole("button", { name: "Add medication" }).click();
  await page.getByRole("button", { name: "Add a new prescription" }).click();
  const wizard = page.locator("#new-prescription");
  // Nobody has been chosen yet, so the wizard has to refuse to go on.
  await wizard.getByRole("button", { name: "Next" }).click();
  await expect(wizard.getByText("You must select a person")).toBeVisible();
  await wizard.getByRole("button", { name: "Zoé" }).click();
  await wizard.getByRole("button", { name: "Next" }).click();

  // A screenshot serves as a picture that really opens, without a file kept beside the test.
  const photo = { name: "rx.png", mimeType: "image/png", buffer: await page.screenshot() };
  const file = wizard.locator("input[type=file]");
  await file.setInputFiles(photo);
  await wizard.getByTitle("clear").waitFor();
  // Neither what phones make for themselves nor what is only named a picture takes the place of one.
  for (const wrong of [
    { mimeType: "image/heic" },
    { buffer: Buffer.from("Hello") },
    { buffer: Buffer.from("\xff\xd8\xffHello", "latin1") },
  ]) {
    // A good photo goes in first and the message has to disappear; otherwise the one left by the
    // previous round would satisfy the check for the next.
    await file.setInputFiles(photo);
    await expect(wizard.getByText("This picture can't be opened")).toBeHidden();
    // Each case replaces either the type or the contents and keeps the name, so the picture still
    // visible under "rx.png" is the good one from before.
    await file.setInputFiles({ ...photo, ...wrong });
    await expect(wizard.getByText("This picture can't be opened")).toBeVisible();
    await expect(wizard.getByAltText("rx.png")).toBeVisible();
  }
  // Gives the child's place in the family to someone else while the wizard still offers the child,
  // so sending has to fail.
  const [member] = await backEnd.rows("patient_group_dependent", { dependent_uid: "demo-child" });
  await backEnd.update("patient_group_dependent", Number(member?.id), { dependent_uid: "patient-1" });
  await wizard.getByRole("button", { name: "Send" }).click();
  await expect(page.getByText("This person is no longer in your account.")).toBeVisible();
  await expect(wizard.getByRole("button", { name: "Zoé" })).toHaveCount(0);
  // The choice must be gone along with the button, so going on asks for a person again.
  await wizard.getByRole("button", { name: "Next" }).click();
  await expect(wizard.getByText("You must select a person")).toBeVisible();
  await wizard.getByRole("button", { name: "Louise" }).click();
  await wizard.getByRole("button", { name: "Next" }).click();
  // The photo is still there.
  await wizard.getByTitle("clear").waitFor();
  // The second Send goes through without the disturbance being lifted, so the test counts on it
  // hitting a single request.
  backEnd.disturb({ match: "createPrescription", fail: 500 });
  await wizard.getByRole("button", { name: "Send" }).click();
  await expect(page.getByText("Uh oh! An error occurred.")).toBeVisible();
  await wizard.getByRole("button", { name: "Send" }).click();
  await wizard.getByRole("button", { name: "Return to my account" }).click();
  await expect(wizard).toBeHidden();

  // Sorts by id from high to low to get the newest: ids 3, 12 and 7 would give 12. Number makes
  // the comparison numeric.
  const [upload] = (await backEnd.rows("upload", { status: "PENDING" })).sort((a, b) => Number(b.id) - Number(a.id));
  expect(upload?.patient_uid).not.toBe("demo-patient");
  // The path starts with the account that sent the photo and names the person it is for after
  // that.
  expect(upload?.front_image_url).toMatch(new RegExp(`^demo-patient/for/${upload?.patient_uid}/prescriptions/.*png$`));
  await page.goto(`/medication/prescriptions/${upload?.id}`);
  const remove = async () => {
    await page.getByRole("button", { name: "Remove prescription" }).click();
    await page.getByRole("dialog").getByRole("button", { name: "Remove", exact: true }).click();
  };
  // The page must have loaded the pending upload before the status changes, or there would be no
  // button to press.
  await page.getByRole("button", { name: "Remove prescription" }).waitFor();
  await backEnd.update("upload", upload?.id as number, { status: "ACCEPTED" });
  await remove();
  await expect(page.getByText("We could not withdraw your request.")).toBeVisible();
  // The failed attempt read the upload again, so the page now knows that it was accepted.
  await expect(page.getByRole("button", { name: "Remove prescription" })).toHaveCount(0);

  // Puts the upload back for the steps that follow; the reload makes the page read it.
  await backEnd.update("upload", upload?.id as number, { status: "PENDING" });
  await page.reload();
  const original = page.getByText("Don't throw away the original!");
  await expect(original).toBeVisible();
  const [paper] = await backEnd.rows("prescription_upload", { upload_id: upload?.id });
  const receive = (physical_prescription_received: boolean) =>
    backEnd.update("prescription_upload", String(paper?.id), { physical_prescription_received });
  await receive(true);
  await page.reload();
  // Waiting for the button shows that the upload has loaded. On a page still loading, the count of
  // zero below would prove nothing.
  await page.getByRole("button", { name: "Remove prescription" }).waitFor();
  await expect(original).toHaveCount(0);
  // Makes the original wanted again. The last check of this test then depends on the cancelled
  // status and not on the paper having arrived.
  await receive(false);
  // The cancellation takes effect but its answer is lost, so the screen has to find out by reading
  // the status. It still goes back as after a normal success.
  backEnd.disturb({ match: "mutation CancelPrescriptionUploads", loseAnswer: true });
  await remove();
  await expect(page).toHaveURL("/medication");
  expect(await backEnd.row("upload", upload?.id as number)).toMatchObject({ status: "CLIENT_CANCELLED" });

  // Nobody comes for the original of what was withdrawn or refused.
  await page.goto(`/medication/prescriptions/${upload?.id}`);
  await expect(page.getByText(`#${upload?.id}`)).toBeVisible();
  await expect(original).toHaveCount(0);
});

test("a transfer for a child survives a reload in the middle, unreadable for others", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Taken before anything is sent, to show at the end that the child's transfer added nothing to
  // the patient's own requests.
  const own = await backEnd.rows("transfer_request", { patient_uid: "demo-patient" });
  await openAs("patient", "/medication");
  const wizard = page.locator("#new-pharmacy-transfer");
  const open = async () => {
    await page.getByRole("button", { name: "Add medication" }).click();
    await page.getByRole("button", { name: "Transfer your refills" }).click();
  };
  await open();
  await wizard.getByRole("button", { name: "Zoé" }).click();
  await wizard.getByRole("button", { name: "Next" }).click();
  await wizard.getByRole("combobox").fill("Pharmacie");
  await page.getByRole("option").first().click();
  await expect(wizard.getByRole("combobox")).toBeHidden();
  await wizard.getByRole("button", { name: "Next" }).click();
  await expect(wizard.getByText("How soon?")).toBeVisible();
  // The wizard keeps its progress for a reload, but neither the people's ids nor the pharmacy may
  // be legible in the session storage.
  expect(await page.evaluate(() => JSON.stringify(sessionStorage))).not.toMatch(/demo-(patient|child)|Pharmacie/);

  await page.reload();
  await open();
  await expect(wizard.getByRole("button", { name: "Zoé", pressed: true })).toBeVisible();
  // Two steps are passed without choosing anything, which works because both the person and the
  // pharmacy came back after the reload.
  await wizard.getByRole("button", { name: "Next" }).click();
  await wizard.getByRole("button", { name: "Next" }).click();
  await wizard.getByRole("button", { name: "Less than 3 business days" }).click();
  await wizard.getByRole("checkbox").check();
  await wizard.getByRole("button", { name: "Transfer", exact: true }).click();
  await wizard.getByRole("button", { name: "Return to my account" }).click();
  await expect(wizard).toBeHidden();
  // Either sign of the new request will do. Both may match, and more than once, so first keeps the
  // locator from failing on several elements.
  await expect(
    page
      .getByText("On hold")
      .or(page.getByRole("link", { name: /Pharmacie/ }))
      .first(),
  ).toBeVisible();
  const requests = await backEnd.rows("transfer_request", { patient_uid: "demo-child" });
  // Matching against an array also checks its length, so this proves that exactly one request was
  // made for the child.
  expect(requests).toMatchObject([{ status: "PENDING", has_accepted_terms: true, pharmacy_id: expect.any(String) }]);
  expect(await backEnd.rows("transfer_request", { patient_uid: "demo-patient" })).toEqual(own);

  const id = requests[0]!.id as number;
  await page.goto(`/medication/transfers/${id}`);
  const notice = page.getByText("Pick up your medication one last time at your current pharmacy");
  await expect(notice).toBeVisible();
  // A completed transfer can no longer be cancelled, but the open page still offers it. After the
  // refusal the status read anew reaches the page, and the notice goes away.
  await backEnd.update("transfer_request", id, { status: "COMPLETED" });
  await page.getByRole("button", { name: "Cancel transfer" }).click();
  await page.getByRole("button", { name: "Yes, cancel" }).click();
  await expect(page.getByText("We could not withdraw your request.")).toBeVisible();
  await expect(notice).toBeHidden();

  // Who leaves the family takes the request along, and the patient reads that alone.
  await backEnd.update("transfer_request", id, { status: "PENDING" });
  await page.reload();
  await page.getByRole("button", { name: "Cancel transfer" }).click();
  // The family changes while the question is already open, so it is the confirmation that meets
  // the missing child.
  const [child] = await backEnd.rows("patient_group_dependent", { dependent_uid: "demo-child" });
  await backEnd.update("patient_group_dependent", Number(child!.id), { dependent_uid: "patient-1" });
  await page.getByRole("button", { name: "Yes, cancel" }).click();
  await expect(page.getByText("This person is no longer in your account.")).toBeVisible();
  // Had the empty answer reached the cache, the page would have redirected with this message.
  await expect(page.getByText("We could not find transfer")).toHaveCount(0);
});
