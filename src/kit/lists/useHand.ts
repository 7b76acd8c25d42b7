import { type SyntheticEvent, useEffect, useRef, useState } from "react";

/**
 * Whether somebody's hand is over a list: the mouse, moving or not, or the finger that has touched it last. What opens from
 * inside the list belongs to it. `scrolls` changes whenever they scroll it: nobody aims then.
 */
export function useHand() {
  const [isOver, setIsOver] = useState(false);
  const [scrolls, setScrolls] = useState(0);
  const ownEvent = useRef<Event>(undefined);

  useEffect(() => {
    // The list has noted the event by now, be it in what opens from it somewhere else on the page.
    const handleOver = (event: Event) => {
      // A message may come to lie between the hand and the list, and goes again.
      if (!(event.target as Element).closest("[role=alert], [role=status]")) setIsOver(event === ownEvent.current);
    };
    const handleLeave = ({ pointerType }: PointerEvent) => pointerType === "mouse" && setIsOver(false);
    const page = document.documentElement;
    document.addEventListener("pointerover", handleOver);
    page.addEventListener("pointerleave", handleLeave);
    return () => {
      document.removeEventListener("pointerover", handleOver);
      page.removeEventListener("pointerleave", handleLeave);
    };
  }, []);

  // Not `scroll`, which a page that only grows sends as well: a hand turns the wheel, or the browser takes its touch over.
  const noteScroll = ({ target, currentTarget }: SyntheticEvent) => {
    if (currentTarget.contains(target as Node)) setScrolls((count) => count + 1);
  };
  const handEvents = {
    onPointerOver: ({ nativeEvent }: SyntheticEvent) => {
      ownEvent.current = nativeEvent;
    },
    onPointerCancel: noteScroll,
    onWheel: noteScroll,
  };
  return { isOver, scrolls, handEvents };
}
