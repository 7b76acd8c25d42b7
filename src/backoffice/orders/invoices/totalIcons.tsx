/*
 * Draws two round status icons, each as a single path in a colour of the theme.
 */
import { SvgIcon, type SvgIconProps } from "@/kit/icons/SvgIcon";

/** A green disc with a check mark. */
export function PaidIcon(props: SvgIconProps) {
  // With evenodd the mark is a hole in the disc, so the background shows through. Props come last
  // and can replace the size.
  return (
    <SvgIcon width={18} height={18} viewBox="0 0 18 18" {...props}>
      <path
        fill="var(--orpix-color-green-medium)"
        fillRule="evenodd"
        d="M9 0a9 9 0 1 0 0 18A9 9 0 0 0 9 0Zm4.9 6.6-1.3-1.3L7.8 10 5.4 7.7 4.1 9l3.7 3.7z"
      />
    </SvgIcon>
  );
}

/** A red disc with an exclamation mark. */
export function RefundIcon(props: SvgIconProps) {
  // Bar and dot are holes here, too.
  return (
    <SvgIcon width={18} height={18} viewBox="0 0 18 18" {...props}>
      <path
        fill="var(--orpix-color-red-medium)"
        fillRule="evenodd"
        d="M9 0a9 9 0 1 0 0 18A9 9 0 0 0 9 0ZM8 4.2h2v5.6H8zm0 7h2v2H8z"
      />
    </SvgIcon>
  );
}
