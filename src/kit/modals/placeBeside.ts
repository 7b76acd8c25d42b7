/** The side, and which edges are in line; centred without the second word. */
export type Placement =
  | "top"
  | "bottom"
  | "left"
  | "right"
  | "top-start"
  | "top-end"
  | "bottom-start"
  | "bottom-end"
  | "left-start"
  | "right-start";

/** What stays free between a box and the window's edges. */
const margin = 8;

/** Where in the window a box stands beside an element: on the other side where the wished one has no room. */
export function placeBeside(anchor: Element, box: Element, placement: Placement, gap = 8) {
  const [side, alignment = "center"] = placement.split("-") as [string, string?];
  const around = anchor.getBoundingClientRect();
  const { width, height } = box.getBoundingClientRect();
  const isVertical = side === "top" || side === "bottom";

  const along = (start: number, end: number, size: number) => {
    if (alignment === "start") return start;
    return alignment === "end" ? end - size : (start + end - size) / 2;
  };
  const beside = (start: number, end: number, size: number, limit: number, isBefore: boolean) => {
    const before = start - gap - size;
    const after = end + gap;
    if (isBefore) return before >= margin || after + size > limit - margin ? before : after;
    return after + size <= limit - margin || before < margin ? after : before;
  };
  const hold = (position: number, size: number, limit: number) =>
    Math.max(margin, Math.min(position, limit - size - margin));

  const { clientWidth, clientHeight } = document.documentElement;
  const left = isVertical
    ? along(around.left, around.right, width)
    : beside(around.left, around.right, width, clientWidth, side === "left");
  const top = isVertical
    ? beside(around.top, around.bottom, height, clientHeight, side === "top")
    : along(around.top, around.bottom, height);

  return { left: hold(left, width, clientWidth), top: hold(top, height, clientHeight) };
}
