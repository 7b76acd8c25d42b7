/*
 * Shows two icons side by side: a check mark styled by consent, with the answer in a hover
 * popover, and a key styled by whether the client has credentials. Where credentials are missing
 * and an email is known, an arrow leads on to the button that mails a sign-in link. No state is
 * kept here; all of it is read from the props.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { CheckCircleIcon, KeyIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import type { ClientRecord } from "../../ClientRecord";
import styles from "./AcquisitionDetails.module.css";
import { EmailMagicLinkButton } from "./EmailMagicLinkButton";

interface AcquisitionDetailsProps {
  lead: NonNullable<ClientRecord["acquired_patient"]>;
  uid: string;
  /**
   * Null or an empty text leaves the link button out, even for a client without credentials.
   */
  email: string | null;
}

/** How far a client has come whom a partner sent: whether they agreed, and whether they can sign in. */
export function AcquisitionDetails({ lead, uid, email }: AcquisitionDetailsProps) {
  const { t } = useTranslation("adminClients");
  const language = useLanguage();
  // The consent time doubles as the answer: null picks the open icon and the "not consented" text,
  // while a value picks the agreed icon and is itself formatted in the popover.
  const { consented_at, has_credentials } = lead;

  return (
    <div className={styles.details}>
      <Popover
        opensOn="hover"
        inverted
        trigger={<CheckCircleIcon className={consented_at ? styles.agreed : styles.open} />}
      >
        {consented_at ? (
          <>
            {t("hasConsentedToTransfer")}
            <br />
            {formatDate(consented_at, language, "withTime")}
          </>
        ) : (
          t("hasNotConsentedToTransfer")
        )}
      </Popover>
      <KeyIcon className={has_credentials ? styles.signsIn : styles.open} />
      {!has_credentials && email && (
        <>
          → <EmailMagicLinkButton uid={uid} email={email} />
        </>
      )}
    </div>
  );
}
