/*
 * Checks how a changed record is saved without overwriting what others did meanwhile.
 * `findRecordChange` picks the columns to send and the conditions for writing them, and
 * `saveChange` sends them and judges a missing or lost answer by reading the record again.
 * `saveInTurn` queues the saves of one record, so that each begins from the result of the one
 * before.
 */
import { expect, test } from "vitest";
import { sleep } from "@/core/utilities/sleep";
import { ChangedMeanwhile } from "./ChangedMeanwhile";
import { findListChange } from "./findListChange";
import { findRecordChange } from "./recordChange";
import { saveChange } from "./saveChange";
import { saveInTurn } from "./saveInTurn";

const order = {
  id: 1,
  note: null as string | null,
  phone: "514-555-0123",
  isUrgent: false,
  type: "STANDARD",
  address: 4 as number | null,
  locker: null as string | null,
  times: ["NOON"],
  terms: { from: 1, to: 2 },
};
/**
 * The record may stand as it was or already as wanted, so a save that is sent twice still finds
 * its row.
 */
const wasOrIs = (before: object, after: object) => ({ _or: [before, after] });
/**
 * Null needs a condition of its own, since in SQL nothing equals null.
 */
const wasEmpty = { _is_null: true };

// After its name, a row gives the wanted values, the columns to be sent and their conditions;
// undefined columns mean there is nothing to save. In the row about what belongs together the
// address stays 4 but is sent with type and locker, while the empty note counts as the null it
// was.
test.each<[string, Record<string, unknown>, object | undefined, object[]?]>([
  ["nothing", { note: null, address: 4, times: ["NOON"] }, undefined],
  ["an empty text where there was none", { note: "" }, undefined],
  ["an object written in another order", { terms: { to: 2, from: 1 } }, undefined],
  ["what the form doesn't ask for", { note: undefined }, undefined],
  ["a number written otherwise", { phone: "+15145550123" }, undefined],
  [
    "a text",
    { note: "Ring twice", address: 4 },
    { note: "Ring twice" },
    [wasOrIs({ note: wasEmpty }, { note: { _eq: "Ring twice" } })],
  ],
  [
    "an answer",
    { isUrgent: null },
    { isUrgent: null },
    [wasOrIs({ isUrgent: { _eq: false } }, { isUrgent: wasEmpty })],
  ],
  [
    "a part of what belongs together",
    { note: "", type: "PICK_UP", address: 4, locker: "a" },
    { type: "PICK_UP", address: 4, locker: "a" },
    [
      wasOrIs(
        { type: { _eq: "STANDARD" }, address: { _eq: 4 }, locker: wasEmpty },
        { type: { _eq: "PICK_UP" }, address: { _eq: 4 }, locker: { _eq: "a" } },
      ),
    ],
  ],
  ["what no condition compares", { times: [] }, { times: [] }, []],
])(
  "of %s a save sends only what was changed, while it stands as it was or as it shall be",
  (_, wanted, set, unchanged) => {
    // `untouched` holds the phone as the form writes it when nobody changed it, so "+15145550123"
    // is no change from "514-555-0123". An `incomparable` column is sent without a condition.
    const change = findRecordChange<object, Record<string, unknown>>({
      begun: order,
      wanted,
      untouched: { phone: "+15145550123" },
      together: [["type", "address", "locker"]],
      incomparable: ["times"],
    });
    expect(change && { set: change.set, unchanged: change.unchanged }).toEqual(set && { set, unchanged });
  },
);

const file = { name: "Roy", times: ["NOON"], updated: 1 };

// `answers` are what sending gives, in turn: an error is thrown, and null means no row was
// changed. `now` is what reading again finds. After a null, the name "Rey" is somebody else's
// change, "Ray" means the save had arrived before, and "Roy" that nothing was written.
test.each<[string, { wanted: object; answers: (object | null)[]; now?: object | null }, unknown]>([
  ["a save begins the next one", { wanted: { name: "Ray" }, answers: [{ updated: 2 }] }, { ...file, name: "Ray" }],
  ["nothing changed, nothing sent", { wanted: { name: "Roy" }, answers: [] }, file],
  [
    "somebody else was faster",
    { wanted: { name: "Ray" }, answers: [null], now: { ...file, name: "Rey" } },
    new ChangedMeanwhile(),
  ],
  ["the record is gone", { wanted: { name: "Ray" }, answers: [null], now: null }, new ChangedMeanwhile()],
  [
    "nobody else did anything",
    { wanted: { name: "Ray" }, answers: [null], now: file },
    new Error("The record wasn't changed"),
  ],
  [
    "somebody else changed what only reading compares",
    { wanted: { times: [] }, answers: [], now: { ...file, times: ["NIGHT"] } },
    new ChangedMeanwhile(),
  ],
  [
    "a change whose answer got lost",
    { wanted: { name: "Ray" }, answers: [new Error("Offline")], now: { ...file, name: "Ray" } },
    { ...file, name: "Ray" },
  ],
  [
    "a change that no longer finds its row when it is sent again",
    { wanted: { name: "Ray" }, answers: [null], now: { ...file, name: "Ray" } },
    { ...file, name: "Ray" },
  ],
  [
    "a change that never arrived",
    { wanted: { name: "Ray" }, answers: [new Error("Offline")], now: file },
    new Error("Offline"),
  ],
  [
    "another try after an answer that got lost",
    { wanted: { times: [] }, answers: [{}], now: { ...file, times: [] } },
    { ...file, times: [] },
  ],
])("%s", async (_, { wanted, answers, now }, expected) => {
  const saving = saveChange<object, Record<string, unknown>>({
    begun: file,
    wanted: wanted as Record<string, unknown>,
    incomparable: ["times"],
    send: async () => {
      const answer = answers.shift();
      if (answer instanceof Error) throw answer;
      return answer;
    },
    readAgain: async () => now,
  });
  if (expected instanceof Error) await expect(saving).rejects.toThrow(expected.message);
  else expect(await saving).toEqual(expected);
  // The prepared answers must have been used up: the last row expects sending even though the
  // record already reads as wanted.
  expect(answers).toEqual([]);
});

test("of a list only what somebody added and took away counts", () => {
  // What has no id is its own key, so `typed` counts as added beside id 3. Id 2 is in both lists
  // and appears in neither result.
  const keyOf = (item: object) => ("id" in item ? item.id : item);
  const typed = { value: "Kiwi" };
  expect(findListChange([{ id: 1 }, { id: 2 }], [{ id: 2 }, { id: 3 }, typed], keyOf)).toEqual({
    added: [{ id: 3 }, typed],
    removed: [{ id: 1 }],
  });
});

test("saves of one record go one after the other, each from what the one before has stored", async () => {
  const shown = { id: 1, times: ["BREAKFAST"], packaging: "DOSE" };
  const stored: object[] = [];
  // `stored` notes what a save began from, not what it wrote. The first save waits 20
  // milliseconds, so without a queue the others would overtake it.
  const save = (record: typeof shown, change: Partial<typeof shown>, delay = 0) =>
    saveInTurn("medication 1", record, async (begun) => {
      await sleep(delay);
      if (change.packaging === "NONE") throw new Error("Offline");
      stored.push(begun);
      return { ...begun, ...change };
    });

  // The page shows the first choice before it is stored.
  await Promise.all([
    save(shown, { times: ["BREAKFAST", "DINNER"] }, 20),
    save({ ...shown, times: ["BREAKFAST", "DINNER"] }, { times: ["DINNER"] }),
    save(shown, { packaging: "BOTTLE" }),
  ]);
  // The third save was handed `shown` but begins with DINNER alone, the result of the second.
  expect(stored).toEqual([shown, { ...shown, times: ["BREAKFAST", "DINNER"] }, { ...shown, times: ["DINNER"] }]);

  // The second save waits behind one that fails and is rejected too, without running: `stored`
  // stays at three.
  const lost = [save(shown, { packaging: "NONE" }, 5), save(shown, { packaging: "DOSE" })];
  expect((await Promise.allSettled(lost)).map(({ status }) => status)).toEqual(["rejected", "rejected"]);
  expect(stored).toHaveLength(3);

  // Who is still handed the record as it was goes on from the last save.
  expect(await save(shown, {})).toEqual({ ...shown, times: ["DINNER"], packaging: "BOTTLE" });
});
