/*
 * Maps the icon names a notice may use to components that share one set of props, so a caller can
 * look one up by name and render it without knowing how it is drawn. The `Record` type makes a
 * name without a picture a compile error.
 */
import type { ComponentType } from "react";
import { LineIcon } from "@/kit/icons/LineIcon";
import {
  CheckCircleIcon,
  CheckIcon,
  CloseCircleIcon,
  InboxIcon,
  PhoneIcon,
  QuestionIcon,
  RefreshIcon,
  TruckIcon,
  WarningIcon,
  WorkIcon,
} from "@/kit/icons/pictures";
import type { SvgIconProps } from "@/kit/icons/SvgIcon";

export type NoticeIcon =
  | "add"
  | "auto-renew"
  | "check"
  | "contact"
  | "delivered"
  | "delivery"
  | "inboxing"
  | "question"
  | "refresh"
  | "success"
  | "warning"
  | "work-in-progress"
  | "x";

/** One picture for each icon name of a notice. */
export const noticeIcons: Record<NoticeIcon, ComponentType<SvgIconProps>> = {
  add: (props) => (
    <LineIcon
      height={21}
      viewBox="0 0 20 21"
      lines="M17.5 10.5a7.5 7.5 0 1 1-15 0 7.5 7.5 0 0 1 15 0zM10 7.2v6.6M6.7 10.5h6.6"
      {...props}
    />
  ),
  "auto-renew": RefreshIcon,
  check: CheckIcon,
  contact: PhoneIcon,
  delivered: (props) => (
    <LineIcon lines="M10 2.5 17 6v3.5M10 2.5 3 6v8l7 3.5M3 6l7 3.5L17 6M10 9.5v8M12.8 14.6l2 2 3.2-3.7" {...props} />
  ),
  delivery: TruckIcon,
  inboxing: InboxIcon,
  question: QuestionIcon,
  // The caller's `style` is taken out and merged, so a colour given there wins over the dark blue,
  // while any other style leaves the blue in place.
  refresh: ({ style, ...props }) => <RefreshIcon style={{ color: "#0B2852", ...style }} {...props} />,
  success: CheckCircleIcon,
  warning: WarningIcon,
  "work-in-progress": WorkIcon,
  x: CloseCircleIcon,
};
