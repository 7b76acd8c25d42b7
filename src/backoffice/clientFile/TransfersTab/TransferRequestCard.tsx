/*
 * Shows one transfer request as a card: its number, creation time, status and the pharmacy it was
 * addressed to. The card only reads the request; cancelling is left to CancelTransferModal, which
 * gets the whole request and a function that closes it.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatTransferRequestId } from "@/domain/displayIds";
import { Card, CardSection } from "@/kit/layout/Card";
import { DialogButton } from "@/kit/modals/DialogButton";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import type { ClientRecord } from "../ClientRecord";
import { CancelTransferModal } from "./CancelTransferModal";
import styles from "./TransferRequestCard.module.css";
import { TransferStatusTag } from "./TransferStatusTag";

interface TransferRequestCardProps {
  transferRequest: ClientRecord["transfer_requests"][number];
}

/**
 * Needs the request in the shape the client record has, since the same object goes on to the modal
 * as the state to compare with.
 */
export function TransferRequestCard({ transferRequest }: TransferRequestCardProps) {
  const { t } = useTranslation("adminClients");
  const language = useLanguage();
  // The cancel button depends on the cancelled flag, while the tag shows status;
  // CancelTransferModal writes both together. The pharmacy may be missing, and each of its lines
  // is left out when it has no text.
  const { id, status, cancelled, created_at, pharmacy } = transferRequest;

  return (
    <Card>
      <CardSection>
        <DetailTable>
          <DetailRow title={t("transferRequest.transferId")}>
            <div className={styles.first}>
              {formatTransferRequestId(id)}
              {!cancelled && (
                <DialogButton
                  compact
                  basic
                  critical
                  dialog={(close) => <CancelTransferModal transferRequest={transferRequest} onClose={close} />}
                >
                  {t("transferRequest.cancel")}
                </DialogButton>
              )}
            </div>
          </DetailRow>
          <DetailRow title={t("transferRequest.dateCreated")}>{formatDate(created_at, language, "withTime")}</DetailRow>
          <DetailRow title={t("transferRequest.status")}>
            <TransferStatusTag status={status} />
          </DetailRow>
          <DetailRow title={t("transferRequest.pharmacy")} verticalAlign="top">
            {[pharmacy?.name, pharmacy?.address, pharmacy?.phone_number].map(
              (line) => line && <p key={line}>{line}</p>,
            )}
          </DetailRow>
        </DetailTable>
      </CardSection>
    </Card>
  );
}
