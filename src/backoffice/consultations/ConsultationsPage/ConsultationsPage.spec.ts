/*
 * Plays staff at work in the consultations list against a back end whose rows the tests read,
 * change and disturb. The first test follows two windows on the same consultation through failed,
 * competing and interrupted saves. The second runs once for each of two lists and withdraws a
 * request while its status menu is open. Since saving takes a moment, stored values are mostly
 * polled, and a check that something did not change comes after a sign that the action is over.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "~/tests/fixtures";

/**
 * The space after the id ends the match: "C-2 " finds consultation 2 but not "C-21 ".
 */
const findRow = (page: Page, id = "C-2") => page.getByRole("row", { name: new RegExp(`${id} `) });

/**
 * Waits until the field shows the option. That says nothing about the database, which the tests
 * poll separately.
 */
async function choose(page: Page, cell: string, option: string, id?: string) {
  const select = findRow(page, id).getByRole("combobox", { name: cell });
  await select.click();
  await page.getByRole("option", { name: option }).click();
  await expect(select).toHaveText(option);
}

test("two pharmacists work on one consultation, and its patient hears only what is news", async ({
  openAs,
  backEnd,
  context,
  page,
}) => {
  // Sequence number 2 is the row that findRow looks for when it gets no id.
  const [consultation] = await backEnd.rows("form_consultation", { seq_id: 2 });
  const id = String(consultation!.id);
  // Fetches the row anew at each call, which is what lets expect.poll see a later write.
  const read = () => backEnd.row("form_consultation", id);
  const note = findRow(page).getByRole("textbox", { name: "Note" });

  await openAs("staff", "/admin/consultations?lang=en");
  // Pressing Enter in a field nobody has changed must not get in the way of the status chosen
  // next.
  await note.focus();
  await note.press("Enter");
  await choose(page, "Prescription", "Ready for analysis");
  await expect.poll(read).toMatchObject({ prescription_status: "READY_FOR_ANALYSIS" });
  // Read after the status has arrived, so the null means that this status counts as no news, not
  // that the write is still on its way.
  expect(await read()).toMatchObject({ notification_last_updated_at: null });

  const colleague = await context.newPage();
  await colleague.goto("/admin/consultations");
  await choose(colleague, "Calls", "Consult done");
  await choose(colleague, "Prescription", "Issued");
  await expect.poll(read).toMatchObject({ contact_status: "DONE", prescription_status: "ISSUED" });
  expect((await read())?.notification_last_updated_at).toBeTruthy();

  await note.fill("Allergic to penicillin");
  // The failure hits one save: the text stays in the field, marked invalid, and the second Enter
  // sends it successfully.
  backEnd.disturb({ match: "mutation UpdateFormConsultation", fail: 500 });
  await note.press("Enter");
  await expect(page.getByText(/unexpected error/i)).toBeVisible();
  await expect(note).toHaveValue("Allergic to penicillin");
  await expect(note).toHaveAttribute("aria-invalid", "true");
  await note.press("Enter");
  // This window never chose these statuses. Seeing them here, and still stored below, shows that
  // saving a note doesn't put back the older values the window had loaded.
  await expect(findRow(page).getByRole("combobox", { name: "Calls" })).toHaveText("Consult done");
  await expect.poll(read).toMatchObject({
    note: "Allergic to penicillin",
    contact_status: "DONE",
    prescription_status: "ISSUED",
  });

  // Both write at the same time: nobody's words go without having been read.
  const ownNote = findRow(colleague).getByRole("textbox", { name: "Note" });
  // Typed but not yet sent, so that the other window's save comes in between and this text rests
  // on an outdated note.
  await ownNote.fill("Called back");
  await note.fill("Allergic to penicillin and sulfa");
  await note.press("Enter");
  await expect.poll(read).toMatchObject({ note: "Allergic to penicillin and sulfa" });
  await ownNote.press("Enter");
  await expect(colleague.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(colleague.getByText("On file now: Allergic to penicillin and sulfa")).toBeVisible();
  // The refused text and the warning both have to outlast a reload, while the database keeps the
  // first writer's note.
  await colleague.reload();
  await expect(ownNote).toHaveValue("Called back");
  await expect(colleague.getByText("On file now: Allergic to penicillin and sulfa")).toBeVisible();
  expect(await read()).toMatchObject({ note: "Allergic to penicillin and sulfa" });
  // The colleague has now been shown the stored note, so the same field may replace it, here with
  // a text that joins both.
  await ownNote.fill("Allergic to penicillin and sulfa. Called back");
  await ownNote.press("Enter");
  await expect.poll(read).toMatchObject({ note: "Allergic to penicillin and sulfa. Called back" });
  await expect(colleague.getByText(/On file now/)).toHaveCount(0);

  // Whoever reloads in the middle of a word, perhaps because nothing answers, finds it in the field again.
  backEnd.disturb({ match: "mutation UpdateFormConsultation", fail: 500 });
  // No Enter follows: the text has not been submitted when the page reloads.
  await ownNote.fill("Called back twice");
  await colleague.reload();
  await expect(ownNote).toHaveValue("Called back twice");

  // Follow-ups share the list but have a table and a mutation of their own, hence the different
  // match below.
  const [followUp] = await backEnd.rows("follow_up", { status: "ACTIVE" });
  // Where only the answer gets lost the row shows what is stored.
  backEnd.disturb({ match: "mutation UpdateFollowUp", loseAnswer: true });
  await choose(page, "Calls", "1st Attempt", `C-${followUp!.seq_id}`);
  await expect
    .poll(() => backEnd.row("follow_up", String(followUp!.id)))
    .toMatchObject({ contact_status: "FIRST_ATTEMPT" });
});

// Each entry gives the list, the consultation in it, the field to decide in and the option to
// choose.
for (const [list, seq_id, cell, option] of [
  ["consultations", 2, "Prescription", "Issued"],
  ["patients-care", 14, "Consultation", "Done"],
] as const) {
  test(`nobody decides in the list "${list}" on what its patient has withdrawn`, async ({ openAs, backEnd, page }) => {
    const row = findRow(page, `C-${seq_id}`);
    const [consultation] = await backEnd.rows("form_consultation", { seq_id });
    const id = String(consultation!.id);
    // The patient_care row is read under the consultation's id, so a decision that lands in either
    // table would be noticed.
    const read = async () => [await backEnd.row("form_consultation", id), await backEnd.row("patient_care", id)];
    // Starts without a status or note, so that the later choice and the later text are real
    // changes.
    await backEnd.update("form_consultation", id, { prescription_status: null, note: null });
    await openAs("staff", `/admin/${list}?lang=en`);
    // The menu has to be open before the withdrawal; afterwards the row might already have lost
    // the field, and there would be no outdated choice to test.
    await row.getByRole("combobox", { name: cell }).click();
    await backEnd.update("form_consultation", id, { cancelled_at: new Date() });
    // Taken after the withdrawal, so that cancelled_at is part of the comparison and any further
    // write would show up as a difference.
    const [before, careBefore] = await read();
    await page.getByRole("option", { name: option }).click();
    await expect(page.getByText("The patient has withdrawn this request. Nothing was saved.")).toBeVisible();
    await expect(row.getByText("Cancelled")).toBeVisible();
    expect(await read()).toEqual([before, careBefore]);

    // Withdrawing takes away the decision but not the note, which staff can still save.
    await expect(row.getByRole("combobox", { name: "Prescription" })).toHaveCount(0);
    await row.getByRole("textbox", { name: "Note" }).fill("Called him");
    await page.keyboard.press("Enter");
    await expect.poll(() => backEnd.row("form_consultation", id)).toMatchObject({ note: "Called him" });
  });
}
