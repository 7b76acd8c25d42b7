/*
 * Draws `LogoMark` with a title by default; an empty `title` makes it decoration.
 */
import { SvgIcon, type SvgIconProps } from "@/kit/icons/SvgIcon";
import { LogoMark } from "./LogoMark";

export function CompactLogo(props: SvgIconProps) {
  return (
    <SvgIcon height={32} viewBox="0 0 32 32" title="Orpix" {...props}>
      <LogoMark />
    </SvgIcon>
  );
}
