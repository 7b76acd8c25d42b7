/*
 * Shows how many items of a request stand in each status and, below that, its faxes, with a button
 * that opens the form for another one. Everything is derived from the request handed down, without
 * queries or state held here. Whom the form suggests is worked out from the items at each render,
 * so the suggestion moves on as items are answered.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatName } from "@/core/utilities/formatName";
import { formatFaxId } from "@/domain/displayIds";
import { Tag } from "@/kit/feedback/Tag";
import { FaxIcon } from "@/kit/icons/pictures";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { DialogButton } from "@/kit/modals/DialogButton";
import { Modal } from "@/kit/modals/Modal";
import { FaxSendStatusBadge } from "../../faxes/FaxSendStatusBadge";
import { SendFaxForm } from "../../faxes/SendFaxForm";
import { countItems, renewalItemStatusColors, renewalItemStatuses } from "../renewalItemStatuses";
import { findOnlyPerson, type RenewalItem, type RenewalRequest } from "./getRenewalPeople";
import styles from "./SingleRenewalRequestScreen.module.css";

/** How far the request has come, and what doctors were sent. */
export function RenewalStatusAndDocuments({ prescriptionRenewal }: { prescriptionRenewal: RenewalRequest }) {
  return (
    <div>
      <RenewalStatusCounts prescriptionRenewalItems={prescriptionRenewal.prescription_renewal_request_items} />
      <DocumentsSent prescriptionRenewal={prescriptionRenewal} />
    </div>
  );
}

function RenewalStatusCounts({ prescriptionRenewalItems }: { prescriptionRenewalItems: readonly RenewalItem[] }) {
  const { t } = useTranslation("adminPrescriptionRenewals");
  return (
    <div className={styles.counts}>
      {renewalItemStatuses.map((status) => {
        // A status without items is shown too, as 0 in the default colour. Two renewed items and a
        // refused one read 0, 0, 2, 1, in the order of renewalItemStatuses.
        const count = countItems(prescriptionRenewalItems, status);
        return (
          <div key={status}>
            <Tag large type={count > 0 ? renewalItemStatusColors[status] : "default"}>
              {count}
            </Tag>
            {t(`prescriptionRenewalStatusEnum.${status}`)}
          </div>
        );
      })}
    </div>
  );
}

function DocumentsSent({ prescriptionRenewal }: { prescriptionRenewal: RenewalRequest }) {
  const { t } = useTranslation("adminPrescriptionRenewals");
  const language = useLanguage();
  // Listed in the order in which the query returns them. A fax without an account, or whose
  // account has no patient, still gets its own link and merely lacks the one to the client.
  const { faxes } = prescriptionRenewal;

  return (
    <section className={styles.documents}>
      <h2>{t("documentsSent")}</h2>
      {faxes.length === 0 ? (
        <div className={styles.none}>{t("noDocumentSent")}</div>
      ) : (
        <ul>
          {faxes.map((fax) => (
            <li key={fax.id}>
              <LocalizedLink to="admin-single-fax" params={{ id: formatFaxId(fax.id) }}>
                {formatFaxId(fax.id)}
              </LocalizedLink>
              {fax.account?.patient && (
                <LocalizedLink to="admin-single-client" params={{ uid: fax.account.uid }}>
                  {formatName(fax.account.patient)}
                </LocalizedLink>
              )}
              <FaxSendStatusBadge fax={fax} />
              <span>{formatDate(fax.created_at, language, "full")}</span>
            </li>
          ))}
        </ul>
      )}
      <SendDocumentModal prescriptionRenewalRequest={prescriptionRenewal} />
    </section>
  );
}

function SendDocumentModal({ prescriptionRenewalRequest: request }: { prescriptionRenewalRequest: RenewalRequest }) {
  const { t } = useTranslation("adminPrescriptionRenewals");
  // With items open for the child alone, this is the child. With items open for both the child and
  // the patient, findOnlyPerson returns undefined and the patient who asked is taken, as also for
  // a request without items. Once nothing is open, all items are looked at instead.
  const patient = findOnlyPerson(request) ?? request.patient;

  // A click beside the dialog doesn't close it, so a half-filled form isn't lost by accident. The
  // modal and the form share the same close function.
  return (
    <DialogButton
      primary
      icon={<FaxIcon />}
      dialog={(close) => (
        <Modal open size="tiny" title={t("sendDocument")} onClose={close} closeOnDimmerClick={false}>
          <SendFaxForm prescriptionRenewalRequest={{ id: request.id, patient }} onClose={close} />
        </Modal>
      )}
    >
      {t("sendDocument")}
    </DialogButton>
  );
}
