/*
 * Draws a left chevron in a fixed dark blue, so the text colour around it does not reach it.
 */
import { SvgIcon, type SvgIconProps } from "./SvgIcon";

export function ChevronLeftIcon(props: SvgIconProps) {
  return (
    <SvgIcon width={20} height={20} viewBox="0 0 20 20" {...props}>
      <path
        d="M12.5 4.5 7 10l5.5 5.5"
        stroke="#0B2852"
        strokeWidth="1.7"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </SvgIcon>
  );
}
