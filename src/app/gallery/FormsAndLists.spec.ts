/*
 * Drives the gallery's list and form specimens in a browser and judges them by what a visitor
 * sees: the address, the rows, the focus and the messages. The list tests lean on a fixed set of
 * records, so that page 3 must begin with P-201. The form test runs once for each entry of a table
 * of wordings, while the month test takes its names from Intl. Within a test the steps build on
 * each other: history entries, typed values and photos of one step are checked by the next.
 */
import { expect, test } from "~/tests/fixtures";

test("a list keeps its page, filters and order in the address, where the back button finds them", async ({ page }) => {
  const firstRow = page.getByRole("row").nth(1);
  // A visit to another page first gives the last step back somewhere to land. Reaching /version at
  // the end also shows that filling in the default filters added no history entry of its own.
  await page.goto("/version");
  await page.goto("/gallery/List");
  await expect(page).toHaveURL("/gallery/List?done=exclude_done&sort=asc");

  await page.getByRole("button", { name: "3", exact: true }).click();
  await expect(firstRow).toContainText("P-201");
  await expect(page).toHaveURL("/gallery/List?done=exclude_done&page=3&sort=asc");

  await page.getByRole("combobox", { name: "Status" }).click();
  await page.getByRole("option", { name: "Pending" }).click();
  await expect(page).toHaveURL("/gallery/List?done=exclude_done&sort=asc&status=PENDING");
  await expect(page.getByRole("button", { name: "3", exact: true })).toBeHidden();
  await page.keyboard.press("Escape");

  await page.getByRole("button", { name: "Order by Ascending" }).click();
  await page.getByRole("radio", { name: "Descending" }).check();
  // Checking the radio alone leaves the address at sort=asc; the new order is written when Escape
  // closes the filter. The address is read on both sides of the key press to pin down that moment.
  await expect(page).toHaveURL("/gallery/List?done=exclude_done&sort=asc&status=PENDING");
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL("/gallery/List?done=exclude_done&sort=desc&status=PENDING");

  // Opening and closing a filter without a change is no step.
  await page.getByRole("button", { name: "Order by Descending" }).click();
  await page.getByRole("heading", { level: 1 }).click();
  // The entries by now are /version, the plain list, page 3, PENDING and descending. Two steps
  // back lead from descending over PENDING to page 3, provided that the untouched filter above
  // added none.
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL("/gallery/List?done=exclude_done&page=3&sort=asc");
  await expect(firstRow).toContainText("P-201");
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL("/version");
});

test("default filters that were cleared stay away, also after a reload", async ({ page }) => {
  await page.goto("/gallery/List?sort=asc");
  await page.getByTitle("clear").click();
  await expect(page).toHaveURL("/gallery/List?done&sort");
  await page.reload();
  // A full page of 100 rows and the header make 101. The bare names done and sort in the address
  // mark filters that are empty on purpose; with neither of them there, the defaults would come
  // back as in the test above.
  await expect(page.getByRole("row")).toHaveCount(101);
  await expect(page).toHaveURL("/gallery/List?done&sort");
});

test("staff work a queue by keyboard: its statuses and ticks change at once", async ({ page }) => {
  await page.goto("/gallery/List?lang=en");
  const calls = page.getByRole("row").nth(4).getByRole("combobox", { name: "Calls" });
  await expect(calls).toHaveText("1st Attempt");
  // The first ArrowDown opens the list on the current value, the second moves one option on, and
  // Enter takes it.
  await calls.press("ArrowDown");
  await expect(page.getByRole("option", { name: "1st Attempt" })).toBeFocused();
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Enter");
  await expect(calls).toHaveText("Issue Calendly");
  await expect(calls).toBeFocused();
  await calls.press("Enter");
  await page.keyboard.press("Escape");
  await expect(page.getByRole("listbox")).toBeHidden();
  await expect(calls).toHaveText("Issue Calendly");

  // What is done leaves the queue, which keeps its place.
  await expect(page.getByRole("row").nth(4)).toContainText("P-4");
  await page.getByRole("row").nth(4).getByRole("checkbox", { name: "Done" }).press("Space");
  await expect(page.getByRole("row").nth(4)).toContainText("P-5");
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
    // The extra dot in card.front.png matters: the path expected below has one .png after the
    // identifier, so nothing of the file's own name but its extension may get through.
    await page.locator("#front").setInputFiles({ name: "card.front.png", ...photo });
    await page.locator("#back").setInputFiles({ name: "back.png", ...photo });
    await expect(page.getByTitle("clear")).toHaveCount(2);

    // The 403 hits the upload, so saving fails although the fields are valid. The second click
    // succeeds without another call to backEnd, and needs everything typed or picked to be there
    // still.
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
    // The photo that had arrived at the first try is not sent again, so each has a path of its own.
    expect(saved.back).toMatch(path);

    await page.getByRole("button", { name: words.enlarge }).last().click();
    await expect(page.getByRole("dialog").getByRole("img")).toHaveAttribute("src", /back-/);
  });
}

for (const language of ["en", "fr"]) {
  test(`each month of a date of birth is typed by its number or its name in "${language}"`, async ({ page }) => {
    await page.goto(`/gallery?lang=${language}`);
    const field = page.locator("#birthday-month");
    const chosen = page.locator(".select__control", { has: field });
    // format can be taken out of its formatter because Intl binds it to the object it came from.
    const { format } = new Intl.DateTimeFormat(language, { month: "long" });
    for (let number = 1; number <= 12; number++) {
      const name = format(new Date(2000, number - 1, 1));
      const [short, long] = [String(number), String(number).padStart(2, "0")];
      for (const [typed, key] of [
        [short, "Tab"],
        [long, "Tab"],
        [name, "Tab"],
        [short, "Enter"],
        [name, "Enter"],
      ] as const) {
        // Another month stands there before, and would stay if nothing fitted.
        await field.focus();
        // number % 12 is the zero-based index of the following month: 3 gives April, and 12 wraps
        // round to January.
        await page.keyboard.type(format(new Date(2000, number % 12, 1)));
        await page.keyboard.press("Enter");
        await page.keyboard.type(typed);
        await page.keyboard.press(key);
        // Typing 1 is the hard case, as 10, 11 and 12 begin with it too, yet January must be
        // chosen. The message names the input that failed, since 60 combinations share this line.
        await expect(chosen, `${typed}, ${key}`).toHaveText(name);
      }
    }
  });
}

/**
 * Can stand below its use, because the bodies of the tests run only after the whole module has
 * been evaluated.
 */
const onePixel = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";
