/*
 * Draws three network marks as single paths through `SvgIcon`, each in a view box cut to the
 * outline of its own path, so that no empty margin makes one look smaller than another.
 */
import { SvgIcon, type SvgIconProps } from "@/kit/icons/SvgIcon";

/** The networks' own marks, in the fill of whatever holds them. */
export function FacebookGlyph(props: SvgIconProps) {
  // The circle has its centre at 12 and a radius of 9, so it reaches from 3 to 21: hence 18 units
  // from 3. Props come after the box and can replace it.
  return (
    <SvgIcon viewBox="3 3 18 18" {...props}>
      <path d="M21 12a9 9 0 1 0-10.41 8.89v-6.29H8.31V12h2.28v-1.98c0-2.26 1.34-3.5 3.4-3.5.980 0 2.01.180 2.01.180v2.21h-1.13c-1.12 0-1.47.690-1.47 1.4V12h2.5l-.4 2.6h-2.1v6.29A9 9 0 0 0 21 12Z" />
    </SvgIcon>
  );
}

export function InstagramGlyph(props: SvgIconProps) {
  // With `evenodd` each outline inside another turns the fill around. The frame is 2.2 thick, from
  // 3 to 5.2, and so is the ring, with radii of 6.15 and 3.95.
  return (
    <SvgIcon viewBox="3 3 24 24" {...props}>
      <path
        fillRule="evenodd"
        d="M10 3h10a7 7 0 0 1 7 7v10a7 7 0 0 1-7 7H10a7 7 0 0 1-7-7V10a7 7 0 0 1 7-7Zm0 2.2A4.8 4.8 0 0 0 5.2 10v10a4.8 4.8 0 0 0 4.8 4.8h10a4.8 4.8 0 0 0 4.8-4.8V10A4.8 4.8 0 0 0 20 5.2H10Zm5 3.65a6.15 6.15 0 1 1 0 12.3 6.15 6.15 0 0 1 0-12.3Zm0 2.2a3.95 3.95 0 1 0 0 7.9 3.95 3.95 0 0 0 0-7.9ZM21.4 7.15a1.45 1.45 0 1 1 0 2.9 1.45 1.45 0 0 1 0-2.9Z"
      />
    </SvgIcon>
  );
}

export function TwitterGlyph(props: SvgIconProps) {
  // Wider than high, unlike the other two: a square slot leaves room above and below.
  return (
    <SvgIcon viewBox="1.999 4.429 26.001 21.136" {...props}>
      <path d="M28 6.94a10.66 10.66 0 0 1-3.06.840 5.34 5.34 0 0 0 2.34-2.95 10.7 10.7 0 0 1-3.39 1.3 5.34 5.34 0 0 0-9.09 4.86A15.15 15.15 0 0 1 3.81 5.41a5.33 5.33 0 0 0 1.65 7.12 5.3 5.3 0 0 1-2.42-.67v.07a5.34 5.34 0 0 0 4.28 5.23 5.35 5.35 0 0 1-2.41.090 5.34 5.34 0 0 0 4.98 3.71A10.7 10.7 0 0 1 2 23.17a15.1 15.1 0 0 0 8.18 2.4c9.81 0 15.18-8.13 15.18-15.18l-.02-.69A10.8 10.8 0 0 0 28 6.94Z" />
    </SvgIcon>
  );
}
