/*
 * Draws a ring around a filled dot, in the same box of 26 as `RadioEmptyIcon`, so swapping the two
 * moves nothing.
 */
import { SvgIcon, type SvgIconProps } from "./SvgIcon";

export function RadioSelectedIcon(props: SvgIconProps) {
  return (
    <SvgIcon width={26} height={26} viewBox="0 0 26 26" {...props}>
      <circle cx="13" cy="13" r="12" fill="#167FFB" fillOpacity="0.1" />
      <circle cx="13" cy="13" r="12" stroke="#2F6CF6" strokeWidth="2" />
      <circle cx="13" cy="13" r="8" fill="#2F6CF6" />
    </SvgIcon>
  );
}
