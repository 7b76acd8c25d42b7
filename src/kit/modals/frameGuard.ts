import { createContext, type RefObject, useRef } from "react";

/** Asks when something would be lost, and answers whether it does. A yes goes on. */
export type Guard = (goOn: () => void) => boolean;

/** Where a form leaves its question for the window or the box around it. */
export const FrameGuardContext = createContext<RefObject<Guard | undefined>>({ current: undefined });

/** How a frame closes by the Escape key, a press elsewhere or the back button: the form in it may ask first. */
export function useGuardedClose(onClose?: () => unknown) {
  const guard = useRef<Guard>(undefined);
  /** Answers whether the frame has closed. */
  const close = () => Boolean(onClose) && !guard.current?.(onClose!) && onClose!() !== false;
  return { guard, close };
}
