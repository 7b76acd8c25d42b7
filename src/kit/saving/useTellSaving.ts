import { createContext, use, useLayoutEffect } from "react";

/** How the buttons of a step tell the form around them that it is being saved. */
export const TellSavingContext = createContext<((isSaving: boolean) => void) | undefined>(undefined);

export function useTellSaving(isSaving: boolean) {
  const tell = use(TellSavingContext);
  useLayoutEffect(() => {
    if (!isSaving) return;
    tell?.(true);
    return () => tell?.(false);
  }, [tell, isSaving]);
}
