import { joinTabs } from "@/core/session/joinTabs";
import { isLongGone, noteActivity, readLastActivity, type Staff, timeToReturn } from "@/core/session/lastActivity";

/** One look at the clock is enough for a whole movement of the pointer. */
const pauseBetweenLooks = 500;

/** Not "scroll": pages also do that by themselves when something new comes. */
const activities = ["pointermove", "pointerdown", "keydown", "wheel", "touchmove", "visibilitychange"];

/** Once they are gone nothing turns it back. */
export type Presence = "here" | "warned" | "gone";

interface WatchActivityOptions {
  staff: Staff;
  /** In milliseconds. */
  delay: number;
  onChange: (presence: Presence) => void;
  /** The time to return has passed. `isLate`: long ago, in a computer that slept or before this page was opened. */
  onGone: (isLate: boolean) => void;
}

/**
 * Follows whether somebody still works here, in all open tabs of theirs together: one that is used keeps the others
 * awake. Returns how to stop.
 */
export function watchActivity({ staff, delay, onChange, onGone }: WatchActivityOptions) {
  const tabs = joinTabs(staff.uid, (event) => {
    if (presence === "gone") return;
    if (event === "active" || event === "action") restart();
    else if (event === "idle" && !catchUp()) warn();
    else if (event === "gone" && !catchUp()) leave();
  });
  let latest = isLongGone(staff, delay) ? 0 : Date.now();
  let presence: Presence = "here";
  let timer: ReturnType<typeof setTimeout>;

  const change = (next: Presence) => {
    if (next === presence) return;
    presence = next;
    onChange(next);
  };
  // Timers stand still in a computer that sleeps, and somebody else may have woken it.
  const isLate = () => Date.now() - latest > delay + timeToReturn + pauseBetweenLooks;

  const restart = (time = Date.now()) => {
    latest = time;
    clearTimeout(timer);
    timer = setTimeout(
      () => {
        if (catchUp()) return;
        if (isLate()) return leave();
        warn();
        tabs.tell("idle");
      },
      time + delay - Date.now(),
    );
    change("here");
  };
  /** A tab that the browser froze hears late, and in any order, that its person has gone on working in the others. */
  const catchUp = () => {
    const time = readLastActivity(staff.uid);
    const isNews = time > latest && time <= Date.now() && Date.now() - time < delay;
    if (isNews) restart(time);
    return isNews;
  };
  const warn = () => {
    clearTimeout(timer);
    timer = setTimeout(() => catchUp() || leave(), timeToReturn);
    change("warned");
  };
  const leave = () => {
    if (presence === "gone") return;
    clearTimeout(timer);
    change("gone");
    tabs.tell("gone");
    onGone(isLate());
  };

  const handleActivity = (event: Event) => {
    if (document.hidden || presence === "gone") return;
    if (presence === "warned" && event.type === "keydown") {
      // Whoever presses it only wants to stay.
      event.preventDefault();
      event.stopImmediatePropagation();
    }
    if (isLate() && !catchUp()) return leave();
    if (Math.abs(Date.now() - latest) < pauseBetweenLooks && presence === "here") return;
    tabs.tell(presence === "warned" ? "active" : "action");
    noteActivity(staff);
    restart();
  };

  if (latest === 0) leave();
  else {
    noteActivity(staff);
    restart();
  }
  for (const name of activities) {
    document.addEventListener(name, handleActivity, { capture: true, passive: name !== "keydown" });
  }
  return () => {
    clearTimeout(timer);
    tabs.leave();
    for (const name of activities) document.removeEventListener(name, handleActivity, { capture: true });
  };
}
