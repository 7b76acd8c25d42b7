/*
 * Follows one consent from both sides: the patient switches it on their own page, and a relative
 * in a second browser page sees the file open or close. The tie between them starts without
 * access, although the consent row says yes. Each step relies on the answers saved before it, and
 * at the end the staff's view must show the refusal too.
 */
import { expect, test } from "~/tests/fixtures";
import { rememberUser } from "~/tests/rememberUser";

test("who is looked after opens and closes their own file, whatever the introduction call has noted", async ({
  openAs,
  backEnd,
  browser,
  pharmacy,
  page,
}) => {
  const uid = "demo-empty-patient";
  const tie = await backEnd.insert("patient_group_dependent", { patient_group_id: 1, dependent_uid: uid });
  const yes = {
    has_consented_to_share_with_other_professionals: true,
    has_consented_for_close_person_access: true,
    has_consented_to_receive_generic_medications: true,
  };
  // This yes stands for the introduction call; it must not open the file by itself.
  await backEnd.insert("consent", { patient_uid: uid, ...yes });
  const readAccess = async () =>
    (await backEnd.row("patient_group_dependent", Number(tie.id)))?.has_given_access_to_group_owner;
  // The last row counts, since each save adds one.
  const readChange = async () => (await backEnd.rows("consent", { patient_uid: uid })).at(-1)?.updated_fields;

  const relative = await browser.newPage();
  await rememberUser(relative, pharmacy, "patient");
  const allergies = relative.getByRole("link", { name: /^Allergies/ });
  const closed = relative.getByText("has not given you access to their medical information");

  await openAs("emptyPatient", `/account/profile/${uid}/consent`);
  const access = page.getByRole("switch", { name: /a relative can access/ });
  // A click turns the switch over, whatever it was. Opening the page again afterwards makes the
  // next check read what was stored, not what was clicked.
  const answer = async (question: string) => {
    await page.getByRole("listitem").filter({ hasText: question }).click();
    await page.getByRole("button", { name: "Save" }).click();
    await page.getByRole("link", { name: "Consent" }).click();
  };
  await expect(access).not.toBeChecked();
  await answer("generic or biosimilar");
  await expect(access).not.toBeChecked();
  // Only the clicked question counts as changed. The access shown as off matches the tie, so it
  // isn't noted as a new refusal.
  expect(await readChange()).toEqual({ has_consented_to_receive_generic_medications: false });
  expect(await readAccess()).toBe(false);
  await relative.goto(`/account/profile/${uid}`);
  await expect(closed).toBeVisible();

  await answer("a relative can access");
  await expect(access).toBeChecked();
  expect(await readAccess()).toBe(true);
  // The relative's page is loaded anew to read the access as it is now.
  await relative.reload();
  await expect(allergies).toBeVisible();

  await answer("a relative can access");
  await expect(access).not.toBeChecked();
  expect(await readChange()).toEqual({ has_consented_for_close_person_access: false });
  await relative.reload();
  await expect(closed).toBeVisible();

  // The same second page now changes from the relative to a member of staff.
  await rememberUser(relative, pharmacy, "staff");
  await relative.goto(`/admin/clients/${uid}?lang=en`);
  const asked = relative.getByRole("heading", { name: "Authorization of access to medical records" });
  await expect(asked.locator("..")).toContainText("Refused");
});
