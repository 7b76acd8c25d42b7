/*
 * Walks the lead form in a browser against a test back end: the whole way from link to home page,
 * a questionnaire whose completion can't be recorded at first, and visits without a valid link.
 * The first two tests use the same demo lead and build their links with `getLink`. Disturbed
 * requests show that a lost answer or a server error doesn't end the way.
 */
import { expect, type TestBackEnd, test } from "~/tests/fixtures";

const uid = "demo-lead";
const email = "maya@example.com";

function getLink(backEnd: TestBackEnd, path: string) {
  return `${path}?${new URLSearchParams({ token: backEnd.signIn.createLeadToken(uid), email, programName: "RX_RENEWAL" })}`;
}

test("a referred person walks from the link through call, questionnaire and sign-up to the home page", async ({
  page,
  backEnd,
}) => {
  await page.goto(getLink(backEnd, "/form"));
  const booking = page.frameLocator("#calendly-inline-widget iframe");
  await expect(booking.getByText("+15145550177")).toBeVisible();
  // Anybody can write to a window.
  await page.evaluate(() => {
    // Event name and invitee are those of a real booking message, so only the sender tells the two
    // apart.
    const invitee = { uri: "http://elsewhere/invitees/1" };
    window.postMessage({ event: "calendly.event_scheduled", payload: { invitee } }, "*");
  });
  // The answer to the mutation gets lost, yet the questionnaire has to open without a second
  // booking by the person.
  backEnd.disturb({ match: "mutation InsertBookingEvent", loseAnswer: true });
  await booking.getByRole("button").click();

  const questionnaire = page.frameLocator("#leomed");
  await questionnaire.getByRole("textbox").first().fill("I need my tablets");
  // The message from elsewhere would have been stored with "1", the part after "invitees" in its
  // address. No such row means that it was ignored.
  expect(await backEnd.rows("booking_event", { external_id: "1" })).toEqual([]);
  await questionnaire.getByRole("button").click();

  await expect(page).toHaveURL("/sign-up");
  const [consultation] = await backEnd.rows("form_consultation", { account_uid: uid });
  expect(consultation).toMatchObject({ contact_status: "BOOKED", form_completed_at: expect.any(Date) });
  await page.getByLabel("Password").fill("orpix-demo-2");
  await page.getByRole("checkbox", { name: /I have read/ }).check();
  await page.getByRole("button", { name: "Create my account" }).click();
  await expect(page).toHaveURL("/home");
  await expect(page.getByText("Hi Maya")).toBeVisible();
});

test("a questionnaire that never expires opens, and waits for what could not be recorded", async ({
  page,
  backEnd,
}) => {
  const [consultation] = await backEnd.rows("form_consultation", { account_uid: uid });
  const { id: booking_event_id } = await backEnd.insert("booking_event", { external_id: "abc" });
  // With a booking in place the state is past "booking", so the questionnaire opens without the
  // calendar.
  await backEnd.update("form_consultation", String(consultation?.id), { expires_at: null, booking_event_id });
  await page.goto(getLink(backEnd, "/fr/formulaire"));
  backEnd.disturb({ match: "SetFormConsultationFormCompletedAt", fail: 500 });
  await page.frameLocator("#leomed").getByRole("button", { name: "Envoyer" }).click();
  // The error 500 leads to this button, and the way on is expected only after the retry.
  await page.getByRole("button", { name: "Réessayer" }).click();
  await expect(page).toHaveURL("/fr/inscription");

  // The questionnaire is answered by now, so the same link leads straight on to sign-up.
  await page.goto(getLink(backEnd, "/fr/formulaire"));
  await expect(page).toHaveURL("/fr/inscription");
});

test("nobody gets in without a link, or with an old one", async ({ page }) => {
  // Has no token and ends at the sign-in page; the old token below gets an explanation, too.
  await page.goto("/form/7");
  await expect(page).toHaveURL("/login");
  await page.goto("/form?token=old&email=maya@example.com&programName=RX_RENEWAL");
  await expect(page.getByText("This link has expired or was already used.")).toBeVisible();
});
