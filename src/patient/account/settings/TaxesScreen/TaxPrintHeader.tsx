/*
 * Prints the pharmacy's logo, address and phone number beside the patient's name. The address
 * comes from the active tenant's configuration, the phone number from the translations, so a
 * change of contact details touches two places.
 */
import { useTranslation } from "react-i18next";
import { formatAddressLines } from "@/core/tenant/formatAddressLines";
import { useTenant } from "@/core/tenant/useTenant";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { WordLogo } from "@/kit/illustrations/WordLogo";
import styles from "./TaxesScreen.module.css";

/** Who gives the receipt, and to whom; on paper only. */
export function TaxPrintHeader({ patient }: { patient: PersonName }) {
  const { t } = useTranslation("common");
  // The address is split into lines, and each line's text serves as its key.
  const { activeTenantConfig } = useTenant();
  return (
    <header className={styles.printHeader}>
      <div>
        <WordLogo />
        {formatAddressLines(activeTenantConfig.address).map((line) => (
          <div key={line}>{line}</div>
        ))}
        <div>{t("support.phone")}</div>
      </div>
      <strong>{formatName(patient)}</strong>
    </header>
  );
}
