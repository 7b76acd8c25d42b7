/*
 * Shows patients the tenant's main fax number, formatted for display, so that their doctor can
 * send a prescription there.
 */
import { useTranslation } from "react-i18next";
import { useTenant } from "@/core/tenant/useTenant";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { DocumentIcon } from "@/kit/icons/pictures";
import styles from "./FaxHint.module.css";

/** How a prescription comes to us straight from the doctor. */
export function FaxHint() {
  const { t } = useTranslation("common");
  const { faxNumbers } = useTenant().activeTenantConfig;
  // An empty number counts as none: the whole section goes, rather than showing a sentence with a
  // gap in it.
  if (!faxNumbers.main) return null;

  return (
    <section className={styles.hint}>
      <DocumentIcon width={24} height={24} />
      <div>
        <h2 className={styles.title}>{t("home.seeingYourDoctorSoon")}</h2>
        <p>{t("home.askHimToSendUsYourRx", { faxNumber: formatPhoneNumber(faxNumbers.main) })}</p>
      </div>
    </section>
  );
}
