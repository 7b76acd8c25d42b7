import { useEffect, useEffectEvent } from "react";
import { sleep } from "@/core/utilities/sleep";

type Save = () => Promise<unknown>;

const saves = new Set<Save>();
/** Held by each tab that still saves. */
const lock = "last-saves";

/**
 * Saves what somebody has begun here before they are signed out because nobody seems to be at the desk. They may come back in
 * time and go on. What fails is tried again as long as there is time; `save` does nothing when nothing has changed.
 */
export function useLastSave(save: Save) {
  const saveNow = useEffectEvent(save);
  useEffect(() => {
    const own = () => saveNow();
    saves.add(own);
    return () => {
      saves.delete(own);
    };
  }, []);
}

/** `isNeeded`: nobody has come back so far. */
export async function runLastSaves(isNeeded: () => boolean) {
  if (saves.size === 0) return;
  const saveToTheEnd = async (save: Save) => {
    while (isNeeded()) {
      try {
        return await save();
      } catch {
        await sleep(2_000);
      }
    }
  };
  const saveAll = () => Promise.all([...saves].map(saveToTheEnd));
  // A browser that keeps nothing refuses the lock.
  await navigator.locks.request(lock, { mode: "shared" }, saveAll).catch(saveAll);
}

/** Until every tab of this browser has saved, or `longest` milliseconds have passed. */
export async function waitForLastSaves(longest: number) {
  // The others have only just heard of it.
  await sleep(300);
  await navigator.locks.request(lock, { signal: AbortSignal.timeout(longest) }, () => {}).catch(() => {});
}
