import { SvgIcon, type SvgIconProps } from "./SvgIcon";

/** The clear mark over the picture of a place; the white square shows through the cross. */
export function PlaceCardClearIcon(props: SvgIconProps) {
  return (
    <SvgIcon width={20} height={20} viewBox="0 0 20 20" {...props}>
      <path fill="#fff" d="M4 4h12v12H4z" />
      <path
        fill="#E84E3F"
        fillRule="evenodd"
        d="M10 1a9 9 0 1 0 0 18 9 9 0 0 0 0-18ZM7.4 6.2a.85.85 0 0 0-1.2 1.2L8.8 10l-2.6 2.6a.85.85 0 1 0 1.2 1.2L10 11.2l2.6 2.6a.85.85 0 0 0 1.2-1.2L11.2 10l2.6-2.6a.85.85 0 0 0-1.2-1.2L10 8.8Z"
      />
    </SvgIcon>
  );
}
