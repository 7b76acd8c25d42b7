/*
 * Asks getRenewability for a verdict and picks one of three notices from it: the reason for a
 * refusal, automatic renewal, or the state of the next fill. The order of the checks matters,
 * since each one narrows the type that the next relies on.
 */
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { Notice } from "@/kit/feedback/Notice";
import { AutomaticRenewalNotice } from "./AutomaticRenewalNotice";
import { formatRemainingServices } from "./formatRemainingServices";
import {
  getRenewability,
  type InvalidRenewability,
  RenewabilityInvalidReason,
  RenewabilityState,
  type RenewableMedication,
  type ValidRenewability,
} from "./getRenewability";

/** Tells plainly whether a medication can be renewed, and why not. */
export function RenewabilityStatus({ medication }: { medication: RenewableMedication }) {
  const { featureFlags } = useRuntimeConfig();
  const renewability = getRenewability(medication, featureFlags);

  // A valid result holds an object here even when zero treatments are left, so only refusals take
  // this way out.
  if (!renewability.remainingServices) return <ReasonNotice renewability={renewability} />;
  if (renewability.additionalInfo.isAutoRenew) return <AutomaticRenewalNotice renewability={renewability} />;
  return <StateNotice renewability={renewability} state={renewability.additionalInfo.state} />;
}

function ReasonNotice({ renewability }: { renewability: InvalidRenewability }) {
  const { t } = useTranslation("medication");
  const { reason } = renewability.validity;
  // There is no prescription to speak of, so nothing is drawn.
  if (reason === RenewabilityInvalidReason.NotApplicable) return null;
  if (reason !== RenewabilityInvalidReason.Exhausted) {
    return (
      <Notice type="danger" icon="x">
        {t(`renewability.${reason}`)}
      </Notice>
    );
  }
  // Exhausted is the one reason with a title, and the description joins it only if the prescriber
  // may be asked for more.
  return (
    <Notice type="danger" icon="x" title={t("renewability.exhausted")}>
      {renewability.isEligibleForRenewalRequest && t("renewability.exhausted_description")}
    </Notice>
  );
}

function StateNotice({ renewability, state }: { renewability: ValidRenewability; state: RenewabilityState }) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  const isReady = state === RenewabilityState.ReadyToRenew;
  // All three titles are built on each render and the state picks one, so a new state needs an
  // entry here.
  const titles = {
    [RenewabilityState.ReadyToRenew]: t("renewability.renewable_now"),
    [RenewabilityState.InProgress]: t("renewability.in_progress"),
    [RenewabilityState.WaitingForDueDate]: t("renewability.can_next_renew_on", {
      date: formatDate(renewability.nextServiceDate, language, "day"),
    }),
  };

  return (
    <Notice type={isReady ? "success" : "warning"} icon={isReady ? "check" : "work-in-progress"} title={titles[state]}>
      {formatRemainingServices(renewability)}
    </Notice>
  );
}
