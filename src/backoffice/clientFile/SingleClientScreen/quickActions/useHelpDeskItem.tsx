/*
 * Builds a menu entry that links to the client's help desk page. Without an address for the
 * client's zendesk_id the entry stays visible but disabled, so the menu keeps its shape.
 */
import { useTranslation } from "react-i18next";
import { PhoneIcon } from "@/kit/icons/pictures";
import type { DropdownMenuItem } from "@/kit/modals/DropdownMenu";
import { getHelpDeskAddress } from "../../../clients/getHelpDeskAddress";
import type { ClientRecord } from "../../ClientRecord";

/** What the client has asked the help desk. */
export function useHelpDeskItem({ zendesk_id }: ClientRecord): DropdownMenuItem {
  const { t } = useTranslation("adminClients");
  const address = getHelpDeskAddress(zendesk_id);
  return {
    key: "helpDesk",
    label: t("quickActions.viewInZendesk"),
    icon: <PhoneIcon />,
    disabled: !address,
    href: address,
  };
}
