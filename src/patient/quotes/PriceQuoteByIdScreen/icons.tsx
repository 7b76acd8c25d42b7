/*
 * Draws an arrow and two thumbs by handing path data to a shared line icon.
 */
import { LineIcon } from "@/kit/icons/LineIcon";

export function ArrowDownIcon() {
  return <LineIcon width={28} height={28} lines="M10 3v13M5 11l5 5 5-5" />;
}

const thumb =
  "M6.500 9 10 2.500c1.400 0 2.300 1 2 2.500L11.400 8h4.400c1 0 1.700.900 1.500 1.900l-1.200 6a1.500 1.500 0 0 1-1.500 1.200H6.500zM6.500 9H3.500v8h3";

export function ThumbUpIcon() {
  return <LineIcon lines={thumb} />;
}

/**
 * A half turn combined with a horizontal mirroring amounts to a vertical flip, so the cuff stays
 * on the left.
 */
export function ThumbDownIcon() {
  return <LineIcon lines={thumb} style={{ rotate: "180deg", scale: "-1 1" }} />;
}
