/*
 * Checks the values that the back end works out from other data, such as statuses, balances,
 * renewal dates and carriers, and the changes that it refuses. One engine, filled with families,
 * serves all the tests. A test that writes does so inside `engine.try`, and the same ids are
 * inserted again and again, so the tests count on a trial leaving nothing behind. Small builders
 * make the documents; `expectLast` runs them in order and compares the last answer.
 */
import { afterAll, beforeAll, describe, expect, test } from "vitest";
import { openFamilies } from "./openFamilies";
import type { Answer, TestEngine } from "./TestEngine";

let engine: TestEngine;

beforeAll(async () => {
  engine = await openFamilies();
});
afterAll(() => engine.database.close());

/** Staff run these documents one after another; the last answer counts. */
function expectLast(documents: string[], answer: Answer) {
  // The documents run strictly in turn, since later ones build on the rows of earlier ones. The
  // comparison is partial, so an expected answer may name only the fields that matter. Earlier
  // answers are not compared.
  return engine.try(async (trial) => {
    const answers: Answer[] = [];
    for (const document of documents) answers.push(await trial.ask("admin staff", document));
    expect(answers.at(-1)).toMatchObject(answer as object);
  });
}

/**
 * `set` is pasted into the document as it stands, so callers write GraphQL values: strings with
 * quotes, enum values such as PROSPECT without.
 */
const setPatient = (set: string, uid = "mia") =>
  `mutation { update_patient_by_pk(pk_columns: {uid: "${uid}"}, _set: {${set}}) { status renewal_schedule auto_renew_start_date } }`;

// Each case changes the same patient. A dropped patient stays DROP even when deleted as well, and
// an unfinished sign-up no longer counts once the mode is AUTO. The last case writes a status by
// hand and still reads COMPLETE, because the derived status wins over the written one.
test.each([
  ['dropped: true, deleted_at: "now()"', "DROP"],
  ['deleted_at: "now()"', "DELETED"],
  ["signed_up: false", "REGISTRATION"],
  ['signed_up: false, status_mode: "AUTO"', "COMPLETE"],
  ["onboarded: false", "ONBOARDING"],
  ["status: PROSPECT", "COMPLETE"],
])("a patient with %s is %s", (set, status) => expectLast([setPatient(set)], { update_patient_by_pk: { status } }));

test("a status follows rows of other tables", async () => {
  const lead = `mutation { insert_acquired_patient_one(object: {patient_uid: "mia"}) { patient { status } } }`;
  // Without the lead, `onboarded: false` alone gives ONBOARDING. The inserted row turns that into
  // PROSPECT, and the answer of the same mutation shows it already.
  await expectLast([setPatient("onboarded: false"), lead], {
    insert_acquired_patient_one: { patient: { status: "PROSPECT" } },
  });
  // No patient is written here, only the group; the dependents' status must be right in the answer
  // of that very update.
  const leave = `mutation { update_patient_group(where: {}, _set: {deleted_at: "now()"}) { returning { patient_group_dependents(limit: 1) { patient { status } } } } }`;
  await expectLast([leave], {
    update_patient_group: { returning: [{ patient_group_dependents: [{ patient: { status: "COMPLETE" } }] }] },
  });
});

test("who signs up with an address that is confirmed already has it, though a relative wrote it elsewhere", () =>
  engine.try(async (trial) => {
    // The two spellings differ in the case of one letter, so this also checks that addresses are
    // compared without regard to case.
    await trial.database.query("update patient set email = 'Eve@example.com', signed_up = false where uid = 'zoe'");
    // The document names no uid; the new row is found under "eve" because it takes the uid of the
    // caller.
    await trial.ask("patient eve", `mutation { insert_patient_one(object: {email: "eve@example.com"}) { uid } }`);
    expect(
      await trial.ask(
        "admin staff",
        `{ patient(where: {uid: {_in: ["eve", "zoe"]}}, order_by: {uid: asc}) { email } }`,
      ),
    ).toEqual({ patient: [{ email: "eve@example.com" }, { email: null }] });
  }));

const sums = "status balance paid refunded_amount";
/**
 * The payment has the fixed id 1, because refunds and later changes refer to it by that id. So a
 * trial can use this builder only once.
 */
const pay = (amount: number) =>
  `mutation { insert_transaction_one(object: {id: 1, invoice_id: 1, amount: ${amount}, transaction_status: "COMPLETED"}) { id } }`;
/**
 * A negative amount makes the invoice cheaper and a positive one dearer.
 */
const adjust = (amount: number) =>
  `mutation { insert_invoice_adjustment_one(object: {invoice_id: 1, amount: ${amount}, adjustment_code: BRISEL}) { performed_by } }`;
/**
 * The refund gets no id here, so a trial can hold several. Root fields of a mutation run in order,
 * so the invoice is written after the refund exists.
 */
const refund = (amount: number) =>
  `mutation { insert_refund_one(object: {transaction_id: 1, amount: ${amount}}) { id } update_invoice_by_pk(pk_columns: {id: 1}, _set: {updated_at: "now()"}) { ${sums} } }`;
const amend = (amount: number) =>
  `mutation { update_invoice_by_pk(pk_columns: {id: 1}, _set: {amount: ${amount}}) { id } }`;
/**
 * A refund with an external id. Two that differ only in the case of this id count as the same one.
 */
const note = (code: string) =>
  `mutation { insert_refund_one(object: {transaction_id: 1, amount: 100, external_id: "${code}"}) { id } }`;
const invoice = `{ invoice_by_pk(id: 1) { ${sums} } }`;

// The balance is what is still owed: 500 - 200 = 300 after a part payment, and 400 - 500 = -100
// when a paid invoice becomes 100 cheaper. Refunding those 100 brings it back to 0, while `paid`
// stays 500, since refunds are summed apart in `refunded_amount`.
describe("an invoice of 500 knows its balance and status", () => {
  // A refund beyond what was overpaid is a favour and doesn't reopen a paid invoice: after 500
  // paid and 50 refunded, a new amount of 600 leaves 100 to pay, not 150. A later reduction uses
  // the favour up first, so an amount of 420 gives 420 - 450 = -30. Refunding the difference is no
  // favour: paid 500, lowered to 300, refunded 200 and raised to 500 again leaves 200. With 250
  // refunded it is still 200, as the extra 50 was a favour. A refund on an invoice that is only
  // partly paid does raise the balance.
  test.each<[string, string[], object]>([
    ["part of it paid", [pay(200)], { status: "PENDING", balance: 300, paid: 200 }],
    ["paid", [pay(500)], { status: "PAID", balance: 0 }],
    ["made cheaper afterwards", [pay(500), adjust(-100)], { status: "OVERPAID", balance: -100 }],
    ["the difference refunded", [pay(500), adjust(-100), refund(100)], { status: "PAID", balance: 0, paid: 500 }],
    ["refunded as a favour", [pay(500), refund(50)], { status: "PAID", balance: 0, refunded_amount: 50 }],
    ["refunded, then made cheaper by as much", [pay(500), refund(50), adjust(-50)], { status: "PAID", balance: 0 }],
    ["refunded, then made cheaper by more", [pay(500), refund(50), amend(420)], { status: "OVERPAID", balance: -30 }],
    ["refunded as a favour, then made dearer", [pay(500), refund(50), amend(600)], { status: "PENDING", balance: 100 }],
    ["paid whole by the wrong card, all given back", [pay(500), refund(500)], { status: "PAID", balance: 0 }],
    ["a part payment given back", [pay(200), refund(200)], { status: "PENDING", balance: 500 }],
    [
      "made cheaper, the difference refunded, and made as dear as before",
      [pay(500), amend(300), refund(200), amend(500)],
      { status: "PENDING", balance: 200 },
    ],
    [
      "more refunded than it was made cheaper by, and made as dear as before",
      [pay(500), amend(300), refund(250), amend(500)],
      { status: "PENDING", balance: 200 },
    ],
    ["made dearer afterwards", [pay(500), adjust(100)], { status: "PENDING", balance: 100 }],
  ])("%s", (_what, documents, answer) => expectLast([...documents, invoice], { invoice_by_pk: answer }));
});

// Both orders must work within one mutation. When the new invoice comes first, the order has two
// invoices for a moment, which is refused if it lasts, as a case near the end of these tests
// shows.
test.each([
  ["inserted before the old one ends", ["insert", "end"]],
  ["inserted after the old one has ended", ["end", "insert"]],
])("an invoice %s has its payments and credits from its first answer on", async (_when, steps) => {
  // The new invoice selects its sums and credits in the insertion itself, so they must be there at
  // once and not only at a later read.
  const fields = {
    insert: `insert_invoice_one(object: {order_id: 1, amount: 700, type: MANUAL}) { ${sums} credit_notes { amount } }`,
    end: `update_invoice(where: {id: {_eq: 1}}, _set: {deleted_at: "now()"}) { returning { transactions { id } } }`,
  };
  const credit = "mutation { insert_credit_note(objects: {invoice_id: 1, amount: 50}) { affected_rows } }";
  const replace = `mutation { ${steps.map((step) => fields[step as keyof typeof fields]).join(" ")} }`;
  // The payment and the credit were made on the old invoice and count for the new one: 700 - 500 -
  // 50 = 150.
  await expectLast([pay(500), credit, replace], {
    insert_invoice_one: { status: "PENDING", paid: 500, balance: 150, credit_notes: [{ amount: 50 }] },
  });
});

// The flag compares present prices and doesn't remember that a change took place: a price of 100
// makes the invoice outdated, and going on to 700 clears it again.
test("an invoice is outdated while a billed service costs something else", async () => {
  const price = (amount: number) =>
    `mutation { update_service(where: {invoice_line_items: {}}, _set: {price: ${amount}}) { returning { invoice_line_items { invoice { outdated } } } } }`;
  const answer = (outdated: boolean) => ({
    update_service: { returning: [{ invoice_line_items: [{ invoice: { outdated } }] }] },
  });
  await expectLast([price(100)], answer(true));
  await expectLast([price(100), price(700)], answer(false));
});

// A schedule code holds the length of the period in days and a week within it, so F84_S7 is the
// seventh week of an 84-day period. The weeks found for one date agree: 7 and 3 both leave 3 when
// divided by the four weeks of a 28-day period.
describe("renewal dates", () => {
  test.each([
    [84, 7],
    [56, 3],
    [28, 3],
  ])("2026-03-12 lies in period %i in week %i", async (period, slot) => {
    const [row] = await engine.database.query("select renewal_slot('2026-03-12', $1) as slot", [period]);
    expect(row).toEqual({ slot });
  });

  // Before the start, the next date is the start itself. After it, whole periods are added until
  // today is reached: 12 March plus 28 days is 9 April, and plus 84 days it is 4 June. From 1
  // January by 56 days, 26 February is already past on 20 March, so 23 April follows. Days are
  // counted, not hours.
  test.each([
    ["2026-03-12", "F28_S3", "2026-03-01", "2026-03-12"],
    ["2026-03-12", "F28_S3", "2026-03-13", "2026-04-09"],
    ["2026-03-12", "F84_S7", "2026-03-13", "2026-06-04"],
    // The clocks change in between.
    ["2026-01-01", "F56_S1", "2026-03-20", "2026-04-23"],
  ])("from %s by %s, seen on %s, the next one is %s", async (start, schedule, today, next) => {
    const [row] = await engine.database.query("select next_renewal_date($1, $2, $3) as next", [start, schedule, today]);
    // The date arrives as text and not as a `Date`, so no time zone can shift it.
    expect(row).toEqual({ next });
  });

  // The codes change the length, the week or both, and none of them may move the renewal that
  // comes next.
  test.each(["F28_S3", "F56_S3", "F84_S1"])(
    "the next renewal keeps its day when the interval becomes %s",
    async (code) => {
      const change = (set: string) =>
        `mutation { update_patient_by_pk(pk_columns: {uid: "mia"}, _set: {${set}}) { next_renewal_date } }`;
      await engine.try(async (trial) => {
        // The date after the change is compared with the one before it and not with a fixed day,
        // so the test doesn't depend on when it runs.
        const before = await trial.ask(
          "patient mia",
          change(`renewal_schedule: "F84_S7", auto_renew_start_date: "2026-03-12"`),
        );
        expect(await trial.ask("patient mia", change(`renewal_schedule: "${code}"`))).toEqual(before);
      });
    },
  );

  test("a new interval begins after the next renewal, and dependents follow their owner", async () => {
    await engine.try(async (trial) => {
      await trial.ask(
        "admin staff",
        "mutation { update_medication(where: {}, _set: {auto_renew: true}) { affected_rows } }",
      );
      await trial.ask("patient mia", setPatient(`renewal_schedule: "F28_S3", auto_renew_start_date: "2026-03-12"`));
      // This must be read before the schedule changes, because the date found here is expected as
      // the start of the new interval.
      const [before] = await trial.database.query<{ next: string }>(
        "select patient_next_renewal_date(p) as next from patient p where uid = 'mia'",
      );
      await trial.ask("patient mia", setPatient(`renewal_schedule: "F84_S7"`));
      const schedules = "{ patient(order_by: {id: asc}) { renewal_schedule auto_renew_start_date } }";
      // The mutation sends only the new code, yet the start date moves as well: the old schedule
      // runs up to its next renewal and the new one begins there.
      const followed = { renewal_schedule: "F84_S7", auto_renew_start_date: before!.next };
      const none = { renewal_schedule: null, auto_renew_start_date: null };
      // Only Mia's row was written. The first three patients by id share her schedule, and the
      // fourth, who is outside her care, keeps none.
      expect(await trial.ask("admin staff", schedules)).toEqual({ patient: [followed, followed, followed, none] });
      // Clearing the schedule reaches the dependents in the same way as setting it.
      await trial.ask("patient mia", setPatient("renewal_schedule: null, auto_renew_start_date: null"));
      expect(await trial.ask("admin staff", schedules)).toEqual({ patient: [none, none, none, none] });
    });
  });
});

// The carrier is looked up by patient and place, even from an address that has been deleted. A
// choice by staff counts for later addresses at the same place; one by a patient doesn't.
test("a changed address keeps the carrier on which staff insist for the place", async () => {
  await engine.try(async (trial) => {
    await trial.database.query(
      "update address set address_line1 = '12 Rue Roy', preferred_carrier = 'PUROLATOR', deleted_at = now() where id = 1",
    );
    // `carrier` is pasted in behind the postcode, so it must begin with its own comma.
    const add = async (as: string, line: string, carrier = "") => {
      const object = `{patient_uid: "mia", address_line1: "${line}", postcode: "h2x1y4"${carrier}}`;
      return trial.ask(as, `mutation { insert_address_one(object: ${object}) { preferred_carrier } }`);
    };
    const has = (preferred_carrier: string | null) => ({ insert_address_one: { preferred_carrier } });
    // The line differs from the stored one in case and spaces and still means the same place.
    // Another house number or another patient, as in the next two checks, gets no carrier.
    expect(await add("patient mia", "12 rue  Roy ")).toEqual(has("PUROLATOR"));
    expect(await add("patient mia", "14 rue Roy")).toEqual(has(null));
    expect(await add("patient ben", "12 rue Roy")).toEqual(has(null));
    expect(await add("admin staff", "12 rue Roy", ", preferred_carrier: VAISTAT")).toEqual(has("VAISTAT"));
    // The patient's own OTHER is not taken. The answer is VAISTAT and not PUROLATOR, because the
    // latest choice by staff counts.
    expect(await add("patient mia", "12 rue Roy", ", preferred_carrier: OTHER")).toEqual(has("VAISTAT"));
  });
});

// A confirmation alone fills `confirmed_via` but leaves `renewed_at` null. A service for the
// order's prescription then sets `renewed_at`, and `verified_at` is taken from that service.
test("an order's milestones come from its fills", async () => {
  const details =
    "{ orders_dashboard(where: {id: {_eq: 4}}) { confirmed_via renewed_at verified_at is_profile_complete } }";
  const confirm = `mutation { insert_order_confirmation_one(object: {order_id: 4, confirmed_via: "PHONE", confirmed_by_uid: "x"}) { confirmed_by_uid } }`;
  const fill = `mutation { insert_service_one(object: {prescription_id: 4, verified_at: "2026-01-02T00:00:00+00:00"}) { id } }`;
  const dashboard = (row: object) => ({ orders_dashboard: [row] });
  await expectLast([details], dashboard({ confirmed_via: null, renewed_at: null, verified_at: null }));
  await expectLast([confirm, details], dashboard({ confirmed_via: "PHONE", renewed_at: null }));
  await expectLast(
    [confirm, fill, details],
    dashboard({ renewed_at: expect.any(String), verified_at: "2026-01-02T00:00:00+00:00" }),
  );
});

test("an order to a locker needs no address", async () => {
  await engine.try(async (trial) => {
    const { query } = trial.database;
    const isComplete = async () => (await query("select is_profile_complete from orders_dashboard where id = 4"))[0];
    await query("update patient set phone_number = '+15145550123' where uid = 'ben'");
    // The phone number is already there, so what is still lacking is the address. Without this
    // check, the later `true` wouldn't show that the locker made the difference.
    expect(await isComplete()).toEqual({ is_profile_complete: false });
    // The locker gets a generated id, which the `with` part hands to the update of the order, so
    // both happen in one statement.
    await query(
      `with made as (
         insert into locker (external_id, name, address_line1, locality, region, postcode, location)
         values ('1', 'Métro', '1 Rue Peel', 'Montréal', 'QC', 'H3C 2G9', '(45,-73)') returning id
       )
       update "order" set delivery_type = 'PICK_UP', locker_id = made.id from made where "order".id = 4`,
    );
    expect(await isComplete()).toEqual({ is_profile_complete: true });
  });
});

// The chosen time is read from the event part of the URI, where %3A stands for a colon. The call
// ends 15 minutes after it starts, and both times are added to the `data` that was sent empty.
test("a booked call has the time that was chosen", async () => {
  const book = (event: string) =>
    `mutation { insert_booking_event_one(object: {uri: "http://booking/events/${event}/invitees/1", data: {}}) { data } }`;
  const start_time = "2026-05-04T14:30:00+00:00";
  await expectLast([book("2026-05-04T14%3A30%3A00.000Z")], {
    insert_booking_event_one: { data: { resource: { start_time, end_time: "2026-05-04T14:45:00+00:00" } } },
  });
  // An event whose name is no time must not make the insertion fail.
  await expectLast([book("unknown")], { insert_booking_event_one: { data: {} } });
});

// Steps on the way to a prescription are not news for the patient. Issuing one is, and so is
// taking an issued one back.
test.each([
  [null, "AWAITING_INFORMATION", false],
  ["AWAITING_INFORMATION", "READY_FOR_ANALYSIS", false],
  ["READY_FOR_ANALYSIS", "ISSUED", true],
  ["ISSUED", null, true],
])("a prescription status that goes from %s to %s is news: %s", async (before, after, isNews) => {
  await engine.try(async (trial) => {
    const { query } = trial.database;
    const id = "00000000-0000-0000-0000-000000000004";
    await query("update form_consultation set prescription_status = $2 where id = $1", [id, before]);
    // Setting the first status may itself count as news, so the time is cleared before the update
    // under test. Otherwise a time left from the preparation would pass for news.
    await query("update form_consultation set notification_last_updated_at = null where id = $1", [id]);
    const rows = await query(
      `update form_consultation set prescription_status = $2 where id = $1
       returning notification_last_updated_at is not null as "isNews"`,
      [id, after],
    );
    expect(rows).toEqual([{ isNews }]);
  });
});

// The consultation's prescription status follows the care row. Each call of `read` starts from the
// state that the call before it left, so the order of the checks matters.
test("a renewal ends for its patient with the pharmacy's care, without news, and opens again", async () => {
  await engine.try(async ({ database: { query } }) => {
    const id = "00000000-0000-0000-0000-000000000004";
    await query("insert into patient_care (form_consultation_id) values ($1)", [id]);
    const read = async (consultation: string | null, prescription: string | null) => {
      const set = "update patient_care set consultation_status = $2, prescription_status = $3";
      await query(`${set} where form_consultation_id = $1`, [id, consultation, prescription]);
      const [row] = await query("select * from form_consultation where id = $1", [id]);
      // Going to ISSUED is news elsewhere, but no change that comes through the care row may set
      // this time.
      expect(row?.notification_last_updated_at).toBeNull();
      return row?.prescription_status;
    };
    expect(await read("APPOINTMENT_MADE", "ISSUED")).toBe("ISSUED");
    // Dropping the care doesn't take away a prescription that was issued. Only without one, as in
    // the next check, does the renewal end as NOT_APPLICABLE.
    expect(await read("DROP", "ISSUED")).toBe("ISSUED");
    expect(await read("DROP", null)).toBe("NOT_APPLICABLE");
    // The status opens again as soon as the care is no longer dropped.
    expect(await read("DONE", null)).toBeNull();
    // NOT_APPLICABLE from the care row counts once the consultation is DONE; with NO_ANSWER, as in
    // the next check, the renewal stays open.
    expect(await read("DONE", "NOT_APPLICABLE")).toBe("NOT_APPLICABLE");
    expect(await read("NO_ANSWER", "NOT_APPLICABLE")).toBeNull();
    // After a cancellation the consultation no longer follows the care row: even DONE with ISSUED
    // leaves the status empty.
    await query("update form_consultation set cancelled_at = now() where id = $1", [id]);
    expect(await read("DONE", "ISSUED")).toBeNull();
  });
});

// Mia asks, but the medication is Zoe's, so the note belongs in Zoe's file. It has no author and
// is pinned.
test("staff read in the file of the person who takes it what a patient wants changed, once", async () => {
  await engine.try(async (trial) => {
    const request = `mutation { insert_medication_modification_request_one(
      object: {id: "00000000-0000-0000-0000-000000000001", medication_id: 2, reason: STOP_MEDICATION, application: ALL_ORDERS, details: "She is well."}
      on_conflict: {constraint: medication_modification_request_pkey, update_columns: []}
    ) { id } }`;
    // The same request is sent twice with the same id. With no columns to update, the conflict
    // leaves the first row alone, and the second sending must not write a second note; the exact
    // comparison below would show one.
    await trial.ask("patient mia", request);
    await trial.ask("patient mia", request);
    const notes = "{ patient_note { account_uid note { note author_uid pinned_at } } }";
    expect(await trial.ask("admin staff", notes)).toEqual({
      patient_note: [
        {
          account_uid: "zoe",
          note: {
            note: "Request by Mia: Atorvastatin, stop medication, all orders.\nShe is well.",
            author_uid: null,
            pinned_at: expect.any(String),
          },
        },
      ],
    });
  });
});

// BOOKED is no attempt to call and leaves the time empty; FIRST_ATTEMPT sets it.
test("the time of the first call is noted once", async () => {
  await engine.try(async ({ database: { query } }) => {
    const call = async (status: string) => {
      const set = "update form_consultation set contact_status = $1 where account_uid = 'ben'";
      const [row] = await query(`${set} returning first_call_attempted_at as time`, [status]);
      return row?.time;
    };
    // The elements of an array are evaluated from left to right, so BOOKED is finished before
    // FIRST_ATTEMPT begins.
    expect([await call("BOOKED"), await call("FIRST_ATTEMPT")]).toEqual([null, expect.any(Date)]);
    // A time in the past makes an overwritten value visible, which the present time from the step
    // before might not.
    await query("update form_consultation set first_call_attempted_at = '2026-01-01T00:00:00Z'");
    expect(await call("DONE")).toEqual(new Date("2026-01-01T00:00:00Z"));
  });
});

// Each word must match something about the patient, though not the same field: "0123 mia" joins
// the end of a phone number to a name, while "mia stranger" finds nobody. Brackets, spaces and
// case don't matter in numbers. A blank search finds nobody rather than everybody.
test.each([
  ["u-4", ["ben"]],
  ["MIA example.com", ["mia"]],
  ["mia stranger", []],
  ["(514) 555-0123", ["mia"]],
  ["0123 mia", ["mia"]],
  ["bouc 8759 2311", ["mia"]],
  [" ", []],
])("staff who look for '%s' find %j", async (search, uids) => {
  await engine.try(async (trial) => {
    await trial.database.query(
      "update patient set first_name = 'Mïa', phone_number = '+15145550123', health_insurance_number = 'BOUC87592311' where uid = 'mia'",
    );
    const answer = await trial.ask(
      "admin staff",
      "query($search: String) { search_patient(args: {search: $search}) { uid } }",
      { search },
    );
    // The comparison is exact, so one patient too many fails as well as one too few.
    expect(answer).toEqual({ search_patient: uids.map((uid) => ({ uid })) });
  });
});

// The address is inserted nested in its patient and names no owner; it must take the uid of the
// new patient.
test("an address that comes with its patient belongs to them, and has the rate of its postal code", async () => {
  await engine.try(async (trial) => {
    await trial.database.query(`insert into config_shipment_rate (code, carrier, integration, delay, delay_type, name_en, name_fr)
      select code, 'FEDEX', 'MANUAL', 1, 'BUSINESS_DAYS', '', '' from config_shipment_rate_code where code like 'PUROLATOR%'`);
    // The postcode "j4 b1a1" is read as J4B 1A1, whatever its case and spacing. Both J and J4B fit
    // it and the longer code wins, although the rate for J has priority 1 too. Within J4B,
    // priority 1 goes before 2, which gives the rate that requires a signature.
    await trial.database.query(`insert into config_region_shipment_rate (region_code, rate, priority) values
      ('J', 'PUROLATOR_LEGACY', 1),
      ('J4B', 'PUROLATOR_EXPRESS_NO_SIGNATURE', 2),
      ('J4B', 'PUROLATOR_EXPRESS_SIGNATURE_REQUIRED', 1)`);
    const answer = await trial.ask(
      "admin staff",
      `mutation { insert_patient_one(object: {uid: "new", default_address: {data: {postcode: "j4 b1a1", location: "(45.5, -73.6)"}}}) {
        account { uid } default_address { patient_uid location default_shipment_rate_code }
      } }`,
    );
    const address = {
      patient_uid: "new",
      location: "(45.5,-73.6)",
      default_shipment_rate_code: "PUROLATOR_EXPRESS_SIGNATURE_REQUIRED",
    };
    expect(answer).toEqual({ insert_patient_one: { account: { uid: "new" }, default_address: address } });
  });
});

const cancel =
  'mutation { update_order(where: {id: {_eq: 1}}, _set: {status: CLIENT_CANCELLED, cancelled_at: "now()"}) { affected_rows } }';

/**
 * The order becomes PREPARED before the shipment is inserted, in one mutation. Cases that need a
 * shipped order run this first, and the cases that expect a refusal of the shipment end with it.
 */
const ship = `mutation {
  update_order(where: {id: {_eq: 1}}, _set: {status: PREPARED}) { affected_rows }
  insert_shipment_one(object: {order_id: 1, provider: FEDEX, shipment_rate_code: null}) { id }
}`;

// The limits are tried right at their edge: the invoice is 500, so 501 is refused, both as a new
// payment and as one that grows from 400. Refunds are added up, so the second 300 fails against a
// payment of 500.
describe("refused whoever asks:", () => {
  // The last document of each case is the one to be refused; those before it only prepare the
  // state. A payment sent without a status already keeps its order from being deleted. Texts are
  // limited for a single row, as with 100,000 characters, and also when 10,000 characters go into
  // every address at once.
  test.each<[string, string[]]>([
    ["a payment above the balance", [pay(501)]],
    ["a refund above the payment", [pay(500), refund(300), refund(300)]],
    [
      "a payment that grows above it",
      [pay(400), "mutation { update_transaction_by_pk(pk_columns: {id: 1}, _set: {amount: 501}) { id } }"],
    ],
    ["a payment below zero", [pay(-1)]],
    ["a refund below zero", [pay(500), refund(-1)]],
    ["the same refund by hand twice", [pay(500), note("PAYPAL-1"), note("paypal-1")]],
    [
      "deleting a paid order",
      [pay(500), `mutation { update_order(where: {id: {_eq: 1}}, _set: {deleted_at: "now()"}) { affected_rows } }`],
    ],
    [
      "deleting an order while it is being paid",
      [
        "mutation { insert_transaction_one(object: {invoice_id: 1, amount: 500}) { id } }",
        `mutation { update_order(where: {id: {_eq: 1}}, _set: {deleted_at: "now()"}) { affected_rows } }`,
      ],
    ],
    [
      "deleting a shipped order",
      [ship, `mutation { update_order(where: {id: {_eq: 1}}, _set: {deleted_at: "now()"}) { affected_rows } }`],
    ],
    [
      "another address for a shipped order",
      [ship, "mutation { update_order(where: {id: {_eq: 1}}, _set: {address_id: 1}) { affected_rows } }"],
    ],
    [
      "another line in a shipped order",
      [ship, "mutation { insert_order_line_item(objects: {order_id: 1, medication_id: 2}) { affected_rows } }"],
    ],
    ["a shipment for a cancelled order", [cancel, ship]],
    [
      "confirming an order that was cancelled meanwhile",
      [
        cancel,
        `mutation { insert_order_confirmation_one(object: {order_id: 1, confirmed_via: "PHONE", confirmed_at: "now()"}) { id } }`,
      ],
    ],
    [
      "going on with it",
      [cancel, "mutation { update_order(where: {id: {_eq: 1}}, _set: {status: CONFIRMED}) { affected_rows } }"],
    ],
    ["a second shipment while the first is not lost", [ship, ship]],
    [
      "two invoices of one order",
      ["mutation { insert_invoice_one(object: {order_id: 1, amount: 1, type: MANUAL}) { id } }"],
    ],
    [
      "a notification in one language",
      [`mutation { insert_notification(objects: {text: {en: "Hello"}}) { affected_rows } }`],
    ],
    ["a renewal interval that doesn't exist", [setPatient('renewal_schedule: "F99999999999_S1"')]],
    ["a day without an end", [setPatient('auto_renew_start_date: "-infinity"')]],
    ["a birthday in antiquity", [setPatient('birthday: "0044-03-15 BC"')]],
    [
      "a time of intake that no page knows",
      [`mutation { update_medication(where: {}, _set: {schedule: ["NOON"]}) { affected_rows } }`],
    ],
    ["preferences that are no list", [setPatient('communication_preferences: {methods: "phone"}')]],
    [
      "details that fill a book",
      [`mutation { insert_address(objects: {autocomplete_details: "${"x".repeat(100_000)}"}) { affected_rows } }`],
    ],
    [
      "a page of details in every address",
      [
        `mutation { update_address(where: {}, _set: {autocomplete_details: "${"x".repeat(10_000)}"}) { affected_rows } }`,
      ],
    ],
    ["a name that fills a page", [setPatient(`last_name: "${"x".repeat(201)}"`)]],
    [
      "a request for the price of something unreadable",
      [
        `mutation { insert_price_quote_one(object: {email: "me@example.com", quote_items: [{drug: {label: {}, value: "Lipitor"}, quantity_per_month: "30"}]}) { id } }`,
      ],
    ],
  ])("%s", async (_what, documents) => {
    await engine.try(async (trial) => {
      // An answer is an object and a refusal is a string, so this makes sure that the preparation
      // went through. Otherwise a refusal could come from an earlier step than the one under test.
      for (const document of documents.slice(0, -1))
        expect(await trial.ask("admin staff", document)).toBeTypeOf("object");
      expect(await trial.ask("admin staff", documents.at(-1)!)).toBe("constraint-violation");
    });
  });
});
