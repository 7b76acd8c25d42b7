/*
 * Checks the workers and the payment functions against one seeded database, opened once and
 * shared, so later tests meet the rows that earlier ones left. Tests about timing go through
 * startWorkers and poll, since the work happens after the write that woke it has returned. Tests
 * about a single worker call its work directly inside a transaction, with no timers running. Where
 * workers were started, they are stopped at the end of the test, else they would answer to the
 * writes of the next.
 */
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import type { BackEnd } from "../backEnd";
import type { Database } from "../database/database";
import { openDatabase } from "../database/openDatabase";
import { seedDatabase } from "../seed/seedDatabase";
import { automaticRenewals } from "./automaticRenewals";
import { insuranceNumbers } from "./insuranceNumbers";
import { openOutbox } from "./openOutbox";
import { CardRefusal, charge, createCardToken, listCards, setDefaultCard, storeCard } from "./paymentService";
import { placeRecords } from "./placeRecords";
import { referrals } from "./referrals";
import { startWorkers } from "./startWorkers";

let database: Database;

beforeAll(async () => {
  // Without a folder the data live in memory, so a run leaves nothing behind for the next.
  database = await openDatabase({});
  await seedDatabase(database);
});
afterAll(() => database.close());

test("a confirmed order is filled and verified, others keep their stage", async () => {
  // Kept in a variable because the workers read the delay from this very object at every change:
  // setting it later takes effect without a restart.
  const behaviour = { delay: Number.POSITIVE_INFINITY, insuranceCardLabel: 0 as const };
  const stop = startWorkers({ database, behaviour } as BackEnd);
  const confirm = async () => {
    // The count of two more further down needs the second call to find another order than the
    // first.
    const [order] = await database.query<{ id: number }>(
      "select id from orders_dashboard where status = 'PENDING' and confirmed_at is null and flag is null order by id limit 1",
    );
    await database.query("insert into order_confirmation (order_id, confirmed_via) values ($1, 'PHONE')", [order!.id]);
    return order!.id;
  };
  const countFilled = async () => {
    const [row] = await database.query<{ count: number }>(
      "select count(*) as count from orders_dashboard where renewed_at is not null",
    );
    return row!.count;
  };
  const before = await countFilled();
  await confirm();
  // With an endless delay no timer is even set, so there is nothing to wait for and a plain
  // comparison will do.
  expect(await countFilled()).toBe(before);

  // Changing the delay wakes nobody by itself. The next confirmation does, and that run also picks
  // up the order confirmed before, hence two more and not one.
  behaviour.delay = 0;
  const id = await confirm();
  await expect
    .poll(() => database.query("select verified_at from orders_dashboard where id = $1", [id]))
    .toMatchObject([{ verified_at: expect.any(Date) }]);
  // Both orders of this test, and none that was seeded.
  expect(await countFilled()).toBe(before + 2);

  // One of the demo that somebody works on again, flag or not.
  const [waiting] = await database.query<{ id: number }>(
    "select id from orders_dashboard where status = 'CONFIRMED' and renewed_at is null and flag is not null limit 1",
  );
  // Leaving out medications that the order already holds makes this a new line. The write is what
  // wakes the worker, and the count goes from before + 2 to before + 3.
  await database.query(
    `insert into order_line_item (order_id, medication_id) select $1, id from medication
     where patient_uid = 'demo-patient' and id not in (select medication_id from order_line_item where order_id = $1)
     order by id limit 1`,
    [waiting!.id],
  );
  await expect.poll(countFilled).toBe(before + 3);
  stop();
});

test("a client is taken over by the pharmacy's system though it didn't answer at first", async () => {
  // Keeps the expected failures out of the test's output and counts them at the same time.
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  // The message must not contain "closed": startWorkers takes such an error for a database that is
  // going away, and neither logs it nor tries again.
  const transaction = vi.fn(database.transaction).mockRejectedValue(new Error("No answer"));
  const behaviour = { delay: 0, insuranceCardLabel: 0 as const };
  // Only the workers get the failing transaction. The test's own queries and the news of changes
  // still go through the real database.
  const stop = startWorkers({ database: { ...database, transaction }, behaviour } as unknown as BackEnd);
  await database.query(
    "insert into bridge_outgoing_change (patient_uid, data) select uid, '{}' from patient where uid = 'demo-call-begun'",
  );
  await expect.poll(() => log.mock.calls.length).toBeGreaterThan(0);
  // Takes the place of the refusal for later calls, so the next try that the workers have planned
  // by themselves goes through.
  transaction.mockImplementation(database.transaction);
  // After a failure without a pause the next try waits max(2 * 0, 1000) = 1000 ms, and one after
  // that 2000 ms. The usual second of polling would be too short.
  await expect
    .poll(() => database.query("select pms_external_id from patient where uid = 'demo-call-begun'"), { timeout: 5000 })
    .toEqual([{ pms_external_id: expect.any(String) }]);
  stop();
  log.mockRestore();
});

test("a renewal is planned when its family's choices change, and when its day comes", async () => {
  // The list of workers holds this same object and looks up its work at each run, so the spy is
  // called in its place and no renewal is really planned.
  const work = vi.spyOn(automaticRenewals, "work").mockResolvedValue();
  // Has to come before startWorkers, whose daily clock is set with setInterval. setTimeout stays
  // real, so the pauses of the workers pass without being pushed on.
  vi.useFakeTimers({ toFake: ["Date", "setInterval", "clearInterval"] });
  const stop = startWorkers({ database, behaviour: { delay: 0, insuranceCardLabel: 0 } } as BackEnd);
  // The third argument is whom the run concerns, null being everybody. Only the last call counts,
  // so each expectation below must differ from the one before it to prove a new run.
  const lookedAt = () => expect.poll(() => work.mock.lastCall?.[2]);
  await lookedAt().toBeNull();
  await database.query("update medication set auto_renew = not auto_renew where patient_uid = 'demo-child'");
  await lookedAt().toEqual(["demo-child", "demo-patient"]);
  // A new one brings back what had run out.
  await database.query("update prescription set ceased_at = now() where patient_uid = 'demo-adult'");
  await lookedAt().toEqual(["demo-adult", "demo-patient"]);
  // Lets the clock that ticks each minute fire 1440 times. The tick that finds another pharmacy
  // day plans every worker for everybody, which replaces the two names by null.
  await vi.advanceTimersByTimeAsync(24 * 60 * 60 * 1000);
  await lookedAt().toBeNull();
  // Stopped while the timers are still faked, so the interval is cleared by the same fake that set
  // it.
  stop();
  vi.useRealTimers();
  work.mockRestore();
});

test("a referral goes to the patient it means, never to one who typed the same", async () => {
  const { query } = database;
  const users: Record<string, object> = {
    "own@example.com": { uid: "demo-child", emailVerified: true },
    "typed@example.com": { uid: "demo-patient", emailVerified: false },
  };
  const signIn = { getUserByEmail: async (email: string) => users[email], createLeadToken: () => "token" };
  const outbox = openOutbox();
  // Both are known to the pharmacy's system; staff have seen the card of one.
  await query(
    `update patient set email = 'typed@example.com', health_insurance_number = 'TYPE00000000', pms_external_id = 'x'
     where uid = 'demo-patient'`,
  );
  await query(
    "update patient set health_insurance_number = 'KNOW00000000', pms_external_id = 'y' where uid = 'demo-adult'",
  );
  // The two numbers differ only in how far their cards have come, which is what decides below
  // whether a number counts.
  await query(
    `insert into public_insurance (patient_uid, health_insurance_number, status)
     values ('demo-patient', 'TYPE00000000', 'PENDING'), ('demo-adult', 'KNOW00000000', 'ACCEPTED')`,
  );
  const confirmNumbers = () => database.transaction((transaction) => insuranceNumbers.work(transaction, {} as BackEnd));
  await confirmNumbers();
  // Takes one referral through its whole life: written, worked on, then deleted with its outcome
  // returned, so the next call finds no trace of it. The source comes from the attribution of a
  // newly made account; for a patient who was found there is no such account, and it is null.
  const refer = async (payload: object) => {
    await query(
      "insert into acquired_patient (external_id, origin, program, payload) values ('test', 'MDHUB', 'PATIENT_CARE', $1)",
      [payload],
    );
    await database.transaction((transaction) => referrals.work(transaction, { signIn, outbox } as unknown as BackEnd));
    const [lead] = await query(
      `delete from acquired_patient where external_id = 'test'
       returning patient_uid, (select source from attribution where account_uid = lead_uid) as source`,
    );
    return lead;
  };
  const isNew = { patient_uid: null, source: "MDHUB" };
  expect(await refer({ email: "typed@example.com" })).toEqual(isNew);
  expect(await refer({ health_insurance_number: "TYPE00000000" })).toEqual(isNew);
  // Written in small letters on purpose: numbers are compared in capitals on both sides.
  expect(await refer({ health_insurance_number: "know00000000" })).toEqual({ patient_uid: "demo-adult", source: null });
  // Three referrals, one message: the second had no address to write to, and the third was tied to
  // a patient, which ends the work before a link is sent.
  expect(outbox.messages.map(({ to }) => to)).toEqual(["typed@example.com"]);
  expect(await refer({ email: "own@example.com" })).toEqual({ patient_uid: "demo-child", source: null });
  // Nobody looks into a closed file.
  await query("update patient set dropped = true where uid = 'demo-child'");
  expect(await refer({ email: "own@example.com" })).toEqual(isNew);
  // A couple with one address: she is new here.
  const wife = { email: "own@example.com", first_name: "Ann", birthday: "1980-02-03", preferred_language: "en" };
  expect(await refer(wife)).toEqual(isNew);
  expect(outbox.messages[0]).toMatchObject({ to: "own@example.com", links: [expect.stringContaining("/sign-up?")] });

  // Now two patients carry this number and it is confirmed for neither: the accepted card of
  // demo-adult shows KNOW00000000.
  await query("update patient set health_insurance_number = 'TYPE00000000' where uid = 'demo-adult'");
  await confirmNumbers();
  expect(await refer({ health_insurance_number: "TYPE00000000" })).toEqual(isNew);
});

test("a pharmacy that a patient names is what the places service knows of it, but for what staff have corrected", async () => {
  const { query } = database;
  // All three start with equal times of creation and update; only the one corrected below is
  // touched again before the worker runs.
  await query(
    `insert into clinic (id, name, created_at, updated_at) select id, 'Mine', '2026-01-01', '2026-01-01'
     from unnest('{pharmacy-marche,pharmacy-riviere,nowhere}'::text[]) id`,
  );
  await query("update clinic set name = 'Corrected' where id = 'pharmacy-riviere'");
  await database.transaction((transaction) => placeRecords.work(transaction, {} as BackEnd));
  // In order of id: "nowhere" has no record and keeps its name, "marche" takes over name, number
  // and record, and "riviere" keeps the correction and gets nothing else either.
  expect(
    await query(
      `select name, phone_number, google_place_data ->> 'name' as record from clinic
       where id in ('pharmacy-marche', 'pharmacy-riviere', 'nowhere') order by id`,
    ),
  ).toEqual([
    { name: "Mine", phone_number: null, record: null },
    { name: "Pharmacie du Marché", phone_number: "(514) 555-0142", record: "Pharmacie du Marché" },
    { name: "Corrected", phone_number: null, record: null },
  ]);
});

test("the payment company keeps cards and declines as it was asked to", async () => {
  const { query } = database;
  const visa = { cardBin: "411111", lastDigits: "1111" };
  // Without a profile id a new profile is made, and its first card becomes the default.
  const { profileId, card } = await storeCard(query, { cardToken: createCardToken(visa) });
  expect(card.defaultCardIndicator).toBe(true);
  // The same digits in the same profile are refused as a duplicate, while the second card further
  // down differs in its last four and is accepted.
  await expect(storeCard(query, { profileId, cardToken: createCardToken(visa) })).rejects.toMatchObject({
    code: "7503",
  });
  await expect(storeCard(query, { cardToken: createCardToken({ ...visa, lastDigits: "0002" }) })).rejects.toThrow(
    CardRefusal,
  );
  const second = await storeCard(query, { profileId, cardToken: createCardToken({ ...visa, lastDigits: "4444" }) });
  await setDefaultCard(query, profileId, second.card.id);
  // Choosing another default takes the mark from the first card, so one card holds it at a time.
  expect((await listCards(query, profileId)).map((saved) => saved.defaultCardIndicator)).toEqual([false, true]);

  // Promise.all keeps the order of the tokens, so the codes can be read against them: the stored
  // card and "pay" give null, "decline" 3022, "error" 3044, and a token that was never made 5068.
  const codes = await Promise.all(
    [
      card.paymentToken,
      createCardToken({ ...visa, outcome: "pay" }),
      createCardToken({ ...visa, outcome: "decline" }),
      createCardToken({ ...visa, outcome: "error" }),
      "made up",
    ].map(async (token) => (await charge(query, token)).errorCode),
  );
  expect(codes).toEqual([null, null, "3022", "3044", "5068"]);
});
