import { type ReactNode, useRef } from "react";
import { toastList } from "./toasts";
import { useToast } from "./useToast";

/** Says that something failed, until it is tried again: what is tried again has not failed yet. */
export function useFailureToast() {
  const { showError } = useToast();
  const shown = useRef<number>(undefined);

  return {
    showFailure: (content: ReactNode) => {
      shown.current = showError(content);
    },
    clearFailure: () => {
      if (shown.current) toastList.remove(shown.current);
    },
  };
}
