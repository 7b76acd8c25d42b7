/*
 * Shows that an order is in progress when the renewability says the medication is in an active
 * one, and otherwise renders nothing. isInProgress finds the case where the renewal notice already
 * says so, which matters just where that notice is shown at all.
 */
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { getRenewability, RenewabilityState } from "@/domain/medication/getRenewability";
import { Notice } from "@/kit/feedback/Notice";
import { hasRenewabilityNotice } from "../hasRenewabilityNotice";
import type { medication_display_fieldsFragment } from "../MedicationFields.generated";

/** Says that the medication is on its way, unless the notice about its renewal does. */
export function OrderNotice({ medication }: { medication: medication_display_fieldsFragment }) {
  const { t } = useTranslation("medication");
  const { featureFlags } = useRuntimeConfig();
  const renewability = getRenewability(medication, featureFlags);
  const isSaid = hasRenewabilityNotice(medication, featureFlags) && isInProgress(renewability);
  if (!renewability.isInActiveOrder || isSaid) return null;
  return <Notice icon="refresh" title={t("list.orderInProgress")} />;
}

function isInProgress(renewability: ReturnType<typeof getRenewability>) {
  // Zero or absent remaining services end the check before additionalInfo is read. An automatic
  // renewal does not count as said either, so its order keeps this notice.
  if (!renewability.remainingServices) return false;
  const { additionalInfo } = renewability;
  return !additionalInfo.isAutoRenew && additionalInfo.state === RenewabilityState.InProgress;
}
