import { useTranslation } from "react-i18next";
import { outsideAddresses } from "@/core/outsideAddresses";
import type { DropdownMenuItem } from "@/kit/buttons/DropdownMenu";
import { PhoneIcon } from "@/kit/icons/pictures";
import type { ClientRecord } from "../../ClientRecord";

/** What the client has asked the help desk. */
export function useHelpDeskItem({ zendesk_id }: ClientRecord): DropdownMenuItem {
  const { t } = useTranslation("adminClients");
  const isThere = Boolean(outsideAddresses.helpDesk && zendesk_id);
  return {
    key: "helpDesk",
    label: t("quickActions.viewInZendesk"),
    icon: <PhoneIcon />,
    disabled: !isThere,
    href: isThere ? `${outsideAddresses.helpDesk}/agent/users/${zendesk_id}/requested_tickets` : undefined,
  };
}
