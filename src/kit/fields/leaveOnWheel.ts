import type { WheelEvent } from "react";

/** For a number field: while it has the focus, the wheel counts its number up or down under whoever only scrolls the page. */
export function leaveOnWheel(event: WheelEvent<HTMLInputElement>) {
  event.currentTarget.blur();
}
