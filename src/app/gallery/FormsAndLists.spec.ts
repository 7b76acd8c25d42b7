import { expect, test } from "~/tests/fixtures";

test("a list keeps its page, filters and order in the address, where the back button finds them", async ({ page }) => {
  const firstRow = page.getByRole("row").nth(1);
  await page.goto("/version");
  await page.goto("/gallery/List");
  await expect(page).toHaveURL("/gallery/List?sort=id");

  await page.getByRole("button", { name: "3", exact: true }).click();
  await expect(firstRow).toContainText("201");
  await expect(page).toHaveURL("/gallery/List?page=3&sort=id");

  await page.getByRole("combobox", { name: "Status" }).click();
  await page.getByRole("option", { name: "Pending" }).click();
  await expect(page).toHaveURL("/gallery/List?sort=id&status=PENDING");
  await expect(page.getByRole("button", { name: "3", exact: true })).toBeHidden();

  await page.getByRole("button", { name: "Select Id" }).click();
  await page.getByRole("radio", { name: "Name" }).check();
  await expect(page).toHaveURL("/gallery/List?sort=id&status=PENDING");
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL("/gallery/List?sort=name&status=PENDING");

  // Opening and closing a filter without a change is no step.
  await page.getByRole("button", { name: "Select Name" }).click();
  await page.getByRole("heading", { level: 1 }).click();
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL("/gallery/List?page=3&sort=id");
  await expect(firstRow).toContainText("201");
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL("/version");
});

const wordings = {
  en: {
    wrong: ["First name is required", "Email is invalid", "Date of birth is required"],
    failed: "Uh oh! There was an error while saving your information.",
    saved: "Your information was saved successfully!",
    day: ["Day", "Month", "March", "Year"],
    firstName: "First Name",
    save: "Save",
    enlarge: "Enlarge the picture",
  },
  fr: {
    wrong: ["Prénom est requis", "L’adresse courriel est invalide", "La date de naissance est requise"],
    failed: "Oh! Une erreur s’est produite en enregistrant vos informations.",
    saved: "Vos informations ont été enregistrées avec succès!",
    day: ["Jour", "Mois", "mars", "Année"],
    firstName: "Prénom",
    save: "Enregistrer",
    enlarge: "Agrandir l’image",
  },
} as const;

for (const [language, words] of Object.entries(wordings)) {
  test(`a form in "${language}" keeps what was typed until its photos are uploaded`, async ({
    openAs,
    backEnd,
    page,
  }) => {
    await openAs("patient", `/gallery/Form?lang=${language}`);
    const save = page.getByRole("button", { name: words.save });
    await page.locator("#email").fill("someone@");
    await save.click();
    for (const text of words.wrong) await expect(page.getByText(text)).toBeVisible();

    await page.getByLabel(words.firstName).fill("Zoé");
    await page.locator("#email").fill("zoe@example.com");
    const [day, month, march, year] = words.day;
    await page.getByPlaceholder(day).fill("5");
    await page.getByLabel(month).click();
    await page.getByRole("option", { name: march }).click();
    await page.getByPlaceholder(year).fill("1985");
    await page.getByRole("checkbox").first().check();
    const photo = { mimeType: "image/png", buffer: Buffer.from(onePixel, "base64") };
    await page.locator("#front").setInputFiles({ name: "card.front.png", ...photo });
    await page.locator("#back").setInputFiles({ name: "back.png", ...photo });
    await expect(page.getByTitle("clear")).toHaveCount(2);

    backEnd.disturb({ match: "/v0/b/", fail: 403 });
    await save.click();
    await expect(page.getByText(words.failed)).toBeVisible();
    await expect(page.getByLabel(words.firstName)).toHaveValue("Zoé");
    await expect(page.getByTitle("clear")).toHaveCount(2);

    await save.click();
    await expect(page.getByText(words.saved)).toBeVisible();
    const saved = JSON.parse(await page.locator("pre").innerText());
    expect(saved).toMatchObject({ first_name: "Zoé", birthday: "1985-03-05", province: "QC", amount: 1230 });
    const path = /^demo-patient\/insurance\/[\d-]+T[\d:.]+Z\/(front|back)-([\da-f-]{36})\.png$/;
    expect(saved.front).toMatch(path);
    expect(saved.back).toBe(saved.front.replace("front-", "back-"));

    await page.getByRole("button", { name: words.enlarge }).last().click();
    await expect(page.getByRole("dialog").getByRole("img")).toHaveAttribute("src", /back-/);
  });
}

const onePixel = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";
