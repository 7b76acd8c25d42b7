/*
 * Shows the faxes of the client's account in a table, or a notice when there are none. A client
 * without an account counts as one without faxes.
 */
import { EmptyState } from "@/kit/layout/EmptyState";
import { TabTable } from "../../clients/TabTable";
import { FaxesTable } from "../../documents/faxes/FaxesTable";
import type { ClientTabProps } from "../ClientTabProps";

/** The faxes that are about the client, the newest first. */
export function DocumentsTab({ client: { account } }: ClientTabProps) {
  const faxes = account?.faxes ?? [];
  if (faxes.length === 0) return <EmptyState title="No fax" />;
  return (
    <TabTable>
      <FaxesTable faxes={faxes} isOfOneClient />
    </TabTable>
  );
}
