/*
 * Shows a notice in a list row that fits how a medication can be renewed. Without remaining
 * services it is about a ceased or expired prescription, otherwise about automatic renewal or
 * availability. Being in the cart changes the look of the expired and available notices, but not
 * which branch is taken.
 */
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { AutomaticRenewalNotice } from "@/domain/medication/AutomaticRenewalNotice";
import { formatRemainingServices } from "@/domain/medication/formatRemainingServices";
import {
  getRenewability,
  RenewabilityInvalidReason,
  RenewabilityState,
  type RenewableMedication,
  type ValidRenewability,
} from "@/domain/medication/getRenewability";
import { Notice } from "@/kit/feedback/Notice";
import { ListItemFlush } from "@/kit/lists/specialListItems";

interface RenewabilityNoticeProps {
  medication: RenewableMedication;
  isInCart: boolean;
}

/** Tells patients what they can do about a medication now. It fills a row of a list. */
export function RenewabilityNotice({ medication, isInCart }: RenewabilityNoticeProps) {
  const { t } = useTranslation("medication");
  const { featureFlags } = useRuntimeConfig();
  const renewability = getRenewability(medication, featureFlags);

  if (!renewability.remainingServices) {
    const { reason } = renewability.validity;
    // Returns before the row is built, so the list gets no empty row.
    if (reason === RenewabilityInvalidReason.NotApplicable) return null;
    return (
      <ListItemFlush>
        {reason === RenewabilityInvalidReason.Ceased ? (
          <Notice type="danger" icon="x">
            {t("renewability.ceased")}
          </Notice>
        ) : (
          <ExtensionNotice isInCart={isInCart} />
        )}
      </ListItemFlush>
    );
  }
  // From here on there are services left, which is what both notices need from the renewability
  // they are given.
  return (
    <ListItemFlush>
      {renewability.additionalInfo.isAutoRenew ? (
        <AutomaticRenewalNotice renewability={renewability} />
      ) : (
        <AvailabilityNotice renewability={renewability} isInCart={isInCart} />
      )}
    </ListItemFlush>
  );
}

/**
 * Covers each reason other than NotApplicable and Ceased. With the medication in the cart the
 * warning softens to an info with a check mark, while title and text stay the same.
 */
function ExtensionNotice({ isInCart }: { isInCart: boolean }) {
  const { t } = useTranslation("medication");
  return (
    <Notice
      type={isInCart ? "info" : "warning"}
      icon={isInCart ? "check" : "warning"}
      title={t("renewability.prescription_expired")}
    >
      {t("renewability.prescription_expired_description")}
    </Notice>
  );
}

/**
 * Has three outcomes: in progress, in the cart, or available. The remaining services are the body
 * of each, so they are formatted once up front.
 */
function AvailabilityNotice({ renewability, isInCart }: { renewability: ValidRenewability; isInCart: boolean }) {
  const { t } = useTranslation("medication");
  const { additionalInfo } = renewability;
  const remaining = formatRemainingServices(renewability);

  // Progress is tested before the cart, so a medication that is both reads as in progress. The
  // state is read once isAutoRenew is known to be false, the same order as in useMedicationState.
  if (!additionalInfo.isAutoRenew && additionalInfo.state === RenewabilityState.InProgress) {
    return (
      <Notice icon="refresh" title={t("renewability.order_in_progress")}>
        {remaining}
      </Notice>
    );
  }
  return (
    <Notice
      type={isInCart ? "info" : "success"}
      icon="check"
      title={isInCart ? t("renewability.in_your_cart") : t("renewability.renewable_available")}
    >
      {remaining}
    </Notice>
  );
}
