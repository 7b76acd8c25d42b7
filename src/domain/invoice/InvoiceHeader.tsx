/*
 * Renders the top of an invoice sheet: logo, address and support phone of the issuer, then the
 * recipient. With a patient it shows the name and contact lines, without one the summary title.
 * The language comes in as a prop, so a sheet can be in another language than the interface.
 */
import "@/translations/orderTexts";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { formatAddressLines } from "@/core/tenant/formatAddressLines";
import { useTenant } from "@/core/tenant/useTenant";
import type { Language } from "@/core/translation/language";
import { formatName } from "@/core/utilities/formatName";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { LogoEnglish } from "@/kit/illustrations/LogoEnglish";
import { LogoFrench } from "@/kit/illustrations/LogoFrench";
import styles from "./InvoiceHeader.module.css";
import type { InvoicePatient } from "./invoiceDetailsSchema";
import { InvoiceCaption } from "./invoiceLayout";

/**
 * The union demands a patient for the patient tab and forbids one for the summary. The component
 * looks only at the patient, so tabType matters to the type check alone.
 */
type InvoiceHeaderProps = { language: Language } & (
  | { tabType: "patient"; patient: InvoicePatient }
  | { tabType: "summary"; patient?: undefined }
);

/** Who sends the invoice, and for whom it is. */
export const InvoiceHeader = memo(function InvoiceHeader({ language, patient }: InvoiceHeaderProps) {
  // The lng option binds t to the sheet's language for the texts below.
  const { t } = useTranslation("adminOrders", { lng: language });
  const { address } = useTenant().activeTenantConfig;
  // Only "en" gives the English logo; every other value falls to the French one.
  const Logo = language === "en" ? LogoEnglish : LogoFrench;

  return (
    <div className={styles.header}>
      <div className={styles.issuer}>
        <Logo />
        <div className={styles.address}>
          {[...formatAddressLines(address), t("common:support.phone")].map((line) => (
            <InvoiceCaption key={line} light>
              {line}
            </InvoiceCaption>
          ))}
        </div>
      </div>
      <div className={styles.recipient}>
        <h1 className={styles.title}>{patient ? formatName(patient) : t("invoice.invoiceSummary")}</h1>
        {patient && (
          <div className={styles.contact}>
            <InvoiceCaption>{patient.address_line1}</InvoiceCaption>
            <InvoiceCaption>{patient.address_line2}</InvoiceCaption>
            <InvoiceCaption>{patient.phone_number && formatPhoneNumber(patient.phone_number)}</InvoiceCaption>
          </div>
        )}
      </div>
    </div>
  );
});
