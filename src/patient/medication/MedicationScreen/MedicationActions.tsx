/*
 * Offers adding a medication and, behind a feature flag, a row for automatic renewal. The next
 * renewal date steers that whole row: with a date it is enabled, shows the date and leads to the
 * auto-renew page; without one it reads as disabled, and a click starts the configuration instead.
 */
import { useIonRouter } from "@ionic/react";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { PlusIcon, RefreshIcon } from "@/kit/icons/pictures";
import { Section } from "@/kit/layout/Section";
import { ActionListButton } from "@/kit/lists/ActionListButton";
import { useAddMedication } from "../useAddMedication";
import { useConfigureAutomaticRenewal } from "../useConfigureAutomaticRenewal";

/**
 * Null and undefined are treated alike, as no renewal date.
 */
interface MedicationActionsProps {
  /** Absent while nothing is renewed by itself. */
  nextRenewalDate?: string | null;
}

export function MedicationActions({ nextRenewalDate }: MedicationActionsProps) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  const { featureFlags } = useRuntimeConfig();
  const addMedication = useAddMedication();
  const router = useIonRouter();
  // The path is looked up by route name when the row is clicked, as paths differ between
  // languages.
  const { getRouteByName } = useLocalizedRoutes();
  // Called even when the flag is off, since a hook may not sit inside the condition below.
  const configureAutomaticRenewal = useConfigureAutomaticRenewal();

  return (
    <Section>
      <ActionListButton icon={<PlusIcon />} onClick={addMedication}>
        {t("list.addMedication")}
      </ActionListButton>
      {featureFlags.automaticRenewal && (
        <ActionListButton
          icon={<RefreshIcon />}
          enabled={Boolean(nextRenewalDate)}
          subtitle={nextRenewalDate ? formatDate(nextRenewalDate, language, "full") : t("list.disabled")}
          onClick={nextRenewalDate ? () => router.push(getRouteByName("auto-renew").path) : configureAutomaticRenewal}
        >
          {t("list.automaticRenewal")}
        </ActionListButton>
      )}
    </Section>
  );
}
