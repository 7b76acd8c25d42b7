import { useEffect, useEffectEvent } from "react";
import { useLocation } from "react-router-dom";
import { notePage, type UnsavedForm, watchForm } from "./unsavedForms";

/** The form is asked before its page is left. `AskBeforeLeaving` has the question that most forms ask. */
export function useUnsavedForm({ isUnsaved, ask }: UnsavedForm) {
  const { key } = useLocation();
  const answer = useEffectEvent(isUnsaved);
  const handleWayOut = useEffectEvent(ask);

  useEffect(() => watchForm({ isUnsaved: () => answer(), ask: (goOn) => handleWayOut(goOn) }), []);
  // Each address has a place of its own in the browser's history.
  useEffect(notePage, [key]);
}
