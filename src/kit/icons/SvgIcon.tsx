import { type ComponentProps, useId } from "react";

export interface SvgIconProps extends ComponentProps<"svg"> {
  /** Names the picture for those who do not see it, and shows as a tooltip. Without it the picture is decoration. */
  title?: string;
  titleId?: string;
}

/** The frame of every inline picture. Attributes given by the user win over the picture's own. */
export function SvgIcon({ title, titleId, children, ...attributes }: SvgIconProps) {
  const ownId = useId();
  const labelId = titleId ?? ownId;
  const label = title ? { role: "img", "aria-labelledby": labelId } : { "aria-hidden": true };

  return (
    // biome-ignore lint/a11y/noSvgWithoutTitle: the label says whether it has one
    <svg xmlns="http://www.w3.org/2000/svg" fill="none" {...label} {...attributes}>
      {title && <title id={labelId}>{title}</title>}
      {children}
    </svg>
  );
}
