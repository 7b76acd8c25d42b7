/*
 * Follows the profile pages from the patient's side and compares what the browser shows with the
 * rows in the back end. One test fills in an empty file while the pharmacy writes to it too, one
 * deals with a closed file and with a relative who leaves the family, and one edits a child's file
 * and makes sure that the parent's own is left alone. Rows are changed directly through backEnd to
 * stand for what others do in the meantime. The steps build on each other, so their order within a
 * test matters.
 */
import { expect, test } from "~/tests/fixtures";

test("a patient keeps their file: allergies in their own words, the doctor, consents, the phone number", async ({
  openAs,
  backEnd,
  page,
}) => {
  const uid = "demo-empty-patient";
  await openAs("emptyPatient", `/account/profile/${uid}`);
  const save = () => page.getByRole("button", { name: "Save" }).click();

  await page.getByRole("link", { name: /^Allergies/ }).click();
  // Saved without an answer, which the form has to refuse.
  await save();
  await expect(page.getByText("This field is required")).toBeVisible();
  await page.getByRole("button", { name: "Yes" }).click();
  await page.getByRole("combobox").fill("Stardust");
  // Makes the request fail on the server. The second save below succeeds without anything being
  // typed again, so the form must have kept its values.
  backEnd.disturb({ match: "mutation UpdatePatientAllergies", fail: 500 });
  await save();
  await expect(page.getByText("There was an error while saving your allergies.")).toBeVisible();
  await save();
  await expect(page.getByRole("link", { name: /Allergies.*Stardust/ })).toBeVisible();

  // The pharmacist adds another one; the patient's next save keeps it.
  const [found] = await backEnd.rows("allergy", { searchable: true });
  // Written past the open browser, so the patient's page can't know of it when the next save is
  // prepared.
  await backEnd.insert("patient_allergies", { patient_uid: uid, allergy_id: found?.id });
  await page.getByRole("link", { name: /^Allergies/ }).click();
  // A known name is no new entry, and a chosen one no second.
  await page.getByRole("combobox").fill("stârdust");
  await save();
  await expect(page.getByRole("link", { name: /^Allergies.*, / })).toBeVisible();
  // Two rows: "Stardust" and the pharmacist's entry. "stârdust" differs from the first by case and
  // an accent alone and must not make a third.
  expect(await backEnd.rows("patient_allergies", { patient_uid: uid })).toHaveLength(2);

  await page.getByRole("link", { name: "Consent" }).click();
  const share = page.getByRole("switch").first();
  // Turning this consent off asks for confirmation; cancelling has to leave the switch on.
  await share.click();
  await page.getByRole("dialog").getByRole("button", { name: "Cancel" }).click();
  await expect(share).toBeChecked();
  await save();
  await expect(page.getByRole("link", { name: "Consent" })).toBeVisible();
  // The patient changed nothing, yet saving records one consent with the values that were on the
  // page.
  expect(await backEnd.rows("consent", { patient_uid: uid })).toMatchObject([
    { has_consented_to_share_with_other_professionals: true, has_consented_for_close_person_access: true },
  ]);

  // What the pharmacy records while the page stands open stays as well.
  await page.getByRole("link", { name: "Consent" }).click();
  // Turns off the consent to generic medications, which stays unsaved while the next row is
  // inserted.
  await page.getByRole("listitem").filter({ hasText: "I consent to receive generic" }).click();
  const recorded = {
    has_consented_to_share_with_other_professionals: true,
    has_consented_for_close_person_access: false,
  };
  await backEnd.insert("consent", { patient_uid: uid, ...recorded });
  await save();
  await expect(page.getByRole("link", { name: "Consent" })).toBeVisible();
  // The last record combines both sides: the pharmacy's false for close persons and the patient's
  // false for generics. Its updated_fields name just what the patient changed.
  expect((await backEnd.rows("consent", { patient_uid: uid })).at(-1)).toMatchObject({
    ...recorded,
    has_consented_to_receive_generic_medications: false,
    updated_fields: { has_consented_to_receive_generic_medications: false },
  });

  await page.getByRole("link", { name: /Family doctor/ }).click();
  await page.getByRole("button", { name: "Yes" }).click();
  await page.getByLabel("Name").fill("Dre Anne Roy");
  await page.getByRole("combobox").fill("Clinique");
  await page.getByRole("option").first().click();
  // The clear button shows that a clinic has been chosen; saving earlier could miss it.
  await page.getByTitle("clear").waitFor();
  await save();
  await expect(page.getByRole("link", { name: /Family doctor.*Anne Roy/ })).toBeVisible();
  expect(await backEnd.row("patient", uid)).toMatchObject({
    has_doctor: true,
    doctor_name: "Dre Anne Roy",
    clinic_id: expect.any(String),
  });

  // What whoever named the clinic first sent as its record may be anything.
  const [clinic] = await backEnd.rows("clinic", { id: (await backEnd.row("patient", uid))?.clinic_id });
  // With the place data emptied, the page still has to show the clinic by its own name and
  // address.
  await backEnd.update("clinic", String(clinic?.id), { google_place_data: {} });
  await page.goto(`/account/profile/${uid}/family-doctor`);
  await expect(page.getByText(`${clinic?.name}${clinic?.address}`)).toBeVisible();
});

test("a grown-up who keeps their file closed shows no empty one", async ({ openAs, backEnd, page }) => {
  // Any dependent without access will do, so the test looks one up instead of relying on a fixed
  // uid.
  const [closed] = await backEnd.rows("patient_group_dependent", { has_given_access_to_group_owner: false });
  const uid = String(closed?.dependent_uid);
  await openAs("patient", `/account/profile/${uid}`);
  await expect(page.getByText("has not given you access to their medical information")).toBeVisible();
  await expect(page.getByRole("link", { name: /Allergies/ })).toHaveCount(0);
  // The medical parts are hidden, but the card can still be reached.
  await expect(page.getByRole("link", { name: "RAMQ card" })).toBeVisible();

  // Who they are to the patient is the patient's own business.
  await page.getByRole("link", { name: /Relationship/ }).click();
  await page.getByRole("combobox").press("ArrowDown");
  await page.getByRole("option", { name: "Sibling" }).click();
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("link", { name: /Relationship: Sibling/ })).toBeVisible();
  // Opening the address directly gets no further than the missing link did.
  await page.goto(`/account/profile/${uid}/allergies`);
  await expect(page.getByText("Pending consent")).toBeVisible();

  // A mother who leaves the family, while something is typed about her, goes on being named by its invoices.
  await page.goto("/account/profile/demo-parent/allergies");
  // The answer is chosen but not saved. The two windows that follow also hold unsaved changes, so
  // that three different forms meet the same loss of access.
  await page.getByRole("button", { name: "No", exact: true }).click();
  const card = await page.context().newPage();
  await card.goto("/account/profile/demo-parent/ramq-card");
  await card.getByRole("button", { name: "Yes" }).click();
  await card.locator("input[type=file]").setInputFiles("public/orpix.png");
  await card.getByTitle("clear").waitFor();
  const names = await page.context().newPage();
  await names.goto("/account/profile/demo-parent/personal-information");
  await names.getByLabel("First Name").fill("Lou");
  const phone = await page.context().newPage();
  // A narrow window, for the layout of a phone.
  await phone.setViewportSize({ width: 375, height: 700 });
  await phone.goto("/account");
  const row = phone.getByRole("link", { name: /^Louise/ });
  // The list must have loaded with her in it before she leaves, as the later click is on this
  // outdated row.
  await row.waitFor();
  const [mother] = await backEnd.rows("patient_group_dependent", { dependent_uid: "demo-parent" });
  // Pointing the row at somebody else takes her out of the family without deleting anything.
  await backEnd.update("patient_group_dependent", Number(mother!.id), { dependent_uid: "patient-1" });
  // Each form has to explain itself and lead back to the account, not end in a general error.
  for (const window of [page, card, names]) {
    await window.getByRole("button", { name: "Save" }).click();
    await expect(window.getByText("This person is no longer in your account.")).toBeVisible();
    await expect(window).toHaveURL("/account");
  }
  // The list that named her leads back to itself, without her and with the tabs.
  await row.click();
  await expect(row).toHaveCount(0);
  await expect(phone.getByRole("link", { name: /^Home/ })).toBeVisible();
  // Fresh visits to her pages are redirected as well, the profile itself and two of its forms.
  for (const part of ["", "/personal-information", "/ramq-card"]) {
    await page.goto(`/account/profile/demo-parent${part}`);
    await expect(page).toHaveURL("/account");
  }
});

test("a parent keeps a child's file, and the own one stays as it was", async ({ openAs, backEnd, page }) => {
  const uid = "demo-child";
  // Read once before and once after all the edits, to show that none of them landed in the
  // parent's file.
  const readOwn = async () => {
    // The pharmacy's system writes other columns at any time.
    const { first_name, birthday, pronouns } = (await backEnd.row("patient", "demo-patient"))!;
    const conditions = await backEnd.rows("patient_health_conditions", { patient_uid: "demo-patient" });
    const allergies = await backEnd.rows("patient_allergies", { patient_uid: "demo-patient" });
    const cards = await backEnd.rows("public_insurance", { patient_uid: "demo-patient" });
    return { first_name, birthday, pronouns, conditions, allergies, cards };
  };
  const own = await readOwn();
  const save = () => page.getByRole("button", { name: "Save" }).click();
  const open = (name: RegExp) => page.getByRole("link", { name }).click();
  await openAs("patient", `/account/profile/${uid}`);

  await open(/Date of birth/);
  await page.getByLabel("First Name").fill("Zoé-Anne");
  // Changes the day and nothing else, which is why the check further down looks at the end of the
  // birthday alone.
  await page.getByLabel("Day").fill("24");
  await page.getByLabel("Pronouns").press("ArrowDown");
  await page.getByRole("option", { name: "she/her" }).click();
  await save();

  for (const [question, entry] of [
    [/^Health conditions/, "Asthma"],
    [/^Allergies/, "Penicillin"],
  ] as const) {
    await open(question);
    await page.getByRole("button", { name: "Yes" }).click();
    await page.getByRole("combobox").fill(entry);
    await page.getByRole("option", { name: entry }).click();
    await save();
  }

  await open(/RAMQ/);
  await page.getByRole("button", { name: "Yes" }).click();
  await page.locator("input[type=file]").setInputFiles("public/orpix.png");
  await page.getByTitle("clear").waitFor();
  await save();
  // The link is back once the save is through; reading the rows before that could find the old
  // state.
  await expect(page.getByRole("link", { name: /Date of birth/ })).toBeVisible();
  expect(await backEnd.row("patient", uid)).toMatchObject({
    first_name: "Zoé-Anne",
    birthday: expect.stringMatching(/-24$/),
    pronouns: "she",
    has_health_conditions: true,
    has_public_insurance: true,
  });
  // One row for each entry that was chosen, and the uploaded card waits as "PENDING".
  expect(await backEnd.rows("patient_health_conditions", { patient_uid: uid })).toHaveLength(1);
  expect(await backEnd.rows("patient_allergies", { patient_uid: uid })).toHaveLength(1);
  expect(await backEnd.rows("public_insurance", { patient_uid: uid })).toMatchObject([{ status: "PENDING" }]);

  await open(/RAMQ/);
  await page.getByRole("button", { name: "No", exact: true }).click();
  await save();
  await expect(page.getByRole("link", { name: /Date of birth/ })).toBeVisible();
  expect(await backEnd.row("patient", uid)).toMatchObject({ has_public_insurance: false });
  // Answering "No" keeps the card's row and marks it with a time of deletion.
  expect(await backEnd.rows("public_insurance", { patient_uid: uid })).toMatchObject([
    { deleted_at: expect.any(Date) },
  ]);
  expect(await readOwn()).toEqual(own);
});
