/*
 * Drives the sidebar in a browser against a back end that can be held up or made to fail, and
 * checks decisions both on screen and in the stored rows. Rows are inserted before the page opens,
 * decided by clicking, then read back. The cases cover a second viewer, a failed save, two people
 * deciding at once, lost answers and stray clicks. Sidebar lookups go through the complementary
 * landmark, so that buttons elsewhere on the screen don't match.
 */
import { expect, test } from "~/tests/fixtures";

// Two pages are open on the same client: one decides, the other only watches. The watching page is
// never reloaded, so its headings can disappear only if the change reaches it by itself.
test("one decision at a time, which a colleague sees at once", async ({ openAs, backEnd, page, context }) => {
  // Inserted before the refill request. The list puts the newest first, so this entry is the lower
  // one, and the lookups with last() below find its buttons.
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
  // Holding the mutation makes the moment between click and answer last long enough to check that
  // the entry's other button is disabled meanwhile.
  const letGo = backEnd.hold("mutation UpdateIdentityVerification");
  await sidebar.getByRole("button", { name: "Refuse" }).last().click();
  await expect(sidebar.getByRole("button", { name: "Accept" }).last()).toBeDisabled();
  letGo();
  await expect(verification).toBeHidden();
  await expect(request).toBeVisible();
  // A refusal fills the rejected side only: the approval stays null and the uid of the staff
  // member is stored as the one who refused.
  expect(await backEnd.row("identity_verification", proof.id as string)).toMatchObject({
    approved_at: null,
    rejected_by: "demo-staff",
  });

  // What is decided keeps its place until the hand has gone.
  await expect(sidebar.locator("li[inert]")).toHaveCount(1);
  // The corner of the page lies outside the list, so the decided entry is let go. The one Accept
  // button left belongs to the refill request.
  await page.mouse.move(0, 0);
  await expect(sidebar.getByRole("button", { name: "Accept" })).toHaveCount(1);

  // A failure says so and leaves the choice.
  backEnd.disturb({ match: "mutation SetServiceRequestStatus", fail: 500 });
  // This click meets the 500 and must leave the entry open for another try. The click after the
  // message sends the same decision again, and the heading then disappears on the colleague's
  // page.
  await sidebar.getByRole("button", { name: "Accept" }).click();
  await expect(page.getByText("An unexpected error occurred!")).toBeVisible();
  await sidebar.getByRole("button", { name: "Accept" }).click();
  await expect(request).toBeHidden();
});

// Makes a race repeatable: the refusal is held on its way, an acceptance is written straight to
// the row, and then the refusal goes on. It must not overwrite the row, and the message has to
// name what is on file.
test("the first decision holds, and whoever comes second reads it", async ({ openAs, backEnd, page }) => {
  const card = await backEnd.insert("public_insurance", { patient_uid: "demo-empty-patient", status: "PENDING" });
  await openAs("staff", "/admin/clients/demo-empty-patient/insurance?lang=en");
  const letGo = backEnd.hold("mutation SetPublicInsuranceStatus");
  await page.getByRole("complementary").getByRole("button", { name: "Refuse" }).click();
  // This has to happen between the click and letGo(). Earlier, the page could already show the new
  // status; later, the refusal would have been stored first.
  await backEnd.update("public_insurance", Number(card.id), { status: "ACCEPTED" });
  letGo();
  await expect(page.getByText("Somebody else has changed this meanwhile. On file now: Accepted")).toBeVisible();
  expect(await backEnd.row("public_insurance", Number(card.id))).toMatchObject({ status: "ACCEPTED" });
});

// Goes through the five kinds that have buttons, with two entries of each, to show that a decision
// lands on the entry it was made on and not on its neighbour.
test("of two that wait of each kind, the one accepted is accepted and the one refused refused", async ({
  openAs,
  backEnd,
  page,
}) => {
  const patient_uid = "demo-empty-patient";
  const pending = { patient_uid, status: "PENDING" };
  // The newer one comes first in the list.
  const insertTwo = async (table: string, row: object, older = {}) => [
    await backEnd.insert(table, { ...row, created_at: new Date() }),
    await backEnd.insert(table, { ...row, created_at: new Date(0), ...older }),
  ];
  // The older proof gets another method through the third argument of insertTwo, so the two titles
  // differ. The loop looks for "Identity", which is part of both.
  const proof = { patient_uid, method: "PASSPORT" };
  // Each pair is kept as newer, then older. The newer one is accepted and the older refused, so
  // the expected results below can be written in the same order.
  const waiting = {
    public_insurance: await insertTwo("public_insurance", pending),
    upload: await insertTwo("upload", { ...pending, front_image_url: `${patient_uid}/prescriptions/x.jpg` }),
    service_request: await insertTwo("service_request", { patient_uid, drug_id: 1 }),
    identity_verification: await insertTwo("identity_verification", proof, { method: "DRIVERS_LICENSE" }),
  };
  // An upload reaches the client's list through a prescription_upload row, so each of the two
  // needs one.
  for (const { id } of waiting.upload) await backEnd.insert("prescription_upload", { upload_id: id });
  // The list sorts private insurances by the date of the policy, so the pair is made of policies.
  // Patient and status belong to the row that joins a policy to the client, which is inserted for
  // each.
  for (const { id } of await insertTwo("private_insurance", {})) {
    await backEnd.insert("patient_private_insurance", { ...pending, private_insurance_id: id });
  }

  await openAs("staff", `/admin/clients/${patient_uid}/insurance?lang=en`);
  for (const name of ["Insurance (Public)", "Insurance (Private)", "Prescription", "Refill Request", "Identity"]) {
    const titles = page.getByRole("complementary").getByRole("heading", { name });
    // The locator is resolved anew at each click: first() is the newer entry on the first call
    // and, once that has gone, the older one on the second. Two steps up from the heading is the
    // element that also holds the buttons.
    const decide = (decision: string) =>
      titles.first().locator("xpath=../..").getByRole("button", { name: decision }).click();
    await expect(titles).toHaveCount(2);
    // The answer to the mutation gets lost on the way back. The entry must still leave the list,
    // and no alert may be there at the end of the round.
    backEnd.disturb({ match: "mutation", loseAnswer: true });
    await decide("Accept");
    // It stays in its place until the list is moved.
    await expect(page.getByRole("complementary").locator("li[inert]", { hasText: name })).toHaveCount(1);
    // The smallest turn of the wheel is enough to release the decided entry, and the older one
    // moves up to where the pointer still is.
    await page.mouse.wheel(0, 1);
    await expect(titles).toHaveCount(1);
    // The rest of a double click: the next one lies there by now.
    await page.mouse.down({ clickCount: 2 });
    // This press is marked as the second of a double click and must decide nothing. If it were
    // taken as an Accept, the older entry would be accepted and the check for a refusal at the end
    // would fail.
    await page.mouse.up({ clickCount: 2 });
    await decide("Refuse");
    await page.mouse.move(0, 0);
    await expect(titles).toHaveCount(0);
    await expect(page.getByRole("alert")).toHaveCount(0);
  }

  const read = (table: keyof typeof waiting) =>
    Promise.all(waiting[table].map(({ id }) => backEnd.row(table, id as string)));
  const decided = [{ status: "ACCEPTED" }, { status: "REFUSED" }];
  expect(await read("public_insurance")).toMatchObject(decided);
  // Read by patient, as the ids of the joining rows were not kept. The one for the newer policy
  // was inserted first.
  expect(await backEnd.rows("patient_private_insurance", { patient_uid })).toMatchObject(decided);
  expect(await read("upload")).toMatchObject(decided);
  // Refill requests store a no as REJECTED, where insurances and uploads store REFUSED.
  expect(await read("service_request")).toMatchObject([{ status: "ACCEPTED" }, { status: "REJECTED" }]);
  // These rows are not judged by a status: the outcome shows in which of the two sides is filled,
  // and the other must still be null.
  expect(await read("identity_verification")).toMatchObject([
    { approved_by: "demo-staff", rejected_at: null },
    { approved_at: null, rejected_by: "demo-staff" },
  ]);
});
