import { useRef, useState } from "react";
import { useAsyncAction } from "./useAsyncAction";

export type RunAction = ReturnType<typeof useAsyncAction>;

/** `useAsyncAction` for a button: it also tells whether the action runs, and takes no second press meanwhile. */
export function useRunningAction() {
  const runAction = useAsyncAction();
  const isBusy = useRef(false);
  const [isRunning, setIsRunning] = useState(false);

  const runOnce: RunAction = async (action, options) => {
    if (isBusy.current) return false;
    isBusy.current = true;
    setIsRunning(true);
    try {
      return await runAction(action, options);
    } finally {
      isBusy.current = false;
      setIsRunning(false);
    }
  };

  return { runAction: runOnce, isRunning };
}
