import { LineIcon } from "./LineIcon";
import { PeopleIcon, PlusIcon, SnowflakeIcon } from "./pictures";
import type { SvgIconProps } from "./SvgIcon";

const namedIcons = {
  address: (props: SvgIconProps) => (
    <LineIcon lines="M3 8.7 10 3l7 5.7V16a1 1 0 0 1-1 1h-3.5v-5h-5v5H4a1 1 0 0 1-1-1z" {...props} />
  ),
  cold: SnowflakeIcon,
  "family-member": PeopleIcon,
  "pick-up": (props: SvgIconProps) => (
    <LineIcon
      lines="M4.5 2.5h11a1 1 0 0 1 1 1v13a1 1 0 0 1-1 1h-11a1 1 0 0 1-1-1v-13a1 1 0 0 1 1-1zM3.5 10h13M10 2.5v15M7.3 6.3h.01M12.7 6.3h.01M7.3 13.7h.01M12.7 13.7h.01"
      {...props}
    />
  ),
  plus: PlusIcon,
  profile: (props: SvgIconProps) => (
    <LineIcon
      lines="M17.5 10a7.5 7.5 0 1 1-15 0 7.5 7.5 0 0 1 15 0zM12.3 8.2a2.3 2.3 0 1 1-4.6 0 2.3 2.3 0 0 1 4.6 0zM5.4 15.9a5 5 0 0 1 9.2 0"
      {...props}
    />
  ),
};

export type IconName = keyof typeof namedIcons;

interface NamedIconProps extends SvgIconProps {
  name: IconName;
}

/** One of the six pictures that screens ask for by name, in one colour. */
export function NamedIcon({
  name,
  fill = "var(--orpix-color-night)",
  title = name,
  style,
  ...attributes
}: NamedIconProps) {
  const Picture = namedIcons[name];
  // The lines take the text colour, so the fill is given to both.
  return (
    <Picture
      className="orpix-icon"
      title={title}
      style={{ fill, color: fill, stroke: "none", ...style }}
      {...attributes}
    />
  );
}
