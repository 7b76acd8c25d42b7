/*
 * Lists a client's transfer requests as cards, with the means to add one above them or, when there
 * are none, inside the empty state.
 */
import { EmptyState } from "@/kit/layout/EmptyState";
import { CardGrid } from "../CardGrid";
import type { ClientTabProps } from "../ClientTabProps";
import { TabActions } from "../TabActions";
import { NewTransferRequestModal } from "./NewTransferRequestModal";
import { TransferRequestCard } from "./TransferRequestCard";

/** Requests to bring over the client's prescriptions from other pharmacies. */
export function TransfersTab({ client: { uid, transfer_requests } }: ClientTabProps) {
  const newRequest = <NewTransferRequestModal patientUid={uid} />;

  // The two layouts have different roots, so React mounts the new-request element afresh when the
  // first request arrives, and its state starts over.
  if (transfer_requests.length === 0) return <EmptyState title="No transfer requests">{newRequest}</EmptyState>;
  return (
    <>
      <TabActions>{newRequest}</TabActions>
      <CardGrid>
        {transfer_requests.map((request) => (
          <TransferRequestCard key={request.id} transferRequest={request} />
        ))}
      </CardGrid>
    </>
  );
}
