/*
 * Names the person behind a consultation and offers a way to contact them. An account with a
 * patient gets the client's entry and, where there is an address for it, a help desk link.
 * Otherwise the person is a lead, known just from the payload a partner sent, whose contact
 * details open on hover.
 */
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { ChatIcon, PhoneIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import { ClientName } from "../clients/ClientName";
import { DateOfBirthWithAge } from "../clients/DateOfBirthWithAge";
import { getHelpDeskAddress } from "../clients/getHelpDeskAddress";
import { QueuedClient } from "../clients/QueuedClient";
import { readLeadDetails } from "../clients/readLeadDetails";
import type { consultation_accountFragment } from "./ConsultationsTable.generated";
import styles from "./consultationCells.module.css";
import { IconLink } from "./IconLink";

/** Whose consultation it is, and the way to reach them. */
export function ConsultationPatientCell({ account }: { account: consultation_accountFragment | null }) {
  const { t } = useTranslation("adminClients");
  const patient = account?.patient;
  // A missing account ends here as well: its payload is undefined, readLeadDetails makes an empty
  // object of that, and Lead shows "N/A".
  if (!patient) return <Lead payload={account?.acquired_patient?.payload} />;
  // Depends on the patient's zendesk_id; when no address comes back, the link is left out rather
  // than shown dead.
  const helpDeskAddress = getHelpDeskAddress(patient.zendesk_id);
  return (
    <>
      <QueuedClient client={patient} />
      {helpDeskAddress && (
        <IconLink
          label={t("quickActions.viewInZendesk")}
          icon={<ChatIcon width={16} height={16} />}
          href={helpDeskAddress}
        />
      )}
    </>
  );
}

function Lead({ payload }: { payload: unknown }) {
  const { t } = useTranslation("adminConsultations");
  // Values that are empty or no strings have been dropped here, so each field is either a filled
  // text or undefined.
  const lead = readLeadDetails(payload);
  // Both names are required: a payload with first_name "Ann" and last_name "" shows "N/A", even if
  // it holds a phone number.
  if (!lead.first_name || !lead.last_name) return "N/A";
  return (
    <>
      <ClientName>{formatName(lead)}</ClientName>{" "}
      <Popover opensOn="hover" trigger={<PhoneIcon className={styles.leadIcon} width={16} height={16} />}>
        <div>
          {t("common:labelWithColon", { label: t("columns.contactInformation.email") })} {lead.email}
        </div>
        <div>
          {t("common:labelWithColon", { label: t("columns.contactInformation.phone") })}{" "}
          {lead.phone_number ? formatPhoneNumber(lead.phone_number) : "N/A"}
        </div>
        <div>
          {t("common:labelWithColon", { label: t("columns.contactInformation.birthday") })}{" "}
          {lead.birthday ? <DateOfBirthWithAge dateOfBirth={lead.birthday} /> : "N/A"}
        </div>
      </Popover>
    </>
  );
}
