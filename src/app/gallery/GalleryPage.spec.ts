/*
 * Checks the gallery's modals, page frames and pop-up boxes in a browser for operation, history,
 * accessibility and focus. Several tests are made in loops: the wizard by way of pressing, the
 * back button by whether window.navigation exists, the accessibility scan by width and language.
 * The modal tests wait until a new dialog has the focus before they go on, because keys and the
 * way back belong to it only from then on. The last test puts five boxes through one sequence of
 * closings.
 */
import { AxeBuilder } from "@axe-core/playwright";
import type { Locator } from "@playwright/test";
import { expect, test } from "~/tests/fixtures";

// Playwright refuses to tap in a context without touch.
test.use({ hasTouch: true });

const ways: Record<string, (control: Locator) => Promise<void>> = {
  mouse: (control) => control.click(),
  touch: (control) => control.tap(),
  keyboard: async (control) => {
    const isFocused = () => control.evaluate((element) => element.getRootNode() && element.matches(":focus-within"));
    // Focus is tested before each Tab, so a control that already has it costs no key press. After
    // 30 presses without success Enter goes to whatever has the focus, and the next expectation
    // has to notice.
    for (let presses = 0; presses < 30 && !(await isFocused()); presses++) await control.page().keyboard.press("Tab");
    await control.page().keyboard.press("Enter");
  },
};

for (const [way, press] of Object.entries(ways)) {
  test(`a wizard of three steps with a second modal above it works by ${way}`, async ({ page }) => {
    const button = (name: string) => page.getByRole("button", { name, exact: true });
    const title = (name: string) => page.getByRole("heading", { name, exact: true });
    await page.goto("/gallery/MultiStepModal?lang=en");
    await press(button("Complete your profile"));
    // Once a modal has opened it takes the focus. A second one that has opened by then, as no hand could do, would lose it.
    await expect(page.getByRole("dialog", { name: "Complete your profile" })).toBeFocused();

    await press(button("Skip"));
    await expect(title("Payment method")).toBeVisible();
    await press(button("Previous"));
    await expect(title("Complete your profile")).toBeVisible();

    // The tag must show up as typed in the greeting of the next step, neither swallowed nor turned
    // into bold text.
    await page.getByLabel("First Name").fill("Hélène <b>");
    await press(button("Next"));
    await expect(page.getByText("Hi Hélène <b>,")).toBeVisible();
    await expect(page.getByRole("dialog", { name: "Add your insurance" })).toBeFocused();
    await press(button("Add a family member"));
    await expect(page.getByRole("dialog", { name: "Add a family member" })).toBeFocused();
    await press(button("Save"));
    await expect(page.getByRole("dialog", { name: "Confirm" })).toBeVisible();
    await press(button("Yes"));

    await expect(title("Add a family member")).toBeHidden();
    await press(button("Next"));
    // Two taps in a row at one place would be a double tap, of which the second one does nothing.
    await page.touchscreen.tap(640, 300);
    await press(button("Complete"));
    await expect(page.getByText("openedModalsCount: 0")).toBeVisible();
  });
}

for (const browser of ["names the entries of its history", "has no names for them"]) {
  test(`the back button leads back through a modal, and out of it before the page, where a browser ${browser}`, async ({
    page,
  }) => {
    if (browser.startsWith("has no")) {
      // An init script runs before the page's own scripts on each load, so the property is still
      // missing after the reload below.
      await page.addInitScript(() => Object.defineProperty(window, "navigation", { value: undefined }));
    }
    const button = (name: string) => page.getByRole("button", { name, exact: true });
    const modals = page.locator("ion-modal");
    await page.goto("/gallery?lang=en");
    await page.getByRole("link", { name: "MultiStepModal" }).click();
    await expect(page).toHaveURL("/gallery/MultiStepModal");
    await page.reload();

    await button("Complete your profile").dblclick();
    await page.getByLabel("First Name").fill("Zoé");
    await page.getByLabel("First Name").press("Enter");
    await expect(modals).toHaveCount(1);
    await button("Add a family member").click();
    // Before it has opened the way back is still that of the modal below.
    await expect(page.getByRole("dialog", { name: "Add a family member" })).toBeFocused();
    await expect(modals).toHaveCount(2);
    await page.goBack();
    await expect(modals).toHaveCount(1);
    await expect(page.getByText("Hi Zoé,")).toBeVisible();

    // The first step is as it was left, and what was typed there is not lost without a question.
    await page.goBack();
    await expect(page.getByLabel("First Name")).toHaveValue("Zoé");
    // Something was typed, so this step back raises the question instead of closing the modal; the
    // next one takes back just the question.
    await page.goBack();
    const question = page.getByRole("dialog", { name: "Close without finishing?" });
    await expect(question).toBeVisible();
    await page.goBack();
    await expect(question).toBeHidden();
    await expect(page.getByLabel("First Name")).toHaveValue("Zoé");
    await page.goBack();
    // last() picks the Close button that comes latest in the page, as the modal below the question
    // can have one of its own.
    await page.getByRole("dialog").getByRole("button", { name: "Close", exact: true }).last().click();
    await expect(modals).toHaveCount(0);

    // Neither a closed modal nor one that led to another page costs a press.
    await button("Complete your profile").click();
    await expect(page.getByRole("dialog", { name: "Complete your profile" })).toBeFocused();
    await page.keyboard.press("Escape");
    await expect(modals).toHaveCount(0);
    await expect(button("Complete your profile")).toBeFocused();
    // One step must be enough: the entries made for both openings of the modal have to be used up
    // by now.
    await page.goBack();
    await expect(page).toHaveURL("/gallery?lang=en");
  });
}

const frames = ["PageLayout", "ChildPageLayout", "AuthPageLayout", "CenteredCardPageLayout", "AdminPageLayout"];
const looks = [
  { width: 375, language: "fr" },
  { width: 1280, language: "en" },
];

for (const { width, language } of looks) {
  test(`every widget can be read and used at ${width} px in "${language}"`, async ({ page }) => {
    // Triples the time limit, as each run loads and scans six pages.
    test.slow();
    await page.setViewportSize({ width, height: 900 });
    for (const path of ["/gallery", ...frames.map((frame) => `/gallery/${frame}`)]) {
      await page.goto(`${path}?lang=${language}`);
      // A page that has not been drawn yet would give the scan nothing to find.
      await expect(page.getByRole("heading", { level: 1 }).first()).toBeVisible();
      // The page itself forbids zooming, as an application on a phone does.
      const { violations } = await new AxeBuilder({ page }).disableRules("meta-viewport").analyze();
      // Each violation becomes a text with path, rule and first offending element, so that a
      // failed comparison with the empty list shows where to look.
      expect(violations.map(({ id, nodes }) => `${path}: ${id}: ${nodes[0]?.html}`)).toEqual([]);
    }
  });
}

test("whatever opens over a page closes alike, and gives the focus back", async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 700 });
  await page.goto("/gallery?lang=en");
  // stops is the number of Tabs that must be enough to leave a box, 6 unless given. isWindow marks
  // the boxes that keep the focus inside and so must survive those Tabs.
  const boxes = [
    { opener: "Select", box: page.getByRole("menu"), stops: 1 },
    { opener: "click", box: page.getByRole("dialog") },
    { opener: "Complete Yes", box: page.getByRole("dialog", { name: "Complete" }) },
    { opener: "Dialog", box: page.getByRole("dialog"), isWindow: true },
    { opener: "Modal", box: page.getByRole("dialog"), isWindow: true },
  ];
  for (const { opener, box, isWindow, stops = 6 } of boxes) {
    const button = page.getByRole("button", { name: opener, exact: true }).first();
    // The second click of a hasty hand neither closes what the first one has opened nor presses what lies there now.
    await button.dblclick();
    await expect(box).toBeInViewport({ ratio: 1 });
    await page.keyboard.press("Escape");
    await expect(box).toBeHidden();
    await expect(button).toBeFocused();

    // Enter reaches the opener only because the focus has just come back to it.
    await page.keyboard.press("Enter");
    await expect(box).toBeVisible();
    await page.mouse.click(2, 350);
    await expect(box).toBeHidden();
    if (isWindow) await expect(button).toBeFocused();

    await button.press("Enter");
    await expect(box).toBeVisible();
    for (let presses = 0; presses < stops; presses++) await page.keyboard.press("Tab");
    // visible: false turns the expectation round: a box that is no window must have closed once
    // the focus has left it.
    await expect(box).toBeVisible({ visible: Boolean(isWindow) });
    await page.keyboard.press("Escape");
  }

  // What opens from inside a box belongs to it.
  await page.getByRole("button", { name: "click", exact: true }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Modify" }).click();
  const inner = page.getByRole("dialog", { name: "Modify" });
  await inner.getByRole("textbox").click();
  await expect(page.getByRole("dialog")).toHaveCount(2);
  // Escape may take away just the inner box, and the focus returns to the button in the outer one
  // that opened it.
  await page.keyboard.press("Escape");
  await expect(inner).toBeHidden();
  await expect(page.getByRole("button", { name: "Modify" }).and(page.locator(":focus"))).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(1);
});
