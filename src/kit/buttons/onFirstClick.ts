import type { MouseEvent } from "react";

/** In milliseconds. The browser takes the clicks of a slow hand for two single ones. */
const longestDoubleClick = 700;

let last: { button?: EventTarget; time: number } = { time: 0 };

/** For a button that does something at once and then offers to take it back: a double click doesn't. */
export function onFirstClick(action: () => unknown) {
  return ({ detail, currentTarget, timeStamp }: MouseEvent) => {
    const isByHand = detail > 0;
    const isSecond = currentTarget === last.button && timeStamp - last.time < longestDoubleClick;
    if (detail > 1 || (isByHand && isSecond)) return;
    last = { button: currentTarget, time: timeStamp };
    action();
  };
}
