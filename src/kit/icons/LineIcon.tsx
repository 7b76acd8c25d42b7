import { SvgIcon, type SvgIconProps } from "./SvgIcon";

interface LineIconProps extends SvgIconProps {
  /** The lines of the picture, on a canvas of 20 by 20. */
  lines: string;
}

/** A picture of our one style: rounded lines in the colour of the text around it. */
export function LineIcon({ lines, ...attributes }: LineIconProps) {
  return (
    <SvgIcon width={20} height={20} viewBox="0 0 20 20" {...attributes}>
      <path
        d={lines}
        fill="none"
        stroke="currentColor"
        strokeWidth="1.7"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </SvgIcon>
  );
}
