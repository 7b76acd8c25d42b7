/*
 * Builds the menu item that leads to a client's requests at the help desk, for a menu to render.
 */
import { useTranslation } from "react-i18next";
import type { DropdownMenuItem } from "@/kit/buttons/DropdownMenu";
import { PhoneIcon } from "@/kit/icons/pictures";
import type { ClientRecord } from "../../ClientRecord";
import { getHelpDeskAddress } from "../../getHelpDeskAddress";

/** What the client has asked the help desk. */
export function useHelpDeskItem({ zendesk_id }: ClientRecord): DropdownMenuItem {
  const { t } = useTranslation("adminClients");
  // Undefined when the client has no help desk id or no help desk site is configured; the item
  // then stays in the menu, but disabled.
  const address = getHelpDeskAddress(zendesk_id);
  return {
    key: "helpDesk",
    label: t("quickActions.viewInZendesk"),
    icon: <PhoneIcon />,
    disabled: !address,
    href: address,
  };
}
