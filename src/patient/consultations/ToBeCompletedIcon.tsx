/*
 * Draws a ring and fills its right half, with an arc of radius 7 from (8, 1) down to (8, 15) that
 * is closed by a straight line.
 */
import { SvgIcon } from "@/kit/icons/SvgIcon";

/** A circle that is half full. */
export function ToBeCompletedIcon() {
  return (
    <SvgIcon width={16} height={16} viewBox="0 0 16 16" opacity={0.8}>
      <circle cx="8" cy="8" r="7" stroke="var(--orpix-color-night)" strokeWidth="1.6" />
      <path d="M8 1a7 7 0 0 1 0 14z" fill="var(--orpix-color-night)" />
    </SvgIcon>
  );
}
