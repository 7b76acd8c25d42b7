import { EmptyState } from "@/kit/layout/EmptyState";
import { FaxesTable } from "../../documents/faxes/FaxesTable";
import type { ClientTabProps } from "../ClientTabProps";

/** The faxes that are about the client, the newest first. */
export function DocumentsTab({ client: { account } }: ClientTabProps) {
  const faxes = account?.faxes ?? [];
  return faxes.length > 0 ? <FaxesTable faxes={faxes} /> : <EmptyState title="No fax" />;
}
