import { expect, test } from "~/tests/fixtures";

test("a patient asks for a consultation, follows it and withdraws it", async ({ openAs, backEnd, page }) => {
  await openAs("patient", "/consultations");
  await page.getByRole("button", { name: "Get a consultation" }).click();
  await page.getByRole("button", { name: "Eczema" }).click();
  const questionnaire = page.frameLocator("#leomed");
  await questionnaire.getByRole("textbox").first().fill("It itches");
  backEnd.disturb({ match: "mutation SetFormConsultationFormCompletedAt", loseAnswer: true });
  await questionnaire.getByRole("button").click();

  await page.getByRole("link", { name: /Eczema.*Pharmacist review/ }).click();
  await expect(page.locator("[aria-current=step]")).toContainText("Pharmacist review");
  const id = page.url().split("/").at(-1) ?? "";
  backEnd.disturb({ match: "mutation CancelConsultation", fail: 500 });
  const cancel = async () => {
    await page.getByRole("button", { name: "Cancel my request" }).click();
    await page.getByRole("button", { name: "Continue" }).click();
  };
  await cancel();
  await expect(page.getByText("An error has occurred.")).toBeVisible();
  backEnd.disturb({ match: "mutation CancelConsultation", loseAnswer: true });
  await cancel();
  await expect(page).toHaveURL("/consultations");
  await expect(page.getByRole("link", { name: /Eczema/ })).toHaveCount(0);
  expect(await backEnd.row("form_consultation", id)).toMatchObject({ cancelled_at: expect.any(Date) });
});

test("news mark the menu until the patient has read them, and what is put away moves to the history", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/consultations");
  const menuEntry = page.getByRole("link", { name: "Consultations" }).first();
  const mark = menuEntry.locator("[data-notification-dot]");
  await expect(mark).toBeVisible();
  await page.getByRole("link", { name: "History" }).click();
  await expect(page.getByRole("link", { name: /Flu season/ })).toBeVisible();
  await expect(page.getByRole("link", { name: /Urinary tract infection/ })).toHaveCount(0);
  await page.goBack();

  await page.getByRole("link", { name: /Urinary tract infection/ }).click();
  await expect(page.getByText("All you have to do is")).toBeVisible();
  await expect(mark).toBeHidden();
  const issued = new URL(page.url()).pathname.split("/").at(-1)!;
  await page.getByRole("button", { name: "Confirm my order" }).click();
  await expect(page).toHaveURL("/orders");
  expect(await backEnd.row("form_consultation", issued)).toMatchObject({
    dismissed_by_patient: true,
    cancelled_at: null,
  });

  const [waiting] = await backEnd.rows("form_consultation", {
    account_uid: "demo-patient",
    prescription_status: "READY_FOR_ANALYSIS",
  });
  await backEnd.update("form_consultation", String(waiting?.id), { prescription_status: "NOT_ISSUED" });
  await page.goto("/consultations");
  await expect(mark).toBeVisible();
  await page.getByRole("link", { name: "History" }).click();
  await expect(page.getByRole("link", { name: /Urinary tract infection.*Prescription issued/ })).toBeVisible();
});

test("a request that a pharmacist has decided meanwhile can no longer be withdrawn", async ({
  openAs,
  backEnd,
  page,
}) => {
  const [waiting] = await backEnd.rows("form_consultation", {
    account_uid: "demo-patient",
    prescription_status: "READY_FOR_ANALYSIS",
  });
  const id = String(waiting?.id);
  await openAs("patient", `/consultations/${id}`);
  await page.getByRole("button", { name: "Cancel my request" }).click();
  await backEnd.update("form_consultation", id, { prescription_status: "NOT_ISSUED" });
  await page.getByRole("button", { name: "Continue" }).click();
  await expect(page.getByText("An error has occurred.")).toBeVisible();
  await expect(page.getByRole("button", { name: "Cancel my request" })).toHaveCount(0);
  expect(await backEnd.row("form_consultation", id)).toMatchObject({ cancelled_at: null });
});

test("a follow-up is answered on its platform and put away, another one withdrawn", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/consultations");
  await page.getByRole("link", { name: /Hypertension.*To be completed/ }).click();
  await page.getByRole("button", { name: "Complete the questionnaire" }).click();
  const questionnaire = page.frameLocator("#empego");
  await questionnaire.getByRole("textbox").fill("Fine");
  await questionnaire.getByRole("button").click();
  await expect(questionnaire.getByRole("status")).toBeVisible();
  await page.getByRole("button", { name: "Close" }).click();

  const id = new URL(page.url()).pathname.split("/").at(-1)!;
  const followUp = await backEnd.row("follow_up", id);
  await page.getByRole("button", { name: "Do not display anymore" }).click();
  await expect(page).toHaveURL("/consultations");
  await expect(page.getByRole("link", { name: /Cholesterol/ })).toBeVisible();
  await expect(page.getByRole("link", { name: /Hypertension/ })).toHaveCount(0);
  expect(await backEnd.row("follow_up", id)).toEqual({
    ...followUp,
    dismissed_by_patient: true,
    updated_at: expect.any(Date),
  });

  await page.getByRole("link", { name: /Cholesterol/ }).click();
  await page.getByRole("button", { name: "Cancel my request" }).click();
  const other = new URL(page.url()).pathname.split("/").at(-1)!;
  await page.getByRole("button", { name: "Continue" }).click();
  await expect(page).toHaveURL("/consultations");
  expect(await backEnd.row("follow_up", other)).toMatchObject({ cancelled_at: expect.any(Date) });
});

test("who comes by a link gets back to the list, and asks for a consultation only once it is known who they are", async ({
  openAs,
  backEnd,
  page,
}) => {
  const followUp = {
    account_uid: "demo-empty-patient",
    external_id: "1",
    status: "DRAFT",
    url: "http://localhost:8085/",
  };
  const { id } = await backEnd.insert("follow_up", { ...followUp, cancelled_at: new Date().toISOString() });
  await backEnd.update("patient", "demo-empty-patient", { birthday: null });
  await openAs("emptyPatient", "/fr/consultations/lost");
  await page.getByRole("link", { name: "Vos consultations" }).click();
  await expect(page).toHaveURL("/fr/consultations");
  await page.goto(`/fr/consultations/${id}`);
  await expect(page.getByRole("heading", { name: "Empego program" })).toBeVisible();
  await expect(page.getByText("À compléter")).toHaveCount(0);
  await expect(page.locator("[aria-current=step]")).toContainText("Consultation annulée");
  await page.getByRole("button", { name: "Ne plus afficher" }).click();

  await expect(page).toHaveURL("/fr/consultations");
  await expect(page.getByText("Tout est sous contrôle!")).toBeVisible();
  await expect(page.getByRole("link", { name: "Historique" })).toBeVisible();
  await page.getByRole("button", { name: "Obtenir une consultation" }).click();
  await expect(page).toHaveURL(/demo-empty-patient/);
});
