import { useEffect } from "react";

/** Once a click has closed a window or a box, the second click of a double click presses nothing on the page below. */
export function useLastClick() {
  useEffect(() => ignoreSecondClick, []);
}

/** Until the next press that begins anew. */
function ignoreSecondClick() {
  const ending = new AbortController();
  const ignore = (event: MouseEvent) => {
    if (event.detail < 2) return ending.abort();
    event.preventDefault();
    event.stopPropagation();
  };
  document.addEventListener("mousedown", ignore, { capture: true, signal: ending.signal });
  document.addEventListener("click", ignore, { capture: true, signal: ending.signal });
}
