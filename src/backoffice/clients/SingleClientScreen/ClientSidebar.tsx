import type { ClientRecord } from "../ClientRecord";

/** What waits for a decision, and what to bear in mind about the client. */
export function ClientSidebar(_: { client: ClientRecord }) {
  return null;
}
