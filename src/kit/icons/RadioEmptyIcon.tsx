/*
 * Draws a white disc whose ring, 12 plus half of 2, just fills the box.
 */
import { SvgIcon, type SvgIconProps } from "./SvgIcon";

export function RadioEmptyIcon(props: SvgIconProps) {
  return (
    <SvgIcon width={26} height={26} viewBox="0 0 26 26" {...props}>
      <circle cx="13" cy="13" r="12" fill="#fff" stroke="#DDE5ED" strokeWidth="2" />
    </SvgIcon>
  );
}
