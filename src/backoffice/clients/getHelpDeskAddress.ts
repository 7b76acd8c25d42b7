import { outsideAddresses } from "@/core/outsideAddresses";

/** What a client has asked the help desk, where that is known. */
export function getHelpDeskAddress(zendeskId: string | null) {
  const site = outsideAddresses.helpDesk;
  return site && zendeskId ? `${site}/agent/users/${zendeskId}/requested_tickets` : undefined;
}
