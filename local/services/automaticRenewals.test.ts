/*
 * Checks the rules for orders that renew medicine by themselves, against a real database. Most
 * cases are lists of short steps, SQL statements or the word "plan" for the job, which take runs
 * in order and readPlanned then sums up as the medication ids on each live renewal order. The
 * statements are built once at the top from a shared due date, and beforeAll lays the common
 * start. Cases need that same start each time, so what one changes must not outlast engine.try.
 * The last tests look at single rules: what an order follows, whom the job looks at, arrival days
 * and holidays.
 */
import { afterAll, beforeAll, describe, expect, test } from "vitest";
import { isQuebecHoliday } from "@/domain/delivery/isQuebecHoliday";
import type { BackEnd } from "../backEnd";
import type { Database } from "../database/database";
import { openFamilies } from "../graphql/openFamilies";
import type { TestEngine } from "../graphql/TestEngine";
import { automaticRenewals } from "./automaticRenewals";

/**
 * Shared by all tests and set in beforeAll, so it can be used only inside the tests, not while
 * their tables are being built.
 */
let engine: TestEngine;

/** Two days before it, and a week after that, every carrier delivers. */
const due = `(select day::date + 2 from generate_series(pharmacy_day() + 8, pharmacy_day() + 18, '1 day') day
  where is_delivery_day(null, day::date) and is_delivery_day(null, day::date + 7) limit 1)`;

/**
 * The first renewal is due on the start date but arrives two days before it, which is why the
 * offsets below are easier to read from due minus 2.
 */
const switchOn = `update patient set renewal_schedule = 'F84_S1', auto_renew_start_date = ${due} where uid = 'mia'`;
const switchOff = "update patient set renewal_schedule = null, auto_renew_start_date = null where uid = 'mia'";
const tick = (id: number, auto_renew = true) => `update medication set auto_renew = ${auto_renew} where id = ${id}`;
const untick = (id: number) => tick(id, false);
/**
 * The newest renewal order, cancelled or not. Without one the comparison is with null, and a
 * statement using it changes nothing.
 */
const ofPlanned = `order_id = (select max(id) from "order" where renewal_schedule is not null)`;
const takeOut = (id: number) =>
  `update order_line_item set deleted_at = now() where ${ofPlanned} and medication_id = ${id}`;
/**
 * Goes to the newest order of any kind, so the steps before it decide which one that is: after
 * "plan" the planned order, after planNext the later one.
 */
const addByHand = (id: number) =>
  `insert into order_line_item (order_id, medication_id) select max(id), ${id} from "order"`;
/**
 * Takes every renewal order, and so does restore, which is the same statement with another status.
 */
const cancel = `update "order" set status = 'CLIENT_CANCELLED' where renewal_schedule is not null`;
const restore = cancel.replace("CLIENT_CANCELLED", "PENDING");
/**
 * The newest order that is no renewal, as the order helper makes it.
 */
const ofOther = `id = (select max(id) from "order" where renewal_schedule is null)`;
const changeOther = (set: string) => `update "order" set ${set} where ${ofOther}`;
const cancelOther = changeOther("status = 'CLIENT_CANCELLED'");
const restoreOther = changeOther("status = 'PENDING'");
const moveAway = changeOther("planned_arrival_date = planned_arrival_date + 60");
const moveBack = changeOther("planned_arrival_date = planned_arrival_date - 60");
/**
 * Reaches medication 1 on every order but the planned one. It needs a planned order to exist,
 * since "not" of an unknown comparison matches no row.
 */
const takeOutOfOther = `update order_line_item set deleted_at = now() where not ${ofPlanned} and medication_id = 1`;
const bringEarlier = `update "order" set planned_arrival_date = pharmacy_day() + 1 where renewal_schedule is not null`;
/**
 * Sixty days from today instead of one. The replaced text must match bringEarlier exactly, or the
 * statement would stay as it was.
 */
const bringLater = bringEarlier.replace("+ 1", "+ 60");
const cease = "update prescription set ceased_at = now() where medication_id = 1";
/**
 * A new prescription that has not ceased, for the same medication: after cease it stands for a
 * changed dosage.
 */
const prescribe =
  "insert into prescription (external_id, medication_id, patient_uid, prescribed_date) values ('a#9', 1, 'mia', now())";
/**
 * The day is counted from due and carries its own sign. "-12" is ten days before the planned
 * arrival at due minus 2, "-9" seven days before it, and "8" ten days after it.
 */
const order = (id: number, day: string) =>
  `with made as (insert into "order" (patient_uid, planned_arrival_date) values ('mia', ${due} + ${day}) returning id)
   insert into order_line_item (order_id, medication_id) select id, ${id} from made`;
/**
 * A second renewal order, made by hand for the renewal 28 days later. It starts out empty, and
 * moveNext pulls it to due, two days after the first one arrives.
 */
const planNext = `insert into "order" (patient_uid, renewal_schedule, renewal_of, planned_arrival_date)
  values ('mia', 'F28_S1', ${due} + 28, ${due} + 28)`;
const moveNext = `update "order" set planned_arrival_date = ${due} where renewal_of = ${due} + 28`;
const leave = "delete from patient_group_dependent where dependent_uid = 'zoe'";
const join = "insert into patient_group_dependent (patient_group_id, dependent_uid) values (1, 'zoe')";
/**
 * Ben gets a renewal of his own with medication 4. In the results his order comes after Mia's,
 * because patients are sorted by uid downwards.
 */
const benAlone = [tick(4), switchOn.replace("'mia'", "'ben'")];
const benJoins = join.replace("'zoe'", "'ben'");
const benLeaves = leave.replace("'zoe'", "'ben'");
const die = "update patient set dropped = true, deleted_at = now() where uid = 'zoe'";

// Medications 1 to 3 renew by themselves from here on. Number 5 is added for Mia but not ticked,
// so it gets onto an order only when a step puts it there.
beforeAll(async () => {
  engine = await openFamilies();
  const { query } = engine.database;
  await query("insert into medication (id, patient_uid, drug_id) values (5, 'mia', 3)");
  await query("update medication set auto_renew = true where id < 4");
  await query("update patient set default_address_id = 1 where uid = 'mia'");
  await query(switchOn);
});
afterAll(() => engine.database.close());

/** "plan" stands for the job that makes the orders. */
async function take(query: Database["query"], steps: string[]) {
  for (const step of steps) {
    // The job gets an empty back end: a call to any outside service would fail here.
    if (step === "plan") await automaticRenewals.work(query, {} as BackEnd);
    else await query(step);
    // Makes the deferred checks and triggers run now, as a commit after each step would. Left to
    // the end, they would see only the result of all steps together.
    await query("set constraints all immediate");
    // Back to deferred, so that the next step can again pass through states that are not yet
    // consistent.
    await query("set constraints all deferred");
  }
}

/** What each live order of a renewal holds, the newest first. */
async function readPlanned(query: Database["query"]) {
  // An order whose lines are all gone would show as an empty list inside the result. An expected
  // [] therefore means that no live order is left at all.
  const orders = await query<{ lines: number[] }>(
    `select array(select medication_id from order_line_item where order_id = o.id and deleted_at is null order by 1) as lines
     from "order" o where renewal_schedule is not null and deleted_at is null and not is_cancelled(status)
     order by patient_uid desc, id desc`,
  );
  return orders.map(({ lines }) => lines);
}

// The names of the cases read on from one another, so a case that begins with "or" or "and" is a
// variant of the one above it.
describe("the planned order of Mia (1), Zoe (2) and Max (3)", () => {
  // In the second case, for example, medication 1 already arrives ten days before the planned
  // order, so only [2, 3] is left to plan.
  test.each<[what: string, steps: string[], planned: number[][]]>([
    ["holds what comes by itself, once", ["plan", "plan"], [[1, 2, 3]]],
    ["leaves out what arrives ten days before", [order(1, "-12"), "plan"], [[2, 3]]],
    ["gets it when that is cancelled", [order(1, "-4"), "plan", cancelOther], [[1, 2, 3]]],
    ["or no longer holds it", [order(1, "-4"), "plan", takeOutOfOther], [[1, 2, 3]]],
    [
      "keeps it from one for a later renewal",
      ["plan", planNext, untick(2), tick(2), addByHand(5), moveNext],
      [[5], [1, 2, 3]],
    ],
    ["or loses it, where that was asked for it", ["plan", planNext, addByHand(1), moveNext], [[1], [2, 3]]],
    ["isn't made for what arrives anyway", [untick(2), untick(3), order(1, "8"), "plan"], []],
    ["leaves out what the doctor has stopped", [cease, "plan"], [[2, 3]]],
    ["loses it later", ["plan", cease], [[2, 3]]],
    ["keeps it when the dosage changes", ["plan", cease, prescribe], [[1, 2, 3]]],
    ["follows what is unticked", ["plan", untick(2)], [[1, 3]]],
    ["and ticked", [untick(2), "plan", tick(2)], [[1, 2, 3]]],
    ["keeps out what was taken out by hand", ["plan", takeOut(1), untick(2), tick(2)], [[2, 3]]],
    ["goes with renewal", ["plan", switchOff, "plan"], []],
    ["with what is on it, whoever has added it", [order(1, "-12"), "plan", addByHand(1), switchOff], []],
    ["but not with what was added by hand", ["plan", addByHand(5), switchOff], [[5]]],
    ["which is in it when renewal begins anew", ["plan", addByHand(5), switchOff, switchOn, "plan"], [[1, 2, 3, 5]]],
    ["is one when renewal begins anew", ["plan", switchOff, "plan", switchOn, "plan", "plan"], [[1, 2, 3]]],
    ["is one when all was unticked", ["plan", untick(1), untick(2), untick(3), "plan", tick(2), "plan"], [[2]]],
    [
      "is another one when the first arrives much earlier",
      ["plan", addByHand(5), bringEarlier, switchOff, switchOn.replace(due, `${due} + 7`), "plan"],
      [[1, 2, 3], [5]],
    ],
    ["stays cancelled", ["plan", cancel, untick(2), tick(2), "plan"], []],
    ["unless renewal begins anew", ["plan", cancel, switchOff, switchOn, "plan"], [[1, 2, 3]]],
    ["loses what somebody takes who leaves", ["plan", leave, "plan"], [[1, 3]]],
    ["also when it is restored afterwards", ["plan", cancel, leave, restore], [[1, 3]]],
    [
      "and what was ordered anew, though renewal is off",
      ["plan", cancel, switchOff, order(1, "-9"), restore],
      [[2, 3]],
    ],
    ["and gets what somebody takes who joins", [leave, "plan", join], [[1, 2, 3]]],
    ["leaves out what was planned for somebody who joins", [...benAlone, "plan", benJoins, "plan"], [[1, 2, 3], [4]]],
    [
      "who keeps it, and begins without a schedule",
      [...benAlone, "plan", benJoins, benLeaves, "plan"],
      [[1, 2, 3], [4]],
    ],
    ["loses what somebody took who has died", ["plan", die, "plan"], [[1, 3]]],
    ["isn't made for them", [die, "plan"], [[1, 3]]],
  ])("%s", async (_what, steps, planned) => {
    await engine.try(async ({ database: { query } }) => {
      await take(query, steps);
      expect(await readPlanned(query)).toEqual(planned);
    });
  });
});

/**
 * Confirms every order that the condition matches, in Mia's name.
 */
const confirmed = (which: string) =>
  `insert into order_confirmation (order_id, confirmed_via, confirmed_by_uid)
   select id, 'SELF_SERVE', 'mia' from "order" where ${which}`;
const confirm = confirmed("renewal_schedule is not null");
const tickInOther = `insert into order_line_item (order_id, medication_id) select id, 1 from "order" where ${ofOther}`;
/**
 * Brings back the same line that takeOut has marked as deleted, where tickInOther adds a new one.
 */
const tickAgain = `update order_line_item set deleted_at = null where ${ofPlanned} and medication_id = 1`;
const whole = [[1, 2, 3]];
const without = [[2, 3]];

describe("medicine comes once, and stays away by choice alone", () => {
  // Each case has two results, since a confirmed order is no longer added to. When the other order
  // is cancelled, the unconfirmed one gets medication 1 back and becomes [1, 2, 3]; a confirmed
  // one stays [2, 3], and a new order brings [1].
  test.each<
    [what: string, before: string[], after: string[], unconfirmed: number[][], confirmed: number[][], isLater?: boolean]
  >([
    ["another order holds it", [order(1, "-9")], [], without, without],
    ["which is cancelled", [order(1, "-9")], [cancelOther], whole, [[1], [2, 3]]],
    ["which is moved away", [order(1, "-9")], [moveAway], whole, [[1], [2, 3]]],
    ["or loses it", [order(1, "-9")], [takeOutOfOther], whole, [[1], [2, 3]]],
    ["which is restored", [order(1, "-9")], [cancelOther, "plan", restoreOther], without, without],
    ["which comes back", [order(1, "-9")], [moveAway, "plan", moveBack], without, without],
    ["which was cancelled before", [order(1, "-9"), cancelOther], [restoreOther], without, whole],
    ["which gets it later", [order(5, "-9")], [tickInOther], without, whole],
    ["which is confirmed", [order(1, "-9")], [confirmed(ofOther)], without, without],
    ["its own order is moved far away", [], [bringLater], whole, whole],
    ["it is put on renewal", [untick(2)], [tick(2)], whole, [[2], [1, 3]]],
    ["it is taken out by hand", [], [takeOut(1)], without, without],
    ["until it is put on renewal anew", [], [takeOut(1), untick(1), tick(1)], whole, [[1], [2, 3]]],
    ["also where it was no longer on it by then", [], [untick(1), takeOut(1), tick(1)], whole, [[1], [2, 3]]],
    ["and ticked again, whatever another brings", [], [takeOut(1), tickAgain, order(1, "-9")], whole, whole],
    ["and all else comes with another", [untick(2)], [takeOut(1), order(3, "-9")], [], [[3]]],
    ["the renewal is cancelled", [], [cancel], [], [], true],
    ["and restored", [], [cancel, order(1, "-9"), "plan", restore], without, whole],
  ])("%s", async (_what, before, after, unconfirmed, confirmed, isLater = false) => {
    // Runs the case twice, the second time with the confirmation right after the order is made and
    // before the steps in "after".
    for (const [steps, planned] of [
      [[], unconfirmed],
      [[confirm], confirmed],
    ] as const) {
      await engine.try(async ({ database: { query } }) => {
        // The job runs twice at the end: the second run must neither add an order nor change one.
        await take(query, [...before, "plan", ...steps, ...after, "plan", "plan"]);
        expect(await readPlanned(query)).toEqual(planned);
        // Asked for Max, though the steps here set the schedule on Mia's row. The next renewal
        // lies after due only where the planned one was cancelled and stays so.
        const [next] = await query(
          `select patient_next_renewal_date(p) > ${due} as "isLater" from patient p where uid = 'max'`,
        );
        expect(next).toEqual({ isLater });
      });
    }
  });
});

// Place, packs and day are each judged alone: changing one of them on the order must not stop the
// others from following.
test("until it is confirmed, the planned order follows place, packs and day, but for what was changed on it", async () => {
  await engine.try(async ({ database: { query } }) => {
    await query("insert into address (id, patient_uid, postcode) values (2, 'mia', 'H2X'), (3, 'mia', 'H2X')");
    const read = async () => {
      // Looks at the line of medication 2 and gives the arrival as days from due, so that the
      // expected numbers don't depend on today.
      const [row] = await query(
        `select address_id as place, planned_arrival_date - ${due} as day, l.packaging, l.schedule
         from "order" o join order_line_item l on order_id = o.id and medication_id = 2 where renewal_schedule is not null`,
      );
      return row;
    };
    const move = (id: number) => `update patient set default_address_id = ${id} where uid = 'mia'`;
    const pack = (time: string) => `update medication set packaging = 'DOSE', schedule = '["${time}"]' where id = 2`;
    const begin = (later: number) => `update patient set auto_renew_start_date = ${due} + ${later} where uid = 'mia'`;
    // All three change after the order was made. The start moves to due plus 7 and the first
    // arrival is two days early, which makes day 5.
    await take(query, ["plan", move(2), pack("LUNCH"), begin(7), "plan"]);
    expect(await read()).toEqual({ place: 2, day: 5, packaging: "DOSE", schedule: ["LUNCH"] });

    // Now the order itself is changed, in all three respects, and the patient's own settings
    // change after that.
    await query(`update "order" set address_id = 3, planned_arrival_date = ${due} where renewal_schedule is not null`);
    await query(`update order_line_item set packaging = 'BOTTLE' where ${ofPlanned}`);
    await take(query, [move(1), pack("DINNER"), begin(0), "plan"]);
    // Nothing follows any more: the day stays 0 rather than becoming -2. The packaging was changed
    // by hand, and the line keeps its LUNCH with it, though only the packaging was touched.
    expect(await read()).toEqual({ place: 3, day: 0, packaging: "BOTTLE", schedule: ["LUNCH"] });
    // Whatever becomes of the address.
    await query(
      `update "order" set address_id = 1, planned_arrival_date = ${due} + 14 where renewal_schedule is not null`,
    );
    // Address 1 is the patient's default at this point, so the order counts as following again and
    // moves along to 2. There is no "plan" here: the database does this by itself.
    await take(query, [move(2)]);
    expect(await read()).toMatchObject({ place: 2, day: 14 });
    // A day chosen for one renewal says nothing about another: the next would come weeks too late.
    await take(query, [begin(56), "plan"]);
    // The day chosen by hand was 14. The new start gives about 56 minus 2, and the bound is loose
    // because the arrival may shift to a day with delivery.
    expect((await read())?.day).toBeGreaterThan(40);

    // From here on the order is confirmed, so neither the new address nor the unticked medication
    // may change what it says.
    await query(`update "order" set status = 'CONFIRMED', address_id = 1 where renewal_schedule is not null`);
    await take(query, [move(2), untick(2), "plan"]);
    expect(await read()).toMatchObject({ place: 1, packaging: "BOTTLE" });
  });
});

test("only whom a change concerns is looked at", async () => {
  await engine.try(async ({ database: { query } }) => {
    const planFor = async (uid: string) => {
      // The third argument limits the job to these patients.
      await automaticRenewals.work(query, {} as BackEnd, [uid]);
      return (await query(`select from "order" where renewal_of is not null`)).length;
    };
    // Ben has to come first: the count covers the renewal orders of everybody, so 0 shows that a
    // run for him leaves Mia alone.
    expect([await planFor("ben"), await planFor("mia")]).toEqual([0, 1]);
  });
});

test("only the first renewal that was chosen arrives two days early, and none on a day without delivery", async () => {
  await engine.try(async ({ database: { query } }) => {
    // Gives how many days before the renewal date its order arrives.
    const read = async (day: string) => {
      const [row] = await query<{ early: number }>(
        `select ${day} - renewal_arrival(p, ${day}) as early from patient p where uid = 'mia'`,
      );
      return row!.early;
    };
    expect(await read(due)).toBe(2);
    await query("update patient set renewal_schedule = 'F28_S1' where uid = 'mia'");
    // The start date stays when the schedule changes, so due is still the first renewal and comes
    // two days early. The day two days before due is not, and as a delivery day it isn't moved at
    // all.
    expect([await read(due), await read(`(${due} - 2)`)]).toEqual([2, 0]);
    // Seven days in a row around the next renewal, 28 days on, cover each day of the week. At
    // least one has no delivery, so its arrival must be moved forward.
    const [{ days }] = (await query(
      `select array_agg(day::date - renewal_arrival(p, day::date)) as days
       from patient p, generate_series(${due} + 26, ${due} + 32, '1 day') day where uid = 'mia'`,
    )) as [{ days: number[] }];
    expect(Math.max(...days)).toBeGreaterThan(0);
  });
});

// The same rule exists in SQL and in TypeScript, and the two must agree on each day of a hundred
// years.
test("the back end knows the holidays of the calendars", async () => {
  const days = await engine.database.query<{ day: string; isHoliday: boolean }>(
    `select day::date, is_holiday(day::date) as "isHoliday" from generate_series(date '2026-01-01', '2126-01-01', '1 day') day`,
  );
  // Without a zone the time is read as local, so the date keeps its day; a bare date would be read
  // as UTC and could fall on the day before. The days on which both disagree are what a failure
  // prints.
  expect(days.filter(({ day, isHoliday }) => isQuebecHoliday(new Date(`${day}T00:00`)) !== isHoliday)).toEqual([]);
});
