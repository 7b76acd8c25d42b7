/*
 * Turns a medication's renewability into one line of text and, where it matters, a tone. The
 * checks run from the strongest statement to the weakest and the first match returns, so their
 * order decides what a medication reads when several of them hold.
 */
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { getMedicationSubtitle } from "@/domain/medication/getMedicationSubtitle";
import {
  getRenewability,
  isCeased,
  RenewabilityInvalidReason,
  RenewabilityState,
} from "@/domain/medication/getRenewability";
import { hasRenewabilityNotice } from "../hasRenewabilityNotice";
import type { medication_display_fieldsFragment } from "../MedicationFields.generated";

interface MedicationState {
  text: string;
  /** What a patient can act on stands out. */
  tone?: "good" | "bad";
}

/** Says in one line how a medication stands, in the words of its page. */
export function useMedicationState(medication: medication_display_fieldsFragment, isInCart: boolean): MedicationState {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  const { featureFlags } = useRuntimeConfig();
  const renewability = getRenewability(medication, featureFlags);
  const isNoticed = hasRenewabilityNotice(medication, featureFlags);

  // The cart outranks an active order, but not a ceased prescription, which falls through to the
  // later checks.
  if (isInCart && !isCeased(medication)) return { text: t("renewability.in_your_cart") };
  if (renewability.isInActiveOrder) return { text: t("list.orderInProgress") };
  // Catches zero as well as a missing number. The reason for it is read from validity.
  if (!renewability.remainingServices) {
    const { reason } = renewability.validity;
    if (reason === RenewabilityInvalidReason.NotApplicable) return { text: getMedicationSubtitle(medication) };
    // A noticed medication reads as expired whatever the reason, except when it has ceased. Other
    // reasons are put into the translation key themselves, so a new one needs a text under
    // renewability.
    const isExtended = isNoticed && reason !== RenewabilityInvalidReason.Ceased;
    return { text: t(`renewability.${isExtended ? "prescription_expired" : reason}`), tone: "bad" };
  }

  const { additionalInfo, nextServiceDate } = renewability;
  if (additionalInfo.isAutoRenew) {
    return { text: t("renewability.next_auto_renew_on", { date: formatDate(nextServiceDate, language, "shortDay") }) };
  }
  // Has to come before the isNoticed check below, or a noticed medication already in progress
  // would be announced as available.
  if (additionalInfo.state === RenewabilityState.InProgress) {
    return { text: t(isNoticed ? "renewability.order_in_progress" : "renewability.in_progress") };
  }
  if (isNoticed) return { text: t("renewability.renewable_available"), tone: "good" };
  if (additionalInfo.state === RenewabilityState.ReadyToRenew) {
    return { text: t("renewability.renewable_now"), tone: "good" };
  }
  // What is left can be renewed later, so it gets a date and no tone.
  return { text: t("renewability.can_next_renew_on", { date: formatDate(nextServiceDate, language, "day") }) };
}
