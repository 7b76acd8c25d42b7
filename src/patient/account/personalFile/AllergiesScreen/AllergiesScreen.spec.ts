/*
 * Plays a patient and a pharmacist who change the same allergies at once, with the pharmacist's
 * changes written straight to the back end. Each round opens the page first and adds behind its
 * back, so that the save starts from an outdated list. The rounds build on each other's rows and
 * can't be reordered.
 */
import { expect, test } from "~/tests/fixtures";

test("what a pharmacist adds while the patient has the allergies open stays", async ({ openAs, backEnd, page }) => {
  const uid = "demo-patient";
  const known = await backEnd.rows("patient_allergies", { patient_uid: uid });
  // Leaving out the known ones makes each index an allergy that the patient doesn't have yet.
  const others = (await backEnd.rows("allergy", { searchable: true })).filter(
    ({ id }) => !known.some(({ allergy_id }) => allergy_id === id),
  );
  const addAsPharmacist = (index: number) =>
    backEnd.insert("patient_allergies", { patient_uid: uid, allergy_id: others[index]!.id });
  const readIds = async () =>
    (await backEnd.rows("patient_allergies", { patient_uid: uid })).map(({ allergy_id }) => allergy_id);
  const open = async () => {
    await page.getByRole("link", { name: /^Allergies/ }).click();
    await expect(page.getByText("Which ones?")).toBeVisible();
  };
  const save = page.getByRole("button", { name: "Save" });
  const knownIds = known.map(({ allergy_id }) => allergy_id);

  await openAs("patient", `/account/profile/${uid}`);
  await open();
  await addAsPharmacist(0);
  await save.click();
  // The button disappears with the page, which shows that the save has gone through before rows
  // are read.
  await expect(save).toHaveCount(0);
  expect(await readIds()).toEqual([...knownIds, others[0]!.id]);

  // Both add the same one, and the pharmacist another.
  await open();
  await page.getByRole("combobox").fill(String(others[1]!.name_en));
  await page.getByRole("option", { name: String(others[1]!.name_en), exact: true }).click();
  await addAsPharmacist(1);
  await addAsPharmacist(2);
  await save.click();
  await expect(save).toHaveCount(0);
  // The allergy that both added is there once, not twice.
  expect(await readIds()).toEqual([...knownIds, others[0]!.id, others[1]!.id, others[2]!.id]);

  await open();
  await page.getByRole("button", { name: "No", exact: true }).click();
  await addAsPharmacist(3);
  await save.click();
  // The "No" covered only the entries the patient had seen, so those go, the new one stays and is
  // shown.
  await expect(page.getByText(`On file now: ${others[3]!.name_en}`)).toBeVisible();
  expect(await readIds()).toEqual([others[3]!.id]);
  expect(await backEnd.row("patient", uid)).toMatchObject({ has_allergies: true });
  // Now the patient has seen the new entry, and the same answer removes it too.
  await save.click();
  await expect(page.getByRole("link", { name: /^Allergies.*None/ })).toBeVisible();
  expect(await backEnd.row("patient", uid)).toMatchObject({ has_allergies: false });
});
