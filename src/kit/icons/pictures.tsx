/*
 * Draws one-colour line pictures on a canvas of 20 by 20. A component here hands its path data to
 * `LineIcon`, which sets the stroke and passes the other attributes on to `SvgIcon`, where the
 * `svg` element and its label are made. Props are spread last, so a caller's size, style or title
 * wins. A `fill` or `stroke` from the caller lands on the `svg` and not on the path, which has its
 * own: the colour changes through `color`. `PushPinFilledIcon` alone goes straight to `SvgIcon`.
 */
import { LineIcon } from "./LineIcon";
import { SvgIcon, type SvgIconProps } from "./SvgIcon";

/** The pictures that any screen may use. Each takes the colour of the text around it, and a `title` to be more than decoration. */

export function BellIcon(props: SvgIconProps) {
  return (
    <LineIcon lines="M5 8.2a5 5 0 0 1 10 0c0 4 1.7 5.3 1.7 5.3H3.3S5 12.2 5 8.2zM8.3 16.5a2 2 0 0 0 3.4 0" {...props} />
  );
}

export function BoltIcon(props: SvgIconProps) {
  return <LineIcon lines="M11.2 2.5L4.5 11.3h5L8.8 17.5l6.7-8.8h-5z" {...props} />;
}

/**
 * The hexagon is the outside; the two later parts meet at 10 9.5 and make the edges of the near
 * corner.
 */
export function BoxIcon(props: SvgIconProps) {
  return <LineIcon lines="M10 2.5 17 6v8l-7 3.5L3 14V6zM3 6l7 3.5L17 6M10 9.5v8" {...props} />;
}

/**
 * Each `h.1` is a line of almost no length, which the round caps of `LineIcon` turn into a dot
 * about as wide as the stroke: a window. `h.01` does the same in other pictures, and with flat
 * caps these dots would all but vanish.
 */
export function BuildingIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M4.5 17V4.3A1.3 1.3 0 0 1 5.8 3h8.4a1.3 1.3 0 0 1 1.3 1.3V17M2.8 17h14.4M8 6.5h.1M12 6.5h.1M8 10h.1M12 10h.1M8.5 17v-3.3h3V17"
      {...props}
    />
  );
}

export function CalendarIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M3 5.5A1.5 1.5 0 0 1 4.5 4h11A1.5 1.5 0 0 1 17 5.5v10a1.5 1.5 0 0 1-1.5 1.5h-11A1.5 1.5 0 0 1 3 15.5zM3 8.3h14M6.7 2.5v3M13.3 2.5v3"
      {...props}
    />
  );
}

/**
 * The lens takes two arcs, from 13 to 7 and back, because SVG does not draw an arc that ends where
 * it starts.
 */
export function CameraIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M2.5 7A1.5 1.5 0 0 1 4 5.5h2L7.5 3.3h5L14 5.5h2A1.5 1.5 0 0 1 17.5 7v7.5A1.5 1.5 0 0 1 16 16H4a1.5 1.5 0 0 1-1.5-1.5zM13 10.5a3 3 0 1 1-6 0 3 3 0 0 1 6 0z"
      {...props}
    />
  );
}

export function CardIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M2.5 5.5A1.5 1.5 0 0 1 4 4h12a1.5 1.5 0 0 1 1.5 1.5v9A1.5 1.5 0 0 1 16 16H4a1.5 1.5 0 0 1-1.5-1.5zM2.5 8.2h15M5.5 12.7h3"
      {...props}
    />
  );
}

/**
 * The large arc runs three quarters round, from 10 2.8 to 17.2 10, and `H10z` closes it through
 * the centre. The small slice stands in the quarter left open, a little apart.
 */
export function ChartIcon(props: SvgIconProps) {
  return <LineIcon lines="M10 2.8a7.2 7.2 0 1 0 7.2 7.2H10zM12.8 2.8a7.2 7.2 0 0 1 4.4 4.4h-4.4z" {...props} />;
}

export function ChatIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M3 5.5A1.5 1.5 0 0 1 4.5 4h11A1.5 1.5 0 0 1 17 5.5v7a1.5 1.5 0 0 1-1.5 1.5H9.5L6 17v-3H4.5A1.5 1.5 0 0 1 3 12.5zM6.8 9h.01M10 9h.01M13.2 9h.01"
      {...props}
    />
  );
}

/**
 * Stays open, without a `z`, which would draw a third side from the end back to the start.
 */
export function CheckIcon(props: SvgIconProps) {
  return <LineIcon lines="M3.8 10.7l4.1 4.1 8.3-9.3" {...props} />;
}

/**
 * The circle of radius 7.5 around 10 10 is written out again in the clock, close, globe, plus and
 * question pictures. To keep them the same size side by side, change it in all of them.
 */
export function CheckCircleIcon(props: SvgIconProps) {
  return <LineIcon lines="M17.5 10a7.5 7.5 0 1 1-15 0 7.5 7.5 0 0 1 15 0zM6.7 10.3l2.3 2.3 4.3-4.8" {...props} />;
}

export function ChevronDownIcon(props: SvgIconProps) {
  return <LineIcon lines="M4.5 7.5L10 13l5.5-5.5" {...props} />;
}

/**
 * `./ChevronLeftIcon` exports the same name with the same shape, but in a fixed colour; the import
 * path decides which of them a screen gets.
 */
export function ChevronLeftIcon(props: SvgIconProps) {
  return <LineIcon lines="M12.5 4.5L7 10l5.5 5.5" {...props} />;
}

/**
 * The left chevron mirrored: 20 - 12.5 = 7.5 and 20 - 7 = 13.
 */
export function ChevronRightIcon(props: SvgIconProps) {
  return <LineIcon lines="M7.5 4.5L13 10l-5.5 5.5" {...props} />;
}

/**
 * The board's outline begins at 7 4 and ends at 13 4; the gap between them is where the clip sits,
 * since nothing is filled that could hide a line behind it.
 */
export function ClipboardIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M7 4H5.5a1 1 0 0 0-1 1v11.5a1 1 0 0 0 1 1h9a1 1 0 0 0 1-1V5a1 1 0 0 0-1-1H13M7.5 2.5h5v3h-5zM7.5 9.5h5M7.5 13h5"
      {...props}
    />
  );
}

/**
 * Repeats the board and clip of `ClipboardIcon`, with a tick in place of the two lines of writing.
 */
export function ClipboardCheckIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M7 4H5.5a1 1 0 0 0-1 1v11.5a1 1 0 0 0 1 1h9a1 1 0 0 0 1-1V5a1 1 0 0 0-1-1H13M7.5 2.5h5v3h-5zM7.3 11.5l2 2 3.5-3.8"
      {...props}
    />
  );
}

export function ClockIcon(props: SvgIconProps) {
  return <LineIcon lines="M17.5 10a7.5 7.5 0 1 1-15 0 7.5 7.5 0 0 1 15 0zM10 5.8V10l2.8 1.8" {...props} />;
}

/**
 * The canvas scales the stroke along with the size: at the 16 that `MultiValueRemove` asks for,
 * the line is 1.7 * 16 / 20 = 1.36 wide.
 */
export function CloseIcon(props: SvgIconProps) {
  return <LineIcon lines="M4.8 4.8l10.4 10.4M15.2 4.8L4.8 15.2" {...props} />;
}

export function CloseCircleIcon(props: SvgIconProps) {
  return <LineIcon lines="M17.5 10a7.5 7.5 0 1 1-15 0 7.5 7.5 0 0 1 15 0zM7.5 7.5l5 5M12.5 7.5l-5 5" {...props} />;
}

/**
 * The outline needs no `z`: its last arc ends at 5.5 2.5, on the top edge that began at 5 2.5.
 */
export function DocumentIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M5 2.5h6.5L15.5 6.5v10a1 1 0 0 1-1 1H5.5a1 1 0 0 1-1-1v-13a1 1 0 0 1 1-1M11.5 2.5v4h4M7.5 10.5h5M7.5 13.5h5"
      {...props}
    />
  );
}

export function DollarIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M10 2.5v15M13.8 6.2A3.6 3.6 0 0 0 10.6 4.8H9.3a2.6 2.6 0 0 0 0 5.2h1.4a2.6 2.6 0 0 1 0 5.2H9.2a3.6 3.6 0 0 1-3.2-1.6"
      {...props}
    />
  );
}

export function DownloadIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M10 3v9.5M6 9l4 3.8L14 9M3.5 14v1.7A1.3 1.3 0 0 0 4.8 17h10.4a1.3 1.3 0 0 0 1.3-1.3V14"
      {...props}
    />
  );
}

export function EditIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M12.3 4.2l3.5 3.5M3.5 16.5l.8-3.9 9-9a1.6 1.6 0 0 1 2.3 0l.8.8a1.6 1.6 0 0 1 0 2.3l-9 9z"
      {...props}
    />
  );
}

export function EyeIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M2 10s2.9-5.5 8-5.5 8 5.5 8 5.5-2.9 5.5-8 5.5S2 10 2 10zM12.4 10a2.4 2.4 0 1 1-4.8 0 2.4 2.4 0 0 1 4.8 0z"
      {...props}
    />
  );
}

export function FaxIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M7.5 7V3h6.5v4M7.5 7h8a1.5 1.5 0 0 1 1.5 1.5v7a1.5 1.5 0 0 1-1.5 1.5h-8zM7.5 7H4.5A1.5 1.5 0 0 0 3 8.5v7A1.5 1.5 0 0 0 4.5 17h3M10.5 10.5h3.5M10.5 13.5h3.5"
      {...props}
    />
  );
}

export function FolderIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M2.8 15.5v-10a1 1 0 0 1 1-1h3.7l1.8 2h6.9a1 1 0 0 1 1 1v8a1 1 0 0 1-1 1H3.8a1 1 0 0 1-1-1zM2.8 9.5h14.4"
      {...props}
    />
  );
}

/**
 * The inner curve reaches 3.2 to either side of the centre, to 13.2 and 6.8, and meets the circle
 * at top and bottom.
 */
export function GlobeIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M17.5 10a7.5 7.5 0 1 1-15 0 7.5 7.5 0 0 1 15 0zM2.5 10h15M10 2.5c2.2 2.1 3.2 4.6 3.2 7.5s-1 5.4-3.2 7.5c-2.2-2.1-3.2-4.6-3.2-7.5s1-5.4 3.2-7.5z"
      {...props}
    />
  );
}

export function HeartIcon(props: SvgIconProps) {
  return (
    <LineIcon lines="M10 16.5S2.8 12.5 2.8 7.5A3.9 3.9 0 0 1 10 5.5a3.9 3.9 0 0 1 7.2 2c0 5-7.2 9-7.2 9z" {...props} />
  );
}

/**
 * `NamedIcon` holds a copy of this outline under `address`, which a change here does not reach.
 */
export function HomeIcon(props: SvgIconProps) {
  return <LineIcon lines="M3 8.7 10 3l7 5.7V16a1 1 0 0 1-1 1h-3.5v-5h-5v5H4a1 1 0 0 1-1-1z" {...props} />;
}

export function InboxIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M2.5 11.5h4l1.3 2.3h4.4l1.3-2.3h4M2.5 11.5L5 4h10l2.5 7.5V15a1.5 1.5 0 0 1-1.5 1.5H4A1.5 1.5 0 0 1 2.5 15z"
      {...props}
    />
  );
}

export function KeyIcon(props: SvgIconProps) {
  return (
    <LineIcon lines="M10.5 13a3.8 3.8 0 1 1-7.6 0 3.8 3.8 0 0 1 7.6 0zM9.4 10.3L16.5 3.2M13 6.7l2.6 2.6" {...props} />
  );
}

/**
 * Its circle has a radius of 7.2, a little less than the 7.5 of `QuestionIcon`.
 */
export function InfoIcon(props: SvgIconProps) {
  return <LineIcon lines="M17.2 10a7.2 7.2 0 1 1-14.4 0 7.2 7.2 0 0 1 14.4 0zM10 9.2v4.3M10 6.5h.01" {...props} />;
}

export function LightbulbIcon(props: SvgIconProps) {
  return <LineIcon lines="M7.5 14.5c0-1.8-2.5-3-2.5-6a5 5 0 0 1 10 0c0 3-2.5 4.2-2.5 6zM8 17.5h4" {...props} />;
}

/**
 * The shackle starts and ends at a height of 8.5, the top edge of the body, so the two join
 * without a gap.
 */
export function LockIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M4 10a1.5 1.5 0 0 1 1.5-1.5h9A1.5 1.5 0 0 1 16 10v5.5a1.5 1.5 0 0 1-1.5 1.5h-9A1.5 1.5 0 0 1 4 15.5zM6.5 8.5V6a3.5 3.5 0 0 1 7 0v2.5M10 12v1.5"
      {...props}
    />
  );
}

export function LogoutIcon(props: SvgIconProps) {
  return <LineIcon lines="M8 3.5H4.5a1 1 0 0 0-1 1v11a1 1 0 0 0 1 1H8M13 6.5l3.5 3.5-3.5 3.5M16.5 10H8" {...props} />;
}

export function MailIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M2.5 5.5A1.5 1.5 0 0 1 4 4h12a1.5 1.5 0 0 1 1.5 1.5v9A1.5 1.5 0 0 1 16 16H4a1.5 1.5 0 0 1-1.5-1.5zM3 5l7 6 7-6"
      {...props}
    />
  );
}

export function MenuIcon(props: SvgIconProps) {
  return <LineIcon lines="M3.5 5.5h13M3.5 10h13M3.5 14.5h13" {...props} />;
}

export function NoteIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M11.5 16.5h-7a1 1 0 0 1-1-1v-11a1 1 0 0 1 1-1h11a1 1 0 0 1 1 1v7zM11.5 16.5v-4a1 1 0 0 1 1-1h4M7 7.5h6M7 10.5h2.5"
      {...props}
    />
  );
}

export function PauseIcon(props: SvgIconProps) {
  return <LineIcon lines="M7 4.5v11M13 4.5v11" {...props} />;
}

/**
 * `NamedIcon` shows this one as `family-member`, so a change reaches that name too. The second
 * person is two open arcs, broken off where the first stands in front.
 */
export function PeopleIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M10.6 6.6a2.8 2.8 0 1 1-5.6 0 2.8 2.8 0 0 1 5.6 0zM2.3 16.5a5.5 5.5 0 0 1 11 0M12.9 4a2.8 2.8 0 0 1 0 5.2M14.9 12.2a5.5 5.5 0 0 1 2.8 4.3"
      {...props}
    />
  );
}

export function PersonIcon(props: SvgIconProps) {
  return <LineIcon lines="M13.2 6.3a3.2 3.2 0 1 1-6.4 0 3.2 3.2 0 0 1 6.4 0zM3.7 17a6.3 6.3 0 0 1 12.6 0" {...props} />;
}

export function PersonAddIcon(props: SvgIconProps) {
  return (
    <LineIcon lines="M11 6.5a3 3 0 1 1-6 0 3 3 0 0 1 6 0zM2.3 16.7a5.7 5.7 0 0 1 11.4 0M16 5.5v5M13.5 8h5" {...props} />
  );
}

export function PhoneIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M6.9 3H4.3A1.3 1.3 0 0 0 3 4.4 13.3 13.3 0 0 0 15.6 17a1.3 1.3 0 0 0 1.4-1.3v-2.6l-3.5-1.5-1.6 1.9a10.5 10.5 0 0 1-5.4-5.4l1.9-1.6z"
      {...props}
    />
  );
}

/**
 * The ends are half circles: each arc spans 5.2 by 5.2, about 7.35 across, and half of that is the
 * radius of 3.68. A larger radius would flatten them.
 */
export function PillIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M4.2 10.6l6.4-6.4a3.68 3.68 0 0 1 5.2 5.2l-6.4 6.4a3.68 3.68 0 0 1-5.2-5.2zM7.4 7.4l5.2 5.2"
      {...props}
    />
  );
}

export function PinIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M10 17.5s-5.8-4.6-5.8-9.2a5.8 5.8 0 0 1 11.6 0c0 4.6-5.8 9.2-5.8 9.2zM12.1 8.3a2.1 2.1 0 1 1-4.2 0 2.1 2.1 0 0 1 4.2 0z"
      {...props}
    />
  );
}

export function PlayIcon(props: SvgIconProps) {
  return <LineIcon lines="M6.5 4.2v11.6l9-5.8z" {...props} />;
}

/**
 * Also the `plus` of `NamedIcon`.
 */
export function PlusIcon(props: SvgIconProps) {
  return <LineIcon lines="M10 3.5v13M3.5 10h13" {...props} />;
}

export function PlusCircleIcon(props: SvgIconProps) {
  return <LineIcon lines="M17.5 10a7.5 7.5 0 1 1-15 0 7.5 7.5 0 0 1 15 0zM10 6.7v6.6M6.7 10h6.6" {...props} />;
}

export function PrinterIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M6 7V3h8v4M6 14.5H4.5A1.5 1.5 0 0 1 3 13V8.5A1.5 1.5 0 0 1 4.5 7h11A1.5 1.5 0 0 1 17 8.5V13a1.5 1.5 0 0 1-1.5 1.5H14M6 12h8v5H6z"
      {...props}
    />
  );
}

/**
 * Shared by the open and the filled pin, so that both keep one shape. Filling closes the middle
 * part from 12 3 back to 8 3; the bar and the needle are straight lines without an area, and show
 * by their stroke alone.
 */
const pushPin = "M7 3h6M8 3v5l-2.5 3h9L12 8V3M10 11v6";

export function PushPinIcon(props: SvgIconProps) {
  return <LineIcon lines={pushPin} {...props} />;
}

/** Marks what stays on top. */
export function PushPinFilledIcon(props: SvgIconProps) {
  // `LineIcon` would not do, as it fixes `fill="none"` on its path. The stroke stays at 1.7 so
  // that the body is as large as that of the open pin.
  return (
    <SvgIcon width={20} height={20} viewBox="0 0 20 20" {...props}>
      <path d={pushPin} fill="currentColor" stroke="currentColor" strokeWidth="1.7" strokeLinejoin="round" />
    </SvgIcon>
  );
}

export function QuestionIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M17.5 10a7.5 7.5 0 1 1-15 0 7.5 7.5 0 0 1 15 0zM7.9 8a2.1 2.1 0 1 1 3.2 1.8c-.7.45-1.1.9-1.1 1.7M10 14h.01"
      {...props}
    />
  );
}

/**
 * The arc stops at 14.6 5.4 and its tail runs 1.9 on to 16.5 7.3, which is the corner of the
 * arrowhead: move one and the other must follow.
 */
export function RefreshIcon(props: SvgIconProps) {
  return <LineIcon lines="M16.5 10a6.5 6.5 0 1 1-1.9-4.6l1.9 1.9M16.5 3.3v4h-4" {...props} />;
}

/**
 * The handle starts just outside the lens, whose edge on the diagonal lies at 8.7 + 5.3 * 0.71,
 * about 12.5.
 */
export function SearchIcon(props: SvgIconProps) {
  return <LineIcon lines="M14 8.7a5.3 5.3 0 1 1-10.6 0 5.3 5.3 0 0 1 10.6 0zM12.6 12.6l4.2 4.2" {...props} />;
}

export function ShieldIcon(props: SvgIconProps) {
  return <LineIcon lines="M10 2.5l6 2.2v4.8c0 3.8-2.5 6.6-6 8-3.5-1.4-6-4.2-6-8V4.7zM7.3 9.9l2 2 3.5-3.8" {...props} />;
}

/**
 * Three lines cross at 10 10, and each end carries a small angle. `NamedIcon` shows it as `cold`.
 */
export function SnowflakeIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M10 2.5v15M3.5 6.25l13 7.5M16.5 6.25l-13 7.5M7.8 3.7L10 5.9l2.2-2.2M7.8 16.3l2.2-2.2 2.2 2.2M4 9.1l3-.8-.8-3M16 10.9l-3 .8.8 3M13.8 5.3l-.8 3 3 .8M6.2 14.7l.8-3-3-.8"
      {...props}
    />
  );
}

/**
 * The parts touch by their numbers: the upper bow reaches down to 7 + 3.8 = 10.8, where the tube
 * begins, and the tube ends at 10.8 again, the lowest point of the small circle.
 */
export function StethoscopeIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M5 3H3.5v4a3.8 3.8 0 0 0 7.6 0V3H9.6M7.3 10.8v2.4a3.8 3.8 0 0 0 7.6 0v-2.4M16.6 9.1a1.7 1.7 0 1 1-3.4 0 1.7 1.7 0 0 1 3.4 0z"
      {...props}
    />
  );
}

export function StopIcon(props: SvgIconProps) {
  return <LineIcon lines="M5 5h10v10H5z" {...props} />;
}

export function TableIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M3 5a1 1 0 0 1 1-1h12a1 1 0 0 1 1 1v10a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1zM3 8h14M8 8v8M3 12h14"
      {...props}
    />
  );
}

export function TrashIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M3.5 5.5h13M8 5.5v-2a1 1 0 0 1 1-1h2a1 1 0 0 1 1 1v2M5 5.5l.8 10.6a1 1 0 0 0 1 .9h6.4a1 1 0 0 0 1-.9L15 5.5M8.3 9v4.5M11.7 9v4.5"
      {...props}
    />
  );
}

/**
 * The bottom edge breaks off from 3.6 to 7.9 and from 12.1 to 16.4, the width of the wheels.
 * Nothing is filled, so an unbroken line would run through them.
 */
export function TruckIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M2 4.5h9.5v9H7.9M2 4.5v9h1.6M11.5 7.5h3.3L18 10.7v2.8h-1.6M11.5 13.5h.6M7.9 14.2a2.15 2.15 0 1 1-4.3 0 2.15 2.15 0 0 1 4.3 0zM16.4 14.2a2.15 2.15 0 1 1-4.3 0 2.15 2.15 0 0 1 4.3 0z"
      {...props}
    />
  );
}

export function WarningIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M8.7 3.5L2.2 14.9A1.5 1.5 0 0 0 3.5 17h13a1.5 1.5 0 0 0 1.3-2.1L11.3 3.5a1.5 1.5 0 0 0-2.6 0zM10 7.8v3.7M10 14.2h.01"
      {...props}
    />
  );
}

export function WorkIcon(props: SvgIconProps) {
  return (
    <LineIcon
      lines="M16.7 4.8l-2.6 2.6-1.5-1.5 2.6-2.6a4 4 0 0 0-5.1 5.1l-6.3 6.3a1.5 1.5 0 0 0 2.1 2.1l6.3-6.3a4 4 0 0 0 4.5-5.7z"
      {...props}
    />
  );
}
