import { createContext, type RefObject, useRef } from "react";

/** Asks when something would be lost, and answers whether it does. After a yes it goes on. */
export type Guard = (goOn: () => void) => boolean;

/** Where a form leaves its question for the window or the box around it. */
export const FrameGuardContext = createContext<RefObject<Guard | undefined> | undefined>(undefined);

/** How a frame closes by the Escape key, a press elsewhere or the back button: the form in it may ask first. */
export function useGuardedClosing() {
  const guard = useRef<Guard>(undefined);
  /** Answers whether the frame has closed. One that can't be closed doesn't ask. */
  const leave = (close?: () => unknown) => close !== undefined && !guard.current?.(close) && close() !== false;
  return { guard, leave };
}
