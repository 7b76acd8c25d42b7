import { createContext, useContext, useEffect, useEffectEvent } from "react";

type Watch = (listener: (isInFront: boolean) => void) => () => void;

/** Tells a listener at once whether the page is in front, and each time that this changes; returns how to stop. */
export const PageEntryContext = createContext<Watch>((listener) => {
  // Pages outside of a stack are never left behind.
  listener(true);
  return () => {};
});

/** Calls back each time the page comes to the front, the first time included, and when it is left: it stays mounted then. */
export function usePageEntry(onEnter: () => void, onLeave?: () => void) {
  const watchPage = useContext(PageEntryContext);
  const follow = useEffectEvent((isInFront: boolean) => (isInFront ? onEnter() : onLeave?.()));

  useEffect(() => watchPage((isInFront) => follow(isInFront)), [watchPage]);
}
