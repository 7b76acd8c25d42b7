/*
 * Shows the chosen schedule, medication and delivery as three summaries, each with a way back to
 * its step, above the buttons that confirm or cancel. It keeps no answers itself: they come in as
 * props, and each button only calls back to the parent, which checks, activates or changes step.
 */
import { subDays } from "date-fns";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PageTitle } from "@/kit/typography/PageTitle";
import { AutoRenewDeliverySummary } from "./AutoRenewDeliverySummary";
import type { AutoRenewExtraData, AutoRenewFormValues } from "./AutoRenewFormValues";
import { AutoRenewMedicationSummary } from "./AutoRenewMedicationSummary";
import { AutoRenewScheduleSummary } from "./AutoRenewScheduleSummary";
import { daysBetweenArrivalAndRenewal } from "./renewalDates";

interface AutoRenewConfirmationStepProps {
  /**
   * Required takes away the question marks of schedule and delivery, so the caller has to settle
   * both before this can be drawn.
   */
  formData: Required<AutoRenewFormValues>;
  /**
   * The delivery holds ids only; the lockers and the patient's addresses in here are what they are
   * looked up in.
   */
  extraData: AutoRenewExtraData;
  /**
   * While true, the confirm button shows that it is loading and cancel is disabled.
   */
  isSubmitting: boolean;
  onComplete: () => void;
  onCancel: () => void;
  onEditMedication: () => void;
  onEditSchedule: () => void;
  onEditDelivery: () => void;
}

/** All that was chosen, before it begins. */
export function AutoRenewConfirmationStep({
  formData: { medication, schedule, delivery },
  extraData: { patient, lockers },
  isSubmitting,
  onComplete,
  onCancel,
  onEditMedication,
  onEditSchedule,
  onEditDelivery,
}: AutoRenewConfirmationStepProps) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  // People are told when the parcel comes, not the renewal day that is stored: startDate lies
  // daysBetweenArrivalAndRenewal days after the date shown. subDays returns a new Date, so the
  // schedule that gets activated keeps its own.
  const arrival = subDays(schedule.startDate, daysBetweenArrivalAndRenewal);

  return (
    <>
      <PageHeader>
        <PageTitle>{t("autoRenew.confirmation.title")}</PageTitle>
      </PageHeader>
      <AutoRenewScheduleSummary frequency={schedule.frequency} onEditSchedule={onEditSchedule}>
        {t("autoRenew.confirmation.schedule.firstRenewalOn")} {formatDate(arrival, language, "full")}
      </AutoRenewScheduleSummary>
      <AutoRenewMedicationSummary medicationFormData={medication} onEditMedication={onEditMedication} />
      <AutoRenewDeliverySummary
        deliveryFormData={delivery}
        lockers={lockers}
        addresses={patient.addresses}
        onEditDelivery={onEditDelivery}
      />
      <ProcessModalFooter>
        <FormFooterButtons
          next={{
            type: "button",
            onClick: onComplete,
            loading: isSubmitting,
            children: t("common:confirm"),
          }}
          cancel={{ onClick: onCancel, disabled: isSubmitting, children: t("common:cancel") }}
        />
      </ProcessModalFooter>
    </>
  );
}
