/** How long somebody can still turn back once they have been warned. */
export const timeToReturn = 5_000;

/** One look at the clock is enough for a whole movement of the pointer. */
const pauseBetweenLooks = 500;

const activities = ["pointermove", "pointerdown", "keydown", "wheel", "touchmove", "scroll", "visibilitychange"];

interface WatchActivityOptions {
  uid: string;
  /** In milliseconds. */
  delay: number;
  onChange: (isIdle: boolean) => void;
  /** The time to return has passed, even if nobody could see the warning. */
  onLeave: () => void;
}

/**
 * Follows whether somebody still works here, in all open tabs of theirs together: one that is used keeps the others
 * awake. Returns how to stop.
 */
export function watchActivity({ uid, delay, onChange, onLeave }: WatchActivityOptions) {
  const channel = new BroadcastChannel("sessionState");
  const post = (event: "idle" | "active" | "action") => channel.postMessage(`${uid}:${event}`);
  let latest = Date.now();
  let isIdle = false;
  let timer: ReturnType<typeof setTimeout>;

  const goIdle = () => {
    isIdle = true;
    clearTimeout(timer);
    timer = setTimeout(onLeave, timeToReturn);
    onChange(true);
  };
  const restart = () => {
    latest = Date.now();
    clearTimeout(timer);
    timer = setTimeout(() => {
      goIdle();
      post("idle");
    }, delay);
    if (!isIdle) return;
    isIdle = false;
    onChange(false);
  };

  const handleActivity = () => {
    if (document.hidden) return;
    const pause = Date.now() - latest;
    // Timers stand still in a computer that sleeps, and somebody else may have woken it.
    if (pause > delay + timeToReturn) return onLeave();
    if (pause < pauseBetweenLooks && !isIdle) return;
    const event = isIdle ? "active" : "action";
    restart();
    post(event);
  };
  const handleMessage = ({ data }: MessageEvent<string>) => {
    if (data === `${uid}:idle`) goIdle();
    else if (data === `${uid}:active` || data === `${uid}:action`) restart();
  };

  restart();
  channel.addEventListener("message", handleMessage);
  for (const name of activities) document.addEventListener(name, handleActivity, { capture: true, passive: true });
  return () => {
    clearTimeout(timer);
    channel.close();
    for (const name of activities) document.removeEventListener(name, handleActivity, { capture: true });
  };
}
