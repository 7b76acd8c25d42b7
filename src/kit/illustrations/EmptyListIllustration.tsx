/*
 * Draws a still picture in fixed colours, hidden from screen readers unless the caller gives a
 * `title`.
 */
import { SvgIcon, type SvgIconProps } from "@/kit/icons/SvgIcon";

/** A bottle and two capsules, for lists that hold nothing yet. */
export function EmptyListIllustration(props: SvgIconProps) {
  // SVG paints in order, so the pale shape and the shadow come first. The capsule is a whole white
  // one, and the blue piece from 152 on covers its right half. The group gives its children the
  // dark outline; a child with a `stroke` of its own, such as the cross on the label, departs from
  // it.
  return (
    <SvgIcon width={200} height={150} viewBox="0 0 200 150" {...props}>
      <path
        fill="#eaf0ff"
        d="M38 38C56 12 98 8 132 18c34 10 54 34 48 64-6 32-40 52-80 52S26 118 22 88c-2-18 4-34 16-50Z"
      />
      <ellipse cx="100" cy="127" rx="66" ry="6" fill="#c9d7fb" />
      <g stroke="#0b2852" strokeWidth="3" strokeLinejoin="round" strokeLinecap="round">
        <path fill="#fff" d="M72 50h48a6 6 0 0 1 6 6v62a9 9 0 0 1-9 9H75a9 9 0 0 1-9-9V56a6 6 0 0 1 6-6Z" />
        <path fill="#154dfe" d="M68 28h56a5 5 0 0 1 5 5v12a5 5 0 0 1-5 5H68a5 5 0 0 1-5-5V33a5 5 0 0 1 5-5Z" />
        <path d="M78 34v10M89 34v10M100 34v10M111 34v10" stroke="#fff" strokeWidth="2.5" />
        <path fill="#d8f3f1" d="M66 68h60v38H66z" />
        <path d="M96 77v20M86 87h20" stroke="#0e7c7a" strokeWidth="5" />
        <path fill="#fff" d="M139 108h26a9.5 9.5 0 0 1 0 19h-26a9.5 9.5 0 0 1 0-19Z" />
        <path fill="#154dfe" d="M152 108h13a9.5 9.5 0 0 1 0 19h-13Z" />
        <circle cx="45" cy="118" r="9" fill="#fff" />
        <path d="M40.5 122.5l9-9" strokeWidth="2.5" />
      </g>
      <path
        d="M150 44v12M144 50h12M42 62v8M38 66h8M160 78v6M157 81h6"
        stroke="#154dfe"
        strokeWidth="2.5"
        strokeLinecap="round"
      />
    </SvgIcon>
  );
}
