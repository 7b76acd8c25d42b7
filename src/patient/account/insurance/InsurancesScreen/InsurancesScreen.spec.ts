/*
 * Drives the insurance pages in a browser and then compares the tables behind them, since a page
 * that looks right doesn't prove that the right rows were written. The cases centre on whose
 * insurance is touched: people who leave the family midway, relatives covered by the same policy,
 * and answers that get lost after a change. Tests alter rows directly and hold back or disturb
 * requests to bring these moments about. Within a test, later steps build on the rows that earlier
 * ones left, so their order matters.
 */
import { expect, test } from "~/tests/fixtures";
import { rememberUser } from "~/tests/rememberUser";

test("the card that an order lacks goes to the person without one, and puts away nobody else's unsaid", async ({
  openAs,
  backEnd,
  page,
}) => {
  // Puts a medication of the parent into the order, which makes the order ask for the parent's
  // insurance.
  const [medication] = await backEnd.rows("medication", { patient_uid: "demo-parent" });
  await backEnd.insert("order_line_item", { order_id: 4008, medication_id: medication!.id });
  // Kept for the last line, which demands that this card hasn't changed in any column.
  const [accepted] = await backEnd.rows("public_insurance", { patient_uid: "demo-patient" });
  // Locators look the element up whenever they are used, so these also serve after the page is
  // opened anew below.
  const own = page.getByRole("checkbox", { name: /Camille/ });
  const parent = page.getByRole("checkbox", { name: /Louise/ });
  const warning = page.getByText("already has a RAMQ card");
  const photo = page.locator("input[type=file]");

  await openAs("patient", "/orders/4008");
  await page.getByRole("button", { name: "Add", exact: true }).click();
  await page.getByRole("button", { name: "Add an insurance policy" }).click();
  await expect(page.getByText("No insurance found")).toBeVisible();
  await expect(parent).toBeChecked();
  // The patient has a card in force, so choosing them has to bring up the warning.
  await own.press("Space");
  await expect(warning).toBeVisible();
  // Choosing the parent takes the choice away from the patient, which shows in the warning going
  // away.
  await parent.press("Space");
  await expect(warning).toBeHidden();
  await photo.setInputFiles("public/orpix.png");
  await page.getByLabel("Health insurance number").fill("LAVL 5005 0112");
  await page.getByLabel("Expiration date").fill("03/39");
  await page.getByRole("button", { name: "Complete", exact: true }).click();
  await expect(page.getByRole("button", { name: "Add", exact: true })).toHaveCount(0);
  // The number is stored without its spaces: "LAVL 5005 0112" becomes "LAVL50050112". Comparing a
  // list also demands that there is exactly one row.
  expect(await backEnd.rows("public_insurance", { patient_uid: "demo-parent" })).toMatchObject([
    { health_insurance_number: "LAVL50050112", status: "PENDING" },
  ]);

  // Nobody is meant before the patient has said so.
  await openAs("patient", "/account/insurances");
  await page.getByRole("button", { name: "Add an insurance" }).click();
  await expect(own).not.toBeChecked();
  // Holds back the reading of the photo, so that Save is pressed while it is still in processing.
  const letGo = backEnd.hold("healthCardExtraction");
  await photo.setInputFiles("public/orpix.png");
  await page.getByRole("button", { name: "Save" }).click();
  // Both messages have to show at once: nobody is ticked, and a photo that is being read counts as
  // missing.
  await expect(page.getByText("At least one person has to be selected")).toBeVisible();
  await expect(page.getByText("An image is required")).toBeVisible();
  // The message about the image has to go by itself when the reading ends, without another press
  // of Save.
  letGo();
  await expect(page.getByText("An image is required")).toBeHidden();

  // Others leave the family meanwhile: no card of theirs is taken for hers.
  await parent.press("Space");
  // Ends the family in the database alone, so the open page still lists the parent.
  for (const { id } of await backEnd.rows("patient_group", { owner_uid: "demo-patient" })) {
    await backEnd.update("patient_group", Number(id), { deleted_at: new Date() });
  }
  // The first attempt finds out that the parent is gone and drops them from the list. The second
  // has to ask for a person, not fall back on the patient who is left.
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("This person is no longer in your account.")).toBeVisible();
  await expect(parent).toBeHidden();
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("At least one person has to be selected")).toBeVisible();
  expect(await backEnd.rows("public_insurance", { patient_uid: "demo-patient" })).toEqual([accepted]);
});

test("the card of somebody who leaves while its form opens isn't taken for that of whoever stays", async ({
  openAs,
  backEnd,
  page,
}) => {
  const [medication] = await backEnd.rows("medication", { patient_uid: "demo-parent" });
  await backEnd.insert("order_line_item", { order_id: 4008, medication_id: medication!.id });
  const [accepted] = await backEnd.rows("public_insurance", { patient_uid: "demo-patient" });
  await openAs("patient", "/orders/4008");
  // A second window gets as far as the choice before the family changes, so it holds an outdated
  // view until the end of the test.
  const otherWindow = await page.context().newPage();
  await otherWindow.goto("/orders/4008");
  await otherWindow.getByRole("button", { name: "Add", exact: true }).click();
  const noInsurance = otherWindow.getByRole("button", { name: "I don’t have insurance" });
  await noInsurance.waitFor();
  await page.getByRole("button", { name: "Add", exact: true }).click();
  // Holding this query lets the family end between the press that opens the form and the answer
  // that says who belongs to it.
  const letGo = backEnd.hold("query Dependents(");
  await page.getByRole("button", { name: "Add an insurance policy" }).click();
  for (const { id } of await backEnd.rows("patient_group", { owner_uid: "demo-patient" })) {
    await backEnd.update("patient_group", Number(id), { deleted_at: new Date() });
  }
  // The form now opens for the parent while the patient is the only person known. The covered uid
  // differs from theirs, so the patient isn't treated as alone and nothing is assumed for them.
  letGo();
  await page.locator("input[type=file]").setInputFiles("public/orpix.png");
  // Until the photo has been read, it counts as missing.
  await page.getByLabel("Health insurance number").waitFor();
  const complete = page.getByRole("button", { name: "Complete", exact: true });
  // As in the test above, the first press reports the person who left and the second asks for a
  // choice.
  await complete.click();
  await expect(page.getByText("This person is no longer in your account.")).toBeVisible();
  await complete.click();
  await expect(page.getByText("At least one person has to be selected")).toBeVisible();
  expect(await backEnd.rows("public_insurance", { patient_uid: "demo-patient" })).toEqual([accepted]);

  // Declining insurance for somebody who has left must be refused too, and the outdated offer has
  // to disappear.
  await noInsurance.click();
  await expect(otherWindow.getByText("This person is no longer in your account.")).toBeVisible();
  await expect(noInsurance).toHaveCount(0);
});

test("a policy that ends, or gets new photos, is taken from nobody outside of one's own family", async ({
  openAs,
  backEnd,
  browser,
  pharmacy,
  page,
}) => {
  const uid = "demo-paying-patient";
  // Makes the paying patient a dependent in somebody else's group, so that he can share a policy
  // with people whom he doesn't look after.
  await backEnd.insert("patient_group_dependent", { patient_group_id: 1, dependent_uid: uid, relationship: "SPOUSE" });
  // Run again before each part, because the part before it has ended his cover under this policy.
  const cover = () => backEnd.insert("patient_private_insurance", { private_insurance_id: 1, patient_uid: uid });
  // A policy that is over covers nobody, even if its links aren't marked as deleted. Otherwise the
  // links without a deletion date count: of a, b (deleted) and c, `flatMap` keeps a and c. Sorting
  // makes the result independent of row order.
  const listCovered = async (policy: number) => {
    const isOver = (await backEnd.row("private_insurance", policy))?.deleted_at;
    const links = await backEnd.rows("patient_private_insurance", { private_insurance_id: policy });
    return isOver ? [] : links.flatMap(({ patient_uid, deleted_at }) => (deleted_at ? [] : patient_uid)).sort();
  };
  // Its button stands for being back on the list of insurances.
  const list = page.getByRole("button", { name: "Add an insurance" });

  await cover();
  await openAs("payingPatient", "/account/private-insurance/1");
  const question = page.getByRole("dialog", { name: "Remove insurance?" });
  await page.getByRole("button", { name: "Delete this insurance" }).click();
  // Of those covered, he is the only one he knows here, and the note needs two names.
  await expect(question).not.toContainText("It ends for");
  // The removal is carried out but its answer never arrives. The dialog has to find out that it
  // worked and go on to the list as usual.
  backEnd.disturb({ match: "mutation DeletePrivateInsurance", loseAnswer: true });
  await question.getByRole("button", { name: "Remove" }).click();
  await expect(list).toBeVisible();
  // His cover has ended, while the policy goes on for the other two.
  expect(await listCovered(1)).toEqual(["demo-child", "demo-patient"]);

  await cover();
  await page.goto("/account/private-insurance/1");
  const photos = page.locator("input[type=file]");
  for (const photo of [photos.first(), photos.last()]) await photo.setInputFiles("public/orpix.png");
  // New photos for nobody of his own would leave him without a policy.
  const himself = page.getByRole("checkbox", { name: /^Julien/ });
  await himself.press("Space");
  await page.getByRole("button", { name: "Save" }).click();
  // The message has to be scrolled to, not merely present, as the form is longer than what the
  // window shows.
  await expect(page.getByText("At least one person has to be selected")).toBeInViewport();
  await himself.press("Space");
  await page.getByRole("button", { name: "Save" }).click();
  await expect(list).toBeVisible();
  // New photos lead to a new policy for him alone; the old one keeps the two others.
  expect(await listCovered(1)).toEqual(["demo-child", "demo-patient"]);
  // Takes the highest id as the policy added last.
  const newest = Math.max(...(await backEnd.rows("private_insurance")).map(({ id }) => Number(id)));
  expect(await listCovered(newest)).toEqual([uid]);

  // Whoever looks after the others reads for whom it ends.
  const owner = await browser.newPage();
  // `browser.newPage` opens a context of its own, so both users can be signed in side by side.
  await rememberUser(owner, pharmacy, "patient");
  await cover();
  await owner.goto("/account/private-insurance/1");
  await owner.getByRole("button", { name: "Delete this insurance" }).click();
  const asked = owner.getByRole("dialog", { name: "Remove insurance?" });
  // All three are known to the owner, so the note lists them. With the `m` flag, `$` matches at
  // the end of a line, so no fourth name may follow.
  await expect(asked).toContainText(/It ends for: Camille Bouchard, Zoé Bouchard, Julien \S+$/m);
  await asked.getByRole("button", { name: "Remove" }).click();
  await expect(asked).toBeHidden();
  // The owner's removal ends the policy for everybody on it, but his own replacement from before
  // stays as it was.
  await expect.poll(() => listCovered(1)).toEqual([]);
  expect(await listCovered(newest)).toEqual([uid]);
});

test("a private policy is added for two, changed, replaced and removed; a health card is replaced and removed", async ({
  openAs,
  backEnd,
  page,
}) => {
  const photos = page.locator("input[type=file]");
  const policy = page.getByRole("link", { name: /Sun/ });
  const save = () => page.getByRole("button", { name: "Save" }).click();
  // Returns whole rows, newest first, with the sorted uids they cover. Index 0 is thus the policy
  // added last, and comparing the rest reveals a change in any column.
  const readPolicies = async () => {
    const newestFirst = (await backEnd.rows("private_insurance")).sort(
      (one, other) => Number(other.id) - Number(one.id),
    );
    const covered = (await backEnd.rows("patient_private_insurance")).filter(({ deleted_at }) => !deleted_at);
    return newestFirst.map((row) => ({
      ...row,
      covers: covered
        .filter(({ private_insurance_id: id }) => id === row.id)
        .map(({ patient_uid: uid }) => uid)
        .sort(),
    }));
  };
  // The policies from before the test, which have to be the same at its end.
  const others = await readPolicies();

  await openAs("patient", "/account/insurances");
  await page.getByRole("button", { name: "Add an insurance" }).click();
  await page.getByRole("button", { name: "Private" }).click();
  await page.getByLabel("Policy name").fill("Sun");
  for (const name of [/Zoé/, /Louise/]) await page.getByRole("checkbox", { name }).press("Space");
  await photos.first().setInputFiles("public/orpix.png");
  await photos.last().setInputFiles("local/seed/files/demo-policy-back.jpg");
  await save();
  // One policy gives two links, one for each person covered.
  await expect(policy).toHaveCount(2);
  expect((await readPolicies())[0]).toMatchObject({ policy_name: "Sun", covers: ["demo-child", "demo-parent"] });
  const [added] = await backEnd.rows("private_insurance", { policy_name: "Sun" });
  // The two photos differ in type so that the endings show whether front and back were swapped.
  expect(await backEnd.row("upload", Number(added?.upload_id))).toMatchObject({
    front_image_url: expect.stringMatching(/\.png$/),
    back_image_url: expect.stringMatching(/\.jpg$/),
  });

  await policy.first().click();
  await page.getByLabel("Policy name").fill("Sun Life");
  // A press toggles: the patient is added and the parent dropped, which turns child and parent
  // into child and patient.
  for (const name of [/Camille/, /Louise/]) await page.getByRole("checkbox", { name }).press("Space");
  await save();
  await expect(page.getByRole("link", { name: /Sun Life/ })).toHaveCount(2);
  const [changed] = await readPolicies();
  expect(changed).toMatchObject({ policy_name: "Sun Life", covers: ["demo-child", "demo-patient"], deleted_at: null });

  await policy.first().click();
  // Clearing the stored front makes room for a new file. Unlike a new name, a new photo is
  // expected to create a new policy and end the old one.
  await page.getByTitle("clear").first().click();
  await photos.first().setInputFiles("public/orpix.png");
  await save();
  await expect(page.getByRole("button", { name: "Add an insurance" })).toBeVisible();
  // The old row may differ in its two times and nothing else. As `covers` is carried over, its
  // links are expected to stay without a deletion date although the policy itself has one.
  const gone = { ...changed, deleted_at: expect.any(Date), updated_at: expect.any(Date) };
  const [replacement, ...before] = await readPolicies();
  expect(replacement).toMatchObject({ policy_name: "Sun Life", covers: changed?.covers, deleted_at: null });
  expect(before).toEqual([gone, ...others]);

  await policy.first().click();
  await page.getByRole("button", { name: "Delete this insurance" }).click();
  // Loses the answer again, this time where the removal ends the whole policy.
  backEnd.disturb({ match: "mutation DeletePrivateInsurance", loseAnswer: true });
  await page.getByRole("dialog").getByRole("button", { name: "Remove" }).click();
  await expect(policy).toHaveCount(0);
  const removed = { ...replacement, deleted_at: expect.any(Date), updated_at: expect.any(Date) };
  await expect.poll(readPolicies).toEqual([removed, gone, ...others]);
  await expect(page.getByRole("button", { name: "Add an insurance" })).toBeVisible();

  await page
    .getByRole("link", { name: /Régime/ })
    .first()
    .click();
  // Save appears after Replace is pressed. If the second click landed on it, the empty form would
  // be submitted and would complain about the image.
  await page.getByRole("button", { name: "Replace" }).dblclick();
  await expect(page.getByRole("button", { name: "Save" })).toBeVisible();
  await expect(page.getByText("An image is required")).toHaveCount(0);
  await photos.setInputFiles("public/orpix.png");
  await page.getByLabel("Health insurance number").fill("BOUC 8759 2311");
  await page.getByLabel("Expiration date").fill("03/39");
  // The card is replaced but the answer is lost, and two lookups fail as well, so the first save
  // can't tell what happened and shows an alert. Saving again must recognise the new card instead
  // of adding another.
  backEnd.disturb({ match: "mutation ReplacePublicInsurance", loseAnswer: true });
  backEnd.disturb({ match: "query FindPublicInsurance", fail: 500, times: 2 });
  await save();
  await expect(page.getByRole("alert")).toBeVisible();
  await save();
  await expect(page.getByRole("button", { name: "Add an insurance" })).toBeVisible();
  // Exactly two rows may exist: the old card, deleted but still accepted, and one pending
  // replacement.
  expect(await backEnd.rows("public_insurance", { patient_uid: "demo-patient" })).toMatchObject([
    { status: "ACCEPTED", deleted_at: expect.any(Date) },
    { status: "PENDING", deleted_at: null, health_insurance_number: "BOUC87592311" },
  ]);

  // Lists the cards that aren't deleted, whoever they belong to.
  const listCards = async () => (await backEnd.rows("public_insurance")).filter(({ deleted_at }) => !deleted_at);
  const cards = await listCards();
  await page
    .getByRole("link", { name: /Régime/ })
    .first()
    .click();
  await page.getByRole("button", { name: "Delete this insurance" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Remove" }).click();
  await expect(page.getByRole("button", { name: "Add an insurance" })).toBeVisible();
  // Removing the patient's card must leave those of other people exactly as they were.
  await expect.poll(listCards).toEqual(cards.filter(({ patient_uid }) => patient_uid !== "demo-patient"));
});
