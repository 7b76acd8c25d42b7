import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { timeToReturn, watchActivity } from "./watchActivity";

const minute = 60_000;

/** Two tabs of one person; a message reaches every tab but the one that sent it. */
const channels = new Set<Channel>();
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

function openTab(uid = "ada") {
  const page = Object.assign(new EventTarget(), { hidden: false });
  const states: (boolean | "left")[] = [];
  vi.stubGlobal("document", page);
  const close = watchActivity({
    uid,
    delay: 15 * minute,
    onChange: (isIdle) => states.push(isIdle),
    onLeave: () => states.push("left"),
  });
  return {
    states,
    close,
    use: () => {
      vi.stubGlobal("document", page);
      page.dispatchEvent(new Event("keydown"));
    },
  };
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("BroadcastChannel", Channel);
});
afterEach(() => channels.clear());

test("whoever works in one tab keeps the other, and warnings end in all of them", () => {
  const [one, other, stranger] = [openTab(), openTab(), openTab("bob")];
  vi.advanceTimersByTime(10 * minute);
  one.use();
  vi.advanceTimersByTime(10 * minute);
  expect(other.states).toEqual([]);
  expect(stranger.states).toEqual([true, "left"]);

  vi.advanceTimersByTime(5 * minute + 1000);
  other.use();
  vi.advanceTimersByTime(timeToReturn);
  expect([one.states, other.states]).toEqual([
    [true, false],
    [true, false],
  ]);
  vi.advanceTimersByTime(16 * minute);
  expect(one.states).toEqual([true, false, true, "left"]);
});

test("a computer that slept through the warning does not let the next person in", () => {
  const tab = openTab();
  vi.setSystemTime(Date.now() + 60 * minute);
  tab.use();
  expect(tab.states).toEqual(["left"]);
});
