/*
 * Turns the verdict on a medication's renewability into the contents of two table cells. Neither
 * works anything out about the medication: they pick words, a colour and a date format.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatRemainingServices } from "@/domain/medication/formatRemainingServices";
import { type Renewability, RenewabilityInvalidReason } from "@/domain/medication/getRenewability";
import { Tag } from "@/kit/feedback/Tag";
import styles from "./MedicationTab.module.css";
import { renewalsTagType } from "./renewalsTagType";

/** How often a medication can still be filled, or why it can't. */
export function RenewalsCell({ renewability }: { renewability: Renewability }) {
  const { t } = useTranslation("medication");
  const { validity, remainingServices } = renewability;

  // A reason why it can't be filled goes before any number that may be left. "Not applicable" is
  // no such obstacle and falls through to the neutral cases below.
  if (!validity.isValid && validity.reason !== RenewabilityInvalidReason.NotApplicable) {
    return <Tag type="danger">{t(`renewability.${validity.reason}`)}</Tag>;
  }
  if (!remainingServices) return <Tag className={styles.notApplicable}>N/A</Tag>;
  return (
    <Tag type={renewalsTagType(remainingServices)}>
      {"renewals" in remainingServices
        ? `${remainingServices.renewals} ${t("renewability.remaining")}`
        : formatRemainingServices(renewability)}
    </Tag>
  );
}

/**
 * Shows the date even when the medication is no longer valid, as long as there is one.
 */
export function ExpirationCell({ renewability: { validity } }: { renewability: Renewability }) {
  const language = useLanguage();
  return validity.expiration ? formatDate(validity.expiration, language) : "N/A";
}
