import type { ClientRecord } from "./ClientRecord";

/** What each tab of a client's file is drawn with. */
export interface ClientTabProps {
  client: ClientRecord;
}
