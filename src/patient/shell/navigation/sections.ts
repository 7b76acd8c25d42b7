import type { ComponentType } from "react";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { BoxIcon, ChatIcon, HomeIcon, PersonIcon, PillIcon, StethoscopeIcon } from "@/kit/icons/pictures";
import type { SvgIconProps } from "@/kit/icons/SvgIcon";
import { config_notification_scope_enum } from "@/schema/generated/enumerations";
import { OrdersTabBadge } from "../../orders/OrdersTabBadge";
import { ConsultationNotificationMenuDot } from "./ConsultationNotificationMenuDot";
import { ProfileCompletionMenuDot } from "./ProfileCompletionMenuDot";

interface Section {
  route: RouteName;
  label: "home" | "medication" | "orders" | "consultations" | "messages" | "account";
  /** Notices of this scope point at the section. */
  scope: config_notification_scope_enum;
  Picture: ComponentType<SvgIconProps>;
  /** Draws a dot while something waits there. */
  Badge?: ComponentType<{ mobile?: boolean }>;
}

const { Home, Medication, Orders, FollowUps, Messages, Account } = config_notification_scope_enum;

/** The main sections, in the order of the tab bar and of the menu. */
export const sections: readonly Section[] = [
  { route: "home", label: "home", scope: Home, Picture: HomeIcon },
  { route: "medication", label: "medication", scope: Medication, Picture: PillIcon },
  { route: "orders", label: "orders", scope: Orders, Picture: BoxIcon, Badge: OrdersTabBadge },
  {
    route: "follow-ups",
    label: "consultations",
    scope: FollowUps,
    Picture: StethoscopeIcon,
    Badge: ConsultationNotificationMenuDot,
  },
  { route: "account", label: "account", scope: Account, Picture: PersonIcon, Badge: ProfileCompletionMenuDot },
];

/** Stands in the menu in place of the consultations while these are not open to patients. */
export const messagesSection: Section = { route: "messages", label: "messages", scope: Messages, Picture: ChatIcon };
