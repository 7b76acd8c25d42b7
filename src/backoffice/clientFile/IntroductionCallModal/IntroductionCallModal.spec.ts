/*
 * Plays introduction calls in a browser and checks them against the rows that they leave behind.
 * The tests share one client, whose call is held in French while the page around it is English.
 * The back end is made to hold, fail or lose answers, and rows are changed behind the open form,
 * to see that nothing typed is lost, nothing is stored twice and no colleague's change is
 * overwritten. Most steps depend on what the ones before them left in the form.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "~/tests/fixtures";

const uid = "demo-empty-patient";

/**
 * Finds the call by its French title, and works its questions by keyboard.
 */
function callOf(page: Page) {
  const call = page.getByRole("dialog", { name: /Appel d’introduction: U-/ });
  const answer = (question: RegExp, text = "Oui") =>
    call.getByRole("group", { name: question }).getByRole("button", { name: text }).press("Space");
  // Takes the last box of that name, as a list may show several. The wait matters because the
  // options may come from a search, and Enter before they are there would choose nothing. Enter
  // takes the highlighted option, so the text must be narrow enough to bring the wanted one to the
  // top.
  const choose = async (field: string | RegExp, text: string, option: string | RegExp) => {
    await call.getByRole("combobox", { name: field }).last().pressSequentially(text);
    await expect(page.getByRole("option", { name: option }).first()).toBeVisible();
    await page.keyboard.press("Enter");
  };
  return { call, answer, choose };
}

test("a call in the client's language outlives a failed save, and is completed for everybody", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("staff", `/admin/clients/${uid}?lang=en`);
  await page.getByRole("button", { name: "Introduction Call", exact: true }).press("Enter");
  const { call, answer, choose } = callOf(page);

  // Typed the way people say it, and expected as +15145550199 in the address row at the end.
  await call.getByLabel("Numéro de téléphone").fill("514 555-0199");
  await answer(/ordonnances actives/);
  await choose("Laquelle ?", "marché", /Pharmacie du Marché/);
  await expect(call.getByText(/^Pharmacie du Marché - /)).toBeVisible();
  await choose("Ajouter médicament", "metfor", /metformin/i);
  await call.getByRole("textbox", { name: "Spécifications" }).fill("Sans lactose");
  await answer(/allergies/);
  await choose("Lesquelles ?", "Kiwi", /Kiwi/);
  await answer(/médecin de famille/);
  await choose("Clinique", "belvédère", /Belvédère/);
  await call.getByLabel("Nom du contact").fill("Léa Morin");
  // Holds back the details of the place, so that the address is chosen but not yet filled in when
  // the save is tried.
  const letGo = backEnd.hold("/maps/places/home-montreal");
  await choose(/^Adresse$/, "papineau", /Papineau/);
  await choose("Type d’adresse", "Rés", "Résidentiel");
  // What a hasty save misses is no longer missing once the address is there.
  await page.keyboard.press("Control+s");
  await expect(call.getByRole("alert").first()).toBeVisible();
  // The alerts have to go as the details arrive, without another attempt to save.
  letGo();
  await expect(call.getByRole("alert")).toHaveCount(0);
  await answer(/transfert de pharmacie/);
  await call.getByRole("textbox", { name: "Notes" }).fill("Deux chats");

  // This save fails outright, and what was typed must still be there for the next one.
  backEnd.disturb({ match: "UpdatePatientIntroductionCall", fail: 500 });
  await page.keyboard.press("Control+s");
  await expect(page.getByText(/Une erreur inattendue/)).toBeVisible();
  // This one gets through but its answer is lost, and it must end in the message of success all
  // the same.
  backEnd.disturb({ match: "UpdatePatientIntroductionCall", loseAnswer: true });
  await page.keyboard.press("Control+s");
  await expect(page.getByText("Le formulaire a été enregistré avec succès !")).toBeVisible();
  await expect(call.getByText(/Dernière mise-à-jour/)).toBeVisible();

  // Typed after the save, so completing the call has to store it too, as the note checked below
  // shows.
  await call.getByRole("textbox", { name: "Notes" }).fill("Deux chats, un chien");
  await call.getByRole("button", { name: "Compléter" }).press("Enter");
  // The question has a button of the same name as the call, which is why it is looked up inside
  // its own dialog.
  await page
    .getByRole("dialog", { name: /Êtes-vous certain/ })
    .getByRole("button", { name: "Compléter" })
    .press("Enter");
  await expect(call).toBeHidden();

  // The second save knew what the first had made.
  expect(await backEnd.rows("transfer_request", { patient_uid: uid })).toMatchObject([
    { status: "PENDING", pharmacy_id: "pharmacy-marche", deleted_at: null },
  ]);
  // Matching against an array also compares its length, so a second address left by the repeated
  // save would fail here.
  expect(await backEnd.rows("address", { patient_uid: uid })).toMatchObject([
    { address_line1: "1200 Avenue Papineau", phone_number: "+15145550199", type: "HOME" },
  ]);
  expect(await backEnd.rows("identity_verification", { patient_uid: uid })).toMatchObject([
    { method: "INTRODUCTION_CALL", approved_by: "demo-staff" },
  ]);
  expect(await backEnd.rows("medication", { patient_uid: uid })).toMatchObject([{ specifications: "Sans lactose" }]);
  expect(await backEnd.row("patient", uid)).toMatchObject({
    clinic_id: "clinic-belvedere",
    intro_call_note: "Deux chats, un chien",
    communication_preferences: { methods: ["email", "sms"], periods: ["day"] },
  });
  await expect(page.getByRole("button", { name: "Introduction Call", exact: true })).toBeFocused();
  // The client's page behind the call shows the new allergy without being loaded again.
  await expect(page.getByText("Kiwi")).toBeVisible();
});

test("the call follows the file, tells what is missing where it was asked, and drops nothing typed without a question", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("staff", `/admin/clients/${uid}?lang=en`);
  await page.getByRole("button", { name: "Introduction Call", exact: true }).click();
  const { call } = callOf(page);
  // Makes sure that the year isn't 1990 beforehand, or the check after the update would prove
  // nothing.
  await expect(call.getByLabel("Année")).not.toHaveValue("1990");
  await backEnd.update("patient", uid, { birthday: "1990-05-17" });
  await expect(call.getByLabel("Année")).toHaveValue("1990");
  await call.getByLabel("Nom de famille").fill("");
  await call.getByRole("button", { name: /Enregistrer/ }).click();
  await expect(call.getByRole("alert")).toHaveText("Ce champ est requis");
  await expect(call.getByLabel("Nom de famille")).toBeFocused();

  // The first question is answered with no, which must keep the call open with the name still
  // empty. The second, asked on going back, is answered with yes.
  page.once("dialog", (question) => question.dismiss());
  await page.keyboard.press("Escape");
  await expect(call.getByLabel("Nom de famille")).toHaveValue("");
  page.once("dialog", (question) => question.accept());
  await page.goBack();
  await expect(call).toBeHidden();
  // Going back closes the call but stays on the client's page.
  await expect(page).toHaveURL(/demo-empty-patient/);
  await expect(page.getByRole("button", { name: "Introduction Call", exact: true })).toBeVisible();
});

test("a note changes a note, whatever the client and a colleague do meanwhile", async ({ openAs, backEnd, page }) => {
  const allergies = await backEnd.rows("allergy");
  const allergyIds = async () =>
    (await backEnd.rows("patient_allergies", { patient_uid: uid })).map(({ allergy_id }) => allergy_id);
  // Sets up answers that a save might tidy away: a doctor's name, and a refused transfer beside
  // the open request inserted below. Saving a note must leave both as they are.
  await backEnd.update("patient", uid, {
    has_active_prescriptions_available_for_transfer: true,
    has_consented_to_pharmacy_transfer: false,
    has_allergies: true,
    doctor_name: "Dr Roy",
  });
  // The other client shares the allergy, to show later that removing it here leaves theirs in
  // place.
  for (const patient_uid of [uid, "demo-child"]) {
    await backEnd.insert("patient_allergies", { patient_uid, allergy_id: allergies[0]!.id });
  }
  // She refused it in the last call, and has asked for it since.
  await backEnd.insert("transfer_request", { patient_uid: uid, pharmacy_id: "pharmacy-marche", status: "PENDING" });

  await openAs("staff", `/admin/clients/${uid}?lang=en`);
  await page.getByRole("button", { name: "Introduction Call", exact: true }).click();
  const { call, choose } = callOf(page);
  await choose(/Lesquelles \?$/, "Kiwi", /Kiwi/);
  await call.getByRole("textbox", { name: "Notes" }).fill("Deux chats");
  // A text that is searched for but not chosen stops the save, until the box is emptied again.
  await call.getByRole("combobox", { name: "Laquelle ?" }).last().pressSequentially("belv");
  await page.keyboard.press("Control+s");
  await expect(call.getByRole("alert")).toHaveText("Choisissez dans la liste");
  await call.getByRole("combobox", { name: "Laquelle ?" }).last().fill("");
  await expect(call.getByRole("alert")).toHaveCount(0);

  // A colleague adds an allergy and changes the note. The note was edited on both sides, so it
  // alone is reported as a clash.
  await backEnd.insert("patient_allergies", { patient_uid: uid, allergy_id: allergies[1]!.id });
  await backEnd.update("patient", uid, { intro_call_note: "Un chien" });
  await page.keyboard.press("Control+s");
  await expect(call.getByRole("alert")).toHaveText("Au dossier maintenant : Un chien");
  await expect(call.getByRole("textbox", { name: "Notes" })).toBeFocused();
  // The two that were put there from outside. Kiwi isn't among them, so the refused save stored no
  // part of the form.
  expect(await allergyIds()).toHaveLength(2);

  // The clash has been shown by now, so this text counts as an answer to the colleague's note and
  // is saved over it.
  await call.getByRole("textbox", { name: "Notes" }).fill("Deux chats, un chien");
  await page.keyboard.press("Control+s");
  await expect(page.getByText("Le formulaire a été enregistré avec succès !")).toBeVisible();
  expect(await backEnd.row("patient", uid)).toMatchObject({
    intro_call_note: "Deux chats, un chien",
    doctor_name: "Dr Roy",
  });
  // The colleague's allergy is kept, and Kiwi follows as the third, whatever its id.
  expect(await allergyIds()).toEqual([allergies[0]!.id, allergies[1]!.id, expect.any(Number)]);

  await call.getByRole("button", { name: `Retirer ${allergies[0]!.name_fr}` }).click();
  await page.keyboard.press("Control+s");
  // The rows are polled because the message of the earlier save may still be on the page.
  await expect.poll(allergyIds).toEqual([allergies[1]!.id, expect.any(Number)]);
  expect(await backEnd.rows("patient_allergies", { patient_uid: "demo-child" })).toHaveLength(1);
  expect(await backEnd.rows("transfer_request", { patient_uid: uid })).toMatchObject([
    { status: "PENDING", deleted_at: null },
  ]);
});

test("a consent that the client withdraws while another one is saved stays withdrawn; a call without consents notes none", async ({
  openAs,
  backEnd,
  page,
}) => {
  const share = "has_consented_to_share_with_other_professionals";
  const before = { patient_uid: uid, [share]: true, has_consented_for_close_person_access: true };
  await backEnd.insert("consent", before);
  const listConsents = () => backEnd.rows("consent", { patient_uid: uid });
  // Counts a request that is being held as well, which tells below that the second save has left
  // the browser.
  const countSaves = () =>
    backEnd.requests().filter(({ body }) => body.includes("mutation UpdatePatientIntroductionCall")).length;

  await openAs("staff", `/admin/clients/${uid}?lang=en`);
  await page.getByRole("button", { name: "Introduction Call", exact: true }).click();
  const { call, answer } = callOf(page);
  const saved = page.getByText("Le formulaire a été enregistré avec succès !");
  await call.getByRole("textbox", { name: "Notes" }).fill("Deux chats");
  await page.keyboard.press("Control+s");
  await expect(saved).toBeVisible();
  // Still one row: a save in which no consent was touched adds none.
  expect(await listConsents()).toHaveLength(1);
  // Waits until the first message is gone, or it could be taken for that of the last save.
  await expect(saved).toBeHidden();

  await answer(/médicament générique/);
  const letGo = backEnd.hold("UpdatePatientIntroductionCall");
  await page.keyboard.press("Control+s");
  await expect.poll(countSaves).toBe(2);
  // Arrives while the save is on its way, too late for the form to have known. Withdrawing adds a
  // row and leaves the older one as it was.
  await backEnd.insert("consent", { ...before, [share]: false });
  letGo();
  await expect(page.getByText("Quelqu’un d’autre a modifié ceci entre-temps")).toBeVisible();
  // The first consent and the withdrawal. The refused save has added nothing.
  expect(await listConsents()).toHaveLength(2);

  backEnd.disturb({ match: "UpdatePatientIntroductionCall", loseAnswer: true });
  await page.keyboard.press("Control+s");
  await expect(saved).toBeVisible();
  // The newest row must join both changes: sharing is false as the client left it, and generic
  // medication is true as just answered. Built on the consent that was read at the start, it would
  // have turned sharing back to true.
  expect((await listConsents()).at(-1)).toMatchObject({
    ...before,
    [share]: false,
    has_consented_to_receive_generic_medications: true,
  });
});
