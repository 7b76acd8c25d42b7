/*
 * Draws a red disc with the cross cut out of it: `evenodd` leaves the inner outline unfilled, so
 * the ground behind shows through.
 */
import { SvgIcon, type SvgIconProps } from "./SvgIcon";

/** The clear mark of a filter or sort pill. */
export function ClearCircleIcon(props: SvgIconProps) {
  return (
    <SvgIcon width={16} height={17} viewBox="0 0 16 17" {...props}>
      <path
        fill="#E84E3F"
        fillRule="evenodd"
        d="M8 .5a8 8 0 1 0 0 16 8 8 0 0 0 0-16ZM5.7 5.1a.8.8 0 0 0-1.1 1.1L6.9 8.5l-2.3 2.3a.8.8 0 1 0 1.1 1.1L8 9.6l2.3 2.3a.8.8 0 0 0 1.1-1.1L9.1 8.5l2.3-2.3a.8.8 0 0 0-1.1-1.1L8 7.4Z"
      />
    </SvgIcon>
  );
}
