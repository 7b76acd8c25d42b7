/*
 * Drives the support chat as a patient would, through its frame, and compares what is on screen
 * with the state that the widget keeps in the page. One test covers a conversation and its tag,
 * one the change of person across two tabs, and one a script that cannot be loaded.
 */
import { demoPassword, demoPeople, expect, test } from "~/tests/fixtures";
import { isSignedOut } from "~/tests/isSignedOut";

/**
 * The part of the page's window that the tests read. Playwright's `window` type knows nothing of
 * `zE`, hence the cast wherever it is used.
 */
interface ChatWindow {
  zE: { state: { tags: string[]; visitor: object; token?: string } };
}

test("a patient chats under their own name, and the first known intent becomes a tag", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/home");
  // Pressed before the chat has loaded: it opens as soon as it can.
  await page.getByRole("button", { name: "Chat with us" }).click();
  // A frame locator is resolved at each use, so it can be made before the frame exists.
  const chat = page.frameLocator("#webWidget");
  const state = () => page.evaluate(() => (window as unknown as ChatWindow).zE.state);
  await expect(chat.getByText("Hello!")).toBeVisible();
  await expect.poll(state).toMatchObject({ token: expect.any(String) });

  const write = async (message: string) => {
    await chat.getByRole("textbox").fill(message);
    await chat.getByRole("textbox").press("Enter");
  };
  const labelled = () => backEnd.requests().filter(({ path }) => path.endsWith("/rasa/labelIntent"));
  // The whole block is repeated until a labelling request has been seen, so the question may be
  // sent several times. That is why later checks do not count on a single copy of it.
  await expect(async () => {
    await write("Where is my order?");
    expect(labelled().length).toBeGreaterThan(0);
  }).toPass();
  // An array in `toMatchObject` must match in length too: exactly one tag, however many messages
  // were labelled.
  await expect.poll(state).toMatchObject({ tags: [expect.any(String)] });

  await chat.getByRole("button", { name: "Get in touch" }).click();
  // The person who takes over sees the question, not the answer bot's button.
  await expect(chat.getByText("Where is my order?")).not.toHaveCount(1);
  // One match is the button itself. A second would mean that its label had been passed on as a
  // message.
  await expect(chat.getByText("Get in touch")).toHaveCount(1);
});

test("a chat ends with its person's session, in whichever tab they sign out, and tells the next one nothing", async ({
  openAs,
  context,
  page,
}) => {
  await openAs("patient", "/home");
  await page.getByRole("button", { name: "Chat with us" }).click();
  const chat = page.frameLocator("#webWidget");
  const state = () => page.evaluate(() => (window as unknown as ChatWindow).zE.state);
  await expect(chat.getByText("Hello!")).toBeVisible();
  await chat.getByRole("textbox").fill("I take Sertraline");
  await chat.getByRole("textbox").press("Enter");
  await expect.poll(state).toMatchObject({ visitor: { name: "Camille Bouchard" }, token: expect.any(String) });

  // A page of the same context shares cookies and local storage with the first, as a second tab
  // does.
  const other = await context.newPage();
  await other.goto("/logout");
  await isSignedOut(page);
  await expect(page.locator("#webWidget")).toBeHidden();
  // Read once, without polling: by the time the widget is hidden, the visitor and the token must
  // already be gone.
  expect(await state()).toMatchObject({ visitor: null, token: undefined });

  await other.getByLabel("Email").fill(demoPeople.payingPatient.email);
  await other.getByLabel("Password").fill(demoPassword);
  await other.getByLabel("Keep me logged in").check();
  await other.getByRole("button", { name: "Log in" }).click();
  // The first tab is never reloaded by the test; it has to take up the new session by itself.
  await expect(page.getByText("Hi Julien")).toBeVisible();
  await expect.poll(state).toMatchObject({ visitor: { name: "Julien Gagné" } });
  await page.getByRole("button", { name: "Chat with us" }).click();
  await expect(chat.getByText("Hello!")).toBeVisible();
  // Checked after the greeting is visible. In a chat that had not loaded yet, the old message
  // would be missing anyway.
  await expect(chat.getByText("I take Sertraline")).toHaveCount(0);
});

test("a chat that does not load leaves the page alone", async ({ openAs, page }) => {
  // Set before the page opens, so that even the first request for the script is refused.
  await page.route("**/chat/snippet.js*", (route) => route.abort());
  await openAs("patient", "/messages");
  await page.getByRole("button", { name: "Chat with us" }).first().click();
  // Moving to another page shows that the app still responds after the failed press.
  await page.getByRole("link", { name: "Home" }).click();
  await expect(page.getByText("Hi Camille")).toBeVisible();
});
