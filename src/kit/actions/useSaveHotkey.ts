import { useEffect, useEffectEvent } from "react";

/** Saves by the keys that people save with everywhere, also from within a field. Answers what they are called. */
export function useSaveHotkey(save: () => void) {
  const isMac = navigator.userAgent.includes("Mac");

  const handleKeyDown = useEffectEvent((event: KeyboardEvent) => {
    const isPressed = (isMac ? event.metaKey : event.ctrlKey) && !event.altKey && !event.shiftKey;
    if (!isPressed || event.key.toLowerCase() !== "s") return;
    // The browser would save the page.
    event.preventDefault();
    if (!event.repeat) save();
  });

  useEffect(() => {
    const listen = (event: KeyboardEvent) => handleKeyDown(event);
    // On the way down: a modal keeps its keys from what lies below it.
    document.addEventListener("keydown", listen, true);
    return () => document.removeEventListener("keydown", listen, true);
  }, []);

  return isMac ? "⌘+s" : "ctrl+s";
}
