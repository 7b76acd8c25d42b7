/*
 * Draws an envelope with a tick in a round badge at its upper right. Later shapes cover earlier
 * ones, so the outline follows the fill, and the badge lies on top of both.
 */
import { SvgIcon } from "@/kit/icons/SvgIcon";

export function EnvelopePicture() {
  return (
    <SvgIcon width={120} height={96} viewBox="0 0 120 96">
      <rect x="10" y="22" width="100" height="66" rx="8" fill="var(--orpix-color-neutral)" />
      <path d="M10 32 60 64l50-32" stroke="var(--orpix-color-night)" strokeWidth="3" strokeLinejoin="round" />
      <rect x="10" y="22" width="100" height="66" rx="8" stroke="var(--orpix-color-night)" strokeWidth="3" />
      <circle cx="104" cy="20" r="14" fill="var(--orpix-color-turquoise-medium)" />
      <path d="m98 20 4.5 4.5L111 16" stroke="white" strokeWidth="3" strokeLinecap="round" strokeLinejoin="round" />
    </SvgIcon>
  );
}
