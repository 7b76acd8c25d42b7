import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { CloseIcon } from "@/kit/icons/pictures";
import { IconButton } from "./IconButton";

/** The cross of a window or a notice, in the colour of the text around it. */
export function CloseButton(attributes: Omit<ComponentProps<typeof IconButton>, "label" | "icon">) {
  const { t } = useTranslation("common");
  return <IconButton label={t("close")} icon={<CloseIcon width={22} height={22} />} {...attributes} />;
}
