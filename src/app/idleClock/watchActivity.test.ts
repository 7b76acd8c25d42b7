import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { isLongGone, timeToReturn } from "@/core/session/lastActivity";
import { type Presence, watchActivity } from "./watchActivity";

const minute = 60_000;
const delay = 15 * minute;

/** Two tabs of one person; a message reaches every tab but the one that sent it. */
const channels = new Set<Channel>();
/**
 * Delivers at once, within `postMessage`, so a test can check the other tabs right after an event.
 */
class Channel extends EventTarget {
  constructor() {
    super();
    channels.add(this);
  }
  postMessage(data: string) {
    for (const other of channels) if (other !== this) other.dispatchEvent(new MessageEvent("message", { data }));
  }
  close() {
    channels.delete(this);
  }
}

function openTab(uid = "ada", authTime = Date.now()) {
  const page = Object.assign(new EventTarget(), { hidden: false });
  const states: (Presence | "late")[] = [];
  // The watcher binds its listeners to whatever `document` is when it starts, so this comes first.
  // Stopping also goes through the current global: close a tab before opening the next, or its
  // listeners stay.
  vi.stubGlobal("document", page);
  const close = watchActivity({
    staff: { uid, authTime },
    delay,
    onChange: (presence) => states.push(presence),
    // Comes after the change to "gone", so a late end reads "gone", "late" and an ordinary one
    // just "gone".
    onGone: (isLate) => isLate && states.push("late"),
  });
  // A Set keeps the order of insertion, so the last channel is the one this tab has just opened.
  const channel = [...channels].at(-1)!;
  return {
    states,
    close,
    use: () => page.dispatchEvent(new Event("keydown")),
    // Cuts the tab off from the others' messages; `hear` still reaches its channel directly.
    sleep: () => channels.delete(channel),
    hear: (event: string) => channel.dispatchEvent(new MessageEvent("message", { data: `${uid}:${event}` })),
  };
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("BroadcastChannel", Channel);
  const entries = new Map<string, string>();
  const localStorage = { getItem: (key: string) => entries.get(key), setItem: entries.set.bind(entries) };
  vi.stubGlobal("window", { localStorage });
});
// Tabs left open would otherwise hear the messages of the next test.
afterEach(() => channels.clear());

test("whoever works in one tab keeps the other, and warnings end in all of them", () => {
  const [one, other, stranger] = [openTab(), openTab(), openTab("bob")];
  vi.advanceTimersByTime(10 * minute);
  one.use();
  vi.advanceTimersByTime(10 * minute);
  expect(other.states).toEqual([]);
  expect(stranger.states).toEqual(["warned", "gone"]);

  // This makes 25 minutes and one second. The last use was at 10, so the warning began at 25 and
  // there is still time to return.
  vi.advanceTimersByTime(5 * minute + 1000);
  other.use();
  vi.advanceTimersByTime(timeToReturn);
  expect([one.states, other.states]).toEqual([
    ["warned", "here"],
    ["warned", "here"],
  ]);
  vi.advanceTimersByTime(16 * minute);
  // Comes too late: once a tab is gone, a use changes nothing.
  other.use();
  expect(one.states).toEqual(["warned", "here", "warned", "gone"]);
});

test.each([
  ["a movement", (tab: ReturnType<typeof openTab>) => tab.use()],
  ["the clock itself", () => vi.advanceTimersByTime(delay)],
])("a computer that slept through the warning doesn't let the next person in: %s comes first", (_, wake) => {
  const [one, other] = [openTab(), openTab()];
  // Moves the date without running any timer, as in a computer that sleeps. The last activity is
  // now an hour old, so "warned" is skipped.
  vi.setSystemTime(Date.now() + 60 * minute);
  wake(one);
  one.use();
  expect([one.states, other.states]).toEqual([
    ["gone", "late"],
    ["gone", "late"],
  ]);
});

test.each([
  ["its own clock", () => {}],
  ["a movement", (tab: ReturnType<typeof openTab>) => tab.use()],
  ["an old warning", (tab: ReturnType<typeof openTab>) => tab.hear("idle")],
  ["an old farewell", (tab: ReturnType<typeof openTab>) => tab.hear("gone")],
])("a tab that the browser froze signs nobody out who works in another: %s comes first", (_, wake) => {
  const [one, frozen] = [openTab(), openTab()];
  frozen.sleep();
  // Twelve steps of five minutes. `one` stores its use each time, while the frozen tab still
  // believes in an activity an hour old.
  for (let passed = 0; passed < 60; passed += 5) {
    vi.setSystemTime(Date.now() + 5 * minute);
    one.use();
  }
  wake(frozen);
  for (let round = 0; round < 2; round += 1) {
    // One second short of the delay, so `one` is never warned. The frozen tab hears nothing of its
    // use and has to find it in the storage.
    vi.advanceTimersByTime(delay - 1000);
    one.use();
  }
  expect([one.states, frozen.states]).toEqual([[], []]);
});

test("whoever works on after the device's clock was set back isn't warned", () => {
  const tab = openTab();
  vi.setSystemTime(Date.now() - 60 * minute);
  vi.advanceTimersByTime(10 * minute);
  // The last activity now lies 50 minutes in the future. The use must count all the same, or the
  // first timer would warn at 15 of these 20 minutes.
  tab.use();
  vi.advanceTimersByTime(10 * minute);
  expect(tab.states).toEqual([]);
});

test("a page that is opened the next morning knows when somebody was last here, unless they have just signed in", () => {
  const authTime = Date.now();
  const evening = openTab("ada", authTime);
  vi.advanceTimersByTime(minute);
  evening.use();
  evening.close();
  // Exactly the delay since the last use, which isn't long gone yet: the time to return comes on
  // top.
  vi.setSystemTime(Date.now() + delay);
  expect(isLongGone({ uid: "ada", authTime }, delay)).toBe(false);
  vi.setSystemTime(Date.now() + 2 * timeToReturn);
  expect(isLongGone({ uid: "bob", authTime }, delay)).toBe(false);
  expect(openTab("ada", authTime).states).toEqual(["gone", "late"]);

  const morning = Date.now();
  expect(openTab("ada", morning).states).toEqual([]);
  // The tab of the evening before keeps its own sign-in.
  expect(isLongGone({ uid: "ada", authTime }, delay)).toBe(false);
  // Somebody has set the clock back.
  vi.setSystemTime(morning - 60 * minute);
  expect(isLongGone({ uid: "ada", authTime: morning }, delay)).toBe(false);
});
