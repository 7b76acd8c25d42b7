/*
 * Drives the page of one medication in a browser, against a back end whose rows and answers the
 * tests can change. Rows are rewritten before the page opens where a test needs a special starting
 * point, and read back afterwards to check what was stored. Failures are set up just before the
 * click that should meet them, so the steps within a test depend on their order.
 */
import { addDays, startOfToday } from "date-fns";
import { formatDate } from "@/core/utilities/formatDate";
import { expect, test } from "~/tests/fixtures";

const pantoprazole = 6;
const lipanor = 4;
const vitamin = 9;

test("a renewal lasts as long as the patient chose, once that is saved", async ({ openAs, backEnd, page }) => {
  await openAs("patient", `/medication/${pantoprazole}`);
  const duration = page.getByRole("button", { name: /^Duration/ });
  const save = page.getByRole("button", { name: "Save" });
  await duration.click();
  await page.getByRole("button", { name: "12 weeks" }).click();
  // The first save is answered with a 500, so the error message has to appear and the row has to
  // show the stored 4 weeks again.
  backEnd.disturb({ match: "UpdateMedicationRequestedQuantity", fail: 500 });
  await save.click();
  await expect(page.getByText("An unexpected error has occurred.")).toBeVisible();
  await expect(duration).toContainText("4 weeks");

  // What was chosen is still chosen.
  await duration.click();
  // No duration is picked this time. The dialog still holds the 12 weeks from before the failure,
  // so saving alone stores 84_DAYS, as 12 × 7 = 84.
  await save.click();
  await expect(duration).toContainText("12 weeks");
  expect(await backEnd.row("medication", pantoprazole)).toMatchObject({ requested_quantity: "84_DAYS" });
});

test("a change of what comes by itself is asked of the pharmacy", async ({ openAs, backEnd, page }) => {
  const { renewal_schedule, auto_renew_start_date } = (await backEnd.row("patient", "demo-patient"))!;
  // The child receives the renewal schedule and start date of demo-patient, and then the
  // medication itself, so that the page shows something renewed automatically for a dependant.
  await backEnd.update("patient", "demo-child", { renewal_schedule, auto_renew_start_date });
  await backEnd.update("medication", lipanor, { patient_uid: "demo-child" });
  await openAs("patient", `/medication/${lipanor}`);
  const request = page.getByRole("button", { name: "Request modification" });
  await request.waitFor();
  await expect(page.getByRole("button", { name: "Add to cart" })).toBeHidden();
  await request.click();
  await page.getByLabel("Details").fill("Twice a day");
  const send = page.getByRole("button", { name: "Send request" });
  await send.click();
  // Details has been filled in, so the two messages belong to the purpose and to the choice of
  // when the change applies, both still empty.
  await expect(page.getByText("This field is required")).toHaveCount(2);

  await page.getByLabel("Purpose of the request").click();
  await page.getByRole("option", { name: "Change the dosage" }).click();
  await page.getByText("Next one only").click();

  // The child leaves the family, and comes back.
  const [child] = await backEnd.rows("patient_group_dependent", { dependent_uid: "demo-child" });
  // Pointing the link at another person takes the child out of the account while the form is open.
  // The refusal must leave the form as it was, since the later clicks on send fill in nothing
  // again.
  await backEnd.update("patient_group_dependent", Number(child!.id), { dependent_uid: "patient-1" });
  await send.click();
  await expect(page.getByText("This person is no longer in your account.")).toBeVisible();
  await backEnd.update("patient_group_dependent", Number(child!.id), { dependent_uid: "demo-child" });
  // The answer to this insertion gets lost, yet the patient should still end up with the success
  // message.
  backEnd.disturb({ match: "mutation InsertMedicationModificationRequest", loseAnswer: true });
  await send.click();
  await expect(page.getByText("Your request has been sent successfully.")).toBeVisible();
  // Matching against an array also compares its length, so a second row left by a repeated
  // insertion would fail here.
  expect(await backEnd.rows("medication_modification_request")).toMatchObject([
    { medication_id: lipanor, reason: "CHANGE_DOSAGE", details: "Twice a day", application: "NEXT_ORDER" },
  ]);
});

test("the sheet of a medication is about this drug, in the patient's language", async ({ openAs, backEnd, page }) => {
  const drug = await backEnd.row("drug", Number((await backEnd.row("medication", lipanor))?.drug_id));
  await openAs("patient", `/fr/medicaments/${lipanor}`);
  await page.getByRole("button", { name: "Consulter la fiche du médicament" }).click();
  const findRequest = () => backEnd.requests().find(({ path }) => path.endsWith("/service/print"));
  // The click resolves before the request has necessarily gone out, so the recorded requests are
  // polled until one for the print service turns up.
  await expect.poll(findRequest).toBeTruthy();
  expect(JSON.parse(findRequest()!.body).parameters).toMatchObject({ din: drug?.number, lang: "fr" });
});

test("what needs no prescription can be had again when the last one is used up", async ({ openAs, backEnd, page }) => {
  const [prescription] = await backEnd.rows("prescription", { medication_id: vitamin });
  // Every fill of the prescription gets the same date and length, so it does not matter which one
  // the page takes as the last. A fill of 10 days made on the 1st puts the next renewal on the
  // 11th.
  for (const { id } of await backEnd.rows("service", { prescription_id: prescription!.id })) {
    await backEnd.update("service", String(id), { service_date: startOfToday(), duration: 10 });
  }
  await openAs("patient", `/medication/${vitamin}`);
  const day = formatDate(addDays(startOfToday(), 10), "en", "day");
  await expect(page.getByText(`Renewal available on ${day}`)).toBeVisible();
});
