/*
 * Drives the functions through their routes as different callers: nobody, a visitor, a lead,
 * patients and staff. Tests act by requests, then look at the database, the sign-in service and
 * the outbox for what came of it. Where a state is hard to reach by requests, SQL writes it
 * directly. Sessions come from askSignIn or from enter, and a session that was taken early is
 * often used again later, to see whether rights have ended.
 */
import { expect, test } from "vitest";
import { createClaims } from "../firebase/tenantClaims";
import { endedSignUps } from "../services/endedSignUps";
import type { OutboxMessage } from "../services/outbox";
import { type Audience, routes } from "./openFunctionsDoor";
import { openTestFunctions } from "./openTestFunctions";

/** Written out here too: a slip in the table of routes would open them to patients. */
const staffOnly = [
  "POST /adminHttp/impersonateUser/*",
  "POST /adminHttp/createFirebaseAccount",
  "POST /auth/jwt/email",
  "GET /paysafe/settlement/*",
  "POST /paysafe/refund",
  "POST /adminHttp/shopRates",
  "GET /adminHttp/expedibox/getAvailableLockers",
  "GET /adminHttp/expedibox/getAvailableDoors/*",
  "POST /adminHttp/expedibox/reservations",
  "DELETE /adminHttp/expedibox/reservations/*",
  "GET /adminHttp/shipping/label",
  "POST /shipEngine/tracking/unsubscribe",
  "GET /xpedigo/shipments/*",
  "POST /adminHttp/familyAccountManagement/makeAutonomousDependent",
  "POST /adminHttp/familyAccountManagement/makeDependentAutonomous",
  "POST /adminHttp/leomed/createSubject",
  "POST /adminHttp/empego/patient",
  "GET /adminHttp/empego/followUpCreationUrl/*",
].map((route): [string, Audience] => [route, "staff"]);

/**
 * Shared by all tests here. Several of them insert a patient "lead" or "ann" anew, so they count
 * on finding none at their start.
 */
const { backEnd, ask, askSignIn, enter } = await openTestFunctions();

// Asks every route as every caller whom its audience leaves out. Without a session the answer must
// be 401, with the wrong one 403.
test("each function turns away whom it does not serve", async () => {
  const visitor = (await askSignIn("signUp", {})).idToken;
  // A visitor has signed up but has no role yet, which sets them apart from a lead and from a
  // patient.
  const callers = {
    nobody: undefined,
    visitor,
    lead: await enter("lead"),
    mia: await enter("mia"),
    staff: await enter("staff"),
  };
  // Typed as a Record over Audience, so a new audience doesn't compile until somebody writes here
  // whom it serves.
  const served: Record<Audience, (keyof typeof callers)[]> = {
    anyone: ["nobody", "visitor", "lead", "mia", "staff"],
    user: ["visitor", "lead", "mia", "staff"],
    patient: ["mia"],
    staff: ["staff"],
    "patient or staff": ["mia", "staff"],
  };
  // The routes above are checked as staff routes even if the table of routes calls them something
  // else, which is how a slip there shows.
  for (const [route, audience] of [...staffOnly, ...routes]) {
    for (const [name, token] of Object.entries(callers)) {
      // Callers who are served are skipped, because their answer depends on what each function
      // makes of an empty request.
      if (served[audience].includes(name as keyof typeof callers)) continue;
      const { status, body } = await ask(route.replaceAll("*", "x"), token);
      expect([status, body.error.code], `${route} as ${name}`).toEqual(
        token ? [403, "forbidden"] : [401, "unauthenticated"],
      );
    }
  }
});

test("roles come from the facts, once", async () => {
  // This custom token is made without claims, so the first call has a role to write. The second
  // session already carries it, and nothing changes.
  const first = (await askSignIn("signInWithCustomToken", { token: backEnd.signIn.createCustomToken("mia") })).idToken;
  expect((await ask("POST /setCustomClaims", first)).body).toEqual({ status: "updated" });
  const second = await enter("mia");
  expect((await ask("POST /setCustomClaims", second)).body).toEqual({ status: "unchanged" });

  const staff = await enter("staff");
  // Staff may act as a patient, but not as staff.
  expect((await ask("POST /adminHttp/impersonateUser/staff", staff)).status).toBe(403);
  // The body is itself a custom token, which is exchanged for a session that acts as Mia.
  const { body: token } = await ask("POST /adminHttp/impersonateUser/mia", staff);
  const { idToken } = await askSignIn("signInWithCustomToken", { token });
  expect((await ask("POST /setCustomClaims", idToken)).body).toEqual({ status: "unchanged" });
  expect((await ask("GET /paysafe/cards", idToken)).body).toEqual([]);
  // Closing the account is left to the patient: a session of staff who act as her is refused.
  expect((await ask("POST /patientHttp/deleteAccount", idToken)).status).toBe(403);
  expect((await ask("POST /adminHttp/impersonateUser/backToParentSession", idToken)).status).toBe(200);
  // Mia's own session has no staff session behind it to go back to.
  expect((await ask("POST /adminHttp/impersonateUser/backToParentSession", second)).status).toBe(403);

  // Rights end at once, whatever the tokens say.
  const { query } = backEnd.database;
  // Nobody is staff any more, while the tokens still say so. The session that acted as Mia is
  // refused as well, and asking for claims takes the role away.
  await query("update admin set deleted_at = now()");
  expect((await ask("GET /paysafe/cards", idToken)).status).toBe(401);
  expect((await ask("POST /adminHttp/impersonateUser/backToParentSession", idToken)).status).toBe(403);
  expect((await ask("POST /adminHttp/shopRates", staff)).status).toBe(403);
  expect((await ask("POST /setCustomClaims", staff)).body).toEqual({ status: "updated" });
  // Token times are whole seconds, so a cut-off one second ahead surely lies after the time of
  // Mia's session.
  await query("update patient set auth_tokens_invalidated_at = now() + interval '1 second' where uid = 'mia'");
  expect((await ask("GET /paysafe/cards", second)).status).toBe(401);
});

// Goes through sendCode and verifyCode: who may ask, what wrong codes lead to, and what a right
// one changes.
test("a new patient confirms the e-mailed code", async () => {
  const { idToken } = await askSignIn("signUp", { email: "noah@example.com", password: "password" });
  const uid = (await backEnd.signIn.getUserByEmail("noah@example.com"))!.uid;
  // The file starts with another address, so that the end of the test shows the confirmed one
  // replacing it.
  await backEnd.database.query("insert into patient (uid, onboarded, email) values ($1, true, 'old@example.com')", [
    uid,
  ]);
  // The token of the sign-up was issued before the file was there and carries no role of a
  // patient; the session from enter does.
  expect((await ask("POST /otp/create", idToken, { type: "EMAIL", contact: "noah@example.com" })).status).toBe(403);
  const patient = await enter(uid);

  // The contact must be the account's own address, whoever else it may belong to.
  expect((await ask("POST /otp/create", patient, { type: "EMAIL", contact: "mia@example.com" })).status).toBe(400);
  const send = () =>
    ask("POST /otp/create", patient, { type: "EMAIL", contact: "noah@example.com" }, { "accept-language": "en" });
  // The first message is the newest: after the second request this reads the second code.
  const readCode = () => backEnd.outbox.messages[0]?.text.match(/\d{6}/)?.[0];
  const verify = async (code: string | undefined) => {
    // Finds the request that is still valid. When there is none, the id is left out and the
    // function looks for 0.
    const [request] = await backEnd.database.query("select id from otp_request where is_valid");
    return (await ask("POST /otp/verify", patient, { otp_code: code, otp_request_id: request?.id })).status;
  };
  await send();
  // Stays wrong even in the rare case that the code sent is 000000.
  const wrong = readCode() === "000000" ? "111111" : "000000";
  expect([await verify(wrong), await verify(wrong), await verify(wrong), await verify(wrong)]).toEqual(
    Array(4).fill(400),
  );
  // The fifth wrong code uses up the last try, and the answer changes from 400 to 429.
  expect(await verify(wrong)).toBe(429);
  // The right code comes too late: the last wrong try has closed the request, so no valid one is
  // found.
  expect(await verify(readCode())).toBe(400);

  // A new request starts with tries of its own.
  await send();
  expect(await verify(readCode())).toBe(204);
  expect(await backEnd.signIn.getUser(uid)).toMatchObject({ emailVerified: true });
  expect(backEnd.signIn.getClaimsSignal(uid)).toBeDefined();
  // keepConfirmedEmail has put the confirmed address into the file in place of the old one.
  expect(await backEnd.database.query("select status, email from patient where uid = $1", [uid])).toEqual([
    { status: "COMPLETE", email: "noah@example.com" },
  ]);
});

// Follows a lead without a file from the link to the merge, then repeats the merge and adds a
// second referral.
test("a lead comes in by the e-mailed link and brings everything along to an older account", async () => {
  await ask("POST /auth/jwt/email", await enter("staff"), { uid: "lead" });
  const link = new URL(backEnd.outbox.messages[0]!.links[0]!);
  expect([link.pathname, link.searchParams.get("email")]).toEqual(["/sign-up", "lea@example.com"]);
  // Asked without a session: the token in the link is all that a lead has at this point.
  const { body } = await ask("POST /auth/jwt/verify", undefined, { token: link.searchParams.get("token") });
  const lead = (await askSignIn("signInWithCustomToken", body)).idToken;
  expect(await backEnd.signIn.verifyIdToken(lead)).toMatchObject({
    hasura: { qtn: { "x-hasura-default-role": "acquisition-lead" } },
  });

  const { query } = backEnd.database;
  await query("insert into form_consultation (account_uid) values ('lead')");
  // Both are enrolled in the same program, so the merge meets a row that the other account already
  // has.
  await query("insert into program_enrollment (account_uid, program) values ('lead', 'B2B'), ('mia', 'B2B')");
  const mia = await enter("mia");
  const merge = (token: string, originAccountToken?: string) =>
    ask("POST /patientHttp/mergeLeadAccount", token, { originAccountToken });
  // In order: no token of a lead, Mia's own token in its place, and a lead who has no credentials
  // to merge into.
  expect([(await merge(mia)).status, (await merge(mia, mia)).status, (await merge(lead, lead)).status]).toEqual([
    400, 403, 403,
  ]);
  expect((await merge(mia, lead)).status).toBe(204);
  const signal = backEnd.signIn.getClaimsSignal("mia");
  expect((await merge(mia, lead)).status).toBe(204);
  // The second merge succeeds but finds nothing to do, so the signal is still the one from the
  // first.
  expect(backEnd.signIn.getClaimsSignal("mia")).toBe(signal);
  expect(await query("select account_uid from form_consultation")).toEqual([{ account_uid: "mia" }]);
  // Mia had a file and no referral, so both columns name her.
  expect(await query("select lead_uid, patient_uid, has_credentials from acquired_patient")).toEqual([
    { lead_uid: "mia", patient_uid: "mia", has_credentials: true },
  ]);

  // Another referral, whose link somebody finds later.
  await query("insert into acquired_patient (lead_uid, origin) values ('lead', 'MDHUB')");
  const isOpen = async () =>
    (await ask("POST /auth/jwt/verify", undefined, { token: link.searchParams.get("token") })).status === 200;
  // The uid in the old link has a referral again, so the link opens once more until that one is
  // merged too.
  expect(await isOpen()).toBe(true);
  expect((await merge(mia, await enter("lead"))).status).toBe(204);
  expect(await isOpen()).toBe(false);
  // Mia's first referral keeps her uid as lead_uid. The second gets null there and hangs on her
  // file alone.
  expect(await query("select lead_uid, patient_uid from acquired_patient order by id")).toEqual([
    { lead_uid: "mia", patient_uid: "mia" },
    { lead_uid: null, patient_uid: "mia" },
  ]);
});

// Gives both accounts rows that agree, clash or complete each other, then checks table by table
// which of them remain.
test("a lead of whom staff have made a patient brings the file along, to nobody else's account", async () => {
  const { query } = backEnd.database;
  // Splits at every semicolon, so no value in the statements below may contain one.
  const run = async (statements: string) => {
    for (const statement of statements.split(";")) await query(statement);
  };
  // The pairs to watch: "Nuts" and "nuts", medications 2 and 3 of the same drug, two spellings of
  // one address, a public insurance on each side, and a policy that covers both lead and Tom.
  // Fields such as the birthday are filled in for the lead alone.
  await run(`
    insert into patient (uid, first_name, email, birthday, phone_number, introduction_call_completed_at, pms_external_id,
      has_allergies, renewal_schedule, auto_renew_start_date, paysafe_profile_id) values
      ('lead', 'MÏA', 'lea@example.com', '1990-01-02', '+15145550100', now(), '100', true, 'F84_S1', '2100-01-04', 'cards');
    update patient set has_allergies = false, phone_number = '+15145550199' where uid = 'mia';
    insert into allergy (id, name_en, created_by) values (1, 'Penicillin', 'lead'), (2, 'Nuts', 'lead'), (3, 'nuts', 'mia');
    insert into patient_allergies (patient_uid, allergy_id) values ('lead', 1), ('lead', 2), ('mia', 3);
    insert into drug (id, number) values (1, '1'), (2, '2');
    insert into medication (id, patient_uid, drug_id) values (1, 'lead', 1), (2, 'lead', 2), (3, 'mia', 2);
    insert into prescription (id, external_id, medication_id, patient_uid, prescribed_date) values
      (1, 'a', 1, 'lead', now()), (2, 'b', 2, 'lead', now());
    insert into public_insurance (patient_uid, health_insurance_number) values ('lead', 'NEW'), ('mia', 'OLD');
    insert into transfer_request (patient_uid) values ('lead');
    insert into consent (patient_uid, updated_at) values ('lead', '2026-01-01');
    insert into config_shipment_rate (code, carrier, integration, delay, delay_type, name_en, name_fr) values
      ('CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE', 'OTHER', 'MANUAL', 1, 'CALENDAR_DAYS', '', '');
    insert into address (id, patient_uid, address_line1, postcode) values
      (1, 'lead', '12, rue Roy', 'H2X1Y4'), (2, 'mia', '12 rue Roy', 'h2x 1y4');
    update patient set default_address_id = 1 where uid = 'lead';
    insert into "order" (id, patient_uid, address_id) values (1, 'lead', 1);
    insert into patient (uid, first_name) values ('tom', 'Tom');
    insert into patient_group (id, owner_uid) values (2, 'lead'), (3, 'mia');
    insert into patient_group_dependent (patient_group_id, dependent_uid) values (2, 'tom');
    insert into medication (id, patient_uid, drug_id, auto_renew) values (4, 'tom', 1, true);
    insert into private_insurance (id) values (1);
    insert into patient_private_insurance (private_insurance_id, patient_uid, status) values
      (1, 'lead', 'ACCEPTED'), (1, 'tom', 'ACCEPTED')`);
  // Taken once and used for all merges below, the last of which comes after the lead's file is
  // gone.
  const originAccountToken = await enter("lead");
  const merge = async (uid: string) =>
    (await ask("POST /patientHttp/mergeLeadAccount", await enter(uid), { originAccountToken })).status;
  // Ben is somebody else, so he is refused, and the next line sees that none of the medications
  // has reached him.
  expect(await merge("ben")).toBe(403);
  expect(await query("select from medication where patient_uid = 'ben'")).toEqual([]);
  expect(await merge("mia")).toBe(204);

  const [file] = await query("select *, pms_external_id as pms from patient where uid = 'mia'");
  // First name, e-mail address and phone number are Mia's own. Birthday, external id, schedule and
  // card profile come from the lead, whose file had them. Her answer of no allergies turns to
  // true, as Penicillin has come along.
  expect(file).toMatchObject({
    first_name: "Mia",
    email: "mia@example.com",
    birthday: "1990-01-02",
    phone_number: "+15145550199",
    introduction_call_completed_at: expect.any(Date),
    pms: "100",
    has_allergies: true,
    renewal_schedule: "F84_S1",
    default_address_id: 2,
    paysafe_profile_id: "cards",
  });
  const list = async (sql: string) => (await query<{ value: unknown }>(sql)).map(({ value }) => value);
  // Penicillin moves. "Nuts" is dropped, because Mia has her own "nuts" under id 3.
  expect(await list("select allergy_id as value from patient_allergies where patient_uid = 'mia' order by 1")).toEqual([
    1, 3,
  ]);
  // Medication 2 is the twin of 3 and is marked as deleted; medication 1 has no twin and moves.
  expect(await list("select id as value from medication where patient_uid = 'mia' and deleted_at is null")).toEqual([
    3, 1,
  ]);
  // Prescription 2 was for the twin and now names medication 3.
  expect(await list("select medication_id as value from prescription where patient_uid = 'mia' order by id")).toEqual([
    1, 3,
  ]);
  // One live card counts: Mia's stays, and the lead's is left behind.
  expect(await list("select health_insurance_number as value from public_insurance where patient_uid = 'mia'")).toEqual(
    ["OLD"],
  );
  expect(await list("select patient_uid as value from transfer_request")).toEqual(["mia"]);
  // The order and the default address both named the lead's spelling of the address; both now name
  // Mia's.
  expect(await list("select address_id as value from \"order\" where patient_uid = 'mia'")).toEqual([2]);
  // The copy keeps the time of the original, not that of the merge.
  expect(
    await list("select extract(year from updated_at)::int as value from consent where patient_uid = 'mia'"),
  ).toEqual([2026]);
  // The columns that can be in one file only are emptied here, which is what lets Mia's file take
  // over the card profile.
  expect(await query("select status, email, paysafe_profile_id from patient where uid = 'lead'")).toEqual([
    { status: "DELETED", email: null, paysafe_profile_id: null },
  ]);
  // A relative who comes along has left nobody: staff read nothing of it.
  expect(
    await query(
      `select owner_of(uid) as owner, renewal_schedule, array(
         select patient_uid from patient_private_insurance where private_insurance_id = 1 order by 1) as covered
       from patient where uid = 'tom'`,
    ),
  ).toEqual([{ owner: "mia", renewal_schedule: "F84_S1", covered: ["mia", "tom"] }]);
  // Finds in each note the file that it names: the lead's note must point to Mia and hers to the
  // lead.
  const notes = await query(
    `select (select uid from patient where note like '%U-' || id || ' %') as other, account_uid
     from patient_note join note on note.id = note_id where pinned_at is not null order by 2`,
  );
  expect(notes).toEqual([
    { account_uid: "lead", other: "mia" },
    { account_uid: "mia", other: "lead" },
  ]);
  expect(await merge("mia")).toBe(204);
  // The repeated merge has written no further notes.
  expect(await list("select count(*) as value from patient_note")).toEqual([2]);
});

// A link and the sessions that came from it hold as long as the address they went to is the one
// that counts for the lead.
test("a lead's link ends with the address that it was sent to", async () => {
  const { query } = backEnd.database;
  const staff = await enter("staff");
  // Returns the recipient along with the token, since the tests below ask both where a link went
  // and whether it still opens.
  const sendLink = async () => {
    expect((await ask("POST /auth/jwt/email", staff, { uid: "lead" })).status).toBe(204);
    const { to, links } = backEnd.outbox.messages[0]!;
    return { to, token: new URL(links[0]!).searchParams.get("token") };
  };
  const open = ({ token }: { token: string | null }) => ask("POST /auth/jwt/verify", undefined, { token });
  const enterBy = async (link: { token: string | null }) =>
    (await askSignIn("signInWithCustomToken", (await open(link)).body)).idToken;

  const told = await sendLink();
  // Whoever opens the link gets this session, so it may be somebody other than the lead.
  const stranger = await enterBy(told);
  const isIn = async () => (await ask("POST /setCustomClaims", stranger)).status === 200;
  expect([told.to, await isIn()]).toEqual(["lea@example.com", true]);
  await query("insert into patient (uid, email) values ('lead', 'LEA@example.com')");
  // The file has the same address in other letters, which is no change: session and link go on
  // working.
  expect([await isIn(), (await open(told)).status]).toEqual([true, 200]);

  await query("update patient set email = 'lea.roy@example.com' where uid = 'lead'");
  // With another address in the file, the session ends and the link is refused.
  expect([await isIn(), (await open(told)).status]).toEqual([false, 401]);
  const { error } = (await askSignIn("update", { idToken: stranger, password: "password" })) as { error?: object };
  // The session can't be used to set a password either, which would have been a way to stay in.
  expect(error).toMatchObject({ message: "TOKEN_EXPIRED" });
  const corrected = await sendLink();
  expect([corrected.to, (await open(corrected)).status]).toEqual(["lea.roy@example.com", 200]);

  // Without an address in the file, links go to the one that the partner told.
  await query("update patient set email = null where uid = 'lead'");
  const again = await sendLink();
  // With no address in the file the link goes to the partner's. It ends as soon as the file gets a
  // different one.
  expect([again.to, (await open(again)).status]).toEqual(["lea@example.com", 200]);
  await query("update patient set email = 'lea.roy@example.com' where uid = 'lead'");
  expect((await open(again)).status).toBe(401);

  const last = await sendLink();
  await query("update patient set deleted_at = now() where uid = 'lead'");
  // The link ends with the file too, even though the address is still the same.
  expect((await open(last)).status).toBe(401);
});

// Follows a password that was set in a session from the link, and looks at when a change to the
// file takes it away.
test("so does a password that was chosen there, unless its own address was confirmed", async () => {
  const { query, transaction } = backEnd.database;
  const account = { email: "stranger@example.com", password: "password" };
  // Signing up with the lead's session adds the credentials to the lead's account and makes no new
  // one.
  await askSignIn("signUp", { idToken: await enter("lead"), ...account });
  // First runs the work of endedSignUps, so that a password due to end has ended before it is
  // tried.
  const getsIn = async () => {
    await transaction((write) => endedSignUps.work(write, backEnd));
    return Boolean((await askSignIn("signInWithPassword", account)).idToken);
  };
  await query("insert into patient (uid, email) values ('lead', 'lea@example.com')");
  await query("update acquired_patient set has_credentials = true");
  // The file has the address that the link went to, so there is no reason to end the password.
  expect(await getsIn()).toBe(true);
  await query("update patient set email = 'lea.roy@example.com' where uid = 'lead'");
  expect(await getsIn()).toBe(false);
  // A link is refused with 409 while the account has a way to sign in, so this 204 also shows that
  // the credentials are gone.
  expect((await ask("POST /auth/jwt/email", await enter("staff"), { uid: "lead" })).status).toBe(204);
  expect(await query("select has_credentials from acquired_patient")).toEqual([{ has_credentials: false }]);

  await backEnd.signIn.createUser({ uid: "lead", ...account, emailVerified: true });
  await query("update patient set auth_tokens_invalidated_at = now() where uid = 'lead'");
  // The account's own address is confirmed this time, and the password outlives the end of the
  // tokens.
  expect(await getsIn()).toBe(true);
  await backEnd.signIn.updateUser("lead", { emailVerified: false });
  await query("update patient set signed_up = true, auth_tokens_invalidated_at = now() where uid = 'lead'");
  // Neither does it end without a confirmed address, if the file says that the patient has signed
  // up.
  expect(await getsIn()).toBe(true);
});

// Each row gives the title, who asks, the new address and the status expected. The address in
// capitals is Mia's present one, so it passes as a repetition though she may not change it.
test.each([
  ["whoever has found an open session", "mia", "new@example.com", 403],
  ["an owner whose first answer got lost", "mia", "MIA@example.com", 204],
  ["an account without an address", "kim", "new@example.com", 204],
  ["an account without an address, by that of another", "kim", "ben@example.com", 409],
  ["staff who act as the patient", "staff as mia", "new@example.com", 204],
  ["staff who act as the patient, by that of another", "staff as mia", "ben@example.com", 409],
])("%s changes the address to sign in with: %s to %s is %i", async (_, who, address, status) => {
  // Kim has an account without an address, the one case in which a patient may set it without
  // staff.
  await backEnd.signIn.createUser({ uid: "kim" });
  const act = async () => (await ask("POST /adminHttp/impersonateUser/mia", await enter("staff"))).body;
  const asPatient = { kim: backEnd.signIn.createCustomToken("kim", createClaims("kim", "patient")) };
  // Undefined stands for Mia's own session, which enter gives below; the others come in by a
  // custom token.
  const token = who === "kim" ? asPatient.kim : who === "mia" ? undefined : await act();
  const session = token ? (await askSignIn("signInWithCustomToken", { token })).idToken : await enter("mia");
  expect((await ask(`POST /patientHttp/changeEmail/${address}`, session)).status).toBe(status);
  // The last word names the account that is acted on: "staff as mia" gives mia.
  const uid = who.split(" ").at(-1)!;
  const isChanged = (await backEnd.signIn.getUserByEmail("new@example.com"))?.uid === uid;
  // The new address is found under this account exactly when the change was accepted. The repeated
  // address gives 204 as well, but moves nothing.
  expect(isChanged).toBe(status === 204 && address === "new@example.com");
  // Who didn't come in by a link keeps the password.
  const enterAgain = { email: isChanged ? "new@example.com" : "mia@example.com", password: "password" };
  if (uid === "mia") expect(await askSignIn("signInWithPassword", enterAgain)).toHaveProperty("idToken");
});

// The counterpart of the test above: this account did come in by a lead's link, so correctEmail
// drops the credentials and sends a link to the right address.
test("a stranger who came in by a lead's link is out when staff correct the address", async () => {
  const account = { email: "stranger@example.com", password: "password" };
  // The stranger has opened the link and set an address and password of their own on the lead's
  // account.
  const stranger = (await askSignIn("signUp", { idToken: await enter("lead"), ...account })).idToken;
  await backEnd.database.query(
    "insert into patient (uid, email, signed_up) values ('lead', 'stranger@example.com', true)",
  );
  const { body: token } = await ask("POST /adminHttp/impersonateUser/lead", await enter("staff"));
  const staff = (await askSignIn("signInWithCustomToken", { token })).idToken;
  // Asks with both sessions on the same account, the stranger's first and then that of staff
  // acting as the lead.
  const getStatuses = () =>
    Promise.all([stranger, staff].map(async (session) => (await ask("POST /setCustomClaims", session)).status));
  expect(await getStatuses()).toEqual([200, 200]);
  // Times count by the second.
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect((await ask("POST /patientHttp/changeEmail/lea@example.com", staff)).status).toBe(204);
  // The end of the tokens strikes the stranger's session, while staff can go on working as the
  // patient.
  expect(await getStatuses()).toEqual([401, 200]);
  expect(await askSignIn("signInWithPassword", account)).not.toHaveProperty("idToken");

  // The newest message is the link for a first password, sent to the corrected address and not to
  // the stranger's.
  const [{ to, links }] = backEnd.outbox.messages as [OutboxMessage];
  expect(to).toBe("lea@example.com");
  const oobCode = new URL(links[0]!).searchParams.get("oobCode");
  await askSignIn("resetPassword", { oobCode, newPassword: "password" });
  const own = { email: "lea@example.com", password: "password" };
  // Whoever reads the corrected address sets a password by that link, and signs in with it.
  expect(await askSignIn("signInWithPassword", own)).toHaveProperty("idToken");
});

// Two files name one address in different letters: Ann's, typed there, and that of Noah, who signs
// up with it.
test("an address that a relative has typed goes to whoever confirms it", async () => {
  const { query } = backEnd.database;
  await query("insert into patient (uid, id, email, onboarded) values ('ann', 900, 'Noah@example.com', true)");
  const { idToken } = await askSignIn("signUp", { email: "noah@example.com", password: "password" });
  const uid = (await backEnd.signIn.getUserByEmail("noah@example.com"))!.uid;
  // The uid goes along as the author, so the address counts as written by himself.
  await backEnd.database.transaction(
    (write) => write("insert into patient (uid, email, onboarded) values ($1, 'noah@example.com', true)", [uid]),
    uid,
  );
  // False sorts before true, so his address comes first and Ann's second.
  const readEmails = async () =>
    (
      await query<{ email: string }>("select email from patient where uid in ('ann', $1) order by uid = 'ann'", [uid])
    ).map(({ email }) => email);
  // Ann has an account of her own: she keeps what is in her file, and so does he.
  expect(await readEmails()).toEqual(["noah@example.com", "Noah@example.com"]);
  await query("update patient set email = null where uid = $1", [uid]);
  await backEnd.signIn.updateUser(uid, { emailVerified: true });
  await enter(uid);
  // Confirming isn't enough while Ann has an account of her own: her file keeps the address and
  // his stays empty.
  expect(await readEmails()).toEqual([null, "Noah@example.com"]);

  // From here on Ann is a dependent of Mia, and the address may leave her file.
  await query(
    "with made as (insert into patient_group (owner_uid) values ('mia') returning id) insert into patient_group_dependent (patient_group_id, dependent_uid) select id, 'ann' from made",
  );
  await backEnd.database.transaction(
    (write) => write("update patient set email = 'noah@example.com' where uid = $1", [uid]),
    uid,
  );
  // Writing the address into his own file still doesn't take it from her.
  expect(await readEmails()).toEqual([null, "Noah@example.com"]);
  expect((await ask("POST /setCustomClaims", idToken)).status).toBe(200);
  await enter(uid);
  // Once he comes in again with the confirmed address, it moves from Ann's file to his.
  expect(await readEmails()).toEqual(["noah@example.com", null]);
  // Ann's file gets a pinned note with the address, so that staff can see what was taken out of
  // it.
  expect(
    await query(
      "select account_uid, pinned_at is not null as is_pinned from patient_note join note on note.id = note_id where note like 'noah@%'",
    ),
  ).toEqual([{ account_uid: "ann", is_pinned: true }]);
});

test("a lead who keeps the partner's e-mail address needs no code", async () => {
  const lead = await enter("lead");
  // Coming in by the link alone isn't enough: the account has neither an address nor a way to sign
  // in yet.
  expect((await ask("POST /patientHttp/autoVerifyAcquiredPatientEmail", lead, {})).status).toBe(403);
  const { idToken } = await askSignIn("signUp", { idToken: lead, email: "lea@example.com", password: "password" });
  // The address of the sign-up is the one the partner told, and that the link went to, so no code
  // is asked for.
  expect((await ask("POST /patientHttp/autoVerifyAcquiredPatientEmail", idToken, {})).status).toBe(204);
  expect((await ask("POST /setCustomClaims", idToken)).body).toEqual({ status: "updated" });
  // Accepting the address also turns the lead into a patient, once the claims have been asked for.
  expect(await backEnd.signIn.getUser("lead")).toMatchObject({
    emailVerified: true,
    claims: { hasura: { qtn: { "x-hasura-default-role": "patient" } } },
  });
});

// The same address is written twice into the file, and only the author differs.
test("nobody confirms an address by writing it into their own file", async () => {
  const { idToken } = await askSignIn("signUp", {
    idToken: await enter("lead"),
    email: "new@example.com",
    password: "password",
  });
  const accept = async () => (await ask("POST /patientHttp/autoVerifyAcquiredPatientEmail", idToken, {})).status;
  // The author goes to the transaction as its second argument, which is how the database learns
  // who is writing.
  const write = (email: string, author: string) =>
    backEnd.database.transaction(
      (query) =>
        query("insert into patient (uid, email) values ('lead', $1) on conflict (uid) do update set email = $1", [
          email,
        ]),
      author,
    );
  await write("new@example.com", "lead");
  // The account's address now equals that in the file, but the lead typed it, so typed_own_email
  // stands in the way.
  expect(await accept()).toBe(403);
  // The pharmacy's word counts: links go there.
  await write("new@example.com", "staff");
  expect(await accept()).toBe(204);
});

test("a dependent is made whole or not at all", async () => {
  const mia = await enter("mia");
  // A valid request except for the second pharmacy, which has no place data. The tests below
  // change this object or copies of it.
  const child = {
    type: "dependent",
    personalInformation: {
      firstName: "Kim",
      lastName: "Roy",
      birthday: "2020-02-03",
      relationship: { value: "CHILD" },
    },
    isAdult: false,
    adultDependent: { phoneNumber: "+15145550100" },
    childDependent: {
      childTakesMedication: true,
      pharmacies: [{ label: "Corner pharmacy", google_place_data: { place_id: "corner" } }, { label: "Nowhere" }],
      parentAccountIsCertifiedLegalGuardian: true,
    },
  };
  const { query } = backEnd.database;
  // Adds up three tables that the function writes to, so that a row left behind in any of them
  // changes the number.
  const countRows = () =>
    query(
      "select (select count(*) from account) + (select count(*) from patient_group) + (select count(*) from pharmacy)",
    );
  const before = await countRows();
  expect((await ask("POST /patientHttp/createDependent", mia, child)).status).toBe(400);
  // The failure at the second pharmacy has left nothing of the account, the family or the first
  // pharmacy.
  expect(await countRows()).toEqual(before);

  // Takes the faulty pharmacy away; from here on the request is valid.
  child.childDependent.pharmacies.pop();
  const { personalInformation } = child;
  // One fault at a time: a child born in 1960, a birthday to come, one before Christ, values that
  // are no text, a blank name and a relationship that isn't for families.
  for (const wrong of [
    { birthday: "1960-02-03" },
    { birthday: "2999-02-03" },
    { birthday: "0044-03-15 BC" },
    { birthday: {} },
    { firstName: " " },
    { lastName: true },
    { relationship: { value: "BUSINESS_CLIENT" } },
  ]) {
    const body = { ...child, personalInformation: { ...personalInformation, ...wrong } };
    const { status } = await ask("POST /patientHttp/createDependent", mia, body);
    // The message names the wrong part, since the loop would otherwise not tell which one got
    // through.
    expect(status, JSON.stringify(wrong)).toBe(400);
  }
  const { body } = await ask("POST /patientHttp/createDependent", mia, child);
  // The request had a phone number under adultDependent, but isAdult is false, so it is not kept.
  expect(await query("select status, phone_number, takes_medication from patient where uid = $1", [body.uid])).toEqual([
    { status: "DEPENDENT", phone_number: null, takes_medication: true },
  ]);
  expect(await query("select patient_uid, status, pharmacy_id from transfer_request")).toEqual([
    { patient_uid: body.uid, status: "PENDING", pharmacy_id: "corner" },
  ]);
  // Spaces and capitals don't make another child: the second request is refused with 409.
  const again = { ...child, personalInformation: { ...personalInformation, firstName: " KIM " } };
  expect((await ask("POST /patientHttp/createDependent", mia, again)).status).toBe(409);
  // The photo lies in Mia's folder, though it is for her child. Ben fails with it, as neither the
  // folder nor the child is his.
  const photo = { upload: { data: { front_image_url: "mia/for/kim/prescriptions/x.jpg" } }, patientUid: body.uid };
  expect((await ask("POST /patientHttp/createPrescription", mia, photo)).status).toBe(204);
  expect((await ask("POST /patientHttp/createPrescription", await enter("ben"), photo)).status).toBe(403);
  // The path begins with Mia's folder but leads out of it, so comparing the beginning alone would
  // let it through.
  photo.upload.data.front_image_url = "mia/../ben/x.jpg";
  expect((await ask("POST /patientHttp/createPrescription", mia, photo)).status).toBe(403);
});

// Values of the wrong type, and a path without a function, must give 400 and not an error of the
// server.
test.each([
  ["POST /patientHttp/mergeLeadAccount", "mia", { originAccountToken: true }],
  ["POST /adminHttp/familyAccountManagement/makeDependentAutonomous", "staff", { email: {}, dependentUid: "mia" }],
  ["POST /otp/create", "mia", { type: "EMAIL", contact: 12 }],
  ["POST //", "mia", {}],
])("%s refuses what makes no sense", async (call, uid, body) => {
  expect((await ask(call, await enter(uid), body)).status).toBe(400);
});

test("a link to confirm an address is sent ten times in ten minutes", async () => {
  const ben = await enter("ben");
  const answers: number[] = [];
  // Runs from 0 to 10, which makes eleven calls: ten pass and the last one is refused.
  for (let time = 0; time <= 10; time++) answers.push((await ask("POST /verifyEmail/resend", ben)).status);
  expect(answers).toEqual([...Array(10).fill(204), 429]);
  // The limit counts by address, so Mia isn't held up by Ben's calls.
  expect((await ask("POST /verifyEmail/resend", await enter("mia"))).status).toBe(204);
});

test("the help desk hears only of an e-mail address that was verified", async () => {
  const readEmail = async () => {
    const { body } = await ask("POST /patientHttp/getZendeskToken", await enter("mia"));
    // The middle part of the token is its payload, JSON in base64url; the signature isn't looked
    // at here.
    return JSON.parse(Buffer.from(body.split(".")[1], "base64url").toString("utf8")).email;
  };
  await backEnd.database.query("update patient set email = 'typed@example.com' where uid = 'mia'");
  // The typed address must not reach the help desk, and neither does the account's own before it
  // is verified.
  expect(await readEmail()).toBeUndefined();
  await backEnd.signIn.updateUser("mia", { emailVerified: true });
  // What is told is the address of the account, not the one that was typed into the file.
  expect(await readEmail()).toBe("mia@example.com");
});

test("the longest region that fits a postal code decides which carrier is suggested", async () => {
  const { query } = backEnd.database;
  await query(
    `insert into config_shipment_rate (code, carrier, integration, delay, delay_type, name_en, name_fr)
     select code, 'OTHER', 'MANUAL', 1, 'CALENDAR_DAYS', '', '' from unnest(array['OTHER', 'VAISTAT_LEGACY', 'UPS_LEGACY']) code`,
  );
  // "H" and "H2" both offer OTHER, at different priorities, so the test also shows what becomes of
  // a carrier that is found twice.
  await query(
    `insert into config_region_shipment_rate (region_code, rate, priority)
     values ('H', 'OTHER', 1), ('H', 'UPS_LEGACY', 2), ('H2', 'VAISTAT_LEGACY', 1), ('H2', 'OTHER', 2)`,
  );
  const suggest = async (deliveryPostalCode: string) => {
    const { body } = await ask("POST /adminHttp/shopRates", await enter("staff"), { deliveryPostalCode });
    return body.map(({ code }: { code: string }) => code);
  };
  // Both regions fit. H2 is longer and goes first with its two, then H adds UPS_LEGACY; its OTHER
  // is on the list already.
  expect(await suggest("h2x 1y4")).toEqual(["VAISTAT_LEGACY", "OTHER", "UPS_LEGACY"]);
  // Only "H" fits this code, so its own priorities decide.
  expect(await suggest("H7G 2E7")).toEqual(["OTHER", "UPS_LEGACY"]);
});

// Ann joins Mia's family, leaves it, gets a password and joins again; then Mia closes her account.
test("clients join and leave a family account, and close their own", async () => {
  const staff = await enter("staff");
  const { query } = backEnd.database;
  await query("insert into patient (uid, id, first_name) values ('ann', 900, 'Ann')");
  const join = async (patientUid: string, newOwnerUid: string) => {
    const body = { patientUid, patientEmail: "-", newOwnerUid };
    return (await ask("POST /adminHttp/familyAccountManagement/makeAutonomousDependent", staff, body)).status;
  };
  // The calls run one after the other, and the order counts: by the fourth, Mia owns a family with
  // Ann in it and can't join Ben's.
  expect([
    await join("mia", "mia"),
    await join("mia", "ann"),
    await join("ann", "mia"),
    await join("mia", "ben"),
  ]).toEqual([400, 400, 204, 400]);
  const leave = async (email: string) => {
    const body = { email, dependentUid: "ann", previousOwnerId: 1 };
    return (await ask("POST /adminHttp/familyAccountManagement/makeDependentAutonomous", staff, body)).status;
  };
  // Ben's address belongs to another account, so Ann can't leave with it; her own goes through.
  expect([await leave("ben@example.com"), await leave("ann@example.com")]).toEqual([409, 204]);
  expect(await query("select type from patient_note where account_uid = 'ann' order by type")).toEqual([
    { type: "AUTONOMOUS_REASON" },
    { type: "DEPENDENT_REASON" },
  ]);
  // The link of leaving gives Ann a password, so she comes back into the family as somebody who
  // can sign in herself.
  const link = new URL(backEnd.outbox.messages[0]!.links[0]!);
  await askSignIn("resetPassword", { oobCode: link.searchParams.get("oobCode"), newPassword: "password" });
  expect(await join("ann", "mia")).toBe(204);
  // Sets the birthday, lets Ann join anew and reads whether Mia may see her file. The answer of
  // join isn't checked here.
  const isOpenFrom = async (birthday: string | null) => {
    await query("update patient set birthday = $1 where uid = 'ann'", [birthday]);
    await join("ann", "mia");
    return (await query("select has_given_access_to_group_owner as is_open from patient_group_dependent"))[0]?.is_open;
  };
  // A child's file is open to the owner of the family, an adult's is not, and without a birthday
  // it stays closed.
  expect([await isOpenFrom("2020-02-03"), await isOpenFrom("2005-02-03"), await isOpenFrom(null)]).toEqual([
    true,
    false,
    false,
  ]);

  // Staff can still reach Mia about what is under way.
  await query(
    `update patient set first_name = 'Mia', phone_number = '+15145550100', email = 'mia@example.com',
       renewal_schedule = 'F84_S1', auto_renew_start_date = now() where uid = 'mia'`,
  );
  await query("insert into drug (id, number, name) values (1, '02247162', 'Atorvastatin')");
  // Ann's medication is renewed in the family that Mia owns, which is what staff must hear of when
  // Mia leaves.
  await query("insert into medication (patient_uid, drug_id, auto_renew) values ('ann', 1, true)");
  await query("insert into \"order\" (id, patient_uid, status) values (7, 'mia', 'CONFIRMED')");
  // Ann can sign in by now: closing Mia's account leaves hers.
  expect((await ask("POST /patientHttp/deleteAccount", await enter("mia"))).status).toBe(204);
  // The way to sign in goes at once, even with an order still under way.
  expect(await backEnd.signIn.getUser("mia")).toBeUndefined();
  // One pinned note names the medication, so staff can see which renewal needs attention.
  expect(
    await query("select count(*) as count from note where pinned_at is not null and note like '%Atorvastatin%'"),
  ).toEqual([{ count: 1 }]);
  const readMia = () => query("select first_name, phone_number, email from patient where uid = 'mia'");
  // While the order is confirmed, name and phone number stay so that staff can reach her; the
  // e-mail address is gone already.
  expect(await readMia()).toEqual([{ first_name: "Mia", phone_number: "+15145550100", email: null }]);
  await query("update \"order\" set status = 'ADMIN_CANCELLED'");
  // With the order cancelled nothing is under way any more, and the rest of her personal data goes
  // too.
  expect(await readMia()).toEqual([{ first_name: null, phone_number: null, email: null }]);
  // Ann's file is untouched, and she now stands on her own as COMPLETE.
  expect(await query("select uid, status, first_name from patient where uid in ('ann', 'mia') order by uid")).toEqual([
    { uid: "ann", status: "COMPLETE", first_name: "Ann" },
    { uid: "mia", status: "DELETED", first_name: null },
  ]);
});
