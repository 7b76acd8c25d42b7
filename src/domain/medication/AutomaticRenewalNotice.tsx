/*
 * Tells on which day a medication is next renewed automatically, with the remaining services
 * below, for a renewability the caller has already found valid.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { Notice } from "@/kit/feedback/Notice";
import { formatRemainingServices } from "./formatRemainingServices";
import type { ValidRenewability } from "./getRenewability";

/** The day on which a medication comes by itself. */
export function AutomaticRenewalNotice({ renewability }: { renewability: ValidRenewability }) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  // Formatted beforehand in the reader's language, because the translated title takes the date as
  // finished text.
  const date = formatDate(renewability.nextServiceDate, language, "shortDay");

  return (
    <Notice type="success" icon="auto-renew" title={t("renewability.next_auto_renew_on", { date })}>
      {formatRemainingServices(renewability)}
    </Notice>
  );
}
