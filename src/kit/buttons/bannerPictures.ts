import type { ComponentType } from "react";
import { LightbulbIcon, PersonIcon, PlusCircleIcon, WarningIcon } from "@/kit/icons/pictures";
import type { SvgIconProps } from "@/kit/icons/SvgIcon";

/** The large faint picture at the end of a banner, by name. */
export const bannerPictures: Partial<Record<string, ComponentType<SvgIconProps>>> = {
  lightbulb: LightbulbIcon,
  person: PersonIcon,
  plus: PlusCircleIcon,
  warning: WarningIcon,
};
