/*
 * Lists uploaded prescriptions and then pharmacy transfers as links to their own pages. Each row
 * may carry a tag that comes from the same check its page uses for the notice, isOriginalWanted or
 * isTransferOnHold, so list and page agree on what the patient has to do.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { Tag } from "@/kit/feedback/Tag";
import { DocumentIcon, InboxIcon } from "@/kit/icons/pictures";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { isOriginalWanted } from "../isOriginalWanted";
import { isTransferOnHold } from "../isTransferOnHold";
import type { medication_patient_fieldsFragment } from "../Medication.generated";
import styles from "./PendingRequestsList.module.css";

/**
 * Both types are picked from the patient fragment, so the rows can read just the fields the query
 * asks for.
 */
interface PendingRequestsListProps {
  prescriptionUploads: medication_patient_fieldsFragment["prescription_uploads"];
  transferRequests: medication_patient_fieldsFragment["transfer_requests"];
}

/** What the pharmacy has yet to make medication of. */
export function PendingRequestsList({ prescriptionUploads, transferRequests }: PendingRequestsListProps) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  // Without this the dashed container would be drawn empty. The hooks stay above it because React
  // needs them called in the same order on each render.
  if (prescriptionUploads.length === 0 && transferRequests.length === 0) return null;

  // The keys name the kind of request as well as its id: upload 7 becomes "prescription 7" and
  // transfer 7 becomes "transfer 7".
  return (
    <ListContainer dashed className={styles.list}>
      {prescriptionUploads.map((upload) => (
        <ListItem
          key={`prescription ${upload.id}`}
          type="localized-link"
          to="single-prescription"
          params={{ id: upload.id }}
          icon={<DocumentIcon />}
          secondaryContent={
            isOriginalWanted(upload) && <Tag type="warning">{t("prescriptionList.originalRequired")}</Tag>
          }
        >
          <span>{t("prescriptionList.newPrescription")}</span>
          <span>{formatDate(upload.created_at, language, "full")}</span>
        </ListItem>
      ))}
      {transferRequests.map(({ id, planned_transfer_date, pharmacy }) => (
        <ListItem
          key={`transfer ${id}`}
          type="localized-link"
          to="single-transfer"
          params={{ id }}
          icon={<InboxIcon />}
          secondaryContent={<TransferTag plannedDate={planned_transfer_date} />}
        >
          <span>{t("transferRequestList.pharmacyTransfer")}</span>
          <span>{pharmacy?.name}</span>
        </ListItem>
      ))}
    </ListContainer>
  );
}

/**
 * The planned date may be null or absent and is passed on as it is; isTransferOnHold decides what
 * that means. The tag has two outcomes, so a transfer that is not on hold reads as in progress.
 */
function TransferTag({ plannedDate }: { plannedDate?: string | null }) {
  const { t } = useTranslation("medication");
  return isTransferOnHold(plannedDate) ? (
    <Tag type="warning">{t("transferRequestList.onHold")}</Tag>
  ) : (
    <Tag type="success">{t("transferRequestList.inProgress")}</Tag>
  );
}
