/*
 * Lists the client's transfer requests as cards, or an empty state when there are none, and opens
 * the window for a new one. The requests come from the client record in the props; this
 * component's own state is just whether the window is open.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { PlusCircleIcon } from "@/kit/icons/pictures";
import { EmptyState } from "@/kit/layout/EmptyState";
import { CardGrid } from "../../clients/CardGrid";
import { TabActions } from "../../clients/TabActions";
import type { ClientTabProps } from "../ClientTabProps";
import { NewTransferRequestModal } from "./NewTransferRequestModal";
import { TransferRequestCard } from "./TransferRequestCard";

/** Requests to bring over the client's prescriptions from other pharmacies. */
export function TransfersTab({ client: { uid, transfer_requests } }: ClientTabProps) {
  const { t } = useTranslation("adminMedication");
  const [isAsking, setIsAsking] = useState(false);
  // One element for both layouts: inside the empty state, or above the cards.
  const newRequest = (
    <Button compact basic icon={<PlusCircleIcon width={16} height={16} />} onClick={() => setIsAsking(true)}>
      {t("newPharmacyTransfer.newTransferRequest")}
    </Button>
  );

  // The window stands outside the condition, so it stays mounted when the first request replaces
  // the empty state.
  return (
    <>
      {transfer_requests.length === 0 ? (
        <EmptyState title="No transfer requests">{newRequest}</EmptyState>
      ) : (
        <>
          <TabActions>{newRequest}</TabActions>
          <CardGrid>
            {transfer_requests.map((request) => (
              <TransferRequestCard key={request.id} transferRequest={request} />
            ))}
          </CardGrid>
        </>
      )}
      <NewTransferRequestModal open={isAsking} patientUid={uid} onClose={() => setIsAsking(false)} />
    </>
  );
}
